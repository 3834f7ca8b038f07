namespace Platform.Store;

using Platform.Device;

/// <summary>Where the store takes a rating. It goes no further than this.</summary>
public sealed class StoreReview : Component
{
    /// <summary>A closed store has no page for the game.</summary>
    public bool IsAvailable => Game.Current.Options.HasStore;

    /// <summary>One to five; 0 until the player has given some.</summary>
    public int Stars { get; private set; }

    /// <param name="failed">With the reason.</param>
    public void Request(Action<string> failed) =>
        this.AnswerLater(() =>
        {
            if (IsAvailable)
                Game.Current.Resources.Get<ReviewDialog>("Device/ReviewDialog")!.Copy(Transform).Ask(stars => Stars = stars);
            else
                failed("StoreClosed");
        });
}

/// <summary>The store asks for one to five stars.</summary>
public sealed class ReviewDialog : DeviceScreen
{
    [Authored]
    private List<Button> _stars = [];

    [Authored]
    private Picture _given,
        _notGiven;

    [Authored]
    private Button _send,
        _later;

    private int _count;

    internal void Ask(Action<int> answer)
    {
        foreach (var (index, star) in _stars.Index())
            Hear(star.Clicked, () => Give(index + 1));
        Hear(_send.Clicked, () => answer(_count));
        Hear(_send.Clicked, Dismiss);
        Hear(_later.Clicked, Dismiss);
        Give(0);
    }

    private void Give(int count)
    {
        (_count, _send.Interactable) = (count, count > 0);
        foreach (var (index, star) in _stars.Index())
            star.Get<Image>()!.Picture = index < count ? _given : _notGiven;
    }

    protected override void OnBack() => Dismiss();
}
