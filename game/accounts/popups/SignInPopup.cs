using System;
using Engine;
using Quorvi.Localization;

/// <summary>Asks who the player is, with a name and a password. It opens only when he pressed a button.</summary>
public sealed partial class SignInPopup : Popup
{
    public TextField nameField = null!;
    public TextField passwordField = null!;
    public ActionButton signInButton = null!;
    public ActionButton createButton = null!;
    public TMProLocalizedLabel reason = null!;
    public TMProLocalizedLabel fault = null!;

    private ProfileClient? client;
    private Action<bool>? onDone;

    public void Show(ProfileClient asks, Action<bool> done)
    {
        Answer(false);
        client = asks;
        onDone = done;
        // The game's own service knows nobody but those who drive here.
        reason.Refresh(BackendAddress.Server == null ? "signin_local" : asks == ProfileClient.Games ? "signin_games_text" : "signin_social_text");
        fault.Refresh("signin_empty");
        nameField.Text = "";
        passwordField.Text = "";
        SetWaiting(false);
        Open();
    }

    public override void Close()
    {
        if (Leave())
            Answer(false);
    }

    protected override void OnDestroyed() => Answer(false);

    private void SignIn() => Send(create: false);

    private void Create() => Send(create: true);

    private void Send(bool create)
    {
        ProfileClient asked = client!;
        Action<bool>? wanted = onDone;
        SetWaiting(true);
        asked.SignIn(
            nameField.Text.Trim(),
            passwordField.Text,
            create,
            () =>
            {
                if (onDone != wanted || wanted == null)
                {
                    // The window was closed before the answer: nobody wants to be signed in any more.
                    asked.SignOut();
                    return;
                }
                Leave();
                Answer(true);
            },
            error =>
            {
                if (onDone != wanted || wanted == null)
                    return;
                SetWaiting(false);
                fault.Refresh(error.Code switch
                {
                    BackendError.WrongCredential => "signin_wrong",
                    BackendError.NameNotAvailable => create ? "signin_taken" : "signin_wrong",
                    BackendError.InvalidParameters => create ? "signin_weak" : "signin_wrong",
                    BackendError.TooManyRequests => "signin_often",
                    _ => "login_toCloudScript_fail",
                });
            });
    }

    private void SetWaiting(bool waits)
    {
        signInButton.Interactable = createButton.Interactable = !waits;
        nameField.Interactable = passwordField.Interactable = !waits;
    }

    private void Answer(bool isSignedIn)
    {
        Action<bool>? done = onDone;
        onDone = null;
        done?.Invoke(isSignedIn);
    }
}
