namespace Quillmoor.Scripts.UI.Gameplay;

/// <summary>Ranks without price, builder or waiting.</summary>
public static class CheatRanks
{
    /// <summary>Builds it anew, up to that rank or its last one.</summary>
    public static void SetUpgradableRank(UpgradableData? upgradable, int rank)
    {
        if (upgradable == null)
        {
            Log.Error("It is wrong id!");
            return;
        }
        upgradable.SetDefaultValues();
        upgradable.SetPurchased();
        upgradable.RaiseTo(rank);
    }

    public static void RaiseTo(this UpgradableData upgradable, int rank)
    {
        for (int step = upgradable.CurrentRank; step < rank && !upgradable.IsMaxRank; step++)
        {
            upgradable.Upgrade();
            if (upgradable.UpgradeState != eUpgradeState.InProgress)
                continue;
            upgradable.BuildingTick(upgradable.CurrentTimeBuilding);
            upgradable.FinishConstruction();
        }
    }
}

/// <summary>What the position of a slider, 0 to 1, stands for.</summary>
public static class CheatSliders
{
    /// <summary>Rounded down.</summary>
    public static int Between(int least, int most, float position) => (int)(least + (most - least) * Math.Clamp(position, 0, 1));

    /// <summary>Rounded up.</summary>
    public static int UpTo(int most, float position) => (int)MathF.Ceiling(most * Math.Clamp(position, 0, 1));

    public static int Pick(List<int> choices, float position) => choices[UpTo(choices.Count - 1, position)];

    public static float PositionOf(List<int> choices, int chosen) => choices.IndexOf(chosen) / Math.Max(1f, choices.Count - 1);
}
