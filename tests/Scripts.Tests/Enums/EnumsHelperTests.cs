namespace Core.Enums;

using System.ComponentModel;
using Engine.Tests;
using Quillmoor.Scripts;
using Quillmoor.Scripts.Core;
using static Quillmoor.Scripts.Analytics.AnalyticsHelper;

public sealed class EnumsHelperTests
{
    private sealed class Worker;

    private enum Work
    {
        [Description("hard work"), LinkedType(typeof(Worker)), Locale("Work/NAME", "Work/ROOM")]
        Hard,
        None,
    }

    [Fact]
    public void A_value_without_an_attribute_has_a_default()
    {
        Assert.Equal(("hard work", "Hard", "None"), (Work.Hard.ToDescription(), Work.Hard.ToDescription(1), Work.None.ToDescription()));
        Assert.IsType<Worker>(Work.Hard.GetLinkedClassInstance<object>());
        Assert.Null(Work.None.GetLinkedClassInstance<object>());
        Assert.Equal((StepName.food, StepName.seats), (eFacilityType.FoodCart.GetStepName(), eFacilityType.Cockpit.GetStepName()));
        Assert.Equal((ItemName.wc, ItemName.None), (eFacilityType.WC.GetItemName(), eUpgradeItem.Chair.GetItemName()));
        Assert.Equal(eAirplaneClass.Cargo, eAirplaneType.Airplane100.GetPlaneClass());
        Assert.Equal(eAirplaneClass.Passengers, eAirplaneType.Airplane12.GetPlaneClass());
        Assert.Throws<ArgumentException>(() => Work.None.GetPriority());
    }

    [Fact]
    public void Currencies_know_how_they_fly()
    {
        Assert.True(EnumsHelper.TryGetUiEffectFromCurrency(CurrencyType.Hard, out var effect));
        Assert.Equal(eUIEffectType.FlyingRowGems, effect);
        Assert.False(EnumsHelper.TryGetUiEffectFromCurrency(CurrencyType.RealDollar, out effect));
        Assert.Equal(eUIEffectType.MoneyValueInfo, effect);
    }

    [Fact]
    public void Texts_follow_the_language_and_number_facilities()
    {
        const string texts = """{ "NAME": { "en": "Work" }, "ROOM": { "en": "Room {0}" } }""";
        using var content = new TestContent(("texts/Texts/Work.json", texts));
        Assert.Equal(("Work", "None"), (Work.Hard.GetLocale(), Work.None.GetLocale()));
        Assert.Equal("Room 3", Work.Hard.GetFacilityNameLocale(localeIndex: 1, facilityIndex: 3));
    }
}
