namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>The player's place in a guild.</summary>
public sealed class MyGuildData
{
    /// <summary>The guild, when the player is a member of one.</summary>
    public object? guildData;

    public bool IsMember => guildData != null;
}
