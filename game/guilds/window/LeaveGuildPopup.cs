/*
 * Asks the player to confirm leaving the guild, and runs an action given by the caller if they
 * agree. Show stores the action and opens the popup, and Confirm runs it; the request to the
 * service is left to that action. Remember is separate: the caller uses it once the leaving has
 * succeeded.
 */
using System;
using Engine;
using Quorvi.Localization;

/// <summary>Asks whether a member really wants to go.</summary>
public sealed partial class LeaveGuildPopup : Popup
{
    private const string TimeKey = "leaveGuildTime";

    private Label question = null!;
    private Action? leave;

    public static LeaveGuildPopup Build(Transform parent)
    {
        var popup = Make<LeaveGuildPopup>(parent, "guild_leave", 400f, 236f);
        popup.question = popup.AddMessage("");
        // Show puts the guild's name into this text, so tags in a name must not be interpreted.
        popup.question.Markup = false;
        popup.AddButtons(
            ("GuildStay", "guild_stay", ButtonKind.Neutral, popup.Close),
            ("GuildLeaveYes", "guild_leave", ButtonKind.Danger, popup.Confirm));
        return popup;
    }

    /// <summary>Remembers when the player left the guild, for the statistics.</summary>
    public static void Remember()
    {
        // Stored under the key that TimeInGuild reads, and overwritten at each leaving.
        Settings.SetFloat(TimeKey, AnalyticsCounters.instance.timeSinceStart);
        AnalyticsCounters.instance.NoteGuild(isMember: false);
    }

    public void Show(Action onLeave)
    {
        leave = onLeave;
        question.Text = LocalizationManager.GetText("guild_ask_leave", GuildManager.MyGuildData?.playerGuildStatus.name ?? "");
        Open();
    }

    public void Confirm()
    {
        // The action runs only if Leave returns true.
        if (Leave())
            leave?.Invoke();
    }
}
