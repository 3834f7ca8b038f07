namespace Quillmoor.Scripts.UI;

using System.Numerics;

/// <summary>What bursts from a button when it clicks.</summary>
internal static class ClickEffects
{
    /// <summary>A new one in the button's middle; it has to go by itself.</summary>
    internal static void SpawnOn(this SceneObject? template, Button button)
    {
        if (template == null || !button.Object.IsActiveInScene)
            return;
        var effect = template.Copy(button.Transform);
        if (effect.Transform is RectTransform rect)
            rect.IsFree = true;
        effect.Transform.LocalPosition = new Vector3(((RectTransform)button.Transform).Rect.Center, 0);
    }

    internal static void PlayAgain(this Particles? effect)
    {
        if (effect.Alive() is not { Object.IsActiveInScene: true } playing)
            return;
        playing.Stop();
        playing.Clear();
        playing.Play();
    }
}
