namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Whether a player belongs to the guild that their status names.</summary>
public enum GuildStatus
{
    Member = 0,

    /// <summary>The player has asked to join, and waits for an answer.</summary>
    Request = 1,
    Removed = 2,
    None = 3,
}
