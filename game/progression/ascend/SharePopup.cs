/*
 * Stands between the AscendPopup and the take-off. Build creates the frame and connects its three
 * controls; Show opens it. Share and Close both end in the private TakeOff, which puts the popup
 * away and then hands over to the pane, while the cross calls GoBack alone.
 */
using Engine;
using Quorvi.Localization;

/// <summary>Offers the cards of an iron box for telling friends about the ascend. Both buttons start the ascend; the cross doesn't.</summary>
public sealed class SharePopup : Component
{
    private AscendPaneController pane = null!;
    private PopupFrame frame = null!;

    internal static SharePopup Build(Transform parent, AscendPaneController pane)
    {
        PopupFrame frame = PopupFrame.Create(parent, "", 420f, 280f, nameof(SharePopup));
        frame.Title.Localize("ascend_share_title");
        var popup = frame.Object.Add<SharePopup>();
        frame.Cross.Object.Active = true;
        frame.Cross.Clicked += popup.GoBack;
        (popup.frame, popup.pane) = (frame, pane);
        Transform inside = frame.Frame.Transform;
        Pictures.Icon(inside, "box-iron").Held(Align.Top, 0f, 42f, 72f, 72f);
        Texts.Add(inside, "", Look.Body, align: Align.Center).Filling(24f, 118f, 24f, 88f).Wrapped().Localize("ascend_share_text");
        // Close means "ascend without sharing" here, not "cancel".
        popup.Button(Align.BottomLeft, "ShareGo", "ascend_title", ButtonKind.Neutral).Clicked += popup.Close;
        popup.Button(Align.BottomRight, "ShareNow", "ascend_share_now", ButtonKind.Main).Clicked += popup.Share;
        return popup;
    }

    public void Show()
    {
        frame.Open();
        // GoBack has to undo this entry. While the back queue isn't empty,
        // BlueprintAnimationContainer holds back its announcements.
        GUIController.instance.AddToBackQueue(Object);
    }

    public void Share()
    {
        if (!frame.IsOpen)
            return;
        // Read the stage before the take-off, because the pane's routine ends in ASCEND_RESET.
        int stage = StagesManager.LoadCurrentStage().stageNumber;
        SharePlugin.Share(null, "", LocalizationManager.GetText("ascend_share_message", NumberText.Of(stage)), null, emailAppsOnly: false);
        TakeOff(isShared: true);
    }

    public void Close()
    {
        if (frame.IsOpen)
            TakeOff(isShared: false);
    }

    private void TakeOff(bool isShared)
    {
        GoBack();
        pane.TakeOff(isShared);
    }

    /// <summary>
    /// Each way out passes through here, so the frame and the back queue entry go together.
    /// </summary>
    private void GoBack()
    {
        frame.Close();
        GUIController.instance.LeaveBackQueue(Object);
    }

    private ActionButton Button(Align where, string name, string textId, ButtonKind kind)
    {
        ActionButton button = ActionButton.Create(frame.Frame.Transform, name, "", kind).Held(where, 18f, 20f, 182f, 54f);
        button.Label.Localize(textId);
        return button;
    }
}
