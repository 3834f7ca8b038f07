namespace Quillmoor.Scripts.UI.HUD;

using System.Numerics;
using Quillmoor.Scripts.Core.Extensions;
using Quillmoor.Scripts.UI.Utils;

/// <summary>The cash, and how full the safe is with it. A tap leads there.</summary>
public sealed class HUDSoftCurrencyBlock : HUDCurrencyBlock
{
    [Authored]
    private UIProgressBar _softDepositSlider;

    [Authored]
    private Button _depositRedirect;

    [Authored]
    private CanvasGroup _fullDepositImage;

    [Authored]
    private SceneObject _warningImage;

    private Tween? _twitch,
        _pulse;

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public RedirectToDepositSignal RedirectToDepositSignal { get; set; }

    protected override void OnStart()
    {
        base.OnStart();
        Hear(_depositRedirect.Clicked, RedirectToDepositSignal.Dispatch);
    }

    /// <param name="ratio">Full from 1 on.</param>
    public void SetCurrencyProgress(float ratio)
    {
        bool isFull = ratio >= 1;
        _softDepositSlider.Progress = Math.Min(ratio, 1);
        if (isFull != _warningImage.IsActive)
            Warn(isFull);
        if (isFull)
            TutorialsManager.TryStartFullDepositTutorial();
    }

    private void Warn(bool isFull)
    {
        _twitch?.Kill();
        _pulse?.Kill();
        _warningImage.IsActive = _fullDepositImage.Object.IsActive = isFull;
        _warningImage.Transform.LocalScale = Vector3.One;
        if (!isFull)
            return;
        _twitch = new Sequence(this).Wait(5).Append(_warningImage.Transform.PunchScale(new(1.1f), 1, 2)).Repeat(-1);
        _fullDepositImage.Alpha = 0.1f;
        _pulse = _fullDepositImage.DoFade(1, 1, autoInvert: false).Repeat(-1, backAndForth: true);
    }

    protected override void CheckAnimationTime(LastFlyingEffectParameters effect)
    {
        base.CheckAnimationTime(effect);
        if (effect.Type == eUIEffectType.FlyingDollar)
            UpdateAnimationTime(effect.TakeCounterTime);
    }
}
