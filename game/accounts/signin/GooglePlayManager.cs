using System;

/// <summary>The game services: a sign-in that keeps the player's progress together, whatever the device.</summary>
public static class GooglePlayManager
{
    public static Action? GoogleAuthSuccessfull;
    public static Action? GoogleAuthFailed;
    public static Action? OnGoogleSignOut;

    /// <param name="isSilence">Doesn't ask the player: it succeeds where somebody is signed in already.</param>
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

    /// <summary>Fetches a code for the back end. Each works once, so each use has its own.</summary>
    public static void GetAccessToken(Action<string> onComplete) => ProfileClient.Games.GetCode(onComplete);

    public static string GetName() => ProfileClient.Games.Name;

    /// <summary>The services of a desktop have no achievements of their own; the game shows its own ones.</summary>
    public static void ShowAchievments()
    {
    }

    public static void UnlockAchievment(string id)
    {
    }

    private static void SignInCallback(bool success) => (success ? GoogleAuthSuccessfull : GoogleAuthFailed)?.Invoke();
}
