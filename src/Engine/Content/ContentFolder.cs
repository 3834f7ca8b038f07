namespace Engine;

public static class ContentFolder
{
    /// <summary>The folder "content" beside the program or, in a checkout, in the nearest folder above it that has one.</summary>
    public static string Find()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
        {
            var content = Path.Combine(at.FullName, "content");
            if (File.Exists(Path.Combine(content, "scenes", "order.txt")))
                return content;
        }
        throw new DirectoryNotFoundException(
            $"The game's content is missing: there is no content/scenes/order.txt in {AppContext.BaseDirectory} or above."
        );
    }
}
