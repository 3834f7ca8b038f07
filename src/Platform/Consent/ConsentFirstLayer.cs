/*
 * Shows one of three pages at a time and turns the player's taps into a single answer. Ask sets
 * the switches, opens the first page and binds the buttons, which lead to Show, OnBack or Answer.
 * Answer closes the screen and calls back.
 */
namespace Platform.Consent;

using Platform.Device;

/// <summary>The consent platform's own screen: a question, behind it two switches, and a page for children.</summary>
public sealed class ConsentFirstLayer : DeviceScreen
{
    [Authored]
    private SceneObject _question,
        _switches,
        _child;

    [Authored]
    private Button _necessary,
        _both,
        _manage,
        _save,
        _all,
        _back,
        _goOn;

    [Authored]
    private Toggle _analytics,
        _ads;
    private Action<CmpUserInteraction, bool, bool>? _answer;

    internal void Ask(bool isChild, bool analytics, bool ads, Action<CmpUserInteraction, bool, bool> answer)
    {
        (_analytics.Value, _ads.Value, _answer) = (analytics, ads, answer);
        Show(isChild ? _child : _question);
        Hear(_manage.Clicked, () => Show(_switches));
        Hear(_back.Clicked, OnBack);
        // The switches are read at the tap, so the player's last changes count; the other answers
        // ignore them.
        Hear(_save.Clicked, () => Answer(CmpUserInteraction.Granular, _analytics.Value, _ads.Value));
        foreach (var button in (Button[])[_both, _all])
            Hear(button.Clicked, () => Answer(CmpUserInteraction.AcceptAll, true, true));
        foreach (var button in (Button[])[_necessary, _goOn])
            Hear(button.Clicked, () => Answer(CmpUserInteraction.DenyAll, false, false));
    }

    protected override void OnBack()
    {
        // From the switches it returns to the question; from either other page it ends as
        // NoInteraction, which ConsentPlatform does not note as answered.
        if (_switches.IsActive)
            Show(_question);
        else
            Answer(CmpUserInteraction.NoInteraction, false, false);
    }

    private void Show(SceneObject page) =>
        (_question.IsActive, _switches.IsActive, _child.IsActive) = (page == _question, page == _switches, page == _child);

    private void Answer(CmpUserInteraction interaction, bool analytics, bool ads)
    {
        var answer = _answer;
        // Emptied before the call, so a second Answer finds null and tells nobody.
        _answer = null;
        Dismiss();
        answer?.Invoke(interaction, analytics, ads);
    }
}
