namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>Films one suitcase for the picture below it. The stage stands far from every place, and only while it is seen.</summary>
public sealed class UILootBoxChestController : Component
{
    private static readonly ContentPath<eLootBoxTypes, UILootBoxChestItem> Chests = new("Opening/{type}");

    [Authored]
    private LootBoxStage _stageTemplate;

    /// <summary>Switched off until there is a camera.</summary>
    [Authored]
    private SceneObject _film;

    /// <summary>Shortest and longest rest between two hops, in seconds.</summary>
    [Authored]
    private Vector2 _idleAnimationTriggerDelay = new(1.2f, 2);

    private LootBoxStage? _stage;
    private UILootBoxChestItem? _chest;
    private Routine? _idle,
        _opening;
    private Tween? _move;

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    public bool IsChestOpened { get; private set; }

    /// <summary>It hops until it is opened.</summary>
    public void SpawnChest(eLootBoxTypes type)
    {
        var template = Chests.Get(type)!;
        template.BuildModel();
        _stage = _stageTemplate.Copy(null);
        _stage.Object.KeepAcrossScenes();
        _chest = template.Copy(_stage.ChestHolder);
        (_opening, IsChestOpened) = (null, false);
        (_film.Get<CameraView>() ?? _film.Add<CameraView>()).Camera = _stage.Eye;
        _film.IsActive = true;
        _idle = _chest.Run(IdleTriggerRoutine());
    }

    protected override void OnDisable()
    {
        _film.IsActive = false;
        _stage.Alive()?.Object.Destroy();
    }

    private IEnumerator<Wait> IdleTriggerRoutine()
    {
        yield return Wait.RealSeconds(0.25f);
        while (true)
        {
            _chest!.Animator.SetTrigger("ChestIdle");
            yield return Wait.RealSeconds(Game.Current.LookChance.Next(_idleAnimationTriggerDelay.X, _idleAnimationTriggerDelay.Y));
        }
    }

    /// <summary>A suitcase opens once.</summary>
    public void SetOpenAnimation()
    {
        _idle?.Stop();
        _opening ??= Run(OpenChestRoutine(_chest!));
    }

    private IEnumerator<Wait> OpenChestRoutine(UILootBoxChestItem chest)
    {
        SoundServicesModel.PlaySound(Sounds.GachaBoxOpening);
        chest.Animator.ResetTrigger("ChestIdle");
        chest.Animator.SetTrigger("ChestOpen");
        yield return Wait.RealSeconds(0.3f * chest.OpenAnimationLength);
        chest.GlowVFX.Play();
        yield return Wait.RealSeconds(0.7f * chest.OpenAnimationLength);
        IsChestOpened = true;
    }

    public void SetChestOpenPosition(float seconds) => MoveTo(_stage!.ChestOpenPosition, seconds);

    public void SetChestFinalPosition(float seconds) => MoveTo(_stage!.ChestFinalPosition, seconds);

    private void MoveTo(Transform place, float seconds)
    {
        var holder = _stage!.ChestHolder;
        _move?.Kill();
        _move = new Sequence(holder)
            .Append(holder.MoveLocalTo(place.LocalPosition, seconds).With(Ease.InOutCubic))
            .Join(holder.ScaleTo(place.LocalScale, seconds).With(Ease.InOutCubic))
            .Join(holder.RotateLocalTo(place.LocalAngles, seconds))
            .Unscaled();
    }

    public void ChestClick() => _chest!.Animator.SetTrigger("ChestClick");

    public void ChestPoofVfx() => _chest!.PoofVFX.Play();
}

/// <summary>Camera, light and the places of a suitcase: where it waits, where it throws, and below the summary.</summary>
public sealed class LootBoxStage : Component
{
    [Authored]
    public Camera Eye;

    [Authored]
    public Transform ChestHolder;

    [Authored]
    public Transform ChestOpenPosition;

    [Authored]
    public Transform ChestFinalPosition;
}

/// <summary>A suitcase that can be opened.</summary>
public sealed class UILootBoxChestItem : Component
{
    [Authored]
    public Animator Animator;

    [Authored]
    public Particles GlowVFX;

    [Authored]
    public Particles PoofVFX;

    [Authored]
    private ModelRenderer _case;

    [Authored]
    private AnimationClip _openClip;

    public float OpenAnimationLength => _openClip.Length;

    /// <summary>Before it is copied: the animator looks for the lid at once.</summary>
    public void BuildModel() => _case.Model?.Get();
}
