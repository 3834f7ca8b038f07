namespace Quillmoor.Scripts;

/// <summary>Leads to the window of the gate with that id, wherever the player is.</summary>
public sealed class OpenGateInfoSignal : Signal<int>;

/// <summary>The gate with that id acts as if tapped when the next scene has come.</summary>
public sealed class OpenGateInfoFromOtherScene : Signal<int>;

public sealed class OpenGateInfoCommand : Command
{
    [Inject]
    public int GateId { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public LoadScene LoadScene { get; set; }

    [Inject]
    public OnSceneLoadFinishSignal OnSceneLoadFinishSignal { get; set; }

    [Inject]
    public CloseWindowSignal CloseWindowSignal { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    public override void Execute()
    {
        if (ScenesModel.CurrentScene == eSceneType.HeadquarterAirport)
        {
            CloseWindowSignal.Dispatch(WindowLayers.All);
            OpenWindowSignal.Dispatch(GateInfoWindow.Request(GateId));
            return;
        }
        Retain();
        OnSceneLoadFinishSignal.AddOnce(Arrive);
        LoadScene.Dispatch(eSceneType.HeadquarterAirport);
    }

    private void Arrive(eSceneType scene)
    {
        if (scene == eSceneType.HeadquarterAirport)
            OpenWindowSignal.Dispatch(GateInfoWindow.Request(GateId));
        Release();
    }
}
