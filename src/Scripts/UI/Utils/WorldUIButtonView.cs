/*
 * Wraps a button for pooled use: callers add and remove click callbacks, set an optional icon and
 * mark two objects for a tutorial. What one user leaves behind is cleared in two places.
 * ReturnToPool drops the click callbacks, and OnDisposeObject destroys the tutorial markers.
 */
namespace Quillmoor.Scripts.UI.Utils;

using Quillmoor.Scripts.Core.Pool;

public enum ButtonType
{
    ReleaseBuilderDefault = 0,
    ReleaseBuilderPlane = 1,
    ReleaseBuilderDefaultNoXP = 2,
}

/// <summary>A button that stands over something in the world, such as a finished building.</summary>
public sealed class WorldUIButtonView : PoolBehaviour
{
    private static readonly MarkerTag Marker = new("World_Build_Done_Button"),
        PointerMarker = new("World_Build_Done_Button_Pointer");

    [Authored]
    private Button _button;

    [Authored("kind")]
    private ButtonType _buttonType;

    /// <summary>What tutorials light up, and where their hand points.</summary>
    [Authored]
    private SceneObject _tutorialTarget;

    [Authored]
    private SceneObject _tutorialTargetPointer;

    [Authored]
    private Image? _specialIconImage;

    public ButtonType ButtonType => _buttonType;

    public override Type ComponentBindType => typeof(WorldUIButtonView);

    public void OnClick(Action callback) => _button.Clicked.Add(callback);

    public void Clear(Action callback) => _button.Clicked.Remove(callback);

    public void SimulateClick() => _button.Clicked.Raise();

    public void ReturnToPool()
    {
        // Callbacks go before the object does; one left here would still run when the next user's
        // button is clicked.
        _button.Clicked.RemoveAll();
        PoolObject.Destroy();
    }

    /// <summary>None hides it.</summary>
    public void TrySetSpecialIcon(Picture? sprite)
    {
        if (_specialIconImage is not { } image)
            return;
        // A null picture also switches the icon's object off, and a later picture switches it on
        // again.
        image.Object.IsActive = sprite != null;
        image.Picture = sprite;
    }

    public void SetTutorialComponent(Action callback)
    {
        _tutorialTarget.Mark(Marker);
        _tutorialTargetPointer.Mark(PointerMarker);
        // Joins the callbacks already registered, so ReturnToPool removes it with them.
        OnClick(callback);
    }

    /// <summary>Whoever uses it next has nothing to do with the tutorial.</summary>
    public override void OnDisposeObject(PoolObject poolObject)
    {
        base.OnDisposeObject(poolObject);
        _tutorialTarget.Get<PointerMarkerView>()?.DestroyNow();
        _tutorialTargetPointer.Get<PointerMarkerView>()?.DestroyNow();
    }
}
