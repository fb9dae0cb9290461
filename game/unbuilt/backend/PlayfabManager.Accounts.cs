using Quorvi.PlayFabPhotonPlugin;

/// <content>Signing in with other identities; there are none yet.</content>
public sealed partial class PlayfabManager
{
    /// <summary>How an attempt to tie a social login to the account ended; the user is the one who owns the login already.</summary>
    public delegate void LinkFacebookResult(bool success, FacebookUserData? user);

    /// <summary>The account that the player had before moving to a social login.</summary>
    public string? CustomId { get; set; }

    public void LinkFacebook(LinkFacebookResult result) => result(true, null);
}
