namespace Core.TutorialSystem;

using System.Numerics;

/// <summary>Who speaks in a tutorial, and her words. She is alive on a stage of her own, unless a picture stands in for her.</summary>
public sealed class TutorialGuide : Component
{
    public const string UsualMood = "Explain";

    /// <summary>Units that the tip of the speech can stand from its middle.</summary>
    internal const float TipReach = 270;

    /// <summary>Far from every place.</summary>
    private static readonly Vector3 StagePlace = new(900, 0, 0);

    [Authored]
    private RectTransform _speech,
        _tip,
        _figure;

    [Authored]
    private SceneObject _character,
        _film;

    [Authored]
    private Image _still;

    /// <summary>The usual speech.</summary>
    [Authored]
    private BaseTextDialogueView _dialogue;

    /// <summary>Copied for the time of a tutorial.</summary>
    [Authored]
    private Transform _stageTemplate;

    private (Sprite? Picture, float Position) _usual;
    private Vector2? _usualSpeech;
    private BaseTextDialogueView? _stepDialogue;
    private SceneObject? _stage;
    private string _mood = UsualMood;
    private float _letters,
        _secondsPerLetter;
    private bool _isOpen,
        _isAside,
        _isPlaced,
        _isUnfolded,
        _hasToldPrinted;

    /// <summary>Where the foot of her words stands, if a step says so: a share of the screen, and units from there.</summary>
    public (Vector2 Anchors, Vector2 Position)? Place { get; set; }

    public bool HasWords => Words.Text != "";
    public bool IsPrinted => _letters >= Words.CharacterCount;

    /// <summary>Units, with her and without.</summary>
    public float Height => _isAside ? SpeechHeight : Area.Rect.Height;
    public float SpeechHeight => Speech.Rect.Height + 30; // her name stands on its edge

    /// <summary>Where a finger is shown that asks to go on, from the middle of the screen: in a corner that the tip leaves free.</summary>
    public Vector2 Corner => Area.AnchoredPosition + new Vector2(PointsRight ? -TipReach : TipReach, 14 - Area.Rect.Height / 2);
    private bool PointsRight => _tip.Object.IsActive && _tip.AnchoredPosition.X > TipReach / 2;
    private RectTransform Area => (RectTransform)Transform;
    private BaseTextDialogueView Dialogue => _stepDialogue ?? _dialogue;
    private RectTransform Speech => (RectTransform)Dialogue.Transform;
    private Label Words => Dialogue.DialogueText;

    /// <summary>How every tutorial begins.</summary>
    /// <param name="picture">None: she is alive.</param>
    public void SetUsual(Sprite? picture, float position) => _usual = (picture, position);

    internal void Open()
    {
        _isOpen = true;
        Hush();
        Act(UsualMood);
        Game.Current.Do(BuildStage);
    }

    private async void BuildStage()
    {
        var model = _stageTemplate.Object.GetBelow<ModelRenderer>()!.Model!;
        if (!model.IsBuilt(1)) // her animator looks for her joints at once
            await Game.Current.Background.Run(() => model.Get());
        if (!IsAlive || !_isOpen || _stage != null)
            return;
        _stage = _stageTemplate.Copy(null).Object;
        _stage.KeepAcrossScenes();
        _stage.Transform.Position = StagePlace;
        var eye = _stage.AllBelow<Camera>(true).First();
        (eye.Enabled, eye.Object.IsActive) = (false, true); // it works only while its picture is seen
        (_film.Get<CameraView>() ?? _film.Add<CameraView>()).Camera = eye;
        ShowFigure();
    }

    internal void Close()
    {
        Hush();
        _stage.Alive()?.Destroy();
        (_isOpen, _stage, _film.IsActive) = (false, null, false);
    }

    // ---- who is seen

    public void Act(string mood)
    {
        _mood = mood;
        Pose(_usual.Picture, null, flip: false);
    }

    /// <param name="position">Units from the left end of the speech, and up from her usual height; none: where she always stands.</param>
    public void Pose(Sprite? picture, Vector2? position, bool flip)
    {
        float side = flip ? -1 : 1;
        (_still.Picture, _isAside) = (picture, false);
        var place = position ?? new(_usual.Position, 0);
        _figure.AnchoredPosition = new(side * (place.X - _speech.Rect.Width / 2), place.Y);
        _figure.LocalScale = new(side, 1, 1);
        ShowFigure();
    }

    /// <summary>Only her words are seen.</summary>
    public void StepAside() => _isAside = true;

    private void ShowFigure()
    {
        _still.Object.IsActive = _still.Picture != null;
        _film.IsActive = _still.Picture == null && _stage != null;
        _stage?.GetBelow<Animator>()!.SetTrigger(_mood);
    }

    // ---- her words

    /// <param name="dialogue">What the words stand in: made for them, and destroyed with them. None: the usual speech.</param>
    public void Say(string text, float secondsPerLetter, BaseTextDialogueView? dialogue = null)
    {
        _stepDialogue.Alive()?.Object.Destroy();
        _stepDialogue = dialogue?.Copy(Transform);
        _speech.Object.IsActive = _stepDialogue == null;
        (Words.Text, _letters, _secondsPerLetter) = (KeepEndTogether(text), 0, secondsPerLetter);
        (_isPlaced, _isUnfolded, _hasToldPrinted) = (false, dialogue == null, false);
        Object.IsActive = false; // until it is known where there is room
    }

    /// <summary>The last word of a sentence does not stand alone in its line. A sentence of one word may.</summary>
    private static string KeepEndTogether(string text) =>
        text.LastIndexOf(' ') is > 0 and var last && char.IsLetterOrDigit(text[last - 1])
            ? $"{text[..last]}\u00A0{text[(last + 1)..]}"
            : text;

    public void Hush() => Say("", 0);

    /// <param name="size">None: the usual one, or that of the step's own speech.</param>
    public void SetSpeechSize(Vector2? size)
    {
        _usualSpeech ??= _speech.Rect.Size;
        var now = size ?? (_stepDialogue == null ? _usualSpeech.Value : Speech.Rect.Size);
        Speech.SetSize(now.X, now.Y);
    }

    /// <param name="order">Among all canvases; none: with the rest of the lesson.</param>
    public void SetOrder(int? order) => TutorialOverlay.SetOrder(Object, order);

    public void PrintAll() => _letters = Object.IsActive ? Words.CharacterCount : 0;

    /// <summary>Each frame in which she speaks. Units from the middle of the screen.</summary>
    /// <param name="foot">The middle of the speech's lower edge.</param>
    /// <param name="tip">Where it points down at something.</param>
    internal void Speak(Vector2 foot, float? tip, bool hasRoom)
    {
        if (!Object.IsActive)
        {
            Object.IsActive = true;
            Dialogue.Preset();
            Dialogue.PlayAnimation(() => _isUnfolded = true);
        }
        if (_isUnfolded)
            _letters = MathF.Min(_letters + Time.UnscaledFrame / MathF.Max(_secondsPerLetter, 1e-4f), 10_000);
        Words.VisibleCharacters = (int)_letters;
        if (IsPrinted && !_hasToldPrinted)
            Dialogue.TextPrinted();
        _hasToldPrinted = IsPrinted;
        (_tip.Object.IsActive, _character.IsActive) = (tip != null, hasRoom && !_isAside);
        _figure.Shift = new(0, (Speech.LocalScale.Y - 1) * Area.Rect.Height); // she rises behind her words as they unfold
        _tip.AnchoredPosition = _tip.AnchoredPosition with { X = Math.Clamp(tip - foot.X ?? 0, -TipReach, TipReach) };
        var goal = foot + new Vector2(0, Area.Rect.Height / 2);
        Area.AnchoredPosition = _isPlaced ? Vector2.Lerp(Area.AnchoredPosition, goal, MathF.Min(1, 12 * Time.UnscaledFrame)) : goal;
        _isPlaced = true;
    }
}
