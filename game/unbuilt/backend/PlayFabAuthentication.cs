namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Who is logged in to the back end; nobody is yet.</summary>
public static class PlayFabAuthentication
{
    /// <summary>The account's own id, without any login; null before there is one.</summary>
    public static string? CustomId => null;
}
