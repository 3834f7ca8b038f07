/*
 * Shows the current chapter and gives each active mission one of a fixed set of items. ShowChapter
 * decides on opening whether the new chapter is announced first; if so, missions wait until the
 * panel calls back and RevealMissions brings them in one by one. Afterwards signals from the model
 * go through ShowMission, which refreshes the item of a mission or takes a free one. When a reward
 * is received, its item leaves and the others move up. _activeItems ties this together: its order
 * is the order on screen.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.UI.Notification;
using Quillmoor.Scripts.UI.WindowAnimations;

/// <summary>The chapter with its suitcase, and below it the missions that run.</summary>
[AnalyticsScreen(ScreenType.mission)]
public sealed class MissionPopup : BaseAnimatedWindow
{
    /// <summary>Seconds between the missions of a new chapter.</summary>
    private const float AppearInterval = 0.133f;

    /// <summary>
    /// The index of an item is its place in the column. Items outside this list are free to be
    /// taken, even if they are still playing their hide animation.
    /// </summary>
    private readonly List<MissionItem> _activeItems = [];

    [Authored]
    private MissionChapterPanel _chapterPanel;

    [Authored]
    private List<MissionItem> _missionItems;

    /// <summary>From one mission to the next.</summary>
    [Authored]
    private float _pitch;

    /// <summary>While the end of the last chapter is shown, the new one's missions wait.</summary>
    private bool _isAnnouncing;
    private Vector2 _firstPlace;

    [Inject]
    public MissionsModel MissionsModel { get; set; }

    [Inject]
    public StartNewMission StartNewMission { get; set; }

    [Inject]
    public LoadedAllActiveMissions LoadedAllActiveMissions { get; set; }

    [Inject]
    public CompleteMission CompleteMission { get; set; }

    [Inject]
    public BaseNotificationFactory BaseNotificationFactory { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    protected override void OnWake()
    {
        base.OnWake();
        // Read before any item is moved, as the other places are counted from it. The list must
        // hold at least one item.
        _firstPlace = ((RectTransform)_missionItems[0].Transform).AnchoredPosition;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // Matches the emptied _activeItems: every item starts hidden and free each time the window
        // opens.
        foreach (var item in _missionItems)
        {
            item.SetActiveStatus(false, needShowAnimation: false);
            Hear(item.OnClickFocusButton, ClickOnFocusButton);
        }
        Hear(StartNewMission, OnMissionChanged);
        Hear(CompleteMission, OnMissionChanged);
        Hear(LoadedAllActiveMissions, () => ShowActiveMissions(withAnim: true));
        Hear(MissionsModel.OnMissionRewardReceived, OnMissionRewardReceived);
        // Raises the button's own event, so a claim asked for elsewhere takes the same path as a
        // click. Nothing happens if the mission has no item.
        Hear(MissionsModel.OnClickedMissionRewardButton, mission => ItemOf(mission)?.RewardButton.Clicked.Raise());
        Hear(MissionsModel.OnStartNewChapter, () => _chapterPanel.SetCurrentChapter(MissionsModel.CurrentActiveChapter));
        Hear(_chapterPanel.OnClickChapterProgressButton, OnClickChapterProgressButton);
        Hear(_chapterPanel.OnClickChapterRewardButton, ClaimChapterReward);
        ShowChapter();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _activeItems.Clear();
    }

    private void ShowChapter()
    {
        // Read before the next line clears the model's flag, so a new chapter is announced once
        // and a later opening shows it directly.
        _isAnnouncing = MissionsModel.NeedToShowNewChapterAnimation && MissionsModel.CurrentActiveChapter != null;
        MissionsModel.SetNeedToShowNewChapterAnimation(false);
        if (_isAnnouncing)
            _chapterPanel.ShowChapterCompleted(MissionsModel.CurrentActiveChapter!, () => Run(RevealMissions()));
        else
            _chapterPanel.SetCurrentChapter(MissionsModel.CurrentActiveChapter);
        // Does nothing during an announcement; RevealMissions shows the missions then.
        ShowActiveMissions(withAnim: false);
    }

    private void ShowActiveMissions(bool withAnim)
    {
        if (!_isAnnouncing)
            foreach (var mission in MissionsModel.ActiveMissions)
                ShowMission(mission, withAnim);
    }

    private IEnumerator<Wait> RevealMissions()
    {
        // Cleared before the first mission, so that changes arriving between two steps are shown.
        // A mission that got its item that way is only refreshed when its turn comes.
        _isAnnouncing = false;
        // A copy, because missions can start or end during the waits, and a changed list would
        // break the enumeration.
        foreach (var mission in MissionsModel.ActiveMissions.ToArray())
        {
            ShowMission(mission, withAnim: true);
            yield return Wait.RealSeconds(AppearInterval);
        }
    }

    private void OnMissionChanged(AMissionStrategy mission)
    {
        // A change skipped here is not lost: RevealMissions reads the active missions afresh.
        if (!_isAnnouncing)
            ShowMission(mission, withAnim: true);
    }

    private MissionItem? ItemOf(AMissionStrategy mission) => _activeItems.Find(item => item.CurrentMission == mission);

    private void ShowMission(AMissionStrategy mission, bool withAnim)
    {
        // A mission whose reward was received must not take a place again. Otherwise its present
        // item is filled anew, and only a mission without one takes another.
        if (!mission.MissionRewardReceived)
            (ItemOf(mission) ?? TakeItem(withAnim))?.ShowMission(mission);
    }

    /// <summary>None when more missions run than there are places.</summary>
    private MissionItem? TakeItem(bool withAnim)
    {
        // False sorts before true, so hidden items come before those still shrinking. Among equals
        // the authored order holds.
        if (_missionItems.Except(_activeItems).OrderBy(i => i.IsActive).FirstOrDefault() is not { } item)
            return null;
        item.SetActiveStatus(true, withAnim);
        // The count is taken before the item is added: the first gets index 0. With a pitch of 100
        // and a first place at y = -50, the third stands at -250.
        item.MoveTo(Place(_activeItems.Count), withAnim: false);
        _activeItems.Add(item);
        return item;
    }

    private Vector2 Place(int index) => _firstPlace - new Vector2(0, index * _pitch);

    private void OnMissionRewardReceived(AMissionStrategy mission)
    {
        if (ItemOf(mission) is { } item)
        {
            item.SetActiveStatus(false, needShowAnimation: true);
            // Removed at once, while it is still shrinking, so that the others get their new
            // indexes and close the gap.
            _activeItems.Remove(item);
            for (int i = 0; i < _activeItems.Count; i++)
                _activeItems[i].MoveTo(Place(i), withAnim: true);
        }
        const eTutorialType Lesson = eTutorialType.FirstMissionCompletedTutorial;
        // Only the first mission leads to this lesson, and only if no tutorial is running and the
        // lesson is still open.
        if (
            mission.MissionID == Constants.Missions.FIRST_MISSION_ID
            && !TutorialsManager.IsRunning
            && !TutorialsManager.IsTutorialComplete(Lesson)
        )
            TutorialsManager.TryCompleteTutorialWithHelper(Lesson);
    }

    private void ClickOnFocusButton(AMissionStrategy mission)
    {
        Hide();
        mission.FocusOnMissionTarget();
    }

    private void ClaimChapterReward()
    {
        if (!MissionsModel.CanClaimChapterReward)
            return;
        // The window goes with the old chapter in it; the new one is announced when it returns.
        _isAnnouncing = true;
        // _isAnnouncing is already set here, so missions that start or complete during the claim
        // get no item in the window that is leaving. ShowChapter sets the flag anew on the next
        // opening.
        _chapterPanel.Freeze();
        Hide();
        MissionsModel.SetNeedShowPopupAfterStartChapter(true);
        MissionsModel.ClaimChapterReward();
    }

    private void OnClickChapterProgressButton() =>
        BaseNotificationFactory.Create(
            new()
            {
                Description = LocalizationModel.GetLocale("Missions/UIKEY_MISSIONS_POPUP_WARNING_DESCRIPTION"),
                CanvasOverlaySorting = true,
            }
        );
}
