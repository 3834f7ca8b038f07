namespace Core.TutorialSystem;

using System.Globalization;

/// <summary>A whole number in a tutorial's file: "3", or "$Gate" for what that variable of the machine holds.</summary>
public readonly record struct MachineInt(int Constant, string? Variable = null)
{
    public static MachineInt Parse(string text) =>
        text is ['$', .. var name] ? new(0, name) : new(int.Parse(text, CultureInfo.InvariantCulture));
}
