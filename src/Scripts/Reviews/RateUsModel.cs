/*
 * Keeps the saved progress of the rating requests: an index that picks the next iteration, the
 * time of the last request, and a flag that stops further asking. InitConfig supplies the
 * iterations and InitSaves the progress; AReviewService compares the two to decide whether a
 * request is due.
 */
namespace Quillmoor.Scripts.Models;

public sealed class RateUsSave
{
    public const string SaveKeyConst = "RateUs";

    public bool WasNativePopupShowed;
    public int PopupIterationIndex;
    public DateTime LastPopupIterationTime;
}

/// <summary>How often and when the player was asked for a rating, and whether he has gone to give one.</summary>
public sealed class RateUsModel : ASavable<RateUsSave>, IModel
{
    [Inject]
    public TimeManager TimeManager { get; set; }

    public override string SaveKey => RateUsSave.SaveKeyConst;
    public List<RateUsIteration> Iterations { get; private set; } = [];
    public bool WasNativePopupShowed => SaveModel.WasNativePopupShowed;
    public int PopupIterationIndex => SaveModel.PopupIterationIndex;
    public DateTime LastPopupIterationTime => SaveModel.LastPopupIterationTime;

    /// <summary>
    /// A config of another type gives an empty list, in which no iteration is found, so no popup
    /// becomes due.
    /// </summary>
    public void InitConfig(IConfig config) => Iterations = (config as RateUsConfig)?.Iterations ?? [];

    public void InitSaves() => InitializeSaves();

    /// <summary>
    /// The index rises even if no iteration has the new number; then nothing more is due.
    /// </summary>
    public void SetPopupShowed() =>
        (SaveModel.PopupIterationIndex, SaveModel.LastPopupIterationTime) = (PopupIterationIndex + 1, TimeManager.GetTime());

    public void SetNativePopupShowed() => SaveModel.WasNativePopupShowed = true;

    // ---- for testers

    public void ClearSaves()
    {
        SetDefaultValues();
        SaveData();
    }

    public void ClearPopupSaves()
    {
        // Index and time stay, so the current iteration must still run its minutes.
        SaveModel.WasNativePopupShowed = false;
        SaveData();
    }
}
