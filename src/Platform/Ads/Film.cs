namespace Platform.Ads;

using Platform.Device;

/// <summary>An invitation to a place on the map. The cross comes only at the end, so that nobody loses a reward by a slip.</summary>
public sealed class Film : DeviceScreen
{
    public const float Seconds = 6;

    /// <summary>Interface units to either side of the middle.</summary>
    private const float FlightPath = 260;

    [Authored]
    private Label _countdown;

    [Authored]
    private SceneObject _clock,
        _earned;

    [Authored]
    private Button _close;

    [Authored]
    private RectTransform _airplane;

    [Authored]
    private ModelView _island;
    private Action? _closed;

    internal void Play(bool isRewarded, Action ended, Action closed)
    {
        _island.Turntable.Root.Object.KeepAcrossScenes();
        Hear(_close.Clicked, OnBack);
        Run(Running(isRewarded, ended, closed));
    }

    private IEnumerator<Wait> Running(bool isRewarded, Action ended, Action closed)
    {
        for (float time = 0; time < Seconds; time += Time.UnscaledFrame)
        {
            _countdown.Text = $"{MathF.Ceiling(Seconds - time)}";
            _airplane.Shift = new(-FlightPath * MathF.Cos(time / Seconds * MathF.PI), 10 * MathF.Sin(time * 2));
            yield return Wait.Frame;
        }
        (_clock.IsActive, _close.Object.IsActive, _earned.IsActive, _closed) = (false, true, isRewarded, closed);
        ended();
    }

    protected override void OnBack()
    {
        if (_closed is not { } closed)
            return;
        _closed = null;
        Dismiss();
        closed();
    }
}
