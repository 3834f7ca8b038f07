/*
 * Offers testers commands that open the snapshot menu and wipe saves, player prefs or both. Saves
 * go through the save service, which exchanges them all for an empty set, and the game quits once
 * that has worked. Prefs are deleted directly and leave the game running.
 */
namespace Core.SaveService.SnapshotManager;

using Container;
using Core.Api.CheatSystem;
using Core.Api.SaveService;
using Core.Api.SaveService.SnapshotManager;
using static Core.Api.CheatSystem.CheatMethodTypes;

/// <summary>Leads testers to the snapshots, and lets them begin anew.</summary>
[CheatClass("Save Service"), CheatContext(CheatPages.FrameworkContext), CheatSortingOrder(1900)]
public sealed class SaveCheats
{
    private const string Deleting = "delete_saves",
        Title = "Delete saves";

    [Inject]
    public ISnapshotService SnapshotService { get; set; }

    [Inject]
    public ISaveService SaveService { get; set; }

    [CheatGroup("save_snapshot", "Save Backup Settings"), CheatMethod("snapshot_open_menu", "Open Snapshot menu", Operation)]
    public void OpenSnapshotMenu() => SnapshotService.TryOpenSnapshotMenu();

    /// <summary>As an exchange for nothing: neither this frame's saves nor the second copies bring the old game back.</summary>
    [CheatGroup(Deleting, Title), CheatMethod("delete_saves", "Delete All Saves", Operation)]
    public void DeleteSaves()
    {
        var files = Game.Current.Data.Files(SavePath.Folder, below: true);
        // A refused exchange ends here: nothing is logged as deleted, and the game goes on.
        if (!SaveService.ReplaceAllSaves(new Dictionary<string, byte[]>()))
            return;
        foreach (var file in files)
            Log.Info($"Save file {file} deleted");
        Log.Info("All Saves deleted");
        Game.Current.Quit();
    }

    [CheatGroup(Deleting, Title), CheatMethod("delete_player_prefs_saves", "Delete All Player Prefs", Operation)]
    public void DeletePlayerPrefs()
    {
        Game.Current.Settings.DeleteAll();
        Game.Current.Settings.Flush();
        Log.Info("All Player Prefs deleted");
    }

    [CheatGroup(Deleting, Title), CheatMethod("delete_all_saves", "Delete All Saves and Player Prefs", Operation)]
    public void DeleteAllSaves()
    {
        // Prefs go first, because DeleteSaves ends by quitting. They stay deleted even when the
        // exchange of the saves is refused.
        DeletePlayerPrefs();
        DeleteSaves();
    }
}
