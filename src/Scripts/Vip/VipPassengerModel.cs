namespace Quillmoor.Scripts.Models;

public sealed class VipPassengerSave
{
    public const string SaveKeyConst = "VipPassenger";

    /// <summary>The time stamp from which the wait for the next guest counts.</summary>
    public long completeLastTimestamp;
    public bool rewardWasCollectedLastTime;
}

/// <summary>Now and then a famous guest comes to the headquarters, and for a while offers a gift for a video.</summary>
public sealed class VipPassengerModel : ASavable<VipPassengerSave>, IModel
{
    /// <summary>The offer is drawn: the car may come.</summary>
    public readonly GameEvent VipPassengerStartAction = new();
    public readonly GameEvent VipPassengerActionStarted = new();

    /// <summary>The offer is over, in whichever way.</summary>
    public readonly GameEvent VipPassengerActionFinished = new();
    public readonly GameEvent RewardCollected = new();

    /// <summary>The time is up, or the player has declined.</summary>
    public readonly GameEvent VipPassengerCycleEnd = new();
    public readonly GameEvent ShowButton = new();

    private bool _canStartCycle = true;
    private VipPassengerArtHolder? _art;

    [Inject]
    public VipOffers VipOffers { get; set; }

    [Inject]
    public AddCurrencySignal AddCurrencySignal { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public TimeManager TimeManager { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    public override string SaveKey => VipPassengerSave.SaveKeyConst;
    public VipPassengerConfig VipPassengerConfig { get; private set; } = new();

    /// <summary>Of the guest who is here, or was last.</summary>
    public VipOffer Offer { get; private set; } = new(CurrencyType.Soft, 0);
    public double OfferAmount => Offer.Amount;
    public CurrencyType CurrencyType => Offer.Currency;

    /// <summary>Seconds.</summary>
    public float OfferTimeLeft { get; private set; }

    /// <summary>The headquarters are shown. A guest whose time has come waits for that.</summary>
    public bool CanArrive { get; set; }

    /// <summary>He is on his way.</summary>
    public bool IsExpected => !_canStartCycle && !VipPassengerCreated;

    /// <summary>He has got out, and his offer runs wherever the player goes.</summary>
    public bool VipPassengerCreated { get; private set; }

    public long CompleteLastTimestamp
    {
        get => SaveModel.completeLastTimestamp;
        set => SaveModel.completeLastTimestamp = value;
    }
    public long OneCooldownAgo => Now - VipPassengerConfig.PassengerCooldown;

    private long Now => TimeManager.ConvertDateTimeToTimestamp(TimeManager.GetTime());

    public void InitConfig(IConfig config)
    {
        VipPassengerConfig = config as VipPassengerConfig ?? new();
        _art = Game.Current.Resources.Get<VipPassengerArtHolder>("VipPassengerArtHolder");
    }

    /// <summary>A gift that was not taken comes again at the next start.</summary>
    public void InitSaves()
    {
        InitializeSaves();
        if (!SaveModel.rewardWasCollectedLastTime)
            CompleteLastTimestamp = OneCooldownAgo;
    }

    public eVipStartState GetStartState() => VipPassengerConfig.StartState;

    public string GetWindowArt() => VipPassengerConfig.GetWindowArt(CurrencyType);

    public string GetIconArt() => VipPassengerConfig.GetIconArt(CurrencyType);

    public Picture? GetWindowSprite() => _art?.GetWindowIcon(CurrencyType);

    public Picture? GetIconSprite() => _art?.GetSpriteIcon(CurrencyType);

    // ---- coming

    /// <summary>Each frame.</summary>
    public void CheckStartNextCycle()
    {
        if (VipPassengerCreated && (OfferTimeLeft -= Time.Frame) <= 0)
        {
            OnVipPassengerCycleEnd();
            OnVipPassengerActionFinished(force: false);
        }
        long now = TimeManager.CurrentTimeStamp;
        CompleteLastTimestamp = Math.Min(CompleteLastTimestamp, now); // the clock may have been set back
        if (!_canStartCycle || now - CompleteLastTimestamp <= VipPassengerConfig.PassengerCooldown)
            return;
        if (!TutorialsManager.IsTutorialComplete(eTutorialType.WorldMap))
            CompleteLastTimestamp = now;
        else if (CanArrive)
            StartCycle();
    }

    /// <summary>The first guest may come as soon as a tutorial has ended.</summary>
    public void StartCycle(string tutorialId)
    {
        if (
            (GetStartState(), tutorialId)
            is
                (eVipStartState.FirstFlight, "Processing_Bar_Tutorial")
                or
                (eVipStartState.Earlier, "World_Map_Tutorial")
        )
            StartCycle();
    }

    public void StartCycle()
    {
        if (VipPassengerConfig.Enabled && _canStartCycle)
            Invite(VipOffers.Draw(VipPassengerConfig));
    }

    public void Invite(VipOffer offer)
    {
        (_canStartCycle, SaveModel.rewardWasCollectedLastTime) = (false, false);
        (Offer, OfferTimeLeft) = (offer, VipPassengerConfig.OfferDuration);
        VipPassengerStartAction.Raise();
    }

    /// <summary>He has got out of his car: from now on the time runs.</summary>
    public void OnVipPassengerActionStarted()
    {
        if (!IsExpected)
            return;
        VipPassengerCreated = true;
        VipPassengerActionStarted.Raise();
        ShowButton.Raise();
        AnalyticsModel.ReadyRewardedVideo(eAdsPlaceholderType.VipPassenger, Offer.RewardType);
    }

    // ---- going

    public void OnVipPassengerCycleEnd() => VipPassengerCycleEnd.Raise();

    /// <param name="force">Also while the player looks at the offer.</param>
    public void OnVipPassengerActionFinished(bool force)
    {
        if (_canStartCycle || !force && WindowsModel.CheckWindowState<VipPassengerPopup>(animation: true, opened: true, inQueue: false))
            return;
        (_canStartCycle, VipPassengerCreated, CompleteLastTimestamp) = (true, false, TimeManager.CurrentTimeStamp);
        VipPassengerActionFinished.Raise();
    }

    /// <summary>Pays once, saved together with the mark. The HUD learns of the money from whoever shows it.</summary>
    /// <returns>What was paid, of dollars as many as the safe had room for; none for an offer that had been paid.</returns>
    public double? Collect(VipOffer offer, string rvId)
    {
        if (offer.IsPaid)
            return null;
        offer.IsPaid = true;
        var grant = new AddCurrencyParameters(offer.Currency, offer.Amount, isFromAnimation: true, withoutNotify: true);
        AddCurrencySignal.Dispatch(grant);
        AnalyticsModel.GetCurrency(AnalyticsHelper.EventName.vip_passenger_reward, offer.Currency, grant.currencyAmount, rvId);
        if (offer == Offer)
            OnRewardCollected();
        return grant.currencyAmount;
    }

    private void OnRewardCollected()
    {
        OnVipPassengerActionFinished(force: true);
        SaveModel.rewardWasCollectedLastTime = true;
        SaveData();
        RewardCollected.Raise();
    }

    public void CheatsActivateVipPassenger()
    {
        if (_canStartCycle)
            CompleteLastTimestamp = 0;
    }
}
