namespace Quillmoor.Scripts.Missions.MissionStrategy.Api;

// A mission's text and pictures.
public abstract partial class AMissionStrategy
{
    private const string Icons = "MissionsIcons/mission_icon_",
        AuxIcons = "MissionsIcons/auxilary/mission_icon_aux_";

    /// <summary>What it asks for, in words, with places for what follows.</summary>
    protected virtual string Format => MissionType.GetLocale();

    /// <summary>What fills the places of the kind's text.</summary>
    protected virtual object[] DescriptionArguments => [Target];

    /// <summary>The goods, facility or airport whose own picture it shows, if there is one.</summary>
    protected virtual string? IconSubject => null;

    protected int Target => MissionOptions.TargetValue;

    /// <summary>Writes its text in the player's language, and finds its pictures.</summary>
    public void Describe()
    {
        var (format, arguments) = (Format, DescriptionArguments);
        string Filled(string before, string after) => string.Format(format, [.. arguments.Select(a => before + Unbroken(a) + after)]);
        MissionOptions.Description = Filled("", "");
        MissionOptions.ColoredDescription = Filled("<color=#328AFF>", "</color>");
        MissionOptions.HighlightedDescription = Filled("<b>", "</b>");
        if (_missionBaseConfig is not { } kind)
            return;
        MissionOptions.Icon = FindIcon(Icons, $"{kind.IconType}_{IconSubject}") ?? FindIcon(Icons, $"{kind.IconType}");
        MissionOptions.AuxIcon = FindIcon(AuxIcons, $"{kind.AuxiliaryIconType}");
    }

    /// <summary>Names such as "New York" stay in one line.</summary>
    private static string Unbroken(object argument) => $"{argument}".Replace(' ', '\u00a0');

    private static Picture? FindIcon(string folder, string name) => Game.Current.Resources.Get<Picture>(folder + name.ToLowerInvariant());
}
