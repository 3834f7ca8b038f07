namespace Engine;

/// <summary>Lights a place around the origin at night, and what stands there more than the ground. It costs nothing: the light
/// that is there takes another colour.</summary>
public sealed class FloodLights : Component
{
    /// <summary>Half its width, its height, and the z of its rear and front, in metres.</summary>
    [Authored]
    private float _halfWidth = 50,
        _height = 15,
        _rear = -20,
        _front = 20;

    /// <summary>Metres over which the light fades at the edges.</summary>
    [Authored]
    private float _rim = 5;

    /// <summary>Share of the light that the ground gets, and metres up to where all of it shines.</summary>
    [Authored]
    private float _onGround = 0.5f,
        _rise = 3;

    protected override void OnLateFrame() =>
        Game.Current.Stage.LitRoom = new(new(_halfWidth, _height, _rear, _front), _rim, _onGround, _rise);

    protected override void OnDisable() => Game.Current.Stage.LitRoom = default;
}
