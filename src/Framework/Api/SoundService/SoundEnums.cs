namespace Core.Api.SoundService.Enums;

public enum FadeMode
{
    None,
    FadeIn,
    FadeOut,
    FadeInAndOut,
}

public enum LoopMode
{
    NoLooping,

    /// <summary>The whole track again.</summary>
    Looping,

    /// <summary>From its end back to the start point.</summary>
    LoopWithLoopPoints,
}

/// <summary>Who is silenced last when too many sounds play: the lowest.</summary>
public enum Priority
{
    Music = 0,
    High = 64,
    Default = 128,
    Low = 192,
    Spam = 256,
}
