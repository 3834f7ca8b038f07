/*
 * Copies and clears folder trees, reads a JSON file from one of two folders, and quits the game.
 * Copying and clearing call themselves for each subfolder with the same options. DirectoryClear
 * deletes files and leaves the folders to EmptyDirectoryClear, so a file that is kept also keeps
 * the folders above it. Copying from a missing folder throws, while clearing one does nothing.
 */
namespace Core.Utilities;

using Newtonsoft.Json;

public static class DirectoryUtils
{
    public static void DirectoryCopy(string sourceDirName, string destDirName, bool copySubDirs, bool overwrite)
    {
        if (!Directory.Exists(sourceDirName))
            throw new DirectoryNotFoundException("Source directory does not exist or could not be found: " + sourceDirName);
        Directory.CreateDirectory(destDirName);
        foreach (var file in Directory.GetFiles(sourceDirName))
        {
            var copy = Path.Combine(destDirName, Path.GetFileName(file));
            // Without overwrite, File.Copy would throw on an existing file, so such files are
            // skipped and keep their content.
            if (overwrite || !File.Exists(copy))
                File.Copy(file, copy, overwrite);
        }
        if (!copySubDirs)
            return;
        // GetFileName gives the last part of the folder's path: copying "a" to "x" puts "a/b" into
        // "x/b".
        foreach (var folder in Directory.GetDirectories(sourceDirName))
            DirectoryCopy(folder, Path.Combine(destDirName, Path.GetFileName(folder)), copySubDirs, overwrite);
    }

    /// <summary>Deletes all files but those of these names, then every folder that is left empty.</summary>
    public static void DirectoryClear(
        string directoryPath,
        bool clearSubDirectories,
        ICollection<string>? ignoreFilesList = null,
        ICollection<string>? directoriesIgnoreList = null
    )
    {
        if (!Directory.Exists(directoryPath))
            return;
        foreach (var file in Directory.GetFiles(directoryPath))
            if (ignoreFilesList?.Contains(Path.GetFileName(file)) != true)
                File.Delete(file);
        // A folder on the ignore list keeps its files, but the call below still enters it and
        // removes it if it holds none.
        if (clearSubDirectories)
            foreach (var folder in Directory.GetDirectories(directoryPath))
                if (directoriesIgnoreList?.Contains(Path.GetFileName(folder)) != true)
                    DirectoryClear(folder, clearSubDirectories, ignoreFilesList, directoriesIgnoreList);
        EmptyDirectoryClear(directoryPath);
    }

    /// <summary>Deletes the folder and those in it, as far as they hold no file.</summary>
    public static void EmptyDirectoryClear(string startPath)
    {
        if (!Directory.Exists(startPath))
            return;
        // Subfolders go first, so that a folder which held only empty ones is empty itself when it
        // is tested: of "a/b/c" without files, c goes first, then b, then a.
        foreach (var folder in Directory.GetDirectories(startPath))
            EmptyDirectoryClear(folder);
        if (!Directory.EnumerateFileSystemEntries(startPath).Any())
            Directory.Delete(startPath);
    }
}

public static class FrameworkJson
{
    /// <summary>Reads the file from the first of both folders that has it.</summary>
    public static T? DeserializeData<T>(string defaultPath, string packagePath, string fileName)
        where T : class
    {
        var path = new[] { defaultPath, packagePath }.Select(folder => Path.Combine(folder, fileName)).FirstOrDefault(File.Exists);
        // Null comes from a missing file and also from an empty one; malformed JSON throws.
        return path == null ? null : JsonConvert.DeserializeObject<T>(File.ReadAllText(path));
    }
}

public static class AppControlExtension
{
    public static void Quit() => Game.Current.Quit();
}
