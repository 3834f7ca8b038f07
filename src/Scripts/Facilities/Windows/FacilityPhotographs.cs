namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>A model as a window shows it.</summary>
public sealed class Photograph
{
    [Authored]
    private Model _model;

    [Authored]
    private Tint _tint = Tint.None;

    [Authored]
    private Vector3 _pose = new(24, 155, -10);

    public void ShowIn(Portrait portrait) => (portrait.Model, portrait.Tint, portrait.Pose) = (_model, _tint, _pose);
}

/// <summary>Pictures of what can be bought on board: taken of the very models that stand in the cabin.</summary>
public sealed class FacilityPhotographs : Asset
{
    [Authored]
    public Dictionary<eFacilityType, Photograph> Facilities = [];

    [Authored]
    public Dictionary<eUpgradeItem, Photograph> Parts = [];

    /// <summary>By the id of the character.</summary>
    [Authored]
    public Dictionary<string, Photograph> Crew = [];
}
