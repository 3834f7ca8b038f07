namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.UI.Utils;

/// <summary>Behind a gate: passengers walk through it to an exit, where they disappear.</summary>
public sealed class ControlTerminalEntity : InteractableBehaviour
{
    [Authored]
    private Transform _exitPlaceholder;

    /// <summary>Those that lead to the exit, if any.</summary>
    [Authored]
    private GateStairs? _stairs;

    public ControlTerminalEntity() => InteractablePointType = InteractablePointType.ControlTerminal;

    public override bool CanInteract { get; set; } = true;

    public override IEnumerator<Wait> Interact(CharacterInteractableContext context)
    {
        yield return Wait.For(context.AgentController.AlignToTransform(AlignPlaceholder));
        yield return Wait.Until(() => _stairs is not { IsOpen: false });
        yield return Wait.For(context.AgentController.MoveToPosition(_exitPlaceholder.Position));
    }

    public override IEnumerator<Wait> Release(CharacterInteractableContext context)
    {
        context.BackToPool();
        yield break;
    }
}

/// <summary>The floors of a gate's stairs, and the exit in the airplane's door at their head. People climb towards +z.</summary>
public sealed class GateStairs : Component
{
    private const float Landing = 0.75f,
        RunPerRise = 1.15f; // as the model is built
    private const float Reach = 5.2f; // metres behind the head of the stairs at which the floor before them begins

    [Authored]
    private WalkArea _approach,
        _steps;

    [Authored]
    private Transform _head;

    /// <summary>Of the door's sill, as the model of the stairs says.</summary>
    [Authored]
    private float _height = 2.55f;

    /// <summary>An airplane stands at their head. Until then people wait at the terminals.</summary>
    public bool IsOpen { get; set; } = true;

    protected override void OnWake() => SetHeight(_height);

    public void SetHeight(float height)
    {
        float run = height * RunPerRise,
            foot = -Landing - run;
        _head.LocalPosition = new(0, _height = height, 0);
        _steps.Size = _steps.Size with { Y = new Vector2(run, height).Length() };
        _steps.Transform.LocalPosition = new(0, height / 2, foot + run / 2);
        _steps.Transform.LocalAngles = new(-MathF.Atan2(height, run) * Angles.ToDegrees, 0, 0);
        _approach.Size = _approach.Size with { Y = Reach + foot };
        _approach.Transform.LocalPosition = _approach.Transform.LocalPosition with { Z = (foot - Reach) / 2 };
    }
}

/// <summary>The bar over a gate's counter: how far the boarding of one passenger has come.</summary>
public sealed class GateBoardingProgress : Component
{
    [Authored]
    private UIProgressBar _sliderImage;

    private Routine? _loadingBar;
    private Tween? _scaling;
    private GateUpgradable? _gate;

    public void SetTargetGate(GateUpgradable gate) => _gate = gate;

    public void StartCharacterBoarding(int index)
    {
        if (_gate == null || index < _gate.CurrentServiceItemIndex)
            return;
        Object.IsActive = true;
        Stop();
        _loadingBar = Run(Follow(_gate, index));
    }

    private IEnumerator<Wait> Follow(GateUpgradable gate, int index)
    {
        yield return Wait.Until(() => gate.CurrentServiceItemIndex >= index);
        _scaling = Transform.ScaleTo(1, 0.5f).With(Ease.OutBounce);
        while (gate.CurrentServiceItemIndex == index)
        {
            _sliderImage.Progress = gate.CurrentServiceItemProgress;
            yield return Wait.Frame;
        }
        _sliderImage.Progress = 1;
        Hide();
    }

    public void Hide()
    {
        if (!Object.IsActiveInScene)
            return;
        Stop();
        _scaling = Transform.ScaleTo(0, 0.35f).OnComplete(() => Object.IsActive = false);
    }

    private void Stop()
    {
        _loadingBar?.Stop();
        _scaling?.Kill();
    }
}
