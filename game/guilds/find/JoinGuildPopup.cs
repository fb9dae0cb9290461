/*
 * Offers two ways to a player without a guild, below a row of three sample crests. Open chooses
 * the message from the player's guild status, and each button closes this popup before it opens
 * the next window. Searching needs a connection, which JoinGuild checks first.
 */
using Engine;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>Lets a player without a guild search for one or create one.</summary>
public sealed class JoinGuildPopup : Popup
{
    private Label message = null!;

    public static JoinGuildPopup Build(Transform parent)
    {
        var popup = Make<JoinGuildPopup>(parent, "guild_title", 420f, 300f);
        popup.AddCross();
        Transform frame = popup.frame.Frame.Transform;
        CrestPicture left = CrestPicture.Create(frame, 54f, "Left").Held(Align.Top, -58f, 52f, 54f, 62f);
        CrestPicture right = CrestPicture.Create(frame, 54f, "Right").Held(Align.Top, 58f, 52f, 54f, 62f);
        CrestPicture middle = CrestPicture.Create(frame, 68f).Held(Align.Top, 0f, 42f, 68f, 78f);
        // The samples use positions in Crests.Shapes: 6 is the rocket in violet, 8 the cactus in
        // green and 0 the mountains in red. For example, 0.75 is hue 4.5, which gives red 0.5,
        // green 0 and blue 1.
        left.Crest = new CrestData(6, Crests.ColorAt(0.75f));
        right.Crest = new CrestData(8, Crests.ColorAt(0.38f));
        middle.Crest = new CrestData(0, Crests.ColorAt(0.99f));
        popup.message = Texts.Add(frame, "", Look.Body, align: Align.Center).Filling(26f, 128f, 26f, 86f).Wrapped();
        popup.AddButtons(
            ("GuildFound", "guild_create", ButtonKind.Neutral, popup.CreateGuild),
            ("GuildFind", "guild_find", ButtonKind.Main, popup.JoinGuild));
        return popup;
    }

    /// <summary>
    /// Hides the base method instead of overriding it, so a call through a variable of type Popup
    /// would skip the message.
    /// </summary>
    public new void Open()
    {
        PlayerGuildStatus? status = GuildManager.MyGuildData?.playerGuildStatus;
        // The text may contain a guild's name, which must appear as it was typed and not be read
        // as markup.
        message.Markup = false;
        message.Text = status is { status: GuildStatus.Request } asked
            ? LocalizationManager.GetText("guild_join_waiting", asked.name ?? "")
            : LocalizationManager.GetText("guild_join_text");
        // The notice belongs on top of this popup, so it is given only if the popup has really
        // opened.
        if (base.Open())
            GuildManager.TellKickedOut();
    }

    public void JoinGuild()
    {
        Close();
        if (!ConnectivityManager.Instance.IsInternetConnected())
        {
            GuildManager.OpenGuildFailPopup();
            return;
        }
        Events.Log("join_guild", isOneTimeEvent: false);
        GUIController.instance.searchGuildPopup.Show();
    }

    public void CreateGuild()
    {
        Close();
        GUIController.instance.createGuildPopup.Show();
    }
}
