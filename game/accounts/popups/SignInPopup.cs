/*
 * Asks for a name and a password, and reports to the caller of Show whether the sign-in succeeded.
 * Show stores the client and the callback, and Send passes the input to that client. Success
 * closes the popup and reports true; an error keeps it open for another try, and closing or
 * destroying it reports false. The stored callback also marks the current request: a reply whose
 * callback is no longer the stored one is out of date.
 */
using System;
using Engine;
using Quorvi.Localization;

/// <summary>Asks for a name and a password to sign in. It only opens after the player has pressed a button.</summary>
public sealed class SignInPopup : Popup
{
    private const int LongestName = 25;
    private const int LongestPassword = 100;

    public TextField nameField = null!;
    public TextField passwordField = null!;
    public ActionButton signInButton = null!;
    public ActionButton createButton = null!;
    public TMProLocalizedLabel reason = null!;
    public TMProLocalizedLabel fault = null!;

    private ProfileClient? client;
    private Action<bool>? onDone;

    public static SignInPopup Build(Transform parent)
    {
        var popup = Make<SignInPopup>(parent, "signin_title", 420f, 392f);
        Transform inside = popup.frame.Frame.Transform;
        popup.AddCross();
        popup.reason = Texts.Add(inside, "", Look.Body, align: Align.Center, name: "Reason").Strip(44f, 58f, 28f, 28f).Wrapped().Localize("signin_games_text");
        popup.nameField = InputField.Create(inside, "", LongestName, "SignInName").Strip(114f, 52f, 28f, 28f);
        popup.passwordField = InputField.Create(inside, "", LongestPassword, "SignInPassword").Strip(176f, 52f, 28f, 28f);
        popup.passwordField.IsSecret = true;
        Wording.Of(popup.nameField, () => popup.nameField.Placeholder = LocalizationManager.GetText("signin_name"));
        Wording.Of(popup.passwordField, () => popup.passwordField.Placeholder = LocalizationManager.GetText("signin_password"));
        (popup.nameField.NextField, popup.passwordField.NextField) = (popup.passwordField, popup.nameField);
        popup.nameField.Submitted += _ => popup.passwordField.Focus();
        popup.passwordField.Submitted += _ => popup.SignIn();
        popup.fault = Texts.Add(inside, "", Look.Second, Palette.CoralText, Align.Center, "Fault").Strip(234f, 44f, 28f, 28f).Wrapped().Localize("signin_empty");
        popup.createButton = ActionButton.Create(inside, "SignInCreate", "").Held(Align.BottomLeft, 24f, 26f, 180f, 54f);
        popup.createButton.Label.Localize("signin_create");
        popup.createButton.Clicked += popup.Create;
        popup.signInButton = ActionButton.Create(inside, "SignInOk", "", ButtonKind.Main).Held(Align.BottomRight, 24f, 26f, 180f, 54f);
        popup.signInButton.Label.Localize("gameoptions_login_text");
        popup.signInButton.Clicked += popup.SignIn;
        return popup;
    }

    public void Show(ProfileClient asks, Action<bool> done)
    {
        // If an earlier caller still waits, it gets false here. This must come before the new
        // callback is stored, or the new caller would get that answer.
        Answer(false);
        client = asks;
        onDone = done;
        // The service inside the game only has the profiles of players at this computer.
        reason.Refresh(BackendAddress.Server == null ? "signin_local" : asks == ProfileClient.Games ? "signin_games_text" : "signin_social_text");
        fault.Refresh("signin_empty");
        nameField.Text = "";
        passwordField.Text = "";
        SetWaiting(false);
        if (Open())
            nameField.Focus();
    }

    public override void Close()
    {
        if (Leave())
            Answer(false);
    }

    /// <summary>
    /// If the popup is destroyed while a caller waits, the caller still gets an answer.
    /// </summary>
    protected override void OnDestroyed() => Answer(false);

    private void SignIn() => Send(create: false);

    private void Create() => Send(create: true);

    private void Send(bool create)
    {
        // Keeps the client and the callback of this request, because Show can replace both fields
        // before the reply comes.
        ProfileClient asked = client!;
        Action<bool>? wanted = onDone;
        SetWaiting(true);
        // The name loses spaces at its ends, but the password is sent exactly as typed.
        asked.SignIn(
            nameField.Text.Trim(),
            passwordField.Text,
            create,
            () =>
            {
                if (onDone != wanted || wanted == null)
                {
                    // The player closed the window before the answer came, and so doesn't want to be signed in any more.
                    asked.SignOut();
                    return;
                }
                // Closes first, so that the callback runs when this popup has already been left.
                Leave();
                Answer(true);
            },
            error =>
            {
                // A late error needs no sign-out, as nobody was signed in. It must not change a
                // window that now serves another request.
                if (onDone != wanted || wanted == null)
                    return;
                // The fields must accept input again before one of them gets the focus below.
                SetWaiting(false);
                // The same code can need another text: NameNotAvailable means a taken name when
                // creating, but shows "signin_wrong" when signing in.
                fault.Refresh(error.Code switch
                {
                    BackendError.WrongCredential => "signin_wrong",
                    BackendError.NameNotAvailable => create ? "signin_taken" : "signin_wrong",
                    BackendError.InvalidParameters => create ? "signin_weak" : "signin_wrong",
                    BackendError.TooManyRequests => "signin_often",
                    _ => "login_toCloudScript_fail",
                });
                // Only an unavailable name sends the player back to the name. Otherwise the
                // password is selected, so typing replaces it.
                TextField again = error.Code == BackendError.NameNotAvailable ? nameField : passwordField;
                again.Focus();
                again.SelectAll();
            });
    }

    /// <summary>
    /// Blocks both fields and both buttons during a request, so a second one can't start from them.
    /// The cross isn't blocked, so the player can still give up.
    /// </summary>
    private void SetWaiting(bool waits)
    {
        signInButton.Interactable = createButton.Interactable = !waits;
        nameField.Interactable = passwordField.Interactable = !waits;
    }

    /// <summary>
    /// Takes the callback out of its field before calling it, so each caller is answered once and a
    /// later Close or OnDestroyed has nothing left to report.
    /// </summary>
    private void Answer(bool isSignedIn) => Once.Take(ref onDone)?.Invoke(isSignedIn);
}
