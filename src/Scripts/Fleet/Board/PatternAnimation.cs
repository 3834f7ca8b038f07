namespace Quillmoor.Scripts;

/// <summary>Slides a pattern that repeats itself along by one tile, and begins again, without end.</summary>
public sealed class PatternAnimation : Component
{
    [Authored]
    private Image _loadingGrid;

    /// <summary>Units a second.</summary>
    [Authored]
    private float _gridMoveSpeed = 1;

    protected override void OnEnable() => Run(MoveLoadingGrid());

    private IEnumerator<Wait> MoveLoadingGrid()
    {
        var (grid, tile) = ((RectTransform)_loadingGrid.Transform, _loadingGrid.Picture!.Size.X);
        for (float shift = 0; ; shift = (shift + Time.Frame * _gridMoveSpeed) % tile)
        {
            grid.Shift = new(shift - tile, 0);
            yield return Wait.Frame;
        }
    }
}
