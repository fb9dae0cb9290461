/*
 * Signs the player in to and out of the accounts in the options and keeps the two account buttons
 * true to the login state. Google is a toggle that needs a connection. Facebook runs in a chain of
 * callbacks: login, then linking, then a refreshed button, a conflict popup or a failure message.
 * The button setters read SocialMedia anew each time, so they must be called after a change of
 * state.
 */
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>The rows that tie the player's progress to an account.</summary>
public sealed partial class OptionsPane
{
    /// <summary>
    /// Returns a text id, not a text; the labels look it up in Refresh.
    /// </summary>
    private static string SignInText => SocialMedia.IsOffered ? "gameoptions_login_text" : "menu_locked_soon";

    public void LoginToGoogle()
    {
        if (!ConnectivityManager.Instance.IsInternetConnected())
        {
            GUIController.instance.noInternetPopup.Show();
            return;
        }
        if (SocialMedia.IsLoggedToGoogle())
        {
            SocialMedia.LogoutFromGoogle();
            // The button is set at once below and again after a delay, which catches a sign-out
            // that finishes later.
            GoogleLogOutCheck();
        }
        else
        {
            SocialMedia.LinkGoogleAccountButton();
        }
        SetGoogleButton();
    }

    public void SetGoogleButton() =>
        googleButtonText.Refresh(SocialMedia.IsLoggedToGoogle() ? "gameoptions_google_logout" : SignInText);

    public void GoogleLogOutCheck() => StartRoutine(CheckSignOut());

    public void LoginToFacebook()
    {
        if (SocialMedia.Logged)
            return;
        // Set before the login starts, because its callback goes on to link through the same
        // PlayfabManager.
        PlayfabManager.Instance.CustomId = PlayFabAuthentication.CustomId;
        SocialMedia.LoginFacebook(LoginFacebookResult);
    }

    public void LoginFacebookResult(bool ok)
    {
        if (ok)
            PlayfabManager.Instance.LinkFacebook(LinkFacebookResult);
        else
            ShowFailure("login_toFacebook_fail");
        SetFacebookButton();
    }

    public void LinkFacebookResult(bool success, FacebookUserData? user)
    {
        if (success)
        {
            SetFacebookButton();
        }
        else if (user != null)
        {
            // Linking failed but returned a user, so the popup gets that user's id and data for
            // the player to settle the conflict.
            GUIController.instance.facebookConflictPopup?.Show(user.playfabID, user.data, AccountType.Facebook, OnFacebookClose);
        }
        else
        {
            // Without a link the login is undone, and before the message, because closing the
            // message refreshes the button from SocialMedia.Logged.
            SocialMedia.LogoutFacebook();
            ShowFailure("link_toFacebook_fail");
        }
    }

    public void SetFacebookButton()
    {
        facebookButton.Kind = SocialMedia.Logged ? ButtonKind.Neutral : ButtonKind.Step;
        facebookButtonText.Refresh(SocialMedia.Logged ? "gameoptions_buttons_loggedin" : SignInText);
    }

    public void OnFacebookClose() => SetFacebookButton();

    /// <summary>Opens the achievements of the platform's own game service.</summary>
    public void ShowAchievements() => GooglePlayManager.ShowAchievments();

    private void ShowFailure(string textId) =>
        GUIController.instance.failPopup.Show(LocalizationManager.GetText(textId), "OK", OnFacebookClose);

    private IEnumerator<Wait> CheckSignOut()
    {
        yield return new WaitForSeconds(SignOutCheckDelay);
        SetGoogleButton();
    }
}
