namespace Quillmoor.Scripts.GameSaves;

public static class ForcedSaves
{
    /// <summary>Saves this one record even while saving is blocked.</summary>
    public static void ForceSaveData(this ISavable savable, SavesManager saves)
    {
        bool wasBlocked = !saves.SaveService.IsSaveAllowed;
        if (wasBlocked)
            saves.UnblockSaves();
        savable.SaveData();
        if (wasBlocked)
            saves.BlockSaves();
    }
}
