// Nothing in the game calls this yet.
public sealed partial class CreateGuildPopup
{
    /// <summary>How long the player was without a guild before they founded one.</summary>
    public static string TimeToCreateGuild() => GuildElement.TimeBetweenGuilds();
}
