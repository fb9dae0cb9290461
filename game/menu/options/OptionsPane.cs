using System;
using System.Collections.Generic;
using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>The settings, sliding in from the top.</summary>
public sealed partial class OptionsPane : Pane
{
    private const float SignOutCheckDelay = 5f;
    private const float ReloadDelay = 1f;

    public StatisticsPane? statisticsPane;
    public HelpPane helpPane = null!;
    public Slider music = null!;
    public Slider sound = null!;
    public Toggle notifications = null!;
    public TMProLocalizedLabel notificationButtonText = null!;
    public TMProLocalizedLabel facebookButtonText = null!;
    public TMProLocalizedLabel googleButtonText = null!;
    public TMProLocalizedLabel facebookName = null!;
    public TMProLocalizedLabel googleName = null!;
    public ActionButton facebookButton = null!;
    public SceneObject googleLoginButton = null!;
    public SceneObject achievementsButton = null!;

    /// <summary>Null if there is only one language to choose.</summary>
    public SceneObject? languageButton;
    public Label nicknameText = null!;

    private bool reloads;

    /// <summary>The device's language isn't English, and the game has texts in it.</summary>
    private static bool HasChoice => LocalizationManager.SystemLangId is not "en" and { } own && LocalizationManager.HasLanguage(own);

    public void Show()
    {
        if (!Open())
            return;
        music.SetQuietly(AudioController.Instance.MusicVolume);
        sound.SetQuietly(AudioController.Instance.SoundVolume);
        RefreshNotificationButton();
        SetFacebookButton();
        SetGoogleButton();
    }

    public void SetMusicVolume(float value) => AudioController.Instance.MusicVolume = value;

    public void SetSoundVolume(float value) => AudioController.Instance.SoundVolume = value;

    public void ChangeNotificationStatus()
    {
        bool on = !PlayerDataController.IsNotificationsOn();
        if (!on)
            NotificationManager.Instance.DeleteAllNotifications();
        PlayerDataController.SetNotificationsStatus(on);
        RefreshNotificationButton();
    }

    public void RefreshNotificationButton()
    {
        bool on = PlayerDataController.IsNotificationsOn();
        notifications.SetQuietly(on);
        notificationButtonText.Refresh(on ? "gameoptions_turnoff_text" : "gameoptions_turnon_text");
    }

    public void ShowHelp()
    {
        SendHelpAnalytics();
        helpPane.Show();
    }

    /// <summary>Asks for the player's name again. The field contains the current one.</summary>
    public void ChangeName()
    {
        Close();
        GUIController.instance.CallLater(static () => TutorialGUIControllsr.instance.ShowNicknamePopup(null), SecondsToGo);
    }

    public void ShowStatistics() => statisticsPane?.Show();

    public void SendHelpAnalytics()
    {
        TimeSpan played = ServerClock.Now - new DateTime(AnalyticsCounters.instance.timeSessionStartTicks);
        string time = played.ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture);
        Events.Log("enter_help", LogTo.Both,
        [
            new EventParameter("stages_since_first_start", AnalyticsCounters.instance.stagesSinceFirstStart),
            new EventParameter("enter_help_time", time),
        ]);
    }

    /// <summary>Changes between the device's language and English, then loads the race scene again in the new language.</summary>
    public void SwitchLanguage()
    {
        if (reloads)
            return;
        reloads = true;
        LocalizationManager.ForceEnglish = !LocalizationManager.ForceEnglish;
        // Change the texts at once, so that the player sees an effect. The race is loaded again a moment later.
        LocalizationManager.RefreshLabels();
        StartRoutine(Reload());
    }

    protected override void OnCreated()
    {
        googleLoginButton.Active = true;
        achievementsButton.Active = false;
    }

    protected override void OnDestroyed()
    {
        // The race goes on at the same opponent, as after a start of the app.
        if (reloads)
            GameManager.firstStageInSession = true;
    }

    private static IEnumerator<Wait> Reload()
    {
        yield return new WaitForSeconds(ReloadDelay);
        AscendManager.ascendFlag = true;
        AdRewardController.Instance.BackFromPause();
        ReloadBlend.LoadRace(inBackground: true);
    }
}
