namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.Notification;
using static AnalyticsHelper;

/// <summary>A delivery to the warehouse.</summary>
public sealed class AddResourceContainer
{
    public eWarehouseResourceType ResourceType;

    /// <summary>After the dispatch: what found room.</summary>
    public double Amount;

    /// <summary>That brought it.</summary>
    public AirplaneData? Airplane;
    public bool FromCheats;

    /// <summary>It is stored even where there is no room.</summary>
    public bool IgnoreThreshold;
    public string? Source_Id;
    public EventName SourceType;
}

public sealed class AddResourceSignal : Signal<AddResourceContainer>;

/// <summary>Stores what finds room, and says so when that is not all.</summary>
public sealed class AddResourceCommand : Command
{
    [Inject]
    public AddResourceContainer Delivery { get; set; }

    [Inject]
    public WarehouseResourcesModel Stock { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public BaseNotificationFactory BaseNotificationFactory { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    /// <summary>Freighters land all the time: their warning would lie across the cards.</summary>
    private bool AreCardsShown => WindowsModel.TopWindow is LootBoxOpenWindow or CardRewardsWindow;

    public override void Execute()
    {
        var type = Delivery.ResourceType;
        if (Delivery is { IgnoreThreshold: true, SourceType: EventName.vip_resource_reward })
            AnalyticsModel.GoodsForVideo(type, Delivery.Amount, Delivery.Source_Id); // before the missions have counted them
        Stock.TriggerResourceForMissions(type, Delivery.Amount);
        if (Delivery.IgnoreThreshold)
        {
            Stock.AddResource(type, Delivery.Amount);
            return;
        }
        double fits = Stock.CheckCapacity(type, Delivery.Amount);
        if (fits < Delivery.Amount && !AreCardsShown)
            BaseNotificationFactory.Create(
                new()
                {
                    Description = LocalizationModel.GetLocale("Notifications/UIKEY_NOTIFICATION_WAREHOUSE_CAPACITY_WARNING"),
                    ShowInScenes = [eSceneType.HeadquarterAirport],
                }
            );
        if (!Delivery.FromCheats)
            Delivery.Amount = fits;
        Stock.AddResource(type, Delivery.Amount);
        if (Delivery is { Airplane: { } airplane, FromCheats: false })
            AnalyticsModel.GetCurrencyProductionLine(
                EventName.level_end,
                fits,
                null,
                type,
                AnalyticsModel.GetStepId(airplane.AirplaneId, StepName.landing),
                itemProductionLine: $"{airplane.AirplaneType}"
            );
    }
}
