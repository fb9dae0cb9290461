using System;

/// <summary>The sign-in that gives a player the same progress on every device. It uses the game's own service.</summary>
public static class GooglePlayManager
{
    public static Action? GoogleAuthSuccessfull;
    public static Action? GoogleAuthFailed;
    public static Action? OnGoogleSignOut;

    /// <param name="isSilence">If true, the player isn't asked, and it only succeeds if they are signed in already.</param>
    public static void SignIn(bool isSilence)
    {
        if (isSilence)
            SignInCallback(IsSignedIn());
        else
            ProfileClient.Games.SignIn(SignInCallback);
    }

    public static bool IsSignedIn() => ProfileClient.Games.IsSignedIn;

    public static void SignOut()
    {
        ProfileClient.Games.SignOut();
        OnGoogleSignOut?.Invoke();
    }

    /// <summary>Fetches a login code for the back end. A code works only once, so fetch a new one for each use.</summary>
    public static void GetAccessToken(Action<string> onComplete) => ProfileClient.Games.GetCode(onComplete);

    public static string GetName() => ProfileClient.Games.Name;

    /// <summary>Does nothing: on a desktop, only the game itself has achievements.</summary>
    public static void ShowAchievments()
    {
    }

    public static void UnlockAchievment(string id)
    {
    }

    private static void SignInCallback(bool success) => (success ? GoogleAuthSuccessfull : GoogleAuthFailed)?.Invoke();
}
