using Engine;

/// <summary>The player's sign-in to the social network.</summary>
public static class FacebookManager
{
    private static bool isInitialized;

    public static string playerName => ProfileClient.Social.Name;

    public static string userID => ProfileClient.Social.Id;

    /// <summary>Starts the network's client, then tells the listener of <see cref="SocialMedia"/> whether the player is signed in.</summary>
    public static void FBInitialization()
    {
        if (isInitialized)
        {
            // A second caller, such as a loader that was opened again, also waits for an answer.
            Loop.Post(static () => SocialMedia.CheckLogged());
            return;
        }
        SocialNetwork.Init(static logged =>
        {
            isInitialized = true;
            Answer(logged);
        });
    }

    /// <summary>Asks the player to sign in.</summary>
    public static void LoginToFacebook() => ProfileClient.Social.SignIn(Answer);

    private static void Answer(bool logged)
    {
        SocialMedia.SetLogged(logged);
        if (logged)
            PlayfabManager.Instance.StartRoutine(PlayfabManager.Instance.GetPlayerPhoto());
    }
}
