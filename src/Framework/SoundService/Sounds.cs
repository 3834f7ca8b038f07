namespace Core.SoundService;

/// <summary>A sound's number is its place in the library of sounds.</summary>
public enum Sounds
{
    AirportConstructed,
    AirportEvolution,
    AssignPlane,
    BuildFacility,
    ButtonClick,
    BuyHC,
    Cards_Countup,
    ClaimEarnings,
    DismissPlane,
    FTUEPopups,
    FacilityBroken,
    FacilityRepairment,
    GachaBoxOpening,
    GachaCardsIntro,
    GachaNewPlaneUnlock,
    GemsRewardShort,
    Gems_Keys_SC_Countup,
    Landing,
    LevelUp,
    LevelUpReward,
    MissionComplete,
    MissionReward,
    None,
    PanelClose,
    PanelOpen,
    PilotWarning,
    PlaneEvolution,
    RewardsAnimation,
    SafeDepositFull,
    SpecialUI,
    SpeedUpFacility,
    SwitchFacilityNavbar,
    TakeOff,
    TeleTrap,
    Trap,
    TurbulenceWarning,
    UpgradeClick,
    VIPAvailable,
    VIPCarArrives,
    VIPCarDoorClose,
    VIPCarDoorOpen,
    VIPCarDrivesAway,
    XPBarClosing,
    XPBarOpening,
}

/// <summary>A track's number is its place in the library of music.</summary>
public enum Music
{
    FlightAmbience,
    HQAmbiance,
}
