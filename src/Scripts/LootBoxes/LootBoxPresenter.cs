namespace Quillmoor.Scripts;

using global::Core.Enums;
using Quillmoor.Scripts.Common;

/// <summary>Tells the player what an opening has brought, in a notice, and then leads him back to where he came from.</summary>
public sealed class LootBoxPresenter
{
    /// <summary>Seconds: for the window to leave from which it was opened, and for the notice to be read.</summary>
    private const float Pause = 0.4f,
        ReadingTime = 3;

    [Inject]
    public CoroutineModel CoroutineModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public MissionsModel MissionsModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    /// <summary>Called before anything is given.</summary>
    public void Show(OpenLootBoxCommand.Options opening, List<CalculatedSlot> results, HoldingsBeforeOpen before) =>
        CoroutineModel.StartCoroutine(
            Tell(
                results.ConvertAll(slot =>
                    slot.Card is { } c
                        ? Cards(c.PlaneCardID, c.Count, c.ConvertedToTokens, before)
                        : Amount(slot.Resource!.CurrencyType, slot.Resource.Count)
                ),
                opening.OnCompleted
            )
        );

    public void Show(OpenCardRewardsOptions opening, List<CalculatedReward> results, HoldingsBeforeOpen before) =>
        CoroutineModel.StartCoroutine(
            Tell(results.ConvertAll(r => Cards(r.CalculatedPlane, r.CalculatedCardsCount, r.Converted, before)), opening.OnCompleted)
        );

    private string Cards(eAirplaneType type, int count, int tokens, HoldingsBeforeOpen before)
    {
        string name = FleetModel.GetAirplaneConfig(type)!.AirplaneName;
        bool isNew =
            before.PlanePurchaseType[type] != ePurchaseType.Purchased
            && before.PlaneCards[type] + count >= FleetModel.GetNeededUnlockCards(type);
        return tokens > 0 ? Amount(CurrencyType.Token, tokens)
            : isNew ? $"{name}: {LocalizationModel.GetLocale("Lootboxes/UIKEY_LOOTBOX_SLOT_STATUS_R_UNLOCK")}"
            : $"{name} ×{count}";
    }

    private static string Amount(CurrencyType currency, double amount) => $"{currency.GetLocale()} ×{amount.ToIdleFormat(2, 1)}";

    private IEnumerator<Wait> Tell(List<string> things, Action? onCompleted)
    {
        yield return Wait.RealSeconds(Pause);
        var notice = Game.Current.Resources.Get<CanvasGroup>("SuitcaseNotice")!.Copy(null);
        notice.Object.KeepAcrossScenes();
        string list = string.Concat(things.Select(thing => $"\n<b>{thing}</b>"));
        notice.Object.GetBelow<Label>()!.Text = LocalizationModel.GetLocale("Missions/IN_THE_SUITCASE", list);
        notice.Alpha = 0;
        yield return new Sequence(notice).Append(notice.FadeTo(1, Pause)).Wait(ReadingTime).Append(notice.FadeTo(0, Pause)).Unscaled();
        notice.Object.Destroy();
        CheckOpenMissionPopup();
        onCompleted?.Invoke();
    }

    private void CheckOpenMissionPopup()
    {
        if (
            TutorialsManager.IsRunning
            || MissionsModel.IsCurrentPlayerLevelLessThanMinChapterLevelByCheats()
            || !MissionsModel.NeedShowPopupAfterStartChapter
        )
            return;
        MissionsModel.SetNeedShowPopupAfterStartChapter(false);
        if (!WindowsModel.IsAnyWindowOpened())
            MissionsModel.OpenMissionPopup();
    }
}
