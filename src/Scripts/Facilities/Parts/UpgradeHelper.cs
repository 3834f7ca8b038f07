/*
 * Shows the upgrade stages of a facility's part, previews the next one and finds the place where
 * the part is used or mended. DrawInitialization sets the rank at once, and DrawUpgrade later
 * moves to a new rank with animation; in between, DrawPreview and ClearPreview serve the upgrade
 * window. Stages are either the authored objects, switched on and off, or copies held in
 * _instantiatedUpgrades, a difference that SetActiveUpgrade and GetUpgrade cover up. A cart can
 * also have a duplicate, which is shown only while the cart is away.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Core.Extensions;

public interface IUpgradeHelper
{
    IEnumerable<SceneObject> Upgrades { get; }
}

/// <summary>On the model of a facility's part: shows the stage that its rank has earned, and the way there.</summary>
public class UpgradeHelper : Component, IUpgradeHelper
{
    /// <summary>
    /// Copies by stage index, sorted so that Upgrades lists them in the same order as the authored
    /// array.
    /// </summary>
    private readonly SortedDictionary<int, SceneObject> _instantiatedUpgrades = [];

    /// <summary>Stage k is shown at rank k + 1.</summary>
    [Authored]
    private SceneObject[] _upgrades = [];

    [Authored]
    private Transform? _upgradesPlaceholder;

    [Authored]
    private eFacilityUpgradableType _facilityUpgradableType;

    /// <summary>The stages are templates, of which only those that are shown have a copy.</summary>
    [Authored]
    private bool _instantiateObjects;

    private SceneObject? _previewPart;
    /// <summary>
    /// Capped at the number of stages. While TryDrawUpgrade is true it is also the index of the
    /// next stage.
    /// </summary>
    private int _previewLevel; // stages earned
    private Vector3 _lastUpgradeScale;
    private FacilityUpgradeDuplicate? _duplicate;
    private bool _canShowDuplicate;

    /// <summary>That stage has become the one in use.</summary>
    public GameEvent<int> OnUpgradeInitialization { get; } = new();

    /// <summary>The cart has left its home (true), or is back.</summary>
    public GameEvent<bool> OnCanShowDuplicate { get; } = new();

    public eUpgradeItem UpgradeItem { get; private set; }
    public bool IsCart => UpgradeItem is eUpgradeItem.FoodCart or eUpgradeItem.DrinksCart;
    public Transform UpgradesPlaceholder => _upgradesPlaceholder ?? Transform;
    public InteractableBehaviour? InteractableBehaviour => Get<InteractableBehaviour>();
    public int TotalUpgradesLength => _upgrades.Length;
    public virtual IEnumerable<SceneObject> Upgrades => _instantiateObjects ? _instantiatedUpgrades.Values : _upgrades;

    private bool IsMainPart => _facilityUpgradableType == eFacilityUpgradableType.MainPart;

    /// <summary>
    /// Null when the index is out of range or, with copies, when that stage is not shown at
    /// present.
    /// </summary>
    public SceneObject? GetUpgrade(int level) =>
        _instantiateObjects ? _instantiatedUpgrades.GetValueOrDefault(level) : _upgrades.ElementAtOrDefault(level);

    // ---- stages

    public void DrawInitialization(int upgradeLevel, eUpgradeItem item)
    {
        // The scale is taken on the first call, before animations can alter it, and Pulse returns
        // to it. At least one stage must be authored.
        if (UpgradeItem == eUpgradeItem.None)
            _lastUpgradeScale = _upgrades[^1].Transform.LocalScale;
        (_previewLevel, UpgradeItem) = (Math.Min(_upgrades.Length, upgradeLevel), item);
        for (int stage = 0; stage < _upgrades.Length; stage++)
        {
            // A main part shows just its newest stage, other parts all they have earned: at rank 2
            // of 3 that is stage 1 alone, or stages 0 and 1. Rank 0 shows none.
            bool isShown = IsMainPart ? stage == _previewLevel - 1 : stage < _previewLevel;
            SetActiveUpgrade(stage, isShown);
            if (isShown)
                OnUpgradeInitialization.Raise(stage);
        }
    }

    public void SetActiveUpgrade(int index, bool active)
    {
        if (index >= _upgrades.Length)
            return;
        // With copies, repeated calls change nothing: a stage already shown gets no second copy,
        // and one not shown has none to destroy.
        if (!_instantiateObjects)
            _upgrades[index].IsActive = active;
        else if (active && !_instantiatedUpgrades.ContainsKey(index))
            _instantiatedUpgrades[index] = _upgrades[index].Copy(UpgradesPlaceholder);
        else if (!active && _instantiatedUpgrades.Remove(index, out var copy))
            copy.Destroy();
    }

    public void DrawUpgrade(int upgradeLevel)
    {
        _previewLevel = Math.Min(_upgrades.Length, upgradeLevel);
        // The preview has to go first, or its copy would stand in the same place as the stage that
        // now grows.
        ClearPreview();
        int stage = _previewLevel - 1;
        if (stage < 0)
            return;
        // With 3 stages, rank 4 gives stage 2 again and sets the flag, so the last stage pulses
        // instead of growing anew.
        if (IsMainPart)
            DrawUpgradeMainPart(stage, upgradeLevel > _upgrades.Length);
        else
            Grow(stage);
        _duplicate?.DrawUpgrade(stage);
    }

    /// <param name="isLastUpgrade">The rank lies beyond the stages: the last one pulses.</param>
    protected virtual void DrawUpgradeMainPart(int level, bool isLastUpgrade)
    {
        for (int stage = 0; stage < _upgrades.Length; stage++)
            if (stage != level)
                Shrink(stage);
        // The pulse needs a stage that is already visible; otherwise the last one grows like the
        // rest.
        if (isLastUpgrade && GetUpgrade(level) is { IsActive: true } last)
            Pulse(last.Transform);
        else
            Grow(level);
    }

    private void Grow(int stage)
    {
        // This comes first because with copies it creates the object that GetUpgrade returns
        // below.
        SetActiveUpgrade(stage, true);
        OnUpgradeInitialization.Raise(stage);
        GetUpgrade(stage)!.ScaleIn();
    }

    private void Shrink(int stage)
    {
        if (GetUpgrade(stage) is not { } shown)
            return;
        // The copy leaves the dictionary before its animation ends, so Upgrades no longer lists it
        // and the stage can be shown anew. From here only onFinish destroys it.
        bool isCopy = _instantiatedUpgrades.Remove(stage);
        if (!shown.IsActiveInScene)
            shown.IsActive = false;
        shown.Transform.PlayDectivateSequence(onFinish: isCopy ? shown.Destroy : null);
    }

    private void Pulse(Transform stage)
    {
        Game.Current.Tweens.Kill(stage);
        // Going back to the recorded scale first makes up for a tween that was stopped halfway;
        // the punch is 0.3 of that scale.
        new Sequence(stage)
            .Append(stage.ScaleTo(_lastUpgradeScale, 0.3f).With(Ease.InExpo))
            .Append(stage.PunchScale(0.3f * _lastUpgradeScale, 0.6f).With(Ease.InExpo));
    }

    // ---- for the upgrade window

    public bool TryDrawUpgrade() => _previewLevel < _upgrades.Length;

    /// <summary>Shows the next stage as it will be.</summary>
    public SceneObject DrawPreview()
    {
        // Call this only while TryDrawUpgrade is true, since with all stages earned the index lies
        // past the end. The copy is not entered in _instantiatedUpgrades, so ClearPreview has to
        // remove it.
        ClearPreview();
        _previewPart = _instantiateObjects ? _upgrades[_previewLevel].Copy(UpgradesPlaceholder) : _upgrades[_previewLevel];
        _previewPart.IsActive = true;
        return _previewPart;
    }

    public void ClearPreview()
    {
        if (_instantiateObjects)
            _previewPart?.Destroy();
        else
            _previewPart?.IsActive = false;
        _previewPart = null;
    }

    /// <summary>
    /// A visible duplicate comes first, as the real cart is elsewhere then; next the lowest active
    /// stage, and last the part itself.
    /// </summary>
    public Transform GetCurrentUpgradeZoomTransform() =>
        _duplicate is { IsActive: true } ? _duplicate.Transform : Upgrades.FirstOrDefault(stage => stage.IsActive)?.Transform ?? Transform;

    // ---- for those who use it

    public InteractableBehaviour? GetInteractableBehaviour() => InteractableBehaviour is { CanInteract: true } free ? free : null;

    public InteractableBehaviour? GetRandomInteractableBehaviour()
    {
        // Looks at all the places on this object, where GetInteractableBehaviour considers just
        // one.
        InteractableBehaviour[] free = [.. Object.Components.OfType<InteractableBehaviour>().Where(place => place.CanInteract)];
        return free.Length == 0 ? null : free.Random(Game.Current.Chance);
    }

    public virtual InteractableBehaviour? GetBrokenInteractableBehaviour() =>
        InteractableBehaviour is { IsBroken: true } broken ? broken : null;

    public void SetFacilityIndex(int index) => InteractableBehaviour?.SetFacilityIndex(index);

    // ---- a cart that is away has a stand-in

    public void SetDuplicate(FacilityUpgradeDuplicate duplicate)
    {
        _duplicate = duplicate;
        duplicate.Object.IsActive = false;
    }

    /// <summary>The cart says when it leaves its home, and when it is back.</summary>
    public void SetShowDuplicateState(bool needShow)
    {
        // Set before the event, so that a listener calling ShowDuplicate already sees the new
        // state. True only permits the duplicate; false also hides it.
        _canShowDuplicate = needShow;
        OnCanShowDuplicate.Raise(needShow);
        if (!needShow)
            _duplicate?.Hide();
    }

    /// <returns>Whether it is shown now.</returns>
    public bool ShowDuplicate(bool needShow)
    {
        // Needs the request, an absent cart and at least one earned stage; rank 2 shows stage 1.
        // In any other case the duplicate is hidden.
        if (needShow && _canShowDuplicate && _previewLevel > 0)
            _duplicate?.Show(_previewLevel - 1);
        else
            _duplicate?.Hide();
        return _duplicate is { IsActive: true };
    }
}

/// <summary>For a part that is mended somewhere else than on its own object.</summary>
public sealed class InteractableUpgradeHelper : UpgradeHelper
{
    [Authored]
    private InteractableBehaviour _interactableBehaviour;

    /// <summary>
    /// Asks the authored place instead of the one on this object, so that field must be assigned.
    /// </summary>
    public override InteractableBehaviour? GetBrokenInteractableBehaviour() =>
        _interactableBehaviour.IsBroken ? _interactableBehaviour : null;
}
