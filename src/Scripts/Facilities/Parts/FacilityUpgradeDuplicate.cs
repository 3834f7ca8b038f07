namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Extensions;

/// <summary>Stands at a cart's home while the upgrade window is open and the real one is out in the aisle.</summary>
public sealed class FacilityUpgradeDuplicate : Component
{
    [Authored]
    private SceneObject[] _upgrades = [];

    private readonly Highlights _outline = new();

    public bool IsActive => Object.IsActive;

    public void Show(int stage)
    {
        if (IsActive)
            return;
        Object.IsActive = true;
        SwitchTo(stage);
    }

    public void Hide()
    {
        _outline.Clear();
        Object.IsActive = false;
    }

    public void DrawUpgrade(int stage)
    {
        if (!IsActive)
            return;
        SwitchTo(stage);
        _upgrades[stage].ScaleIn();
    }

    private void SwitchTo(int stage)
    {
        _outline.Clear();
        for (int i = 0; i < _upgrades.Length; i++)
            _upgrades[i].IsActive = i == stage;
        if (stage < _upgrades.Length - 1)
            _outline.Add(Object, isNew: false);
    }

    protected override void OnDestroy() => _outline.Clear();
}

/// <summary>What shines because an upgrade would change it.</summary>
public sealed class Highlights
{
    private readonly List<MeshRenderer> _renderers = [];

    public int Count => _renderers.Count;

    public void Add(SceneObject thing, bool isNew)
    {
        foreach (var renderer in thing.AllBelow<MeshRenderer>(inactive: true))
        {
            _renderers.Add(renderer);
            if (isNew)
                renderer.EnableHighlightUpgradeNew();
            else
                renderer.EnableHighlightUpgradeExist();
        }
    }

    public void Clear()
    {
        _renderers.ForEach(renderer => renderer.DisableHighlight());
        _renderers.Clear();
    }
}

public static class ScaleEffects
{
    /// <summary>Grows out of the floor, whether it stood there before or not. Where nobody sees it, it is simply there.</summary>
    public static void ScaleIn(this SceneObject thing)
    {
        thing.IsActive = false;
        thing.Transform.PlayActivateSequence();
    }
}
