namespace Quillmoor.Scripts.UI.Gameplay;

using System.Text;
using global::Core.SaveService.SnapshotManager;
using Quillmoor.Scripts.PreloadedSaves;

/// <summary>Lays the snapshots that come with the game beside the tester's own. It has no entries.</summary>
[CheatClass("PreloadedSnapshots"), CheatSortingOrder(350)]
public sealed class PreloadedSnapshotsCheatService
{
    [Inject]
    public ISnapshotService SnapshotService { get; set; }

    [PostConstruct]
    public void Begin()
    {
        var game = Game.Current;
        foreach (var name in PreloadedSavesDirectories.Directories)
            game.Data.Exchange(
                game.Resources.GetAll<string>($"{PreloadedSavesDirectories.MainDirectoryName}/{name}")
                    .ToDictionary(
                        save => $"{SnapshotLocalService.Prefix}_{name}/{save.Name}.data",
                        byte[]? (save) => [.. Encoding.UTF8.Preamble, .. Encoding.UTF8.GetBytes(save.Thing)]
                    )
            );
        SnapshotService.Refresh(SourceType.Local);
    }
}
