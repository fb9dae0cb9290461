using System;
using Engine;
using Quorvi;
using Quorvi.Localization;

/// <content>The question for the name under which others know the player.</content>
public sealed partial class TutorialGUIControllsr
{
    private const int ShortestName = 3;
    private const int LongestName = 25;

    public PopupFrame entry = null!;
    public GreetingPopup greeting = null!;
    public TMProLocalizedLabel nicknamePopupText = null!;
    public OnScreenKeyboardField nickname = null!;
    public ActionButton facebookButton = null!;
    public ActionButton googleButton = null!;

    /// <summary>The refused name of which the player has heard; he may insist on it.</summary>
    private static readonly Saved<string> taken = new("NicknameTaken", "");

    private bool canShowPopup = true;
    private Action? actionOnAcceptNickname;
    private Func<string>? awaitedName;

    /// <summary>The typed name of which the player was asked whether he keeps it.</summary>
    private string? asked;

    public SceneObject nicknamePopup => entry.Object;

    private static bool IsNewsOfName => Nickname.IsTaken && taken.Value != Nickname.Value;

    /// <summary>Asks for a name; a valid one also runs what is given along.</summary>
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

    /// <summary>A name can be taken from where the player is signed in, or signs in now.</summary>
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

    /// <summary>The button that takes the name.</summary>
    public void CloseNicknamePopup()
    {
        if (!entry.IsOpen)
            return;
        Events.Log("accept_nickname_tutorial", isOneTimeEvent: false);
        string typed = nickname.text.Trim();
        if (typed.Length is < ShortestName or > LongestName)
        {
            // What was to follow a good name doesn't follow this one.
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

    /// <summary>Others can't read this name, as it is somebody else's: the player hears of it once, and may choose another.</summary>
    public void TellNameTaken()
    {
        if (!IsNewsOfName)
            return;
        if (!greeting.isActive)
        {
            Doorbell.Ring(Visitor.Nickname, Tell, static () => IsNewsOfName);
            return;
        }
        // Nobody is greeted by a name that isn't his.
        greeting.Close();
        Tell();

        static void Tell()
        {
            taken.Value = Nickname.Value;
            GUIController.instance.failPopup.Show(
                LocalizationManager.GetText("nickname_taken", Label.Plain(Nickname.Value)), LocalizationManager.GetText("popup_ok"), static () => instance.ShowNicknamePopup(null));
        }
    }

    /// <summary>Return was pressed: once more for the same name means yes.</summary>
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

    /// <summary>Who isn't signed in yet is asked to; the name follows as soon as he is, and not if he thinks better of it.</summary>
    private void TakeName(Func<string> name, Action signIn)
    {
        awaitedName = name;
        if (name().Length == 0)
            signIn();
    }

    /// <summary>The question has but one field: as long as nobody else wants the keys, they are for that one.</summary>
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
        // It is only a suggestion: whatever is typed takes its place.
        nickname.keyboard.SelectAll();
    }

    /// <summary>Once a start, at a quiet moment, until there is a name.</summary>
    private void AskForName()
    {
        if (!canShowPopup || TutorialController.nicknameStart <= 0f || TutorialController.nicknameStart > Time.time || TutorialController.nicknameDone.Value)
            return;
        canShowPopup = false;
        Doorbell.Ring(Visitor.Nickname, () => ShowNicknamePopup(null), static () => !TutorialController.nicknameDone.Value);
    }
}
