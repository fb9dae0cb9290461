using System;
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>
/// A sign-in leads to another account already: the player goes there, or takes it along to this one. If the account here has
/// another player's name, there is only the way to his own.
/// </summary>
public sealed partial class FacebookConflictPopup : Popup
{
    public SceneObject mainWindow = null!;
    public SceneObject confirmWindow = null!;
    public Label mainDescriptionLabel = null!;
    public Label confirmDescriptionLabel = null!;
    public ProgressCard otherAccount = null!;
    public ProgressCard currentAccount = null!;
    public ActionButton confirmButton = null!;

    private AccountType accountType;
    private Dictionary<string, string> otherState = [];
    private bool changesPlayer;
    private Action? onWindowCLose;
    private Action? onConfirmed;

    public void Show(string playfabID, Dictionary<string, string> data, AccountType kind, Action? onClose)
    {
        accountType = kind;
        otherState = data;
        onWindowCLose = onClose;
        changesPlayer = PlayfabManager.BelongsToAnother(kind);
        mainDescriptionLabel.Text = Say("popup_accountLink_top_title1");
        otherAccount.ShowCopy(SignedIn, new PlayerPrefsData { playerPrefs = data });
        currentAccount.ShowOwn(DeviceModel.Name);
        if (changesPlayer)
            Ask("popup_accountLink_change_description", "popup_accountLink_change", LoginToOldFacebook);
        else
            ShowPanel(isConfirming: false);
        SetWaiting(false);
        Open();
    }

    /// <summary>Wants the other account; asks whether that is really meant.</summary>
    public void TryLoginToOldFacebook() => Ask("popup_accountLink_warning2_description", "popup_accountLink_load", LoginToOldFacebook);

    /// <summary>Wants to keep this device's progress; asks whether the other one may go.</summary>
    public void TryOverrideFacebook() => Ask("popup_accountLink_warning3_description", "popup_pickProgress_keep", OverrideFacebook);

    public void Confirm() => onConfirmed?.Invoke();

    public void CancelLoginToOldFacebook()
    {
        if (changesPlayer)
            Cancel();
        else
            ShowPanel(isConfirming: false);
    }

    /// <summary>Goes on with the other account's progress.</summary>
    public void LoginToOldFacebook()
    {
        SetWaiting(true);
        PlayfabManager.Instance.ReloadToFacebookAccount(accountType, ReloadToFacebookAccountResult);
    }

    /// <summary>This device's progress goes on, and the sign-in leads to it from now on.</summary>
    public void OverrideFacebook()
    {
        SetWaiting(true);
        if (accountType == AccountType.GoogleAccount)
            PlayfabManager.Instance.OverrideGoogle(OverrideResult);
        else
            PlayfabManager.Instance.OverrideFacebook(SocialMedia.FacebookToken, OverrideResult);
    }

    /// <summary>All stays as it was; nobody is signed in.</summary>
    public void Cancel()
    {
        if (!Leave())
            return;
        PlayfabManager.Instance.GiveUp(accountType);
        Finish();
    }

    public override void Close() => Cancel();

    private string SignedIn => accountType == AccountType.GoogleAccount ? SocialMedia.googlePlayName : SocialMedia.FacebookName;

    private string Say(string textId) => string.Format(LocalizationManager.GetText(textId), SignedIn);

    private void Ask(string questionId, string answerId, Action answer)
    {
        confirmDescriptionLabel.Text = Say(questionId);
        confirmButton.Label.Localize(answerId);
        onConfirmed = answer;
        ShowPanel(isConfirming: true);
    }

    private void ShowPanel(bool isConfirming)
    {
        mainWindow.Active = !isConfirming;
        confirmWindow.Active = isConfirming;
    }

    private void ReloadToFacebookAccountResult(bool success)
    {
        // After a success the race begins anew, without this window.
        if (success || !Life.Alive(this))
            return;
        Fail("popup_failed_progress_load", "popup_failed_progress_load_button");
        if (!PlayFabAuthentication.LoggedIn)
            PlayfabManager.Instance.LogIn();
    }

    private void OverrideResult(bool success)
    {
        if (!Life.Alive(this))
            return;
        if (!success)
        {
            Fail("link_toFacebook_fail", "popup_ok");
            return;
        }
        PlayerPrefsManager.KeepReplaced(otherState);
        if (Leave())
            Finish();
    }

    private void Fail(string textId, string buttonId)
    {
        Action? closed = Once.Take(ref onWindowCLose);
        Cancel();
        GUIController.instance.failPopup.Tell(textId, closed, buttonId);
    }

    private void SetWaiting(bool waits) => frame.Frame.Object.Need<UiGroup>().Interactable = !waits;

    private void Finish() => Once.Take(ref onWindowCLose)?.Invoke();
}
