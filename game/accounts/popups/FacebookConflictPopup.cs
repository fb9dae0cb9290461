using System;
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>Opens when a sign-in can't simply be linked to this account. The player loads the sign-in's account, or keeps this account.</summary>
public sealed partial class FacebookConflictPopup : Popup
{
    public SceneObject mainWindow = null!;
    public SceneObject confirmWindow = null!;
    public Label mainDescriptionLabel = null!;
    public Label confirmDescriptionLabel = null!;
    public ProgressCard otherAccount = null!;
    public ProgressCard currentAccount = null!;
    public ActionButton confirmButton = null!;

    /// <summary>Switched off while the account is changing. The frame has a group, too, but switches it on again whenever its size changes.</summary>
    private UiGroup buttons = null!;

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

    /// <summary>Asks for confirmation before the other account's progress is loaded.</summary>
    public void TryLoginToOldFacebook() => Ask("popup_accountLink_warning2_description", "popup_accountLink_load", LoginToOldFacebook);

    /// <summary>Asks for confirmation before this device's progress is kept and the other account's is given up.</summary>
    public void TryOverrideFacebook() => Ask("popup_accountLink_warning3_description", "popup_pickProgress_keep", OverrideFacebook);

    public void Confirm() => onConfirmed?.Invoke();

    public void CancelLoginToOldFacebook()
    {
        if (changesPlayer)
            Cancel();
        else
            ShowPanel(isConfirming: false);
    }

    /// <summary>Loads the other account's progress.</summary>
    public void LoginToOldFacebook()
    {
        SetWaiting(true);
        PlayfabManager.Instance.ReloadToFacebookAccount(accountType, ReloadToFacebookAccountResult);
    }

    /// <summary>Keeps this device's progress, and links the sign-in to this device's account.</summary>
    public void OverrideFacebook()
    {
        SetWaiting(true);
        if (accountType == AccountType.GoogleAccount)
            PlayfabManager.Instance.OverrideGoogle(OverrideResult);
        else
            PlayfabManager.Instance.OverrideFacebook(SocialMedia.FacebookToken, OverrideResult);
    }

    /// <summary>Signs out of the identity without linking it to this account.</summary>
    public void Cancel()
    {
        if (!Leave())
            return;
        PlayfabManager.Instance.GiveUp(accountType);
        Finish();
    }

    /// <summary>Does nothing while the account is changing: signing out now would leave the player without the new account and without the old one.</summary>
    public override void Close()
    {
        if (buttons.Interactable)
            Cancel();
    }

    /// <summary>If the race is loaded again before the player has answered, this counts as a no.</summary>
    protected override void OnDestroyed()
    {
        if (isActive && buttons.Interactable)
            PlayfabManager.Instance.GiveUp(accountType);
    }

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
        // After a success the race is loaded again, without this window.
        if (!success && Life.Alive(this))
            Fail("popup_failed_progress_load", "popup_failed_progress_load_button");
    }

    private void OverrideResult(bool success)
    {
        if (success)
            PlayerPrefsManager.KeepReplaced(otherState);
        // The race may have been loaded again since, without this window.
        if (!Life.Alive(this))
            return;
        if (!success)
            Fail("link_toFacebook_fail", "popup_ok");
        else if (Leave())
            Finish();
    }

    private void Fail(string textId, string buttonId)
    {
        Action? closed = Once.Take(ref onWindowCLose);
        Cancel();
        // If another device has the account, the player can take it back in this window, and then try again.
        if (WrongSessionTicketPopup.AskIfElsewhere())
            closed?.Invoke();
        else
            GUIController.instance.failPopup.Tell(textId, closed, buttonId);
    }

    private void SetWaiting(bool waits) => buttons.Interactable = !waits;

    private void Finish() => Once.Take(ref onWindowCLose)?.Invoke();
}
