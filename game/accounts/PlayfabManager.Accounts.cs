using System;
using System.Collections.Generic;
using Engine;
using Quorvi.PlayFabPhotonPlugin;
using Quorvi.ProjectPluginParameters;

/// <summary>Ties sign-ins to the account, moves them over from another one, or moves the player there.</summary>
/// <remarks>While that goes on the device's own custom id is kept apart: whatever breaks off, the next start finds back to it.</remarks>
public sealed partial class PlayfabManager
{
    private const string PendingMoveKey = "ReloadingToFacebookAccout";

    private LinkFacebookResult? linkFacebookResult;
    private Action<bool>? overrideFacebookResult;
    private Action<bool>? reloadToAccountResult;

    /// <summary>The kind of identity that is being linked or moved.</summary>
    private AccountType identity;

    /// <summary>How an attempt to tie a social login to the account ended; the user is the one who owns the login already.</summary>
    public delegate void LinkFacebookResult(bool success, FacebookUserData? user);

    /// <summary>A code of the game services for the developers' panel, from the project's parameters.</summary>
    public static string debugGoogleToken => ParameterManager.Instance.Get("debug_games_code");

    /// <summary>The picture of whoever is signed in to the social network; null until it is there.</summary>
    public Picture? playerAvatar { get; private set; }

    /// <summary>The way back to the player's own account while a sign-in is being linked; empty when all is settled.</summary>
    public string CustomId
    {
        get => Settings.GetString(PendingMoveKey);
        set => Settings.SetString(PendingMoveKey, value);
    }

    public bool ReloadingToAccount => CustomId.Length > 0;

    private bool IsMoving => reloadToAccountResult != null;

    /// <summary>
    /// Whether the account here has somebody else's name than the one who signs in. Then there is nothing to link: each player has
    /// an account of his own.
    /// </summary>
    public static bool BelongsToAnother(AccountType kind)
    {
        bool? friends = IsThere(ProfileClient.Social, PlayFabAuthentication.FacebookInfo?.facebookID);
        bool? games = IsThere(ProfileClient.Games, PlayFabAuthentication.GoogleInfo?.googleID);
        // Who is signed in with the account's other name may give it a second one.
        return (kind == AccountType.GoogleAccount ? games ?? friends : friends ?? games) == false;

        static bool? IsThere(ProfileClient client, string? owner) => owner == null ? null : owner == client.Id;
    }

    public IEnumerator<Wait> GetPlayerPhoto() => SocialNetwork.GetPicture(FacebookManager.userID, picture => playerAvatar = picture);

    /// <summary>Lets the social network's sign-in lead to this account.</summary>
    public void LinkFacebook(LinkFacebookResult? result)
    {
        if (StartLink(AccountType.Facebook, result))
            PlayFabAuthentication.LinkFacebook(SocialMedia.FacebookToken, [.. PlayerPrefsController.Tables], LinkAccountSuccess, LinkAccountFail);
    }

    /// <summary>Lets the game services' sign-in lead to this account, by the code that was fetched last.</summary>
    public void LinkGooglePlay(LinkFacebookResult? result)
    {
        if (StartLink(AccountType.GoogleAccount, result))
            PlayFabAuthentication.LinkGooglePlay(SocialMedia.GooglePlayToken, [.. PlayerPrefsController.Tables], LinkAccountSuccess, LinkAccountFail);
    }

    /// <summary>Takes the social network's sign-in from the account that has it; this device's progress goes on.</summary>
    public void OverrideFacebook(string token, Action<bool>? result)
    {
        if (StartOverride(AccountType.Facebook, result))
            PlayFabAuthentication.OverrideFacebook(token, [], OverrideSuccess, OverrideFail);
    }

    /// <summary>The same for the game services.</summary>
    public void OverrideGoogle(Action<bool>? result)
    {
        if (StartOverride(AccountType.GoogleAccount, result))
            PlayFabAuthentication.OverrideGoogle([], OverrideSuccess, OverrideFail);
    }

    /// <summary>Goes on with the progress of the account that a sign-in leads to. Who comes to another player's computer begins one if need be.</summary>
    public void ReloadToFacebookAccount(AccountType kind, Action<bool>? result)
    {
        if (isLoggingIn || IsMoving)
        {
            result?.Invoke(false);
            return;
        }
        identity = kind;
        reloadToAccountResult = result ?? (static _ => { });
        // What was asked about the old account's copy has no answer any more.
        nextComparison?.Stop();
        question?.Stop();
        if (!ReloadingToAccount)
            CustomId = PlayFabAuthentication.CustomId;
        bool isOthers = BelongsToAnother(kind);
        // What was earned last goes to the account that stays behind.
        TournamentManager.ExpectLastScore();
        PlayerPrefsController.SaveAll();
        PlayerPrefsManager.SendLast(Move);

        void Move(bool isSent)
        {
            if (!isSent && isOthers && PlayerPrefsManager.IsSettled)
            {
                // The other player will come back for it.
                ReloadToAccountFailed();
                return;
            }
            PlayerPrefsManager.DisableSend();
            PlayFabAuthentication.LoginWithCustomData(LoginOf(kind), TakeCopy, (_, _) => ReloadToAccountFailed(), create: isOthers);
        }

        void TakeCopy()
        {
            ReadSettings();
            PlayerPrefsManager.GetPrefsFromServer(GetPrefsFromServerSuccess, GetPrefsFromServerFail);
        }
    }

    /// <summary>Ends a move as failed: the device finds its own account again.</summary>
    public void ReloadToAccountFailed()
    {
        if (ReloadingToAccount)
            PlayFabAuthentication.CustomId = CustomId;
        GiveUp(identity);
        PlayerPrefsManager.EnableSend();
        Once.Take(ref reloadToAccountResult)?.Invoke(false);
        if (PlayFabAuthentication.LoggedIn && !PlayerPrefsManager.IsSettled)
            CompareSaves();
    }

    /// <summary>Forgets a sign-in that leads to another account, or the next start would go there.</summary>
    public void GiveUp(AccountType kind)
    {
        CustomId = "";
        SignOut(kind);
    }

    private static void SignOut(AccountType kind)
    {
        if (kind == AccountType.GoogleAccount)
            SocialMedia.LogoutFromGoogle();
        else
            SocialMedia.LogoutFacebook();
    }

    private static bool IsSignedIn(AccountType kind) => kind == AccountType.GoogleAccount ? SocialMedia.IsLoggedToGoogle() : SocialMedia.Logged;

    private bool StartLink(AccountType kind, LinkFacebookResult? result)
    {
        if (!IsSignedIn(kind))
        {
            CustomId = "";
            result?.Invoke(false, null);
            return false;
        }
        if (BelongsToAnother(kind))
        {
            result?.Invoke(false, new FacebookUserData());
            return false;
        }
        PlayerPrefsManager.DisableSend();
        identity = kind;
        linkFacebookResult = result;
        return true;
    }

    private void LinkAccountSuccess()
    {
        PlayFabFriends.ForceUpdate();
        Settle();
        Once.Take(ref linkFacebookResult)?.Invoke(true, null);
    }

    private void LinkAccountFail(ErrorType kind, string message, FacebookUserData? user)
    {
        if (user == null)
            GiveUp(identity);
        PlayerPrefsManager.EnableSend();
        // The way back from the other account has taken over from whatever device played on with this one.
        if (user != null)
            TakeOver();
        LogInIfLost();
        Once.Take(ref linkFacebookResult)?.Invoke(false, user);
    }

    private bool StartOverride(AccountType kind, Action<bool>? result)
    {
        if (!IsSignedIn(kind))
        {
            result?.Invoke(false);
            return false;
        }
        PlayerPrefsManager.DisableSend();
        identity = kind;
        overrideFacebookResult = result;
        return true;
    }

    private void OverrideSuccess()
    {
        PlayFabFriends.ForceUpdate();
        Settle();
        // The player may have gone on at another device while the question was open: the way back has taken over from that one.
        TakeOver();
        Once.Take(ref overrideFacebookResult)?.Invoke(true);
    }

    private void OverrideFail(ErrorType kind, string message)
    {
        GiveUp(identity);
        PlayerPrefsManager.EnableSend();
        TakeOver();
        LogInIfLost();
        Once.Take(ref overrideFacebookResult)?.Invoke(false);
    }

    /// <summary>The sign-in leads to this account now.</summary>
    private void Settle()
    {
        CustomId = "";
        if (identity == AccountType.GoogleAccount)
            SocialMedia.GooglePlayLinked = true;
        PlayerPrefsManager.EnableSend();
    }

    /// <summary>A sign-in that doesn't lead to this account would take the next start to another one.</summary>
    private void CheckSignIns()
    {
        if (ReloadingToAccount)
            return;
        if (SocialMedia.Logged && PlayFabAuthentication.FacebookInfo?.facebookID != ProfileClient.Social.Id)
            SignOut(AccountType.Facebook);
        bool isLinked = SocialMedia.IsLoggedToGoogle() && PlayFabAuthentication.GoogleInfo?.googleID == ProfileClient.Games.Id;
        if (SocialMedia.IsLoggedToGoogle() && !isLinked)
            SignOut(AccountType.GoogleAccount);
        SocialMedia.GooglePlayLinked = isLinked;
    }

    /// <summary>A flow that visited another account could not come back.</summary>
    private void LogInIfLost()
    {
        if (!PlayFabAuthentication.LoggedIn)
            LogInLater();
    }

    private static LoginData LoginOf(AccountType kind) => kind == AccountType.GoogleAccount
        ? new GoogleAccountLoginData(SocialMedia.IsLoggedToGoogle() ? kind.ToString() : "")
        : new FacebookLoginData(SocialMedia.FacebookToken);

    private void LoginWith(AccountType kind)
    {
        string way = PlayFabAuthentication.CustomId;
        PlayFabAuthentication.LoginWithCustomData([LoginOf(kind)], _ => LoginWithAccountSuccess(kind, way), LoginWithAccountFail);
    }

    private void LoginWithAccountSuccess(AccountType kind, string way)
    {
        if (!PlayerPrefsManager.IsAnothers || way.Length == 0)
        {
            LoginSuccess();
            return;
        }
        // Another computer has taken the name over for the progress that it has. Here the own one goes on, without a name.
        PlayFabAuthentication.CustomId = way;
        SignOut(kind);
        LoginWithCustomId();
    }

    private void LoginWithAccountFail(ErrorType kind, string message)
    {
        if (kind == ErrorType.InternetNotReachable)
            EndLogin();
        else
            LoginWithCustomId();
    }

    private void GetPrefsFromServerSuccess()
    {
        Settle();
        Reload();
        CheckSignIns();
        Welcome();
        Once.Take(ref reloadToAccountResult)?.Invoke(true);
    }

    private void GetPrefsFromServerFail(ErrorType kind, string message)
    {
        PlayFabAuthentication.LogOut();
        ReloadToAccountFailed();
    }

    /// <summary>The last run ended in the middle of a move: the player goes on where he was, and hears why.</summary>
    private void EndMoveOfLastRun()
    {
        if (!ReloadingToAccount)
            return;
        PlayFabAuthentication.CustomId = CustomId;
        CustomId = "";
        Doorbell.Ring(Visitor.FailedMove, static () =>
            GUIController.instance.failPopup.Tell("popup_failed_progress_load_session", buttonId: "popup_failed_progress_load_session_button"));
    }
}
