/*
 * Plays one animator state at start, at an authored speed and, if asked, with the area turned at
 * random, and destroys its own object once disabled.
 */
namespace Quillmoor.Scripts.UI.Utils;

/// <summary>Sparks that fly once, each time in another direction.</summary>
public sealed class UISparkVFXController : Component
{
    [Authored]
    private Transform _sparksArea;

    [Authored]
    private Animator _sparksAnimator;

    [Authored]
    private float _animationSpeed = 1;

    [Authored]
    private bool _rotateArea;

    [Authored]
    private string _animationName;

    protected override void OnStart()
    {
        // Only Z is replaced; X and Y keep their authored angles.
        if (_rotateArea)
            _sparksArea.LocalAngles = _sparksArea.LocalAngles with { Z = Game.Current.LookChance.Next(360f) };
        _sparksAnimator.Speed = _animationSpeed;
        _sparksAnimator.Play(_animationName);
    }

    protected override void OnDisable() => Object.Destroy();
}
