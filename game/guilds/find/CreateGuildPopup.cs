/*
 * Takes a new guild from the typed name to the service's answer. Show resets the name and the
 * crest, and ShowReadiness enables the button while the name has no fault. CreateGuild checks the
 * name and the diamonds, then sends the request, and CreateGuildResult handles the answer. Between
 * those two, createButton.IsWaiting marks a request as under way.
 */
using Backend;
using Engine;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>Lets the player found a guild: they choose its name and its crest, and pay with diamonds.</summary>
public sealed partial class CreateGuildPopup : Popup
{
    public TextField nameField = null!;
    public CreateCrestPopup crestPopup = null!;
    public ActionButton createButton = null!;

    public static CreateGuildPopup Build(Transform parent)
    {
        var popup = Make<CreateGuildPopup>(parent, "guild_create_own", 500f, 452f);
        popup.AddCross();
        Transform frame = popup.frame.Frame.Transform;
        popup.nameField = InputField.Create(frame, "", Names.Longest, "GuildNameField").Strip(92f, 50f, 146f, 20f);
        Texts.Add(frame, "", Look.Body, Palette.Text2, name: "Hint").Strip(58f, 24f, 146f, 60f).Localize("guild_create_hint");
        popup.nameField.Placeholder = LocalizationManager.GetText("guild_name_hint");
        popup.nameField.Changed += _ => popup.ShowReadiness();
        popup.crestPopup = CreateCrestPopup.Build(frame);
        popup.createButton = ActionButton.Create(frame, "GuildCreate", "", ButtonKind.Main).LowerStrip(20f, 58f, 20f, 20f);
        popup.createButton.Clicked += popup.CreateGuild;
        return popup;
    }

    public void Show()
    {
        // The price is read anew at each showing, before the popup opens.
        createButton.Text = LocalizationManager.GetText("guild_create") + "  <icon=diamond> " + new BigNumber(GuildManager.CreateGuildCost).GetAmount();
        if (!Open())
            return;
        nameField.Text = "";
        nameField.Focus();
        crestPopup.ResetToDefault();
        // Sets the button to match the emptied field, whether or not setting the text has raised
        // Changed.
        ShowReadiness();
    }

    public void CreateGuild()
    {
        // ShowReadiness judges the name without the word filter. The filter may change the name,
        // so the result is checked again here, and this filtered name is the one that is sent.
        string name = WordFilter.Clean(Names.Visible(nameField.Text));
        if (Names.Fault(name) != null || createButton.IsWaiting)
            return;
        BigNumber premium = PlayerAmountController.Instance.PremiumAmount;
        if (premium < GuildManager.CreateGuildCost)
        {
            // Offers the missing amount: with a cost of 100 and 30 diamonds, 70 is passed on.
            // Nothing has been sent at this point, so the button isn't left waiting.
            GUIController.instance.buyDiamondsPopup?.Show((float)(GuildManager.CreateGuildCost - premium));
            return;
        }
        // Set before the request goes out, so that a second press returns at the check above until
        // the answer comes.
        createButton.IsWaiting = true;
        SendCreateAnalytics();
        GuildManager.CreateGuild(name, crestPopup.currentCrestIndex, crestPopup.currentCrestColor, CreateGuildResult);
    }

    /// <summary>
    /// Runs as the request is sent, before its result is known. A missing firstOwnGuild counts as
    /// 1, so the event is logged on the first call, and the 0 stored afterwards stops it on later
    /// ones.
    /// </summary>
    private static void SendCreateAnalytics()
    {
        AnalyticsCounters counters = AnalyticsCounters.instance;
        Settings.SetFloat("createGuildTime", counters.timeSinceStart);
        if (Settings.GetInt("firstOwnGuild", 1) == 1)
            Events.Log("create_guild", "stages_since_first_start", counters.stagesSinceFirstStart, isOneTimeEvent: false);
        Settings.SetInt("firstOwnGuild", 0);
    }

    private void CreateGuildResult(bool success)
    {
        // The answer may come after the popup was destroyed, and then its button can't be touched.
        if (!Life.Alive(this))
            return;
        createButton.IsWaiting = false;
        // If the player has closed this popup before the answer, they are doing something else by now. Then no window opens.
        bool isAwaited = isActive;
        if (!success)
        {
            if (isAwaited)
                GuildManager.ShowNotice(PlayFabHelper.CheckAccess() == ErrorType.None ? "guild_create_fail" : "gang_menu_open_fail");
            return;
        }
        // The guild exists even if the player has closed the popup, so this is noted before the
        // check for isAwaited.
        AnalyticsCounters.instance.NoteGuild(isMember: true);
        if (!isAwaited)
            return;
        Close();
        GUIController.instance.searchGuildPopup.Close();
        GuildManager.OpenWindow();
    }

    private void ShowReadiness() => createButton.Interactable = Names.Fault(Names.Visible(nameField.Text)) == null;
}
