/*
 * Repaints a tab's box and title each time IsSelected is set, even to the same value, and once
 * from Collect.
 */
namespace Engine;

/// <summary>Paints a tab: the selected one white and raised, the others set back.</summary>
[Requires(typeof(Box))]
public sealed class TabStyle : Component
{
    [GetComponentInChildren("Text")]
    private Label? _title;

    [Authored("selected")]
    public bool IsSelected
    {
        get;
        set
        {
            field = value;
            Paint();
        }
    }

    protected override void Collect() => Paint();

    private void Paint()
    {
        // IsSelected may be set before the title is found; nothing is painted then, and Collect
        // catches up.
        if (_title == null || Get<Box>() is not { } box)
            return;
        box.Fill = Color.Parse(IsSelected ? "white" : "#D5E2EE");
        box.Shadow = IsSelected ? Shadow.Parse("6 16 #1F3A5F1F") : default;
        _title.Color = Color.Parse(IsSelected ? "navy" : "#47678C");
    }
}
