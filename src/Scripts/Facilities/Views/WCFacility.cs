namespace Quillmoor.Scripts;

/// <summary>What guests walk into: it is told of its furniture, and says when nobody is in it.</summary>
public interface IFacilityRoom
{
    bool IsBroken { get; }

    /// <summary>Nobody is inside, being served or waiting in its queue.</summary>
    bool IsEmpty { get; }

    void SetUpgrades(UpgradeHelper helper, eUpgradeItem item);
}

/// <summary>A restroom, whose walls go up with the purchase.</summary>
public sealed class WCFacility : AFacility
{
    private const int LastRankWithPaper = 2;

    [Authored]
    private SceneObject _wcBoards,
        _restRoom;

    [Authored]
    private SceneObject? _toiletPaper;

    protected override Transform PartsParent => _restRoom.Transform;

    protected override void Draw(bool isNew)
    {
        _restRoom.IsActive = _wcBoards.IsActive = true;
        if (isNew)
            _wcBoards.ScaleIn();
        base.Draw(isNew);
        ShowPaper();
        OnLoadScene(ScenesModel.CurrentScene);
    }

    protected override UpgradeHelper? DrawHelper(SceneObject? model, int index)
    {
        var helper = base.DrawHelper(model, index);
        if (helper != null)
            _restRoom.Get<IFacilityRoom>()?.SetUpgrades(helper, helper.UpgradeItem);
        return helper;
    }

    protected override void OnFacilityUpgraded(FacilityData data, int partIndex)
    {
        base.OnFacilityUpgraded(data, partIndex);
        ShowPaper();
    }

    private void ShowPaper() =>
        _toiletPaper?.IsActive = FacilityData
            .GetFacilityUpgradables(eUpgradeItem.Toilet)
            .All(toilet => toilet.CurrentRank <= LastRankWithPaper);

    protected override void OnLoadScene(eSceneType scene)
    {
        foreach (var door in Object.AllBelow<TriggerDoor>())
            door.SetTriggerActivityState(scene == eSceneType.FlightPhase);
    }
}
