/*
 * Runs a hint banner that widens from nothing and folds back by scaling its transform along x.
 * Show, HideWithAnimation and Hide share one sequence field, and each kills the running sequence
 * first, so two animations do not fight over the scale. Both animated closings end in Hide, which
 * switches the object off.
 */
namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>A banner for hints at missions, which opens sideways.</summary>
public sealed class NewMissionInfoPanel : Component
{
    private static readonly Vector3 Closed = new(0, 1, 1);

    [Authored]
    private Label _descriptionText;

    [Authored]
    private Image _characterImage;

    [Authored]
    private SceneObject _characterContainer;

    private Sequence? _showSequence;

    public bool IsActive { get; private set; }

    /// <param name="needHide">It closes by itself after a while.</param>
    public void Show(string description, bool needHide)
    {
        // Stops a running sequence and folds the banner, so a second hint opens from zero width
        // even over an open one.
        Hide();
        IsActive = Object.IsActive = true;
        _descriptionText.Text = description;
        _showSequence = new Sequence(this).Wait(0.3f).Append(Transform.ScaleTo(1, 0.4f).With(Ease.OutBack));
        if (needHide)
            _showSequence
                .Wait(Constants.Missions.DELAY_TO_HIDE_MISSION_INFO)
                .Append(Transform.ScaleTo(Closed, 0.35f).With(Ease.InBack))
                .Call(Hide);
    }

    public void ShowCharacter(bool state, Picture? character)
    {
        _characterContainer.IsActive = state;
        _characterImage.Picture = character;
    }

    public void HideWithAnimation()
    {
        _showSequence?.Kill();
        // False at once, though the object stays on until the 0.25 s fold ends in Hide.
        IsActive = false;
        _showSequence = new Sequence(this).Append(Transform.ScaleTo(Closed, 0.25f).With(Ease.InBack)).Call(Hide);
    }

    public void Hide()
    {
        _showSequence?.Kill();
        Transform.LocalScale = Closed;
        IsActive = Object.IsActive = false;
    }
}
