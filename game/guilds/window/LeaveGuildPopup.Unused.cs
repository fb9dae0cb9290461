// Nothing in the game calls this yet.
using Engine;

public sealed partial class LeaveGuildPopup
{
    /// <summary>How long the player was in the guild that they left last.</summary>
    public static string TimeInGuild() => AnalyticsCounters.ToClock(Settings.GetFloat(TimeKey) - Settings.GetFloat("joinGuildTime"));
}
