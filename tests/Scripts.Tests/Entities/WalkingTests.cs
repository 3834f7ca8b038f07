namespace Quillmoor.Scripts;

using System.Numerics;

public sealed class WalkingTests : PeopleTests
{
    private static NavMeshAgentController Agent(Vector3 at = default) => Somebody(at).Context.AgentController;

    private static NavMeshQueue Queue(int length)
    {
        var queue = new SceneObject("Line").Add<NavMeshQueue>();
        typeof(NavMeshQueue).GetProperty(nameof(NavMeshQueue.QueueLength))!.SetValue(queue, length);
        return queue;
    }

    [Fact]
    public void A_walk_takes_its_time_and_ends_facing_as_asked()
    {
        LayFloor();
        var agent = Agent();
        var walk = agent.Run(agent.MoveToPositionWithRotation(new(9, 0, 0), Angles.ToRotation(new(0, 180, 0))))!;
        Play.Seconds(1.5);
        Assert.InRange(agent.Transform.Position.X, 4.3f, 4.8f);
        Play.Seconds(2);
        Assert.False(walk.IsRunning);
        Assert.True(agent.DistanceTo(new(9, 0, 0)) < 0.1f && agent.Transform.Forward.Z < -0.99f);
    }

    [Theory]
    [InlineData(1.5f)]
    [InlineData(4.5f)]
    public void Legs_keep_pace_with_the_body(float speed)
    {
        var agent = Agent();
        agent.AgentMovementSettingsProvider = new UpgradesAgentSettingsProvider(() => speed);
        agent.Run(agent.MoveToPositionWithTween(new(0, 0, 40)));
        Play.Seconds(1);
        var animator = agent.Get<Animator>()!;
        double before = animator.GetState().Rounds;
        Play.Seconds(2);
        double stride = 2 * speed / (animator.GetState().Rounds - before);
        Assert.InRange(stride / ((PoseClip)animator.GetState().Clip!).Stride, 0.93, 1.07);
    }

    [Fact]
    public void Without_a_floor_it_is_put_at_its_goal_and_a_leg_of_no_length_survives_a_pause()
    {
        var agent = Agent();
        agent.Run(agent.MoveToPosition(new(3, 1, 4)));
        Assert.Equal(new(3, 1, 4), agent.Transform.Position);

        Play.Game.Clock.Hold(this);
        Play.Frames();
        Assert.False(agent.Run(agent.MoveToPositionWithTween(agent.Transform.Position))!.IsRunning);
        Assert.Equal(new(3, 1, 4), agent.Transform.Position);
    }

    [Fact]
    public void A_crowd_sets_off_over_some_frames()
    {
        LayFloor();
        var crowd = Enumerable.Range(0, 40).Select(_ => Agent()).ToList();
        crowd.ForEach(agent => agent.Run(agent.MoveToPosition(new(20, 0, 0))));
        Assert.InRange(crowd.Count(agent => agent.Transform.Position.X > 0), 1, 12);
        Play.Frames(5);
        Assert.All(crowd, agent => Assert.True(agent.Transform.Position.X > 0));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void Everybody_has_a_turn_in_the_order_of_joining_even_if_one_vanishes(int places)
    {
        LayFloor();
        var queue = Queue(places);
        var agents = Enumerable.Range(0, 5).Select(i => Agent(new(i, 0, -6))).ToList();
        var turns = new List<int>();
        agents.ForEach(agent => agent.Run(Stand(agent)));
        agents[1].Destroy();
        Play.Until(() => turns.Count == 4);
        Assert.Equal([0, 2, 3, 4], turns);
        Assert.Equal(0, queue.Capacity);

        IEnumerator<Wait> Stand(NavMeshAgentController agent)
        {
            yield return Wait.For(queue.WaitingForQueue(agent, autoDequeueOnEnd: true, needToRotate: true));
            turns.Add(agents.IndexOf(agent));
        }
    }

    [Theory]
    [InlineData(5)]
    [InlineData(60)]
    public void Hands_reach_their_handles_and_let_go_at_any_frame_rate(int frameRate)
    {
        Play.FrameRate = frameRate;
        var person = Somebody();
        var hand = person.Context.CharacterRig.RightHandRig;
        var handle = new SceneObject("Handle").Transform;
        handle.Position = new Vector3(0.2f, 0.95f, 0.39f) * person.Get<Person>()!.Look!.Size;
        hand.SetActive(true);
        hand.TrackTransform(handle);
        Play.Seconds(2);
        Assert.Equal(1, hand.Weight);
        Assert.InRange(Vector3.Distance(person.Get<Person>()!.Figure!.Hand(left: false).Translation, handle.Position), 0, 0.06f);

        person.Context.CharacterRig.FreeHands();
        Play.Seconds(1);
        Assert.Equal(0, hand.Weight);
    }
}
