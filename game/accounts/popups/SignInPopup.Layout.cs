/*
 * Lays out the sign-in window: a reason, fields for name and password, a line for faults and two
 * buttons. Build connects Enter and the buttons to the methods that send the request, and stores
 * the controls in the fields that Show and Send use later.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class SignInPopup
{
    private const int LongestName = 25;
    private const int LongestPassword = 100;

    public static SignInPopup Build(Transform parent)
    {
        var popup = Make<SignInPopup>(parent, "signin_title", 420f, 392f);
        Transform inside = popup.frame.Frame.Transform;
        popup.frame.Cross.Object.Active = true;
        popup.frame.Cross.Clicked += popup.Close;
        Label reason = Texts.Add(inside, "", Look.Body, align: Align.Center, name: "Reason").Strip(44f, 58f, 28f, 28f);
        reason.Wraps = true;
        popup.reason = reason.Localize("signin_games_text");
        popup.nameField = InputField.Create(inside, "", LongestName, "SignInName").Strip(114f, 52f, 28f, 28f);
        popup.passwordField = InputField.Create(inside, "", LongestPassword, "SignInPassword").Strip(176f, 52f, 28f, 28f);
        popup.passwordField.IsSecret = true;
        // The text is looked up inside the callback, so each run of it reads the current wording.
        Wording.Of(popup.nameField, () => popup.nameField.Placeholder = LocalizationManager.GetText("signin_name"));
        Wording.Of(popup.passwordField, () => popup.passwordField.Placeholder = LocalizationManager.GetText("signin_password"));
        // Enter in the name field only moves on to the password. Enter there signs in, and never
        // creates an account.
        popup.nameField.Submitted += _ => popup.passwordField.Focus();
        popup.passwordField.Submitted += _ => popup.SignIn();
        Label fault = Texts.Add(inside, "", Look.Second, Palette.CoralText, Align.Center, "Fault").Strip(234f, 44f, 28f, 28f);
        fault.Wraps = true;
        // This is the neutral starting text. Show puts it back, so a fault from an earlier attempt
        // doesn't remain.
        popup.fault = fault.Localize("signin_empty");
        popup.createButton = ActionButton.Create(inside, "SignInCreate", "").Held(Align.BottomLeft, 24f, 26f, 180f, 54f);
        popup.createButton.Label.Localize("signin_create");
        popup.createButton.Clicked += popup.Create;
        popup.signInButton = ActionButton.Create(inside, "SignInOk", "", ButtonKind.Main).Held(Align.BottomRight, 24f, 26f, 180f, 54f);
        popup.signInButton.Label.Localize("gameoptions_login_text");
        popup.signInButton.Clicked += popup.SignIn;
        return popup;
    }
}
