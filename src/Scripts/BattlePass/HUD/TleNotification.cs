namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>A badge with a count or "!". It grows when it comes, and twitches now and then.</summary>
public sealed class TleNotification : Component
{
    private const float ShowAnimTime = 0.15f,
        PunchTime = 0.4f,
        PunchScale = 0.15f,
        RestTime = 2.5f;

    [Authored]
    private Label _counterText;

    private Tween? _movement;

    /// <summary>-1 for "!".</summary>
    public int CurrentCount { get; private set; }

    /// <summary>With 0 it is away.</summary>
    public void SetCount(int count) => Show(count, $"{count}");

    public void SetWarning() => Show(-1, "!");

    private void Show(int count, string text) => (CurrentCount, _counterText.Text, Object.IsActive) = (count, text, count != 0);

    protected override void OnEnable() => Run(AnimationRoutine());

    protected override void OnDisable() => _movement?.Kill();

    private IEnumerator<Wait> AnimationRoutine()
    {
        Transform.LocalScale = Vector3.Zero;
        yield return _movement = Transform.ScaleTo(1, ShowAnimTime).Unscaled();
        while (true)
        {
            yield return _movement = Transform.PunchScale(new(PunchScale), PunchTime, 3).Unscaled();
            yield return Wait.RealSeconds(RestTime);
        }
    }
}
