namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>What a player is to the guild that his status names.</summary>
public enum GuildStatus
{
    Member = 0,

    /// <summary>He has asked to join and waits.</summary>
    Request = 1,
    Removed = 2,
    None = 3,
}
