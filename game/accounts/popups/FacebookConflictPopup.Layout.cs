/*
 * Builds the window in code and fills the fields that the rest of the class works with. Two panels
 * fill the same frame: the choice between the accounts, and the confirmation. Show must run before
 * the player sees them, because it sets the texts and picks the panel.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class FacebookConflictPopup
{
    /// <summary>
    /// The fixed positions below depend on this width: two confirm buttons of 205 with margins of
    /// 34 leave 508 - 478 = 30 between them.
    /// </summary>
    private const float Width = 508f;
    private const float Height = 574f;

    public static FacebookConflictPopup Build(Transform parent)
    {
        var popup = Make<FacebookConflictPopup>(parent, "popup_accountLink_title", Width, Height);
        Transform inside = popup.frame.Frame.Transform;
        // Close and OnDestroyed also read this group, to tell whether the account is changing.
        popup.buttons = popup.Object.Add<UiGroup>();
        popup.AddCross();

        Transform main = Panel(inside, "Main");
        popup.mainWindow = main.Object;
        popup.mainDescriptionLabel = Paragraph(main, "Description", Look.Body).Strip(40f, 66f, 24f, 24f);
        popup.otherAccount = ProgressCard.Create(main, "Other", "user-circle", "popup_accountLink_load_description").At(18f, 122f, ProgressCard.Width, ProgressCard.Height);
        popup.currentAccount = ProgressCard.Create(main, "Own", "desktop", "popup_pickProgress_device2").At(261f, 122f, ProgressCard.Width, ProgressCard.Height);
        popup.otherAccount.Button.Label.Localize("popup_accountLink_load");
        // Neither card changes the account at once: both handlers only open the confirm panel.
        popup.otherAccount.Button.Clicked += popup.TryLoginToOldFacebook;
        popup.currentAccount.Button.Clicked += popup.TryOverrideFacebook;
        Texts.Add(main, "", Look.Second, Palette.Text2, Align.Center, "Warning").LowerStrip(18f, 24f, 18f, 18f).Localize("popup_accountLink_warning1_description");

        Transform confirm = Panel(inside, "Confirm");
        popup.confirmWindow = confirm.Object;
        Pictures.Icon(confirm, "user-switch", Palette.AmberText).Held(Align.Top, 0f, 96f, 104f, 104f);
        popup.confirmDescriptionLabel = Paragraph(confirm, "Question", Look.Name).Strip(224f, 130f, 34f, 34f);
        ActionButton back = ActionButton.Create(confirm, "ConfirmBack", "").Held(Align.BottomLeft, 34f, 40f, 205f, 54f);
        back.Label.Localize("popup_accountLink_back");
        back.Clicked += popup.CancelLoginToOldFacebook;
        // Has no text yet: Ask sets the label together with the action that Confirm runs, so one
        // button serves each question.
        popup.confirmButton = ActionButton.Create(confirm, "ConfirmGo", "", ButtonKind.Main).Held(Align.BottomRight, 34f, 40f, 205f, 54f);
        popup.confirmButton.Clicked += popup.Confirm;
        return popup;
    }

    private static Transform Panel(Transform parent, string name) => SceneObject.Ui(name, parent).Filling().Transform;

    private static Label Paragraph(Transform parent, string name, float size)
    {
        Label text = Texts.Add(parent, "", size, align: Align.Center, name: name).Wrapped();
        // The text contains a name that a player chose: show it without markup.
        text.Markup = false;
        return text;
    }
}
