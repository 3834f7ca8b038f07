namespace Engine.Desktop;

/// <summary>Draws the 3D world. The window calls it for each camera in order, then lays the interface over the picture.</summary>
public interface IWorldDrawing : IDisposable
{
    /// <summary>Into the whole window, or into the camera's own <see cref="Camera.Target"/>, whose <see cref="Picture.Slot"/>
    /// then holds a <see cref="Surface"/>.</summary>
    void Draw(Camera camera);
}

/// <summary>A picture on the graphics card that the interface can show: colours multiplied by their opacity, its first
/// row the lowest.</summary>
public sealed record Surface(uint Texture);
