/*
 * Checks the balance tables, after rewriting the derived ones if asked to. Run takes exactly one
 * word and gives each step its own game through With, which prepares it on an empty temporary data
 * folder. Writing comes first, so the check reads the files as they have just been written. The
 * exit code is 0 without faults, 1 with faults and 2 for a wrong call.
 */
namespace Pilot;

/// <summary>For those who tune the game's numbers.</summary>
internal static class Balance
{
    private const string Usage = """
        pilot balance check    names all that is wrong in the tables of content/balance
        pilot balance write    writes the tables that follow from others (Airliners.json, prices), then checks
        """;

    /// <returns>The exit code.</returns>
    internal static int Run(string[] args)
    {
        if (args is not ["check" or "write"])
        {
            Console.Error.WriteLine(Usage);
            return 2;
        }
        if (args is ["write"])
            With(game => Write(game.Options.ContentFolder!));
        List<string> faults = [];
        With(_ => faults = BalanceCheck.Run()); // a new game: one that has begun sees no new files
        faults.ForEach(Console.WriteLine);
        return faults.Count == 0 ? 0 : 1;
    }

    private static void With(Action<Game> work)
    {
        var data = Directory.CreateTempSubdirectory("quillmoor-balance-").FullName;
        // The block disposes of the game before the folder it works in is deleted.
        using (var game = Airline.Prepare(new() { DataFolder = data }))
            work(game);
        Directory.Delete(data, true);
    }

    private static void Write(string content)
    {
        foreach (var (key, text) in Airliners.Load().Tables())
            Write(Path.Combine(content, "balance", "DefaultConfig"), key, text);
        Write(Path.Combine(content, "shop", BalanceCheck.CatalogueFolder), BalanceCheck.Products, BalanceCheck.WithTablePrices());
    }

    private static void Write(string folder, string key, string text)
    {
        var file = Path.Combine(folder, key + ".json");
        // Equal text is not written again, so the output names only the tables that really
        // changed.
        if (File.Exists(file) && File.ReadAllText(file) == text)
            return;
        File.WriteAllText(file, text);
        Console.WriteLine($"{key} is written.");
    }
}
