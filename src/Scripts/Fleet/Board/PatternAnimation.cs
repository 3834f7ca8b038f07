namespace Quillmoor.Scripts;

/// <summary>Slides a pattern that repeats itself along by one tile, and begins again, without end.</summary>
public sealed class PatternAnimation : Component
{
    [Authored]
    private Image _loadingGrid;

    /// <summary>Units a second.</summary>
    [Authored]
    private float _gridMoveSpeed = 1;

    private float _shift;

    protected override void OnFrame()
    {
        float tile = _loadingGrid.Picture!.Size.X;
        _shift = (_shift + Time.Frame * _gridMoveSpeed) % tile;
        ((RectTransform)_loadingGrid.Transform).Shift = new(_shift - tile, 0);
    }
}
