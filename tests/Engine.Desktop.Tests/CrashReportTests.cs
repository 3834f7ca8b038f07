namespace Engine.Desktop.Tests;

public sealed class CrashReportTests
{
    [Fact]
    public void It_tells_what_happened_and_nothing_of_who_played()
    {
        var folder = Directory.CreateTempSubdirectory("quillmoor-crash-");
        var file = Path.Combine(folder.FullName, "crash.txt");
        var report = new CrashReport("Test", file);
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        for (int i = 1; i <= 150; i++)
            Log.Info($"Line {i}.");
        Log.Warning($"{home}/Saves, ada@example.org, eyJhbGciOiJIUzI1NiJ9.eyJzdWIiOiIxMjM0NTY3ODkw, 6f9619ff-8b86-d011-b42d-00c04fc964ff");

        Assert.True(report.Write(new InvalidOperationException("The wing is off.")));

        var text = File.ReadAllText(file);
        Assert.StartsWith("Test 1.", text);
        Assert.Contains("System.InvalidOperationException: The wing is off.", text);
        Assert.DoesNotContain("Line 51.", text);
        Assert.Contains("Line 52.\n", text);
        Assert.EndsWith("Line 150.\n~/Saves, ..., ......., ...\n", text);

        folder.Delete(true);
        Assert.False(report.Write("There is no folder."));
    }
}
