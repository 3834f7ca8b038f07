/*
 * Checks how RemoteConfigInjectionService fills fields marked with InjectConfig and in which order
 * it tells their owner. The adapter never answers, so the values come from SetDefault alone.
 */
namespace Quillmoor.Scripts.RemoteConfigs;

using core.api.Runtime.RemoteConfig.InjectionConfigService;
using global::Core.Api.LogService;
using global::Core.Api.RemoteConfig;
using global::Core.RemoteConfig.Impl;

public sealed class InjectionTests
{
    private sealed record Price(int Amount);

    private sealed class Shop : IConfigReceiver<Price>
    {
        public readonly List<string> Told = [];

        /// <summary>
        /// The third argument names a method that is called once the field has its value.
        /// </summary>
        [InjectConfig("Gold", null, nameof(Count))]
        private Price _gold = new(0);

        /// <summary>
        /// The default "five" is no Price, so the field keeps its initial 7; the next one has no
        /// default at all and keeps 8.
        /// </summary>
        [InjectConfig("Broken")]
        private Price _broken = new(7);

        [InjectConfig("Missing")]
        private Price _missing = new(8);

        private void Count() => Told.Add("linked");

        public void OnConfigResolved(Price config) => Told.Add($"price {config.Amount}");

        public void OnAllConfigsResolved() => Told.Add($"all {_gold.Amount} {_broken.Amount} {_missing.Amount}");
    }

    private sealed class WrongShop : IConfigReceiver
    {
        [InjectConfig("Gold", null, nameof(Take))]
        private Price _gold = new(0);

        /// <summary>
        /// A callback with a single parameter of type object is refused with an
        /// InvalidOperationException here.
        /// </summary>
        private void Take(object price) => _gold = (Price)price;

        public void OnAllConfigsResolved() { }
    }

    [Fact]
    public void Marked_fields_are_filled_as_far_as_there_are_values()
    {
        var configs = new RemoteConfigService
        {
            LogService = new NullLogService(),
            Converter = new RemoteConfigConverter(),
            Adapter = new Core.RemoteConfig.SilentBackendTests.Silence(),
        };
        configs.SetDefault("Gold", """{"Amount":5}""");
        configs.SetDefault("Broken", "five");
        var service = new RemoteConfigInjectionService { LogService = new NullLogService(), RemoteConfigService = configs };
        var shop = new Shop();
        service.InjectConfigs(shop);
        // The typed callback comes first, then the linked method, and OnAllConfigsResolved last,
        // when the fields hold their final values.
        Assert.Equal(["price 5", "linked", "all 5 7 8"], shop.Told);
        Assert.Contains("0 or 1 argument", Assert.Throws<InvalidOperationException>(() => service.InjectConfigs(new WrongShop())).Message);
    }
}
