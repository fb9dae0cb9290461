using System;
using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>The player's sign-ins: to the social network, for friends, and to the game services, for playing on several devices.</summary>
public static partial class SocialMedia
{
    /// <summary>Any text under this key means that the game services are linked. No token is saved.</summary>
    private const string LinkKey = "googlePlayToken";
    private const string Linked = "linked";
    private const int MaxCodeRequests = 3;

    private static readonly Saved<int> automatic = new("CanAutoLogGPS", 1);

    private static Action<bool>? loginResult;
    private static bool firstSilent = true;
    private static bool awaitsCode;

    /// <summary>Whether the game signs the player in at its start.</summary>
    public static bool IsAutomatic => automatic.Value == 1;

    public static bool Logged => ProfileClient.Social.IsSignedIn;

    public static string FacebookName => FacebookManager.playerName;

    public static string FacebookToken => ProfileClient.Social.Token;

    public static string googlePlayName => GooglePlayManager.GetName();

    /// <summary>Whether an earlier sign-in is still being linked. Another one that begins meanwhile could end up at the wrong account.</summary>
    public static bool IsBusy => awaitsCode || PlayfabManager.Instance.IsChangingAccount;

    /// <summary>The sign-in code for linking the game services to the player's account.</summary>
    public static string GooglePlayToken { get; set; } = "";

    /// <summary>Whether the game services are linked to the player's account.</summary>
    public static bool GooglePlayLinked
    {
        get => Settings.GetString(LinkKey).Length > 0;
        set => Settings.SetString(LinkKey, value ? Linked : "");
    }

    /// <summary>Prepares both sign-ins. The listener is soon told whether the player is signed in to the social network.</summary>
    public static void Init(Action<bool> listener)
    {
        loginResult = listener;
        GooglePlayManager.GoogleAuthSuccessfull = GoogleAuthSuccessfull;
        GooglePlayManager.GoogleAuthFailed = GoogleAuthFailed;
        GooglePlayManager.OnGoogleSignOut = OnGoogleSignOut;
        FacebookManager.FBInitialization();
    }

    /// <summary>Asks the player to sign in to the social network, and tells the latest listener whether they did.</summary>
    public static void LoginFacebook(Action<bool>? listener)
    {
        loginResult = listener ?? loginResult;
        FacebookManager.LoginToFacebook();
    }

    /// <summary>Tells the listener whether the player is signed in to the social network.</summary>
    public static bool CheckLogged()
    {
        SetLogged(Logged);
        return Logged;
    }

    public static void SetLogged(bool value) => loginResult?.Invoke(value);

    public static void LogoutFacebook() => ProfileClient.Social.SignOut();

    public static bool IsLoggedToGoogle() => GooglePlayManager.IsSignedIn();

    /// <summary>Tries to sign in without asking the player. It always fails, because this sign-in needs a password.</summary>
    public static void LoginToGoogle()
    {
        if (!PlayFabHelper.InternetReachability || IsLoggedToGoogle())
            return;
        firstSilent = true;
        GooglePlayManager.SignIn(isSilence: true);
    }

    public static void LogoutFromGoogle()
    {
        GooglePlayManager.SignOut();
        GooglePlayToken = "";
        GooglePlayLinked = false;
        KeepAutomatic(false);
    }

    /// <summary>Links the game services to the player's account. If the player isn't signed in, it asks them to sign in first.</summary>
    public static void LinkGoogleAccountButton()
    {
        if (!PlayFabHelper.InternetReachability)
        {
            Refuse("login_toCloudScript_fail");
        }
        else if (IsLoggedToGoogle())
        {
            LinkGoogleAccountToPlayfab();
        }
        else
        {
            GooglePlayManager.GoogleAuthSuccessfull = GoogleAuthSuccessfull;
            GooglePlayManager.GoogleAuthSuccessfull += LinkGoogleAccountToPlayfab;
            // The player is asked this time. If they say no, GoogleAuthFailed must not try again.
            firstSilent = false;
            GooglePlayManager.SignIn(isSilence: false);
        }
    }

    /// <summary>For developers: links the game services to the player's account. Uses the sign-in code that is set for tests.</summary>
    public static void LinkPlayfabWithCustomId()
    {
        if (PlayfabManager.debugGoogleToken.Length == 0)
        {
            World.One<GUIController>()?.failPopup.Show("Get google play token fail", "OK");
            return;
        }
        GetGooglePlayTokenResult(PlayfabManager.debugGoogleToken);
    }

    /// <summary>For developers: asks for a code, and does nothing with it.</summary>
    public static void GetGooglePlayToken() => RequestCode(MaxCodeRequests, static _ => { });

    private static void GoogleAuthSuccessfull()
    {
        firstSilent = true;
        RefreshButtons();
        KeepAutomatic(true);
        if (GooglePlayLinked)
            PlayfabManager.Instance.LogIn();
    }

    private static void GoogleAuthFailed()
    {
        GooglePlayManager.GoogleAuthSuccessfull = GoogleAuthSuccessfull;
        if (firstSilent)
        {
            firstSilent = false;
            GooglePlayManager.SignIn(isSilence: true);
        }
        KeepAutomatic(false);
        RefreshButtons();
    }

    private static void OnGoogleSignOut()
    {
        GooglePlayManager.GoogleAuthSuccessfull = GoogleAuthSuccessfull;
        RefreshButtons();
    }

    private static void LinkGoogleAccountToPlayfab()
    {
        GooglePlayManager.GoogleAuthSuccessfull = GoogleAuthSuccessfull;
        PlayfabManager.Instance.CustomId = PlayFabAuthentication.CustomId;
        awaitsCode = true;
        RequestCode(MaxCodeRequests, GetGooglePlayTokenResult);
    }

    private static void RequestCode(int tries, Action<string> result) => GooglePlayManager.GetAccessToken(code =>
    {
        if (code.Length == 0 && tries > 1)
            RequestCode(tries - 1, result);
        else
            result(code);
    });

    private static void GetGooglePlayTokenResult(string code)
    {
        awaitsCode = false;
        if (code.Length == 0)
        {
            // The service doesn't answer, or the sign-in has ended: nothing was linked.
            PlayfabManager.Instance.CustomId = "";
            LogoutFromGoogle();
            Refuse("link_toFacebook_fail");
        }
        else
        {
            GooglePlayToken = code;
            PlayfabManager.Instance.LinkGooglePlay(LinkGooglePlayResult);
        }
        RefreshButtons();
    }

    private static void LinkGooglePlayResult(bool success, FacebookUserData? user)
    {
        RefreshButtons();
        if (success)
            return;
        if (user != null)
            World.One<GUIController>()?.facebookConflictPopup?.Show(user.playfabID, user.data, AccountType.GoogleAccount, RefreshButtons);
        else
            Refuse("link_toFacebook_fail");
    }

    private static void KeepAutomatic(bool on)
    {
        automatic.Value = on ? 1 : 0;
        PlayerPrefsController.SaveAll();
    }

    private static void RefreshButtons()
    {
        if (World.One<GUIController>() is not { } gui)
            return;
        gui.optionsPane.SetGoogleButton();
        World.One<TutorialGUIControllsr>()?.SetGoogleButtonState();
    }

    private static void Refuse(string textId) =>
        World.One<GUIController>()?.failPopup.Tell(textId);
}
