using System;
using Backend;
using Engine;
using Quorvi;
using Quorvi.Localization;

/// <content>Asks for the player's nickname, which other players see.</content>
public sealed partial class TutorialGUIControllsr
{
    public PopupFrame entry = null!;
    public GreetingPopup greeting = null!;
    public TMProLocalizedLabel nicknamePopupText = null!;
    public OnScreenKeyboardField nickname = null!;
    public ActionButton facebookButton = null!;
    public ActionButton googleButton = null!;

    /// <summary>The layer of the windows that open in front of the question for the name.</summary>
    public Transform notices = null!;

    /// <summary>The player was told that this name is already in use. They may keep it, and aren't told again.</summary>
    private static readonly Saved<string> taken = new("NicknameTaken", "");

    private bool canShowPopup = true;
    private Action? actionOnAcceptNickname;
    private Func<string>? awaitedName;

    /// <summary>The name for which the player has pressed return once. A second time accepts it.</summary>
    private string? asked;

    public SceneObject nicknamePopup => entry.Object;

    private static bool IsNewsOfName => Nickname.IsTaken && taken.Value != Nickname.Value;

    /// <summary>Asks for a name. Calls <paramref name="accept"/> only if the player's first entry is valid.</summary>
    public void ShowNicknamePopup(Action? accept)
    {
        CloseAllWindows();
        actionOnAcceptNickname = accept;
        awaitedName = null;
        asked = null;
        nicknamePopupText.Refresh("tutorial_part1_1");
        SetGoogleButtonState();
        entry.Open();
        Write(Nickname.Value);
        if (!TaskTutorialController.newTutorialEnabled)
            Freeze(true);
    }

    /// <summary>Updates the texts of the buttons that take the name from an outside account.</summary>
    public void SetGoogleButtonState()
    {
        facebookButton.Text = "<icon=users> " + (SocialMedia.Logged ? Label.Plain(SocialMedia.FacebookName) : LocalizationManager.GetText("gameoptions_friends"));
        googleButton.Text = "<icon=cloud> " + (SocialMedia.IsLoggedToGoogle() ? Label.Plain(SocialMedia.googlePlayName) : LocalizationManager.GetText("gameoptions_cloud"));
    }

    public void LoginFacebook()
    {
        Events.Log("facebook_login_tutorial", isOneTimeEvent: false);
        TakeName(static () => SocialMedia.FacebookName, GUIController.instance.optionsPane.LoginToFacebook);
    }

    public void LoginToGoogle() => TakeName(static () => SocialMedia.googlePlayName, GUIController.instance.optionsPane.LoginToGoogle);

    /// <summary>Accepts the typed name. Called by the button, and when return is pressed a second time.</summary>
    public void CloseNicknamePopup()
    {
        if (!entry.IsOpen)
            return;
        Events.Log("accept_nickname_tutorial", isOneTimeEvent: false);
        string typed = Names.Visible(nickname.text);
        if (Names.Fault(typed) != null)
        {
            // After an invalid name the callback isn't called any more, not even if a valid name follows.
            actionOnAcceptNickname = null;
            Write(Nickname.Value);
            GUIController.instance.failPopup.Tell("nickname_to_long_popup");
            return;
        }
        nickname.ToggleKeyboard(false);
        Events.Log("yes_nickname_tutorial", isOneTimeEvent: false);
        Nickname.Value = WordFilter.Clean(typed);
        TutorialController.nicknameDone.Value = true;
        PlayerPrefsController.SaveAll();
        PlayfabManager.Instance.SetDisplayName();
        entry.Close();
        greeting.Show(Nickname.Value);
        Events.Log("good_luck_tutorial", isOneTimeEvent: false);
        Once.Take(ref actionOnAcceptNickname)?.Invoke();
        if (!TaskTutorialController.newTutorialEnabled)
            Freeze(false);
    }

    /// <summary>Tells the player once that their name is already in use, then asks for another name.</summary>
    public void TellNameTaken()
    {
        if (!IsNewsOfName)
            return;
        if (!greeting.isActive)
        {
            Doorbell.Ring(Visitor.Nickname, Tell, static () => IsNewsOfName);
            return;
        }
        // The greeting shows the taken name, so it must close.
        greeting.Close();
        Tell();

        static void Tell()
        {
            taken.Value = Nickname.Value;
            GUIController.instance.failPopup.Show(
                LocalizationManager.GetText("nickname_taken", Label.Plain(Nickname.Value)), LocalizationManager.GetText("popup_ok"), static () => instance.ShowNicknamePopup(null));
        }
    }

    /// <summary>Called when return is pressed. A second press accepts the name if it is unchanged.</summary>
    public void OnKeyboardDone()
    {
        if (asked == nickname.text)
        {
            CloseNicknamePopup();
            return;
        }
        asked = nickname.text;
        if (nickname.text.Length > 0)
            nicknamePopupText.Refresh("tutorial_part1_2");
    }

    /// <summary>Takes the name from an outside account, and asks the player to sign in there if necessary.</summary>
    private void TakeName(Func<string> name, Action signIn)
    {
        awaitedName = name;
        if (name().Length == 0)
            signIn();
    }

    /// <summary>Fills in the name from an outside account once it is known, and keeps the text field focused.</summary>
    private void ServeName()
    {
        if (!entry.IsOpen)
            return;
        if (awaitedName?.Invoke() is { Length: > 0 } name)
        {
            awaitedName = null;
            SetGoogleButtonState();
            Write(name);
        }
        if (TextField.Focused == null && GUIController.instance.IsBackQueueEmpty())
            nickname.keyboard.Focus();
    }

    private static void Freeze(bool on)
    {
        Time.timeScale = on ? 0f : 1f;
        if (on)
            TimeSmoother.instance.ForceStop();
        else
            TimeSmoother.instance.ForceStart();
    }

    private void Write(string name)
    {
        nickname.SetText(name);
        nickname.ToggleKeyboard(true);
        // The name is only a suggestion: as it is selected, typing replaces it.
        nickname.keyboard.SelectAll();
    }

    /// <summary>Asks for a name if the player hasn't chosen one yet. Asks only once each time the race is loaded.</summary>
    private void AskForName()
    {
        if (!canShowPopup || TutorialController.nicknameStart <= 0f || TutorialController.nicknameStart > Time.time || TutorialController.nicknameDone.Value)
            return;
        canShowPopup = false;
        Doorbell.Ring(Visitor.Nickname, () => ShowNicknamePopup(null), static () => !TutorialController.nicknameDone.Value);
    }
}
