/*
 * Holds the values of one enumeration and shows the chosen one as the button's caption.
 */
namespace Quillmoor.Scripts.UI;

/// <summary>Goes through the values of an enumeration, one with each click.</summary>
public sealed class UIElementButtonMultiSelect : AUIElementButtonGeneric
{
    private Enum[] _selectionsMap = [];
    private int _selectionIndex;

    public void InitMultiselect<T>(T start)
        where T : struct, Enum
    {
        _selectionsMap = [.. Enum.GetValues<T>().Cast<Enum>()];
        // A start that is not among the values gives -1, which becomes the first value.
        Select(Math.Max(0, Array.IndexOf(_selectionsMap, start)));
    }

    public T GetSelection<T>()
        where T : struct, Enum => (T)_selectionsMap[_selectionIndex];

    /// <summary>
    /// After the last value comes the first: with three, (2 + 1) % 3 = 0. InitMultiselect must have
    /// run, as an empty map would divide by zero.
    /// </summary>
    protected override void OnClicked() => Select((_selectionIndex + 1) % _selectionsMap.Length);

    private void Select(int index)
    {
        _selectionIndex = index;
        Caption.Text = _selectionsMap[index].GetLocale();
    }
}
