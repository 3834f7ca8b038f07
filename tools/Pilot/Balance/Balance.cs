namespace Pilot;

/// <summary>For those who tune the game's numbers.</summary>
internal static class Balance
{
    private const string Usage = """
        pilot balance check    names all that is wrong in the tables of content/balance
        pilot balance write    writes the tables that follow from Airliners.json, then checks
        """;

    /// <returns>The exit code.</returns>
    internal static int Run(string[] args)
    {
        if (args is not ["check" or "write"])
        {
            Console.Error.WriteLine(Usage);
            return 2;
        }
        var data = Directory.CreateTempSubdirectory("quillmoor-balance-").FullName;
        List<string> faults;
        using (var game = Airline.Prepare(new() { DataFolder = data }))
        {
            if (args is ["write"])
                Write(Path.Combine(game.Options.ContentFolder!, "balance", "DefaultConfig"));
            faults = BalanceCheck.Run();
        }
        Directory.Delete(data, true);
        faults.ForEach(Console.WriteLine);
        return faults.Count == 0 ? 0 : 1;
    }

    private static void Write(string folder)
    {
        foreach (var (key, text) in Airliners.Load().Tables())
        {
            var file = Path.Combine(folder, key + ".json");
            if (File.ReadAllText(file) == text)
                continue;
            File.WriteAllText(file, text);
            Console.WriteLine($"{key} is written anew.");
        }
    }
}
