namespace Core.TutorialSystem.Actions;

using System.Numerics;
using Container;

/// <summary>The guide says one sentence while the state lasts.</summary>
public class TextDialog : TutorialAction
{
    /// <summary>What the words stand in, made for them; none: the guide's usual speech.</summary>
    [Authored]
    private BaseTextDialogueView? _dialogueTemplateReference;

    /// <summary>A term, unless it is not to be localised.</summary>
    [Authored]
    private string _text = "";

    [Authored]
    private bool _isLocalize = true;

    /// <summary>Hundredths of a second for each letter.</summary>
    [Authored]
    private float _printSpeed = 1;

    /// <summary>Where her words stand, in place of wherever there is room: a share of the screen, from its lower left corner, and
    /// units from there.</summary>
    [Authored]
    private Vector2? _anchors,
        _position;

    /// <summary>Units, in place of the usual ones.</summary>
    [Authored]
    private Vector2? _size;

    /// <summary>Among all canvases, so that the words can lie over or under something else; none: with the rest of the lesson.</summary>
    [Authored]
    private int? _sortingOrder;

    /// <summary>The words outlast the state, until others come or they are hidden.</summary>
    [Authored]
    private bool _stays;

    public override bool Waits => true;

    /// <summary>Nobody else in its state waits, so it is over when its words can be read.</summary>
    private bool IsAlone => Run.State!.Actions.TrueForAll(action => action is TextDialog || !action.Waits);

    /// <summary>What stands for {0}.</summary>
    protected virtual string Value => "";

    protected override void OnEnter()
    {
        var overlay = Overlay;
        var text = ((_isLocalize ? Game.Current.Texts.Find(_text) : null) ?? _text).Replace("{0}", Value);
        overlay.Guide.Say(text, _printSpeed / 100, _dialogueTemplateReference);
        overlay.Guide.Place = _anchors == null && _position == null ? null : (_anchors ?? new(0.5f, 0), _position ?? default);
        overlay.Guide.SetSpeechSize(_size);
        overlay.Guide.SetOrder(_sortingOrder);
        if (!_stays)
            Run.AtExit(() => overlay.Alive()?.Guide.Hush());
    }

    public override void OnFrame()
    {
        if (Released != null)
            TrySkipAnimation();
        if (IsAlone)
            TryFinishStep();
    }

    public void TrySkipAnimation() => Overlay.Guide.PrintAll();

    public void TryFinishStep()
    {
        if (Overlay.Guide.IsPrinted)
            Finish();
    }

    public override string? FindFault() => _isLocalize && Game.Current.Texts.Find(_text) == null ? $"there is no text {_text}." : null;
}

/// <summary>From now on the guide is seen alive, in this mood.</summary>
public sealed class Character3DAnimation : TutorialAction
{
    [Authored]
    private string _animationName = TutorialGuide.UsualMood;

    protected override void OnEnter() => Overlay.Guide.Act(_animationName);

    public override string? FindFault() =>
        Game.Current.Resources.Has<AnimationClip>($"Captain/{_animationName}") ? null : $"the guide has no mood {_animationName}.";
}

/// <summary>From now on a picture speaks.</summary>
public sealed class CharacterAnimation : TutorialAction
{
    [Authored]
    private Sprite _image;

    /// <summary>Units from the left end of the speech, and up from the guide's usual height; none: where she always stands.</summary>
    [Authored]
    private Vector2? _position;

    /// <summary>Mirrored, and on the right.</summary>
    [Authored]
    private bool _flip;

    protected override void OnEnter() => Overlay.Guide.Pose(_image, _position, _flip);
}

/// <summary>From now on the whole screen has this shade, wherever nothing is unmasked.</summary>
public sealed class ScreenShading : TutorialAction
{
    [Authored]
    private Color _color;

    protected override void OnEnter() => Overlay.Shading = _color;
}

/// <summary>Takes the shade off the screen.</summary>
public sealed class HideScreenShading : TutorialAction
{
    protected override void OnEnter() => Overlay.Shading = null;
}

/// <summary>From now on a ring lies around what bears a marker.</summary>
public sealed class ShowUiHighlighter : TutorialAction
{
    [Authored]
    private string _marker = "";

    /// <summary>Units.</summary>
    [Authored]
    private Vector2 _offsetPosition,
        _offsetSize;

    [Inject]
    public TutorialMarkersModel MarkersModel { get; set; }

    protected override void OnEnter()
    {
        if (MarkersModel.FindMarker(_marker)?.Transform is RectTransform target)
            Overlay.Highlighted = new(target, _offsetPosition, _offsetSize);
    }

    public override string? FindFault() => MarkerTag.FindFault(_marker);
}

/// <summary>Takes that ring away.</summary>
public sealed class HideUiHighlighter : TutorialAction
{
    protected override void OnEnter() => Overlay.Highlighted = null;
}

public enum TutorialComponents
{
    None = 0,
    Character = 1,
    TextDialogue = 2,
    Character3D = 3,
    UIHighlighter = 4,
}

/// <summary>Takes away one thing that an earlier state has shown.</summary>
public sealed class HideTutorialComponent : TutorialAction
{
    [Authored]
    private TutorialComponents _tutorialComponent;

    protected override void OnEnter()
    {
        if (_tutorialComponent == TutorialComponents.TextDialogue)
            Overlay.Guide.Hush();
        else if (_tutorialComponent == TutorialComponents.UIHighlighter)
            Overlay.Highlighted = null;
        else if (_tutorialComponent != TutorialComponents.None)
            Overlay.Guide.StepAside();
    }
}
