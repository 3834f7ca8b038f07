/*
 * Keeps a list of texts and the index of the chosen one, and shows that text in a label. A click
 * runs Open, which copies the template list under this control, gives it one row for each text and
 * lays a wide touch area behind the rows. A tap on a row closes the copy and then sets Value,
 * while a tap beside the rows only closes it. _open holds the copy until Close, which also runs on
 * disabling.
 */
using System.Numerics;

namespace Engine;

/// <summary>Shows one of several texts; a click opens the list of all.</summary>
public sealed class DropDown : Control, IPointerClick
{
    private const int AboveAll = 32767;

    private readonly List<string> _options = [];
    private SceneObject? _open;

    /// <summary>Shows the chosen text.</summary>
    [Authored]
    public Label Label { get; set; } = null!;

    /// <summary>Opens with a copy of its first child for each text; switched off until then.</summary>
    [Authored]
    public Layout List { get; set; } = null!;

    [Authored]
    public int Value
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Show();
            if (IsInUse)
                Changed.Raise(value);
        }
    }

    [Authored]
    public GameEvent<int> Changed { get; } = new();

    public IReadOnlyList<string> Options => _options;

    public void AddOptions(IEnumerable<string> options)
    {
        _options.AddRange(options);
        Show();
    }

    protected internal override void Show()
    {
        // An index without a text, such as 0 before AddOptions, shows an empty label; AddOptions
        // shows again, so a Value set earlier appears then.
        if (Label != null)
            Label.Text = Value >= 0 && Value < _options.Count ? _options[Value] : "";
    }

    void IPointerClick.OnClick(PointerEvent e)
    {
        if (IsWorking)
            Open();
    }

    public void Open()
    {
        if (_open.Alive() != null)
            return;
        var list = List.Object.Copy(Transform);
        _open = list;
        var item = list.Transform.Children[0].Object;
        for (int i = 0; i < _options.Count; i++)
        {
            // A for loop shares one i among its closures: without this copy, each row would choose
            // _options.Count.
            int chosen = i;
            var row = item.Copy(list.Transform);
            row.GetBelow<Label>(inactive: true)!.Text = _options[i];
            row.GetOrAdd<Button>()
                .Clicked.Add(() =>
                {
                    // Closing first lets a handler of Changed open the list again.
                    Close();
                    Value = chosen;
                });
        }
        // The pattern for the rows can go only after the last copy.
        item.DestroyNow();
        var canvas = list.Add<Canvas>();
        (canvas.OverridesOrder, canvas.Order) = (true, AboveAll);
        list.IsActive = true;
        Catch(list);
    }

    /// <summary>A tap beside the list closes it.</summary>
    private void Catch(SceneObject list)
    {
        var around = new SceneObject("Around", list.Transform);
        var place = (RectTransform)around.Transform;
        (place.IsFree, place.SizeDelta) = (true, new Vector2(10000));
        around.Transform.MoveToFirst();
        around.Add<TouchArea>();
        around.Add<Button>().Clicked.Add(Close);
    }

    public void Close()
    {
        _open.Alive()?.Destroy();
        _open = null;
    }

    protected override void OnDisable() => Close();
}
