namespace Quillmoor.Scripts;

/// <summary>What is heard when a reward sets off.</summary>
public sealed record HUDEffectSound(Sounds SoundType);

/// <param name="StartTransform">Where it sets off; none: in the middle of the screen.</param>
/// <param name="TimeDelay">Seconds before a row of them does.</param>
/// <param name="OnComplete">When the first one lands.</param>
public readonly record struct PlayerHUDEffectParameters(
    eUIEffectType Type,
    Transform? StartTransform,
    float TimeDelay,
    HUDEffectSound? Sound,
    Action? OnComplete
);

public readonly record struct TopHudHideOptions(bool IsHide, bool HasAnimation);

/// <summary>A reward flies to its counter.</summary>
public sealed class FlyToPlayerHUDEffectSignal : Signal<PlayerHUDEffectParameters>;

/// <summary>The balances follow the player's money (true), or only what a screen of rewards tells them.</summary>
public sealed class PlayerCurrencyPanelAutoupdateSignal : Signal<bool>;

/// <summary>A balance shows so much more: counting up or at once, and also while the game stands still or not.</summary>
public sealed class PlayerCurrencyPanelUpdateSignal : Signal<CurrencyType, double, bool, bool>;

/// <summary>Level and balances go, or come back.</summary>
public sealed class HideTopHUDSignal : Signal<TopHudHideOptions>;

/// <summary>The panel of the airplane that is visited may be seen (true), or a window covers the screen.</summary>
public sealed class AirplaneNavigationSignal : Signal<bool>;

/// <summary>Testers switch all signs of what is still to come on or off.</summary>
public sealed class ComingSoonHiderSignal : Signal;

/// <summary>A tester wants the interface shown (true) or hidden.</summary>
public sealed class UIHiderSignal : Signal<bool>;
