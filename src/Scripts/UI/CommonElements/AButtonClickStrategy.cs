namespace Quillmoor.Scripts.UI;

using Quillmoor.Scripts.Core.Extensions.Coroutine;

/// <summary>Decides when a button clicks. It is told what the finger does to the button, as far as that counts.</summary>
/// <param name="owner">Carries what takes time.</param>
/// <param name="onClick">The click itself.</param>
/// <param name="delayInvokeTime">Seconds, also while the game stands still.</param>
/// <param name="preClick">Just before a click: effects and sounds.</param>
public abstract class AButtonClickStrategy(Component owner, Action onClick, double delayInvokeTime, Action preClick) : IDisposable
{
    private double _delayInvokeTime = delayInvokeTime;
    private Routine? _pointerClick;

    /// <summary>Not while it is busy with a click: what the finger does then is lost.</summary>
    public virtual bool IsReady { get; protected set; } = true;

    protected Wait Delay => Wait.RealSeconds((float)_delayInvokeTime);

    public void AdjustDelay(double delay) => _delayInvokeTime = delay;

    public virtual void OnPointerDown() { }

    public virtual void OnPointerUp() { }

    public virtual void OnPointerClick() { }

    protected void PreClick() => preClick();

    protected void Click() => onClick();

    protected void Restart(IEnumerator<Wait> steps)
    {
        _pointerClick.End(ref _pointerClick);
        _pointerClick = owner.StartCoroutine(steps);
    }

    /// <summary>Drops what is under way. It can be used again.</summary>
    public virtual void Dispose()
    {
        _pointerClick.End(ref _pointerClick);
        IsReady = true;
    }
}

/// <summary>One click a moment after the tap; taps within that moment do not count.</summary>
public sealed class ButtonSingleClickStrategy(Component owner, Action onClick, double delayInvokeTime, Action preClick)
    : AButtonClickStrategy(owner, onClick, delayInvokeTime, preClick)
{
    public override void OnPointerClick()
    {
        if (IsReady)
            Restart(ClickLater());
    }

    private IEnumerator<Wait> ClickLater()
    {
        IsReady = false;
        PreClick();
        yield return Delay;
        Click();
        IsReady = true;
    }
}

/// <summary>Clicks as soon as it is touched, then rests for a moment.</summary>
public sealed class ButtonDownClickStrategy(Component owner, Action onClick, double delayInvokeTime, Action preClick)
    : AButtonClickStrategy(owner, onClick, delayInvokeTime, preClick)
{
    public override void OnPointerDown()
    {
        if (IsReady)
            Restart(ClickAndRest());
    }

    private IEnumerator<Wait> ClickAndRest()
    {
        IsReady = false;
        PreClick();
        Click();
        yield return Delay;
        IsReady = true;
    }
}

/// <summary>Clicks again and again for as long as it is held; a tap is one click, also a slow one.</summary>
public sealed class ButtonHoldClickStrategy(Component owner, Action onClick, double delayInvokeTime, Action preClick)
    : AButtonClickStrategy(owner, onClick, delayInvokeTime, preClick)
{
    /// <summary>Seconds from the press after which it counts as held.</summary>
    private const double HoldTime = 0.4;

    private bool _isHeld;

    public override void OnPointerDown()
    {
        if (!IsReady)
            return;
        _isHeld = true;
        Restart(Repeat());
    }

    public override void OnPointerUp() => _isHeld = false;

    private IEnumerator<Wait> Repeat()
    {
        double held = Time.UnscaledNow + HoldTime;
        IsReady = false;
        PreClick();
        yield return Delay;
        Click();
        yield return Wait.Until(() => !_isHeld || Time.UnscaledNow >= held);
        while (_isHeld)
        {
            PreClick();
            yield return Delay;
            Click();
        }
        IsReady = true;
    }

    public override void Dispose()
    {
        _isHeld = false;
        base.Dispose();
    }
}

/// <summary>Clicks with each tap.</summary>
public sealed class ButtonInstantClickStrategy(Component owner, Action onClick, double delayInvokeTime, Action preClick)
    : AButtonClickStrategy(owner, onClick, delayInvokeTime, preClick)
{
    public override void OnPointerClick()
    {
        PreClick();
        Click();
    }
}

/// <summary>Never clicks.</summary>
public sealed class ButtonNoneClickStrategy(Component owner, Action onClick, double delayInvokeTime, Action preClick)
    : AButtonClickStrategy(owner, onClick, delayInvokeTime, preClick);
