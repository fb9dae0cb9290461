/*
 * Builds the guild window: its head, the four tabs and a view for each. Tabs and views are linked
 * only by position, so a pressed tab's index picks the entry of panes, and a view's place in panes
 * picks the tab to highlight. The views start hidden, and Show opens the first one later.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class MainGuildPopup
{
    internal const float TabsHeight = 62f;

    private const float TabsTop = 112f;

    /// <summary>
    /// Has to keep the same order as the panes array that Build fills.
    /// </summary>
    private static readonly (string Icon, string TextId)[] tabs =
        [("chart-bar", "guild_tab_summary"), ("users-three", "guild_tab_members"), ("storefront", "guild_tab_shop"), ("chat-circle-dots", "guild_tab_chat")];

    public static MainGuildPopup Build(Transform parent)
    {
        var popup = Make<MainGuildPopup>(parent, "guild_title");
        popup.Title.Object.Active = false;
        // Close only goes back to the summary when another view is open, so the cross is moved to
        // CloseButton, which leaves from everywhere.
        popup.Cross.Clicked -= popup.Close;
        popup.Cross.Clicked += popup.CloseButton;
        popup.hills = NightHills.Create(popup.window);
        popup.BuildHead();
        // The views begin at 112 + 62 + 8 = 182, just below the tabs.
        SceneObject views = SceneObject.Ui("Views", popup.window).Filling(top: TabsTop + TabsHeight + 8f);
        popup.summaryPane = GuildPane.Make<SummaryPaneController>(popup, views.Transform);
        popup.membersPane = GuildPane.Make<MembersPane>(popup, views.Transform);
        popup.shopPane = GuildPane.Make<GuildShopController>(popup, views.Transform);
        popup.chatPane = GuildPane.Make<GuildChatController>(popup, views.Transform);
        popup.panes = [popup.summaryPane, popup.membersPane, popup.shopPane, popup.chatPane];
        return popup;
    }

    /// <summary>Creates the tabs of the first <paramref name="count"/> views.</summary>
    internal static Segments CreateTabs(Transform parent, int count, float top)
    {
        // The count must not exceed the four entries of tabs. The segments are created without
        // texts, and the loop fills them in.
        Segments made = Segments.Create(parent, new string[count]).Strip(top, TabsHeight, 12f, 12f);
        for (int i = 0; i < count; i++)
            made.SetText(i, $"<icon={tabs[i].Icon}>\n{LocalizationManager.GetText(tabs[i].TextId)}");
        return made;
    }

    private void BuildHead()
    {
        crestImage = CrestPicture.Create(window, 74f).At(20f, 14f, 74f, 85f);
        guildNameText = Texts.Add(window, "", Look.PanelTitle, name: "Name").Typed().Strip(20f, 32f, 106f, 184f);
        guildNameText.ShadowColor = Palette.Navy.Fade(0.6f);
        membersText = AddLine("users", Palette.Text, 54f);
        leaderText = AddLine("crown", Palette.AmberText, 76f).Typed();
        // Together with its margin the chip takes up 66 + 108 = 174 at the right, so the head's
        // texts keep 184 free there.
        AmountChip coins = AmountChip.Create(window, "guild", "", name: "GuildCoins").Held(Align.TopRight, 66f, 12f, 108f, 44f);
        coins.IsCounter = true;
        coins.Object.Add<GuildValue>().amount = coins.Label;

        buttons = CreateTabs(window, tabs.Length, TabsTop);
        // Reads panes at the time of the press, which is why this can be connected before Build
        // has filled the array.
        buttons.Pressed += index => Choose(panes[index]);
    }

    private Label AddLine(string icon, Color color, float top)
    {
        // The icon ends at 106 + 19 = 125 and the text starts at 130. The label is 1 taller than
        // the icon at both ends, so the two share a centre line.
        Pictures.Icon(window, icon, color).At(106f, top, 19f, 19f);
        Label line = Texts.Add(window, "", Look.Body, name: "Line").Strip(top - 1f, 21f, 130f, 184f).Heavy();
        return line;
    }
}
