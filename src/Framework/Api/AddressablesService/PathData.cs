namespace Core.Api.AddressablesService.Data;

/// <summary>The version of one remote asset.</summary>
public sealed class PathData
{
    public string? Path;
    public string? Version;
}
