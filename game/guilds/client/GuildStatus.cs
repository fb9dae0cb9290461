namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>The relation of a player to a guild.</summary>
public enum GuildStatus
{
    Member = 0,

    /// <summary>The player has asked to join, and waits for an answer.</summary>
    Request = 1,
    Removed = 2,
    None = 3,
}
