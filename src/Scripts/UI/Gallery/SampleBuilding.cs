/*
 * Plays a building site and a boarding airplane for gallery widgets, with a clock of its own.
 * CurrentTimeBuilding is worked out from the moment of creation, and the slider, skip, finish and
 * boarding members go through it. The upgrade state stays InProgress even after the time has run
 * out.
 */
namespace Quillmoor.Scripts.UI.Gallery;

/// <summary>Something that is always being built, or an airplane that always boards.</summary>
public sealed class SampleBuilding(string id, float left, float total) : IBuilderUser, IOnBoardingTimeProvider
{
    private readonly double _began = Time.Now;
    private float _left = left;

    public string UniqID => id;
    public string Name => id;
    public Sprite? Icon => null;
    public string? TransactionId { get; set; }
    public int CurrentRank => 1;
    public int ID => 1;
    public bool IsGate => true;
    public ePurchaseType PurchaseType => ePurchaseType.Building;
    public eUpgradeState UpgradeState => eUpgradeState.InProgress;
    public float UpgradeTime => total;
    public float TimeBuilding => total;

    public float CurrentTimeBuilding
    {
        // There is no floor: past the end this goes below zero and TimeSlider rises above 1.
        get => _left - (float)(Time.Now - _began);
        // Shifts the stored start so that the getter gives the new value now. With _left at 100
        // and 30 seconds gone it reads 70; setting 0 adds -70, and 30 - 30 is 0.
        set => _left += value - CurrentTimeBuilding;
    }

    public float TimeSlider() => 1 - CurrentTimeBuilding / total;

    public void SkipConstruction() => CurrentTimeBuilding = 0;

    public void FinishConstruction() => CurrentTimeBuilding = 0;

    public float OnBoardingTimeSlider() => TimeSlider();

    public float LeftServiceTime => CurrentTimeBuilding;
    public float TotalServiceTime => total;

    public void OnBoardingTimeTick(float deltaTime) => CurrentTimeBuilding -= deltaTime;
}
