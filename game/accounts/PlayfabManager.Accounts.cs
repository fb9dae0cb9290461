using System;
using System.Collections.Generic;
using Engine;
using Quorvi.PlayFabPhotonPlugin;
using Quorvi.ProjectPluginParameters;

/// <summary>Links a sign-in to the device's own account, or moves the player to the account that the sign-in leads to.</summary>
/// <remarks>If the game ends meanwhile, the next start returns to the device's own account.</remarks>
public sealed partial class PlayfabManager
{
    private const string PendingMoveKey = "ReloadingToFacebookAccout";

    private LinkFacebookResult? linkFacebookResult;
    private Action<bool>? overrideFacebookResult;
    private Action<bool>? reloadToAccountResult;

    /// <summary>The kind of sign-in that is being linked, or that leads the player to another account.</summary>
    private AccountType identity;

    /// <summary>Gets the result of linking a sign-in to the account. If the sign-in leads to another account, the user isn't null.</summary>
    public delegate void LinkFacebookResult(bool success, FacebookUserData? user);

    /// <summary>A sign-in code for the game services. Only the developers' panel uses it.</summary>
    public static string debugGoogleToken => ParameterManager.Instance.Get("debug_games_code");

    /// <summary>The player's picture in the social network; null until it is loaded.</summary>
    public Picture? playerAvatar { get; private set; }

    /// <summary>The custom id of the device's own account while linking a sign-in or changing accounts; otherwise empty.</summary>
    public string CustomId
    {
        get => Settings.GetString(PendingMoveKey);
        set => Settings.SetString(PendingMoveKey, value);
    }

    public bool ReloadingToAccount => CustomId.Length > 0;

    /// <summary>Whether a sign-in is being linked, or the player is moving to another account. The game may be logged in elsewhere meanwhile.</summary>
    public bool IsChangingAccount => linkFacebookResult != null || overrideFacebookResult != null || IsMoving;

    private bool IsMoving => reloadToAccountResult != null;

    /// <summary>Whether the account here belongs to another player than the one who signs in.</summary>
    public static bool BelongsToAnother(AccountType kind)
    {
        bool? friends = IsThere(ProfileClient.Social, PlayFabAuthentication.FacebookInfo?.facebookID);
        bool? games = IsThere(ProfileClient.Games, PlayFabAuthentication.GoogleInfo?.googleID);
        // Without an identity of this kind, the other kind tells whose account this is.
        return (kind == AccountType.GoogleAccount ? games ?? friends : friends ?? games) == false;

        static bool? IsThere(ProfileClient client, string? owner) => owner == null ? null : owner == client.Id;
    }

    public IEnumerator<Wait> GetPlayerPhoto() => SocialNetwork.GetPicture(FacebookManager.userID, picture => playerAvatar = picture);

    /// <summary>Links the social network's sign-in to this account.</summary>
    public void LinkFacebook(LinkFacebookResult? result)
    {
        if (StartLink(AccountType.Facebook, result))
            PlayFabAuthentication.LinkFacebook(SocialMedia.FacebookToken, [.. PlayerPrefsController.Tables], LinkAccountSuccess, LinkAccountFail);
    }

    /// <summary>Links the game services' sign-in to this account, with the code that was fetched last.</summary>
    public void LinkGooglePlay(LinkFacebookResult? result)
    {
        if (StartLink(AccountType.GoogleAccount, result))
            PlayFabAuthentication.LinkGooglePlay(SocialMedia.GooglePlayToken, [.. PlayerPrefsController.Tables], LinkAccountSuccess, LinkAccountFail);
    }

    /// <summary>Moves the social network's sign-in from another account to this account, which keeps its progress.</summary>
    public void OverrideFacebook(string token, Action<bool>? result)
    {
        if (StartOverride(AccountType.Facebook, result))
            PlayFabAuthentication.OverrideFacebook(token, [], OverrideSuccess, OverrideFail);
    }

    /// <summary>Does for the game services' sign-in what <see cref="OverrideFacebook"/> does for the social network's.</summary>
    public void OverrideGoogle(Action<bool>? result)
    {
        if (StartOverride(AccountType.GoogleAccount, result))
            PlayFabAuthentication.OverrideGoogle([], OverrideSuccess, OverrideFail);
    }

    /// <summary>Moves the player to the account that a sign-in leads to, and loads its progress. May create that account.</summary>
    public void ReloadToFacebookAccount(AccountType kind, Action<bool>? result)
    {
        if (isLoggingIn || IsMoving)
        {
            result?.Invoke(false);
            return;
        }
        identity = kind;
        reloadToAccountResult = result ?? (static _ => { });
        // The player leaves this account: don't compare its saved games any more, and don't ask which of them to keep.
        nextComparison?.Stop();
        question?.Stop();
        if (!ReloadingToAccount)
            CustomId = PlayFabAuthentication.CustomId;
        bool isOthers = BelongsToAnother(kind);
        // The latest progress is still uploaded to the account that the player leaves.
        TournamentManager.ExpectLastScore();
        PlayerPrefsController.SaveAll();
        PlayerPrefsManager.SendUrgent(Move);

        void Move(bool isSent)
        {
            if (!isSent && isOthers)
            {
                // This progress belongs to another player, who will want it back: don't replace it before it is uploaded.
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

    /// <summary>Ends a move as failed. The device returns to its own account.</summary>
    public void ReloadToAccountFailed()
    {
        if (ReloadingToAccount)
            PlayFabAuthentication.CustomId = CustomId;
        GiveUp(identity);
        PlayerPrefsManager.EnableSend();
        Once.Take(ref reloadToAccountResult)?.Invoke(false);
        if (!PlayFabAuthentication.LoggedIn)
            LogIn();
        else if (!PlayerPrefsManager.IsSettled)
            CompareSaves();
    }

    /// <summary>Signs out of an identity that isn't linked to this account. Otherwise the next start could log in to another account.</summary>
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
        // If there is a user, the game was logged in to that user's account for a moment.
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
        // To move the sign-in here, the game was logged in to the other account for a moment.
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

    /// <summary>Ends linking or moving once the sign-in leads to this account.</summary>
    private void Settle()
    {
        CustomId = "";
        if (identity == AccountType.GoogleAccount)
            SocialMedia.GooglePlayLinked = true;
        PlayerPrefsManager.EnableSend();
    }

    /// <summary>Signs out of identities that aren't linked to this account. Otherwise the next start would log in to another account.</summary>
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

    /// <summary>Logs in again later if the game has looked into another account and could not return.</summary>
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
        // Another computer has moved this sign-in to its own account. So sign out, and log in to this device's own account.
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
        SendNewName();
        Once.Take(ref reloadToAccountResult)?.Invoke(true);
    }

    private void GetPrefsFromServerFail(ErrorType kind, string message)
    {
        PlayFabAuthentication.LogOut();
        ReloadToAccountFailed();
    }

    /// <summary>If linking or moving was interrupted, returns to the device's own account and tells the player.</summary>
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
