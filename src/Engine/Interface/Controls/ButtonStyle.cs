namespace Engine;

public enum ButtonColor
{
    /// <summary>Every second choice.</summary>
    Quiet,

    /// <summary>Spends cash: upgrade, assign.</summary>
    Mint,

    /// <summary>The same on rows that are not the best pick.</summary>
    Soft,

    /// <summary>Takes what is ready: claim, collect, free.</summary>
    Sun,

    /// <summary>Leads somewhere.</summary>
    Azure,

    /// <summary>Gems and real money.</summary>
    Violet,

    /// <summary>The same on a violet ground.</summary>
    White,

    /// <summary>Something is missing for it, and a tap says what.</summary>
    Off,
}

/// <summary>Paints a button, from its colour and its height: face, edge, lip, shadow and the text on it.</summary>
[Requires(typeof(Box))]
public sealed class ButtonStyle : Component
{
    private static readonly Shadow Shadow = Shadow.Parse("17 24 #1F3A5F29");

    [GetComponentInChildren("Text")]
    private Label[] _labels = [];

    [GetComponentInChildren("Icon")]
    private Image[] _signs = [];

    /// <summary>How the button is painted.</summary>
    [Authored("style")]
    public ButtonColor Color
    {
        get;
        set
        {
            field = value;
            if (_labels.Length > 0)
                Paint();
        }
    }

    protected override void Collect() => Paint();

    private void Paint()
    {
        float height = ((RectTransform)Transform).SizeDelta.Y;
        var (radius, lip, font) =
            height >= 100 ? (30, 9, 36)
            : height >= 70 ? (24, 7, 28)
            : (20, 6, 25);
        var (fill, edge, side, text, textLip) = Colors;
        var box = Get<Box>()!;
        (box.Fill, box.Radius, box.Stroke) = (Blend.Parse(fill), radius, new(3, Engine.Color.Parse(edge)));
        (box.Lip, box.Shadow) = (new(lip, Engine.Color.Parse(side)), Shadow with { Down = lip + 10 });
        foreach (var sign in _signs)
            sign.Ink = Engine.Color.Parse(text);
        foreach (var label in _labels)
        {
            (label.FontSize, label.Color) = (font, Engine.Color.Parse(text));
            label.Lip = textLip ? Engine.Color.Parse(side) : null;
        }
    }

    private (string Fill, string Edge, string Side, string Text, bool TextLip) Colors =>
        Color switch
        {
            ButtonColor.Mint => ("mint", "#FFFFFF42", "mintLip", "white", true),
            ButtonColor.Soft => ("soft", "#BBEAD2", "softLip", "mintLip", false),
            ButtonColor.Sun => ("sun", "#FFFFFF80", "sunLip", "navy", false),
            ButtonColor.Azure => ("azure", "#FFFFFF42", "azureLip", "white", true),
            ButtonColor.Violet => ("violet", "#FFFFFF42", "violetLip", "white", true),
            ButtonColor.White => ("quiet", "#DCE7F1", "quietLip", "violetLip", false),
            ButtonColor.Off => ("#D9E3ED > #D1DCE8", "#FFFFFF42", "#BDCBDA", "#5F748E", false),
            _ => ("quiet", "#DCE7F1", "quietLip", "quietText", false),
        };
}
