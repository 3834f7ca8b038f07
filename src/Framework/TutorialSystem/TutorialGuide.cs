namespace Core.TutorialSystem;

using System.Numerics;

/// <summary>Who speaks in a tutorial, and her words. She is alive on a stage of her own, unless a picture stands in for her.</summary>
public sealed class TutorialGuide : Component
{
    public const string UsualMood = "Explain";

    /// <summary>Units that the tip of the speech can stand from its middle.</summary>
    internal const float TipReach = 270;
    private const float UnfoldSeconds = 0.3f;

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

    [Authored]
    private Label _dialogueText;

    /// <summary>Copied for the time of a tutorial.</summary>
    [Authored]
    private Transform _stageTemplate;

    private (Sprite? Picture, float Position) _usual;
    private Vector2? _usualSpeech;
    private SceneObject? _stage;
    private string _mood = UsualMood;
    private float _letters,
        _secondsPerLetter;
    private bool _isOpen,
        _isAside,
        _isPlaced;

    /// <summary>Where the foot of her words stands, if a step says so: a share of the screen, and units from there.</summary>
    public (Vector2 Anchors, Vector2 Position)? Place { get; set; }

    public bool HasWords => _dialogueText.Text != "";
    public bool IsPrinted => _letters >= _dialogueText.CharacterCount;

    /// <summary>Units, with her and without.</summary>
    public float Height => _isAside ? SpeechHeight : Area.Rect.Height;
    public float SpeechHeight => _speech.Rect.Height + 30; // her name stands on its edge

    /// <summary>Where a finger is shown that asks to go on, from the middle of the screen: in a corner that the tip leaves free.</summary>
    public Vector2 Corner => Area.AnchoredPosition + new Vector2(PointsRight ? -TipReach : TipReach, 14 - Area.Rect.Height / 2);
    private bool PointsRight => _tip.Object.IsActive && _tip.AnchoredPosition.X > TipReach / 2;
    private RectTransform Area => (RectTransform)Transform;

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

    public void Pose(Sprite? picture, float? position, bool flip)
    {
        float side = flip ? -1 : 1;
        (_still.Picture, _isAside) = (picture, false);
        _figure.AnchoredPosition = _figure.AnchoredPosition with { X = side * ((position ?? _usual.Position) - _speech.Rect.Width / 2) };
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

    public void Say(string text, float secondsPerLetter)
    {
        (_dialogueText.Text, _letters, _secondsPerLetter, _isPlaced) = (text, 0, secondsPerLetter, false);
        Object.IsActive = false; // until it is known where there is room
    }

    public void Hush() => Say("", 0);

    /// <param name="size">None: the usual one.</param>
    public void SetSpeechSize(Vector2? size)
    {
        _usualSpeech ??= _speech.Rect.Size;
        var now = size ?? _usualSpeech.Value;
        _speech.SetSize(now.X, now.Y);
    }

    /// <param name="order">Among all canvases; none: with the rest of the lesson.</param>
    public void SetOrder(int? order) => TutorialOverlay.SetOrder(Object, order);

    public void PrintAll() => _letters = Object.IsActive ? _dialogueText.CharacterCount : 0;

    /// <summary>Each frame in which she speaks. Units from the middle of the screen.</summary>
    /// <param name="foot">The middle of the speech's lower edge.</param>
    /// <param name="tip">Where it points down at something.</param>
    internal void Speak(Vector2 foot, float? tip, bool hasRoom)
    {
        if (!Object.IsActive)
        {
            Object.IsActive = true;
            _speech.LocalScale = new(1, 0, 1);
            _speech.ScaleTo(1, UnfoldSeconds).With(Ease.OutBack).Unscaled();
        }
        _letters = MathF.Min(_letters + Time.UnscaledFrame / MathF.Max(_secondsPerLetter, 1e-4f), 10_000);
        _dialogueText.VisibleCharacters = (int)_letters;
        (_tip.Object.IsActive, _character.IsActive) = (tip != null, hasRoom && !_isAside);
        _tip.AnchoredPosition = _tip.AnchoredPosition with { X = Math.Clamp(tip - foot.X ?? 0, -TipReach, TipReach) };
        var goal = foot + new Vector2(0, Area.Rect.Height / 2);
        Area.AnchoredPosition = _isPlaced ? Vector2.Lerp(Area.AnchoredPosition, goal, MathF.Min(1, 12 * Time.UnscaledFrame)) : goal;
        _isPlaced = true;
    }
}
