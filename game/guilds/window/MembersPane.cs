/*
 * Lists the guild's members and lets the leader manage them and the requests to join. The field
 * shown selects one of three views, and Refresh rebuilds the rows for it from
 * GuildManager.MyGuildData. A leader's decision goes through Decide, which holds the player's id
 * in asked, blocks further decisions until the service answers, and then refreshes the window.
 * Leaving and disbanding both end in Leave.
 */
using System;
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>The guild's members, and what they gave this week. The leader also manages members and requests here.</summary>
public sealed partial class MembersPane : GuildPane
{
    private const int Days = 7;

    public Label titleText = null!;
    public Label lineText = null!;
    public ActionButton sortButton = null!;
    public ActionButton leftButton = null!;
    public ActionButton rightButton = null!;
    public ActionButton leaveButton = null!;
    public Transform membersParent = null!;
    public ScrollView scrollView = null!;

    /// <summary>
    /// The rows on display. Refresh destroys and recreates them, so code that waits for an answer
    /// should hold a player's id and not a view.
    /// </summary>
    private readonly List<GuildMemberView> members = [];
    private Badge requestsBadge = null!;
    private View shown;

    /// <summary>True if the members are sorted by the time that they added to the guild's boost, false if by experience.</summary>
    private bool byMorale;

    /// <summary>The id of the player about whom the leader has decided, until the service answers; otherwise null.</summary>
    private string? asked;

    /// <summary>
    /// Which list the pane shows. Manage and Requests are for the leader only, as Refresh enforces.
    /// </summary>
    private enum View
    {
        Members,
        Manage,
        Requests,
    }

    public override void Refresh()
    {
        if (GuildManager.MyGuildData?.guildData is not { } guild)
            return;
        bool isLeader = guild.AmILeader();
        // A leader who has handed over the role may still be in one of the leader's views when new
        // data arrive.
        if (!isLeader)
            shown = View.Members;
        leftButton.Object.Active = rightButton.Object.Active = isLeader;
        leaveButton.Object.Active = !isLeader;
        bool atRequests = shown == View.Requests;
        // The buttons' texts name the view that a press leads to, so they must match LeftButton
        // and RightButton. From Members, for example, left leads to Requests and right to Manage.
        SetText(leftButton, atRequests ? "users" : "sign-in", atRequests ? "guild_main_members_button_manage" : "guild_main_members_button_aplications");
        SetText(rightButton, shown == View.Members ? "users" : "caret-left", shown == View.Members ? "guild_main_members_button_manage" : "guild_main_members_button_main");
        // Hidden while the requests themselves are on screen; a missing list counts as none.
        requestsBadge.Count = atRequests ? 0 : guild.requestList?.Count ?? 0;
        ShowTitle();
        ClearMembers();
        switch (shown)
        {
            case View.Members:
                SetMembers();
                break;
            case View.Manage:
                SetMemberManage(guild);
                break;
            default:
                SetNewMemberManage(guild);
                break;
        }
    }

    /// <summary>Opens the requests to join. If they are shown already, opens the view for managing the members.</summary>
    public void LeftButton() => Show(shown == View.Requests ? View.Manage : View.Requests);

    /// <summary>
    /// Leads back to the members from both of the other views.
    /// </summary>
    public void RightButton() => Show(shown == View.Members ? View.Manage : View.Members);

    public void SortButton()
    {
        byMorale = !byMorale;
        Refresh();
        // Set after the rebuild, so that it applies to the new rows.
        scrollView.VerticalPosition = 1f;
    }

    public void LeaveButton()
    {
        // Leave is only run if the player confirms in the popup.
        if (IsOnline())
            GUIController.instance.leaveGuildPopup.Show(Leave);
    }

    /// <summary>The time left until the weekday and time at which the weekly counters are reset.</summary>
    internal static TimeSpan getTimeLeft(DateTime resetDate, DateTime now)
    {
        // Uses only the weekday, hour and minute of the reset date. With a reset on Monday at
        // 10:30 and now Wednesday at 12:00, (1 - 3 + 7) % 7 = 5 days ahead gives Monday, so 4 days
        // and 22.5 hours are left.
        DateTime next = now.Date.AddDays(((int)resetDate.DayOfWeek - (int)now.DayOfWeek + Days) % Days).AddHours(resetDate.Hour).AddMinutes(resetDate.Minute);
        // On the reset day the offset is 0, so the time may have passed already: on Monday at
        // 11:00 the next reset is a week later. At the exact moment of the reset, seven full days
        // are left.
        return (next > now ? next : next.AddDays(Days)) - now;
    }

    protected override void OnOpen()
    {
        // Each opening starts with the members sorted by experience. A pending decision in asked
        // is kept, so its buttons stay blocked.
        shown = View.Members;
        byMorale = false;
        Refresh();
        CallEvery(1f, CountDown);
    }

    private static void SetText(ActionButton button, string icon, string textId) => button.Text = $"<icon={icon}> {LocalizationManager.GetText(textId)}";

    private static void Ask(string textId, string name, Action yes) =>
        GUIController.instance.yesNoPopup.Ask(LocalizationManager.GetText(textId, Label.Plain(name)), yes);

    /// <summary>Whether there is a network. If not, the player gets a notice, and the guild's window closes together with it.</summary>
    private bool IsOnline()
    {
        if (ConnectivityManager.Instance.IsInternetConnected())
            return true;
        // The window closes through the callback given here. Decide calls the same popup without
        // one, so a refused decision leaves the window open.
        GuildManager.OpenGuildFailPopup(mainPane.CloseButton);
        return false;
    }

    private void Show(View view)
    {
        shown = view;
        Refresh();
        scrollView.VerticalPosition = 1f;
    }

    private void SetMembers()
    {
        List<PlayerGuildData> players = GuildManager.PlayerListSorted(GuildManager.MyGuildData, byMorale);
        for (int i = 0; i < players.Count; i++)
        {
            // The figure shown is the one that the list is sorted by.
            string given = byMorale
                ? TimeText.Of(players[i].Counter(GuildManager.playerTimeKey))
                : new BigNumber(players[i].Counter(GuildManager.playerExpKey)).GetAmount() + " <icon=guild>";
            Add(players[i]).SetActiveInformationPanel(given);
        }
    }

    private void SetMemberManage(GuildData guild)
    {
        // The leader is left out, so there is no row on which they could remove or promote
        // themselves.
        List<PlayerGuildData> others = GuildManager.PlayerListWithoutLeader(GuildManager.MyGuildData);
        foreach (PlayerGuildData player in others)
        {
            GuildMemberView row = Add(player);
            AddChoice(row, "GuildKick", "user-minus", ButtonKind.Danger, 0, KickAction);
            AddChoice(row, "GuildLead", "crown", ButtonKind.Neutral, 1, LeadAction);
        }
        // A leader without other members can only disband the guild.
        if (others.Count == 0 && guild.playerList is [var own, ..])
            Add(own).AddButton("GuildDisband", "trash", ButtonKind.Danger, 0, DisbandAction);
    }

    private void SetNewMemberManage(GuildData guild)
    {
        foreach (PlayerGuildData player in guild.requestList ?? [])
        {
            GuildMemberView row = Add(player);
            AddChoice(row, "GuildAccept", "check-fat", ButtonKind.Step, 0, id => AnswerRequest(id, isAccepted: true));
            AddChoice(row, "GuildReject", "x", ButtonKind.Neutral, 1, id => AnswerRequest(id, isAccepted: false));
        }
    }

    private GuildMemberView Add(PlayerGuildData player)
    {
        // The count is read before the row is added, so it is the row's index, starting from 0.
        GuildMemberView view = GuildMemberView.Create(membersParent, player, members.Count);
        members.Add(view);
        return view;
    }

    /// <summary>Adds a button for a decision. While the service handles a decision, all these buttons are disabled.</summary>
    private void AddChoice(GuildMemberView row, string name, string icon, ButtonKind kind, int fromRight, Action<string> act)
    {
        ActionButton button = row.AddButton(name, icon, kind, fromRight, act);
        // Marks the row whose decision is under way, while the next line disables the buttons of
        // the other rows as well.
        button.IsWaiting = row.PlayerId == asked;
        button.Interactable = asked == null;
    }

    private void ClearMembers()
    {
        foreach (GuildMemberView view in members)
            view.Object.Destroy();
        // Keeps NameOf from finding destroyed rows, and lets the indexes start from 0 again.
        members.Clear();
    }

    /// <summary>
    /// An empty line id stands for the countdown to the weekly reset. For the requests, the line
    /// depends on whether there are some, and if not, on whether the guild is open.
    /// </summary>
    private void ShowTitle()
    {
        (string title, string line) = shown switch
        {
            View.Members => ("guild_members_week", ""),
            View.Manage => ("guild_main_members_manage_title", "guild_main_members_manage_descritpion"),
            _ => ("guild_main_members_aplications_title", GuildManager.MyGuildData?.guildData switch
            {
                { requestList.Count: > 0 } => "guild_main_members_aplications_descritpion",
                { isOpen: true } => "guild_main_members_aplications_open",
                _ => "guild_main_members_aplications_none",
            }),
        };
        titleText.Text = LocalizationManager.GetText(title);
        sortButton.Object.Active = shown == View.Members;
        // Only the members view has the sort button, so the other views may use the full width for
        // their line.
        lineText.Strip(26f, 22f, 18f, shown == View.Members ? SortWidth : 18f);
        sortButton.Text = "<icon=caret-up-down> " + LocalizationManager.GetText(byMorale ? "guild_members_switch_morale" : "guild_members_switch_contribution");
        if (line.Length > 0)
            lineText.Text = LocalizationManager.GetText(line);
        else
            ShowTimeLeft();
    }

    private void ShowTimeLeft()
    {
        if (GuildManager.MyGuildData?.guildData is { } guild)
            lineText.Text = Countdown.AfterTimer(LocalizationManager.GetText("guild_main_members_description", TimeText.DaysAndClock(getTimeLeft(guild.resetDate, Clock.Now).TotalSeconds)));
    }

    private void CountDown()
    {
        // The timer goes on in the other views, where this line holds a description that must not
        // be overwritten.
        if (shown == View.Members)
            ShowTimeLeft();
    }

    private void LeadAction(string id)
    {
        if (IsOnline())
            Ask("guild_ask_lead", NameOf(id), () => Decide(id, answer => GuildManager.ChangeLeader(id, answer)));
    }

    private void KickAction(string id)
    {
        if (IsOnline())
            Ask("guild_ask_kick", NameOf(id), () => Decide(id, answer => GuildManager.RemovePlayer(id, answer)));
    }

    /// <summary>
    /// Disbanding is done by the last member leaving, so it uses the same Leave as the leave
    /// button.
    /// </summary>
    private void DisbandAction(string id)
    {
        if (IsOnline())
            Ask("guild_ask_disband", GuildManager.MyGuildData?.playerGuildStatus.name ?? "", Leave);
    }

    private void AnswerRequest(string id, bool isAccepted) => Decide(id, answer => GuildManager.GuildRequest(id, isAccepted, success =>
    {
        // Removes the request from the local data before answer refreshes the window, or the row
        // would come back until the new data arrive.
        if (success)
            GuildManager.MyGuildData?.guildData?.requestList?.RemoveAll(player => player.playfabID == id);
        answer(success);
    }));

    private void Decide(string id, Action<Action<bool>> ask)
    {
        if (asked != null)
            return;
        // Set before Refresh, which rebuilds the rows with their buttons disabled, and before the
        // request is sent.
        asked = id;
        Refresh();
        ask(success =>
        {
            // Cleared before the window is refreshed, since the new rows would otherwise be
            // disabled again.
            asked = null;
            // Fetch the guild again in both cases: a refusal may mean that the player in question has left.
            GuildManager.Refresh(null);
            // The view may have been destroyed while the service was working; the fetch above
            // doesn't depend on it.
            if (!Life.Alive(this))
                return;
            if (!success)
                GuildManager.OpenGuildFailPopup();
            mainPane.Refresh();
        });
    }

    private void Leave() => GuildManager.LeaveGuild(success =>
    {
        if (success)
        {
            LeaveGuildPopup.Remember();
            mainPane.CloseButton();
            // Waits until the closing window has gone. The call is scheduled on the GUI controller
            // and not on this pane, which is being closed.
            GUIController.instance.CallLater(GuildManager.OpenWindow, Pane.SecondsToGo);
        }
        else
        {
            GuildManager.ShowNotice("gang_leave_fail");
            // Perhaps the player has left the guild, and just the answer was lost.
            GuildManager.Refresh(null);
        }
    });

    /// <summary>
    /// Reads the name from the rows on display, and gives an empty one if the player has no row.
    /// </summary>
    private string NameOf(string id) => members.Find(view => view.PlayerId == id)?.nameText.Text ?? "";
}
