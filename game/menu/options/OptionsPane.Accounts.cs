/*
 * Signs the player in and out from the options and shows the state of each account in its row. The
 * rows read that state from SocialMedia, so they must be refreshed after each change. Google uses
 * one button for both directions. Facebook runs through callbacks: LoginToFacebook leads to
 * LoginFacebookResult, which on success starts the linking that ends in LinkFacebookResult.
 */
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>The rows that tie the player's progress to an account.</summary>
public sealed partial class OptionsPane
{
    public void LoginToGoogle()
    {
        // IsBusy comes first, so the offline check doesn't run while another sign-in is in
        // progress.
        if (SocialMedia.IsBusy || NoInternetPopup.TellIfOffline())
            return;
        if (SocialMedia.IsLoggedToGoogle())
        {
            SocialMedia.LogoutFromGoogle();
            GoogleLogOutCheck();
        }
        else
        {
            SocialMedia.LinkGoogleAccountButton();
        }
        SetGoogleButton();
    }

    public void SetGoogleButton()
    {
        googleLoginButton.Need<ActionButton>().Kind = SocialMedia.IsLoggedToGoogle() ? ButtonKind.Neutral : ButtonKind.Step;
        googleButtonText.Refresh(SocialMedia.IsLoggedToGoogle() ? "gameoptions_google_logout" : "gameoptions_login_text");
        ShowWho(googleName, SocialMedia.googlePlayName);
    }

    public void GoogleLogOutCheck() => StartRoutine(CheckSignOut());

    public void LoginToFacebook()
    {
        // Unlike the Google button, this one does nothing once the player is signed in.
        if (SocialMedia.Logged || SocialMedia.IsBusy)
            return;
        // Set before the sign-in starts; LoginFacebookResult clears it again if the sign-in fails.
        PlayfabManager.Instance.CustomId = PlayFabAuthentication.CustomId;
        SocialMedia.LoginFacebook(LoginFacebookResult);
    }

    /// <summary>The sign-in only fails if the player closes its window, so there is no notice.</summary>
    public void LoginFacebookResult(bool ok)
    {
        if (ok)
            PlayfabManager.Instance.LinkFacebook(LinkFacebookResult);
        else
            PlayfabManager.Instance.CustomId = "";
        // Shows the result of the sign-in only. LinkFacebookResult refreshes the row again when
        // linking succeeds, or when the player closes the popup that reports a problem.
        SetFacebookButton();
    }

    /// <summary>
    /// A failure that comes with a user is treated as a conflict between accounts and goes to its
    /// own popup; without a user, the general failure notice appears.
    /// </summary>
    public void LinkFacebookResult(bool success, FacebookUserData? user)
    {
        if (success)
        {
            SetFacebookButton();
        }
        else if (user != null)
        {
            GUIController.instance.facebookConflictPopup?.Show(user.playfabID, user.data, AccountType.Facebook, OnFacebookClose);
        }
        else
        {
            ShowFailure("link_toFacebook_fail");
        }
    }

    public void SetFacebookButton()
    {
        facebookButton.Kind = SocialMedia.Logged ? ButtonKind.Neutral : ButtonKind.Step;
        facebookButtonText.Refresh(SocialMedia.Logged ? "gameoptions_buttons_loggedin" : "gameoptions_login_text");
        ShowWho(facebookName, SocialMedia.FacebookName);
    }

    public void OnFacebookClose() => SetFacebookButton();

    /// <summary>Does nothing. To open the achievements, call <see cref="GUIController.ShowAchievments"/>.</summary>
    public void ShowAchievements() => GooglePlayManager.ShowAchievments();

    /// <summary>
    /// An empty name counts as not linked; null isn't allowed, because its length is read.
    /// </summary>
    private static void ShowWho(TMProLocalizedLabel line, string name)
    {
        if (name.Length > 0)
            line.Refresh("gameoptions_signedin", name);
        else
            line.Refresh("gameoptions_notlinked");
    }

    /// <summary>
    /// Closing the notice refreshes the Facebook row, so this suits only Facebook failures.
    /// </summary>
    private void ShowFailure(string textId) =>
        GUIController.instance.failPopup.Tell(textId, OnFacebookClose);

    /// <summary>
    /// Looks at the state once more after the delay, for a sign-out that hadn't taken effect at the
    /// first refresh. It doesn't repeat the sign-out.
    /// </summary>
    private IEnumerator<Wait> CheckSignOut()
    {
        yield return new WaitForSeconds(SignOutCheckDelay);
        SetGoogleButton();
    }
}
