using System.Numerics;

namespace Engine.Tests;

public sealed class ModelTests : IDisposable
{
    private readonly TestContent _content = new(
        (
            "models/Fan.xml",
            """
            <Model>
              <Box size="1,2,1" paint="A"/>
              <Joint name="Blades" at="0,2,0" spin="0,0,90" fold="80,0,0"><Box size="3,0.1,0.1" paint="B"/></Joint>
            </Model>
            """
        ),
        ("models/Pair.xml", """<Model><Repeat count="2,1,1" step="4,0,0"><Use model="Fan" tint="black white"/></Repeat></Model>"""),
        (
            "scenes/Place.xml",
            """
            <Scene>
              <Object name="Small">
                <Diorama things="0.5"/>
                <ModelRenderer name="Fan" model="Fan" tint="coral sun" position="5,0,0"/>
              </Object>
              <ModelRenderer name="Pair" model="Pair"/>
              <ModelRenderer name="Lost" model="Fam"/>
            </Scene>
            """
        )
    );

    public void Dispose() => _content.Dispose();

    private SceneObject Load(string name)
    {
        var load = _content.Game.Scenes.Load("Place");
        for (int i = 0; i < 2000 && !load.IsDone; i++)
        {
            _content.Game.Background.Wait();
            _content.Frames();
        }
        return load.Scene!.Roots.SelectMany(r => r.AllBelow<ModelRenderer>()).First(m => m.Name == name).Object;
    }

    [Fact]
    public void A_model_becomes_objects_with_its_joints()
    {
        var fan = Load("Fan");
        var blades = fan.Transform.Find("Blades")!;
        Assert.Contains("did you mean \"Fan\"", Assert.Single(_content.Faults).Text);
        Assert.Equal(new(5, 2, 0), blades.Position);
        Assert.Equal(Color.Parse("sun"), blades.Object.Get<MeshRenderer>()!.Tint.B);

        fan.Get<ModelMotion>()!.Speed = 0;
        fan.Get<ModelMotion>()!.Folded = 0.5f;
        Assert.Equal(40, blades.LocalAngles.X, 2);
    }

    [Fact]
    public void Joints_spin_with_the_time_of_the_game()
    {
        var blades = Load("Fan").Transform.Find("Blades")!;
        float before = blades.LocalAngles.Z;
        _content.Frames(60);
        Assert.Equal(90, Angles.Difference(before, blades.LocalAngles.Z), 1);
    }

    [Fact]
    public void A_used_model_keeps_the_colours_it_was_given()
    {
        var mesh = Load("Pair").Get<MeshRenderer>()!.Mesh!;
        Assert.Equal((-3.5f, 3.5f), (mesh.Min.X, mesh.Max.X));
        Assert.All(mesh.Packed.Unpack(), c => Assert.Equal(0, c.Slot));
        Assert.Contains(mesh.Packed.Unpack(), c => c.Light == Vector3.Zero);
    }

    [Fact]
    public void What_was_only_needed_for_building_is_let_go_and_what_a_scene_shows_stays()
    {
        Load("Pair");
        var fan = _content.Game.Resources.Get<Model>("Fan")!;
        Assert.True(fan.IsBuilt(1));
        for (int second = 0; second < 1300; second++)
            _content.Game.Frame(1);
        Assert.Equal((false, true), (fan.IsBuilt(1), fan.IsBuilt(0.5f)));
    }

    [Fact]
    public void Another_model_takes_the_place_of_the_first()
    {
        var thing = Load("Fan");
        _content.Game.Do(() => thing.Get<ModelRenderer>()!.Show(_content.Resources.Get<Model>("Pair")!));
        _content.Game.Background.Wait();
        _content.Frames(2);
        Assert.Empty(thing.Transform.Children);
        Assert.Equal("Pair", thing.Get<MeshRenderer>()!.Mesh!.Name);
    }

    [Fact]
    public void A_missing_model_stands_out() => Assert.Equal("Missing", Load("Lost").Get<MeshRenderer>()!.Mesh!.Name);
}
