// Nothing in the game calls this yet.
using Engine;

public sealed partial class LeaveGuildPopup
{
    /// <summary>The time played between the last joining of a guild and the last leaving.</summary>
    public static string TimeInGuild() => AnalyticsCounters.ToClock(Settings.GetFloat(TimeKey) - Settings.GetFloat("joinGuildTime"));
}
