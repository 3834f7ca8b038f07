namespace Quillmoor.Scripts;

/// <summary>A row of seats. Each main part is one seat; additional parts lie on all of them.</summary>
public class SeatsFacility : AFacility
{
    [Authored]
    private SeatEntity[] _seats = [];

    [Inject]
    public LoadScene LoadScene { get; set; }

    protected override IReadOnlyList<SeatEntity> Seats => _seats;

    protected override void OnStart()
    {
        base.OnStart();
        Hear(LoadScene, OnLoadScene);
    }

    protected override void InitFacilityData()
    {
        base.InitFacilityData();
        FacilityData.SetMaxVisitorsAmount(_seats.Length);
    }

    protected override void OnLoadScene(eSceneType scene)
    {
        if (scene == eSceneType.TakeOff)
            FacilityData.SetMaxVisitorsAmount(_seats.Length);
    }

    protected override AManualIncomeStrategy GetIncomeStrategy() => new SeatsStrategy();

    /// <summary>Whoever has got up for a while still counts.</summary>
    public int GetCurrentPassengersCount() => _seats.Count(seat => seat.Object.IsActiveInScene && seat.CharacterType != CharacterType.Null);

    /// <summary>Those that show the n-th main part.</summary>
    protected virtual IEnumerable<SeatEntity> SeatsOf(int mainPart) => _seats.Skip(mainPart).Take(1);

    private IEnumerable<int> PartsOf(eFacilityUpgradableType type) =>
        FacilityData.Upgrades.Index().Where(part => part.Item.FacilityUpgradableType == type).Select(part => part.Index);

    protected override void Draw(bool isNew)
    {
        foreach (var (number, part) in PartsOf(eFacilityUpgradableType.MainPart).Index())
        foreach (var seat in SeatsOf(number))
        {
            seat.Object.IsActive = true;
            var model = ResourceHelper.GetSceneObject(
                AirplaneTemplates.Furniture(FacilityData, FacilityData.Upgrades[part], withId: false),
                seat.Transform
            );
            DrawHelper(model, part);
            if (isNew)
                model?.ScaleIn();
        }
        DrawAdditionalParts();
    }

    protected override void OnFacilityUpgraded(FacilityData data, int partIndex)
    {
        base.OnFacilityUpgraded(data, partIndex);
        DrawAdditionalParts(); // a new stage of a seat has none yet
    }

    /// <summary>Each stage of a seat may carry the helper of what is added to it.</summary>
    private void DrawAdditionalParts()
    {
        SceneObject[] stages = [.. PartsOf(eFacilityUpgradableType.MainPart).SelectMany(HelpersOf).SelectMany(seat => seat.Upgrades)];
        foreach (int part in PartsOf(eFacilityUpgradableType.AdditionalPart))
        foreach (var stage in stages)
            DrawHelper(stage, part);
    }
}

/// <summary>A block of seats that are all upgraded together.</summary>
public sealed class SeatGroupFacility : SeatsFacility
{
    protected override IEnumerable<SeatEntity> SeatsOf(int mainPart) => Seats;
}
