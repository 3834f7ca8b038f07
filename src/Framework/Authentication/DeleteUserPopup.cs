/*
 * Lets the player delete the account from a popup, with settings for when and where it is offered.
 * A click runs the deletion through TryDeleteUser, which the authentication cheat uses as well,
 * and then either ends the program or shows the failure and allows another try.
 */
namespace Core.AuthenticationService;

using Container;
using Core.Api.AuthenticationService;
using Core.Utilities;

/// <summary>For a development build that offers the deletion.</summary>
public interface IDeleteUserSettings
{
    /// <summary>Seconds after signing in.</summary>
    int SuccessSignInTime { get; }
    bool ShowPopupAfterDelay { get; }
    bool InvokeThroughInput { get; }
    Transform? ParentCanvas { get; }
    DeleteUserPopup? DeleteUserPopup { get; }
}

public sealed class DeleteUserSettings : IDeleteUserSettings
{
    [Authored]
    public int SuccessSignInTime { get; set; } = 60;

    [Authored]
    public bool ShowPopupAfterDelay { get; set; } = true;

    [Authored]
    public bool InvokeThroughInput { get; set; } = true;

    [Authored]
    public Transform? ParentCanvas { get; set; }

    [Authored]
    public DeleteUserPopup? DeleteUserPopup { get; set; }
}

/// <summary>Deletes the guest's account and ends the program. Closing it is left to whoever has opened it.</summary>
public sealed class DeleteUserPopup : Component
{
    [Authored]
    private Button? _deleteUserButton;

    [Authored]
    private Button? _closeButton;

    [Authored]
    private SceneObject _failure;

    public readonly GameEvent OnDeleteUser = new(),
        OnClose = new();

    [Inject]
    public IAuthenticationService Service { get; set; }

    protected override void OnWake()
    {
        if (_deleteUserButton != null)
            Hear(_deleteUserButton.Clicked, DeleteUserHandler);
        if (_closeButton != null)
            Hear(_closeButton.Clicked, OnClose.Raise);
    }

    /// <summary>
    /// Nobody can await a click handler, so a failed deletion has to arrive as false and not as an
    /// exception.
    /// </summary>
    private async void DeleteUserHandler()
    {
        // Locks both buttons until the answer is there, so a second click cannot start a second
        // deletion.
        Show(hasFailed: false);
        if (await Service.TryDeleteUser())
        {
            // Raised before the program is told to quit, so listeners still get their turn. In the
            // other branch the popup may have gone during the wait, hence the check before it is
            // touched.
            OnDeleteUser.Raise();
            AppControlExtension.Quit();
        }
        else if (this.Alive() != null)
            Show(hasFailed: true);
    }

    /// <summary>
    /// The buttons work only together with the failure message, since that is when a choice is open
    /// again.
    /// </summary>
    private void Show(bool hasFailed)
    {
        _failure.IsActive = hasFailed;
        _deleteUserButton?.Interactable = hasFailed;
        _closeButton?.Interactable = hasFailed;
    }
}

internal static class Deletion
{
    /// <summary>A refusal is a no, with a warning.</summary>
    internal static async Task<bool> TryDeleteUser(this IAuthenticationService service)
    {
        try
        {
            // The await belongs inside the try: returning the bare task would let a later failure
            // slip past the catch.
            return await service.DeleteUser();
        }
        catch (Exception e)
        {
            Log.Warning($"The user was not deleted: {e.Message}");
            return false;
        }
    }
}
