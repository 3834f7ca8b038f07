namespace Engine.Desktop;

/// <summary>What the <see cref="Picture.Slot"/> of a <see cref="CameraPicture"/> holds once its camera has drawn: colours
/// multiplied by their opacity, the first row the lowest.</summary>
internal sealed record Surface(uint Texture);
