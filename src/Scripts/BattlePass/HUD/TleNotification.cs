namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>A badge with a count or "!". It grows when it comes, twitches with each new count and now and then, and shrinks when it goes.</summary>
public sealed class TleNotification : Component
{
    private const float ShowAnimTime = 0.15f,
        PunchTime = 0.4f,
        PunchScale = 0.15f;

    [Authored]
    private Label _counterText;

    /// <summary>Seconds between two twitches.</summary>
    [Authored]
    private float _restTime = 2.5f;

    private Routine? _life;
    private Tween? _movement;

    /// <summary>-1 for "!".</summary>
    public int CurrentCount { get; private set; }

    /// <summary>With 0 it shrinks away.</summary>
    public void SetCount(int count) => Show(count, $"{count}");

    public void SetWarning() => Show(-1, "!");

    private void Show(int count, string text)
    {
        if (CurrentCount == count)
            return;
        CurrentCount = count;
        if (count != 0)
            _counterText.Text = text;
        if (count != 0 && !Object.IsActive)
            Object.IsActive = true;
        else if (IsOn)
            Begin();
    }

    protected override void OnEnable()
    {
        Transform.LocalScale = Vector3.Zero;
        Begin();
    }

    protected override void OnDisable() => _movement?.Kill();

    private void Begin()
    {
        _life?.Stop();
        _movement?.Kill();
        _life = Run(CurrentCount == 0 ? Leave() : Stay());
    }

    private IEnumerator<Wait> Leave()
    {
        yield return _movement = Transform.ScaleTo(0, ShowAnimTime).Unscaled();
        Object.IsActive = false;
    }

    private IEnumerator<Wait> Stay()
    {
        yield return _movement = Transform.ScaleTo(1, ShowAnimTime).Unscaled();
        while (true)
        {
            yield return _movement = Transform.PunchScale(new(PunchScale), PunchTime, 3).Unscaled();
            yield return Wait.RealSeconds(_restTime);
        }
    }
}
