using System;

/// <summary>The social and game-services logins; nobody can sign in yet.</summary>
public static class SocialMedia
{
    /// <summary>Starts the networks; the answer, later, is whether somebody is signed in.</summary>
    public static void Init(Action<bool> result) => SocialNetwork.Init(result);

    /// <summary>Whether there is anything to sign in to.</summary>
    public static bool IsOffered => false;

    public static void LoginToGoogle()
    {
    }

    public static bool IsLoggedToGoogle() => false;

    /// <summary>Somebody is signed in to the social network.</summary>
    public static bool Logged => false;

    public static void LogoutFromGoogle()
    {
    }

    public static void LinkGoogleAccountButton()
    {
    }

    public static void LoginFacebook(Action<bool> result) => result(false);

    public static void LogoutFacebook()
    {
    }
}
