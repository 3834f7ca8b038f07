namespace Quillmoor.Scripts;

/// <summary>SOAK=1 in the environment turns every test that can go on for long into a long run. Another number is also the seed of
/// those that play at random.</summary>
internal static class Soak
{
    private static readonly string? Asked = Environment.GetEnvironmentVariable("SOAK");

    public static bool IsOn => Asked != null;

    public static int Rounds(int usual, int soak) => IsOn ? soak : usual;

    public static int Seed(int usual) => int.TryParse(Asked, out int seed) ? seed : usual;
}
