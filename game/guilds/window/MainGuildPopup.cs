using System.Collections.Generic;
using Engine;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>The guild as its members see it: what it gives, who belongs to it, its shop and its chat.</summary>
public sealed partial class MainGuildPopup : Pane
{
    private const float KickCheckSeconds = 3f;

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

    public void OpenSummary() => SwitchTo(summaryPane);

    public void OpenMembers() => SwitchTo(membersPane);

    public void OpenShop() => SwitchTo(shopPane);

    public void OpenChat() => SwitchTo(chatPane);

    /// <summary>The back key leads from the other views to the summary first.</summary>
    public override void Close()
    {
        if (summaryPane.Object.Active)
            Leave();
        else
            OpenSummary();
    }

    /// <summary>The cross closes the window from everywhere.</summary>
    public void CloseButton() => Leave();

    /// <summary>Shows the guild's data as they are now.</summary>
    public void Refresh()
    {
        if (GuildManager.MyGuildData is not { IsMember: true } mine)
            return;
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

    public override void OnShow() => StartRoutine(WatchMembership());

    public override void OnHide() => StopAllRoutines();

    protected override void OnGone()
    {
        foreach (GuildPane pane in panes)
            pane.Close();
    }

    /// <summary>Whoever is sent away while the window is open hears of it, and the window goes.</summary>
    private IEnumerator<Wait> WatchMembership()
    {
        while (true)
        {
            if (GuildManager.TellKickedOut(CloseButton))
                yield break;
            yield return new WaitForSeconds(KickCheckSeconds);
        }
    }

    private void SwitchTo(GuildPane shown)
    {
        foreach (GuildPane pane in panes)
        {
            if (pane != shown)
                pane.Close();
        }
        buttons.Choose(System.Array.IndexOf(panes, shown));
        // Behind a long list they would only get in the way.
        hills.Object.Active = shown == summaryPane || shown == shopPane;
        shown.Open();
    }
}
