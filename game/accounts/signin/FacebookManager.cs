using Engine;

/// <summary>Who the player is on the social network.</summary>
public static class FacebookManager
{
    private static bool isInitialized;

    public static string playerName => ProfileClient.Social.Name;

    public static string userID => ProfileClient.Social.Id;

    /// <summary>Starts the network's client; the listener hears whether somebody is signed in.</summary>
    public static void FBInitialization()
    {
        if (isInitialized)
        {
            // Whoever asks again, such as a loader that was opened once more, waits for an answer, too.
            Loop.Post(static () => SocialMedia.CheckLogged());
            return;
        }
        SocialNetwork.Init(static logged =>
        {
            isInitialized = true;
            Answer(logged);
        });
    }

    /// <summary>Asks the player who he is.</summary>
    public static void LoginToFacebook() => ProfileClient.Social.SignIn(Answer);

    private static void Answer(bool logged)
    {
        SocialMedia.SetLogged(logged);
        if (logged)
            PlayfabManager.Instance.StartRoutine(PlayfabManager.Instance.GetPlayerPhoto());
    }
}
