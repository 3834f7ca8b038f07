namespace Quillmoor.Scripts;

/// <summary>A ticker: the two ends of a route pass from right to left, in two blocks that follow each other.</summary>
public sealed class FlightInfoScroller : Component
{
    [Authored]
    private RectTransform _firstBlockTR,
        _secondBlockTR;

    [Authored]
    private Label _firstText,
        _secondText;

    /// <summary>Units between the blocks, and units a second.</summary>
    [Authored]
    private float _spacing = 30,
        _moveSpeed = 40;

    public void Show(string startCity, string finishCity)
    {
        _firstText.Text = _secondText.Text = $"{startCity}-{finishCity}".ToUpperInvariant();
        Stop();
        Run(Move());
    }

    public void Stop() => StopRoutines();

    private IEnumerator<Wait> Move()
    {
        yield return Wait.EndOfFrame; // the text is measured by then
        float width = _firstBlockTR.Size.X,
            step = width + _spacing,
            first = (width - ((RectTransform)Transform).Size.X) / 2,
            second = first + step;
        while (true)
        {
            first = Advance(_firstBlockTR, first, step);
            second = Advance(_secondBlockTR, second, step);
            yield return Wait.Frame;
        }
    }

    /// <returns>Its next place.</returns>
    private float Advance(RectTransform block, float x, float step)
    {
        if (x <= -step)
            x = step;
        block.LocalPosition = new(x, 0, 0);
        return x - _moveSpeed * Time.Frame;
    }
}
