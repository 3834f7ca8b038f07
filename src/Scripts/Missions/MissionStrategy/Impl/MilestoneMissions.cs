namespace Quillmoor.Scripts.Missions.MissionStrategy.Impl;

/// <summary>One airplane is to have so many stars.</summary>
public sealed class GetStarsForPlaneMission : AMissionStrategy
{
    protected override bool HasTarget => Airplane != null;
    protected override object[] DescriptionArguments => [Target, AirplaneName];
    protected override double? MissionParamY => (int)AirplaneType;
    protected override Action? Way =>
        Guide.ToFacility(Airplane, facility => facility.FacilityType != eFacilityType.Cockpit && !facility.IsMaxRank);

    protected override bool ChooseTarget() => ChooseAirplane();

    protected override int? GetCurrentValue() => AirplaneStarsModel.GetAirplaneStars(AirplaneType);

    protected override void Subscribe() => Listen(AirplaneStarsModel.OnStarRecieved, _ => Recount());
}

/// <summary>All passenger airplanes together are to have so many stars.</summary>
public sealed class ReachTotalStarsMission : AMissionStrategy
{
    protected override Action? Way => Guide.ToCollection(airplane => StarsOf(airplane) < AirplaneStarsModel.MaxAirplaneStars);

    protected override int? GetCurrentValue() => Targets.OwnedAirliners.Sum(StarsOf);

    protected override void Subscribe() => Listen(AirplaneStarsModel.OnStarRecieved, _ => Recount());

    private int StarsOf(AirplaneData airplane) => AirplaneStarsModel.GetAirplaneStars(airplane.AirplaneType);
}

/// <summary>An airplane that can still rise is to reach its next level.</summary>
public sealed class ReachRankForPlaneMission : AMissionStrategy
{
    protected override bool HasTarget => Airplane != null;
    protected override object[] DescriptionArguments => [Target, AirplaneName];
    protected override double? MissionParamY => (int)AirplaneType;
    protected override Action? Way => Guide.ToAirplane(Airplane);
    protected override bool OffersWay => false;

    protected override bool ChooseTarget() =>
        (
            UniqueOptions.AirplaneType = Draw(
                Targets.OwnedAirplanes.Select(a => a.AirplaneType).Where(type => !AirplaneStarsModel.IsMaxLevel(type))
            )
        ) != null;

    protected override double GetTargetValue() => AirplaneStarsModel.GetAirplaneLevel(AirplaneType) + 1;

    protected override int? GetCurrentValue() => AirplaneStarsModel.GetAirplaneLevel(AirplaneType);

    protected override void Subscribe() => Listen(AirplaneStarsModel.OnReceivedNewLevel, _ => Recount());
}

/// <summary>The player is to reach a level.</summary>
public sealed class ReachPlayerLevelMission : AMissionStrategy, Core.Observer.IObserver<AccountLevelModel>
{
    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    protected override int? GetCurrentValue() => AccountLevelModel.CurrentLevel;

    protected override void Subscribe()
    {
        AtUnsubscribe(() => AccountLevelModel.RemoveObserver(this));
        AccountLevelModel.AddObserver(this);
    }

    public void OnObjectChanged(AccountLevelModel account) => Recount();
}

/// <summary>So many facilities are to have all their upgrades.</summary>
public sealed class FullUpgradeFacilitiesMission : AMissionStrategy
{
    protected override Action? Way => Guide.ToAnyFacility(facility => IsUpgradable(facility) && !facility.IsMaxRank);

    protected override int? GetCurrentValue() =>
        Targets.OwnedAirplanes.SelectMany(airplane => airplane.Facilities).Count(facility => IsUpgradable(facility) && facility.IsMaxRank);

    protected override void Subscribe() => RecountAfterUpgrades(FleetModel.Airplanes.SelectMany(airplane => airplane.Facilities));

    private static bool IsUpgradable(FacilityData facility) => facility.FacilityType != eFacilityType.Cockpit;
}
