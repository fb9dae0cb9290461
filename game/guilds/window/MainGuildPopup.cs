using System;
using Engine;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>The guild as its members see it: what it gives, who belongs to it, its shop and its chat.</summary>
public sealed partial class MainGuildPopup : Pane
{
    public CrestPicture crestImage = null!;
    public Label guildNameText = null!;
    public Label membersText = null!;
    public Label leaderText = null!;
    public Segments buttons = null!;
    public SummaryPaneController summaryPane = null!;
    public MembersPane membersPane = null!;
    public GuildShopController shopPane = null!;
    public GuildChatController chatPane = null!;

    private GuildPane[] panes = [];
    private NightHills hills = null!;

    /// <summary>Opens it with the summary, or with the shop.</summary>
    public void Show(bool withShop)
    {
        if (Open() || withShop)
            SwitchTo(withShop ? shopPane : summaryPane);
        Refresh();
    }

    public void OpenSummary() => Choose(summaryPane);

    public void OpenMembers() => Choose(membersPane);

    public void OpenShop() => Choose(shopPane);

    public void OpenChat() => Choose(chatPane);

    /// <summary>The back key first leads to the summary, and closes the window only from there.</summary>
    public override void Close()
    {
        if (summaryPane.Object.Active)
            Leave();
        else
            OpenSummary();
    }

    /// <summary>The cross closes the window from everywhere.</summary>
    public void CloseButton() => Leave();

    /// <summary>Shows the latest data of the guild. If the player was removed from it, they are told, and the window closes.</summary>
    public void Refresh()
    {
        if (!isActive)
            return;
        if (GuildManager.MyGuildData is not { IsMember: true } mine)
        {
            if (!GuildManager.TellKickedOut(CloseButton))
                CloseButton();
            return;
        }
        UpdateWindow(mine.playerGuildStatus.name ?? "", mine.guildData!);
        foreach (GuildPane pane in panes)
        {
            if (pane.Object.Active)
                pane.Refresh();
        }
    }

    public void UpdateWindow(string guildName, GuildData guild)
    {
        guildNameText.Text = guildName;
        membersText.Text = LocalizationManager.GetText("guild_main_members", $"{guild.Count}/{GuildManager.MaxMembersCount}");
        leaderText.Text = guild.playerList?.Find(player => player.playfabID == guild.leader).name ?? "";
        if (GuildManager.GetCrestData(guild.data) is { } crest)
            crestImage.Crest = crest;
    }

    protected override void OnGone()
    {
        foreach (GuildPane pane in panes)
            pane.Close();
    }

    /// <summary>Opens a view and fetches new data, because other members race and write meanwhile.</summary>
    private void Choose(GuildPane pane)
    {
        if (pane.Object.Active)
            pane.AskAgain();
        else
            SwitchTo(pane);
        GuildManager.Refresh(null);
    }

    private void SwitchTo(GuildPane shown)
    {
        foreach (GuildPane pane in panes)
        {
            if (pane != shown)
                pane.Close();
        }
        buttons.Choose(Array.IndexOf(panes, shown));
        // Behind a long list the hills would only distract.
        hills.Object.Active = shown == summaryPane || shown == shopPane;
        shown.Open();
    }
}
