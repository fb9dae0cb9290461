namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>The player's place in a guild.</summary>
public sealed class MyGuildData
{
    public bool IsMember => false;
}
