namespace Quillmoor.Scripts;

/// <summary>The models of a facility's parts, and how the upgrade window points at them.</summary>
public abstract partial class AFacility
{
    private readonly List<(int Part, UpgradeHelper Helper)> _helpers = [];
    private readonly Highlights _highlights = new();

    /// <summary>Of all parts, in their order.</summary>
    public IEnumerable<UpgradeHelper> FacilityUpgrades => _helpers.Select(entry => entry.Helper);

    protected virtual Transform PartsParent => Transform;

    /// <summary>Mostly one; a part that every seat of a row has, has several.</summary>
    protected IEnumerable<UpgradeHelper> HelpersOf(int part) =>
        _helpers.Where(entry => entry.Part == part && entry.Helper.IsAlive).Select(entry => entry.Helper);

    /// <param name="isNew">It has just been built, and grows before the player's eyes.</param>
    protected virtual void Draw(bool isNew)
    {
        foreach (var (index, part) in FacilityData.Upgrades.Index())
        {
            var model = ResourceHelper.GetSceneObject(
                AirplaneTemplates.Furniture(FacilityData, part, FacilityData.UpgradesHasId),
                PartsParent
            );
            DrawHelper(model, index);
            if (isNew)
                model?.ScaleIn();
        }
    }

    protected virtual UpgradeHelper? DrawHelper(SceneObject? model, int index)
    {
        if (model?.Get<UpgradeHelper>() is not { } helper || HelpersOf(index).Contains(helper))
            return null;
        var part = FacilityData.Upgrades[index];
        helper.DrawInitialization(part.CurrentRank, part.UpgradeItem);
        helper.SetFacilityIndex(Index);
        _helpers.Add((index, helper));
        return helper;
    }

    protected virtual void OnFacilityUpgraded(FacilityData data, int partIndex)
    {
        _highlights.Clear();
        foreach (var helper in HelpersOf(partIndex))
            helper.DrawUpgrade(data.Upgrades[partIndex].CurrentRank);
    }

    // ---- for the upgrade window

    /// <summary>Lights up what the next rank of a part changes; of a part that is not there yet, how it will be.</summary>
    public void SetUpgradeOutline(int upgradeNum)
    {
        CleanOutline();
        var part = FacilityData.Upgrades[upgradeNum];
        if (part.IsMaxRank)
            return;
        bool adds = part.CurrentRank == 0 || part.FacilityUpgradableType == eFacilityUpgradableType.AdditionalPart;
        foreach (var helper in HelpersOf(upgradeNum))
            _highlights.Add(adds && helper.TryDrawUpgrade() ? helper.DrawPreview() : helper.Object, isNew: part.CurrentRank == 0);
    }

    /// <summary>Also takes away what was only a preview.</summary>
    public void CleanOutline()
    {
        _highlights.Clear();
        foreach (var helper in FacilityUpgrades.Where(helper => helper.IsAlive))
            helper.ClearPreview();
    }

    public void ShowFullFacilityOutline(bool show) => Signs?.ShowOutline(show);

    /// <summary>Missions show where they lead.</summary>
    public void BlinkFacilityOutline(float delay, Action? callback)
    {
        if (Signs != null)
            Signs.Blink(delay, callback);
        else
            callback?.Invoke();
    }

    public Transform GetFacilityUpgradeTransform(int upgradeId) =>
        HelpersOf(upgradeId).FirstOrDefault()?.GetCurrentUpgradeZoomTransform() ?? Transform;

    /// <returns>Whether the stand-in of a cart is shown now.</returns>
    public bool ShowFacilityUpgradeDuplicate(int upgradeId, bool needShow) =>
        HelpersOf(upgradeId).FirstOrDefault()?.ShowDuplicate(needShow) ?? false;
}
