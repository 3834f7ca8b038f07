/*
 * Lists the day's missions and pays out the finished ones. SetCurrentActiveMissions lays the
 * current set over a pool of rows, at each opening and whenever a new day brings another set. A
 * claim arrives from a row or from the model, and both end in Claim, which books the points at
 * once but lets the window's bar wait for the flying particles.
 */
namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>The day's goals. The points of one that is claimed fly to the window's bar.</summary>
public sealed class TleWindowSectionMissions : ATleWindowSection
{
    /// <summary>Rows are made once, and serve every set.</summary>
    private readonly List<EventMissionItem> _items = [];

    [Authored]
    private EventMissionItem _missionItemTemplate;

    [Authored]
    private RectTransform _missionsRoot;

    [Authored]
    private ScrollView _scrollRect;

    [Authored]
    private Label _refreshWords;

    [Inject]
    public EventMissionsModel EventMissionsModel { get; set; }

    [Inject]
    public CompleteEventMission CompleteMission { get; set; }

    [Inject]
    public ParticlesFlyingEffectSignal ParticlesFlyingEffectSignal { get; set; }

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    protected override void OnEnable()
    {
        // A mission that has no visible row gives null and is passed over.
        Hear(CompleteMission, mission => ItemOf(mission)?.ShowState());
        Hear(EventMissionsModel.OnResetNewDayMissions, SetCurrentActiveMissions);
        Hear(EventMissionsModel.OnClickedMissionRewardButton, mission => Claim(ItemOf(mission)));
        _scrollRect.Rewind();
        SetCurrentActiveMissions();
    }

    /// <summary>
    /// Hidden rows are left out, as they may still hold a mission of an earlier, longer set.
    /// </summary>
    private EventMissionItem? ItemOf(AMissionStrategy mission) => _items.Find(item => item.Object.IsActive && item.Mission == mission);

    /// <summary>What can be claimed stands first, what was claimed last.</summary>
    private void SetCurrentActiveMissions()
    {
        // False sorts before true, and the first part of the key decides first: claimable is
        // (false, false), unfinished (false, true), and claimed has true in front.
        var missions = EventMissionsModel
            .ActiveMissions.OrderBy(mission => (mission.MissionRewardReceived, !mission.CanBeClaimed))
            .ToList();
        // The pool only grows. With 5 rows and 3 missions, the last 2 rows are hidden.
        while (_items.Count < missions.Count)
            _items.Add(NewItem());
        foreach (var (i, item) in _items.Index())
        {
            item.Object.IsActive = i < missions.Count;
            if (i < missions.Count)
                item.Show(missions[i]);
        }
        _refreshWords.Text = LocalizationModel.GetLocale(EventMissionsModel.IsLastSet ? "Event/ENDS" : "Event/NEW_MISSIONS");
    }

    /// <summary>
    /// The handlers are added here, once per row; added at each showing, they would pile up and one
    /// tap would claim several times.
    /// </summary>
    private EventMissionItem NewItem()
    {
        var item = _missionItemTemplate.Copy(_missionsRoot);
        item.OnClaimMissionReward.Add(Claim);
        item.OnClickFocusButton.Add(ClickOnFocusButton);
        return item;
    }

    private void Claim(EventMissionItem? item)
    {
        // Covers a mission without a row, one that is not claimable, and a festival that ended
        // while the window was open.
        if (item is not { Mission.CanBeClaimed: true } || BattlePassModel.Status != TleStatus.Event)
            return;
        var (bar, points) = (OwnerWindow.StepProgress, item.Mission.GetPointsReward());
        // Has to come before the reward is added. From 200 points a reward of 30 makes 230 in the
        // model, and the bar stays at 200 until UpdatePoints releases the 30; the other way round
        // it could slide before the particles land.
        bar.AwaitPoints(points);
        EventMissionsModel.AddMissionReward(item.Mission);
        item.ShowState();
        SoundServicesModel.PlaySound(Sounds.RewardsAnimation);
        ParticlesFlyingEffectSignal.Dispatch(
            new()
            {
                Type = eUIEffectType.FlyingRowPoints,
                StartTransform = item.RewardValue.Transform,
                FinishTransform = bar.SliderIconTransform,
                ParticlesCount = 5,
                Delay = 0.1f,
                Direction = -Vector3.UnitX,
                AmplitudeValue = 50,
                CompleteAnimation = bar.PunchAnimation,
                OnComplete = () => bar.UpdatePoints(points),
            }
        );
    }

    /// <summary>
    /// Closes the window first and then lets the mission lead the player to its target.
    /// </summary>
    private void ClickOnFocusButton(AMissionStrategy mission)
    {
        OwnerWindow.Hide();
        mission.FocusOnMissionTarget();
    }
}
