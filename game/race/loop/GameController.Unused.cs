// Nothing in the game calls these yet.
using System.Globalization;
using Engine;
using Quorvi.PlayFabPhotonPlugin;

public sealed partial class GameController
{
    private const float LinkRetryDelay = 5f;

    /// <summary>
    /// Holds the latest planned retry, so that a new try can stop it. It is null until a try fails
    /// in a way that is worth repeating.
    /// </summary>
    private Routine? linkRetry;

    public static bool isNicknameSet => Nickname.IsSet;

    /// <summary>
    /// Nothing is kept in this class: reading and writing both go straight to Nickname.
    /// </summary>
    public static string playerNickname
    {
        get => Nickname.Value;
        set => Nickname.Value = value;
    }

    public static bool playfabDisplayNameSet
    {
        get => Nickname.IsKnown;
        set => Nickname.IsKnown = value;
    }

    public MixerSnapshot gameSnapshot => GameMixer.Instance.InRace;

    public MixerSnapshot fullScreenWindowSnapshot => GameMixer.Instance.BehindWindow;

    public int blurActiveWindows => WindowCounts.Blurring;

    public int fullScreenWindowOpen => WindowCounts.FullScreen;

    /// <summary>
    /// True from a count of 1 up, so with 2 windows counted, removing one must not be taken as none
    /// left.
    /// </summary>
    public bool isFullScreenWindowOpen() => WindowCounts.FullScreen > 0;

    public void addBlurOnWindow() => WindowCounts.AddBlurring();

    public void removeBlurOnWindow() => WindowCounts.RemoveBlurring();

    public void AddFullScreenWindow() => WindowCounts.AddFullScreen();

    public void RemoveFullScreenWindow() => WindowCounts.RemoveFullScreen();

    public void SetPlayerNickname() => Nickname.MakeUp();

    public void CloseMenu() => MenuPanel.instance.Close();

    /// <summary>Links the social login to the player's account, if necessary with several tries.</summary>
    public void LinkFacebookToPlayfab()
    {
        // Without this, a call during the delay would leave two tries running, and each could plan
        // further ones.
        linkRetry?.Stop();
        PlayfabManager.Instance.LinkFacebook(LinkFacebookResult);
    }

    /// <summary>
    /// Receives the outcome of LinkFacebook. Success needs nothing more. A failure with a user
    /// opens the conflict window with that user's data, and one without a user leads to another
    /// try.
    /// </summary>
    public void LinkFacebookResult(bool success, FacebookUserData? user)
    {
        if (success)
            return;
        // The player has signed out meanwhile, so there is nothing to link.
        if (user == null && !SocialMedia.Logged)
            return;
        // The number of tries has no limit here. They end with a success, a sign-out or a
        // conflict.
        if (user == null)
            linkRetry = CallLater(LinkFacebookToPlayfab, LinkRetryDelay);
        else
            GUIController.instance.facebookConflictPopup?.Show(user.playfabID, user.data, AccountType.Facebook, null);
    }

    /// <summary>For developers: what the gear score is made of.</summary>
    public string LogGearScore() => string.Create(
        CultureInfo.InvariantCulture,
        $"BasicUpgradeParametersManager.GetTotalGearScoreFromUpgrades - {BasicUpgradeParametersManager.GetTotalGearScoreFromUpgrades().GetSaveFormat()}" +
        $", SkillsManager.GetSkillBonus (SkillID.Skill_1) - {SkillsManager.GetSkillBonus(SkillID.Skill_1)}" +
        $", NitroPanel.instance.GetNitroGrearScoreMultiplier () - {NitroPanel.instance.GetNitroGrearScoreMultiplier()}" +
        $", CarManager.Instance.GetBonus(CarBonusType.Performance) - {CarManager.Instance.GetBonus(CarBonusType.Performance)}" +
        $", AchievmentManager.Instance.GetLevelsSum () - {AchievmentManager.Instance.GetLevelsSum()}" +
        $", StartParametersDataController.AchievementPreformancebonus - {StartParametersManager.GetInstance().AchievementPreformancebonus()}");

    /// <summary>For testers: beats the opponent in front at once.</summary>
    public void DebugDefeatOpponent()
    {
        // LoosOpponent needs a value below 0, which OnStep reaches by its usual subtraction. With
        // a strength of 100 and a frame of 0.02 seconds, 1 becomes -1, so the reward and the next
        // car follow as usual. The queue must not be empty.
        OpponentsController.Instance.opponents[0]._gearScore = 1;
        // OnStep hasn't recomputed timeToDefeat yet, so it still holds the seconds that the fight
        // would have taken.
        PlayerDataController.SubtractStartTime(timeToDefeat);
    }
}
