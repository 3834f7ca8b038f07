namespace Engine;

/// <summary>Throws the shadow of a model that would itself be in the way, such as a roof.</summary>
public sealed class ShadowOnly : Component, IShowsModels
{
    [Authored]
    private Model _model = null!;

    private float Detail => Diorama.DetailOfThings(Object);

    IEnumerable<(Model Model, float Detail)> IShowsModels.Models => [(_model, Detail)];

    protected override void OnLateFrame() => Game.Current.Stage.DrawShadow(_model.Get(Detail).Mesh, Transform.World, Object.Layer);
}
