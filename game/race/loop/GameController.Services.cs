using System;
using System.Globalization;
using Engine;
using Quorvi.PlayFabPhotonPlugin;
using static Engine.Life;

/// <summary>What windows, menus and videos ask of the race.</summary>
public sealed partial class GameController
{
    private static readonly Saved<string> nickname = new("PlayerNickname", "");
    private static readonly Saved<bool> displayNameSet = new("playfabDisplayNameSet", false);

    /// <summary>Seconds of the change between the sound of the race and that of a full-screen window.</summary>
    private const float MixerBlend = 1f;

    private const float LinkRetryDelay = 5f;

    /// <summary>Raised when the doubled cash of a video ends.</summary>
    public Action? BonuCashActiveAction;

    /// <summary>Doubled cash runs; setting it here tells nobody.</summary>
    public bool bonuCashIsActive;

    internal int blurActiveWindows;
    internal int fullScreenWindowOpen;
    private Routine? linkRetry;

    public static bool isNicknameSet => playerNickname.Length > 0;

    /// <summary>The name that other players see.</summary>
    public static string playerNickname
    {
        get => nickname.Value;
        set
        {
            nickname.Value = value;
            Instance.UpdateFirebaseUserData();
        }
    }

    /// <summary>The back end knows the name.</summary>
    public static bool playfabDisplayNameSet
    {
        get => displayNameSet.Value;
        set => displayNameSet.Value = value;
    }

    public bool BonuCashIsActive
    {
        get => bonuCashIsActive;
        set
        {
            if (bonuCashIsActive && !value)
                BonuCashActiveAction?.Invoke();
            bonuCashIsActive = value;
        }
    }

    /// <summary>A window that wants the race blurred behind it has opened.</summary>
    public void addBlurOnWindow()
    {
        PlayButtonParticles(false);
        blurActiveWindows++;
        ShowBlur(true);
    }

    /// <summary>Such a window has closed.</summary>
    public void removeBlurOnWindow()
    {
        PlayButtonParticles(true);
        blurActiveWindows = Math.Max(blurActiveWindows - 1, 0);
        if (blurActiveWindows == 0)
            ShowBlur(false);
    }

    /// <summary>A window that covers the race has opened: the race falls silent.</summary>
    public void AddFullScreenWindow()
    {
        if (++fullScreenWindowOpen > 0)
            fullScreenWindowSnapshot?.BlendTo(MixerBlend);
    }

    /// <summary>Such a window has closed.</summary>
    public void RemoveFullScreenWindow()
    {
        if (--fullScreenWindowOpen <= 0)
            gameSnapshot?.BlendTo(MixerBlend);
    }

    public bool isFullScreenWindowOpen() => fullScreenWindowOpen > 0;

    public void StopGame()
    {
        gameStop = true;
        if (Alive(playerCar?.car))
            playerCar.car.StopLogic();
    }

    public void StartGame()
    {
        gameStop = false;
        if (Alive(playerCar?.car))
            playerCar.car.StartLogic();
    }

    /// <summary>Tells friends how far the player has come, and in which car.</summary>
    public void UpdateFirebaseUserData() => FirebaseDynamicLinksHelper.UpdateCurrentUserData(FirebaseUserData.OfPlayer());

    public void ActivateSkill(int id) => skills[id].Run();

    public void ActivateSkillFromAd(int id) => skills[id].AdRun();

    public void ActivateSkillFromTapReward(int id) => skills[id].TapRewardRun();

    /// <summary>Starts the checks behind the badges of the menus.</summary>
    public void StartIngameNotifications()
    {
        foreach (IngameNotificationController badge in ingameNotificationControllers)
        {
            if (Alive(badge))
                badge.StartNotifications();
        }
    }

    public void ForceSetIngameNotifications()
    {
        foreach (IngameNotificationController badge in ingameNotificationControllers)
        {
            if (Alive(badge))
                badge.ForceSetNotification();
        }
    }

    /// <summary>The menu opened or closed: the labels over the cars make room.</summary>
    public void RefreshOpponentGearscorePosition()
    {
        if (currentOpponent is { opponent.IsBoss: true })
        {
            currentOpponent.RefreshGearscorePosition();
            return;
        }
        foreach (OpponentController car in OpponentsController.Instance.opponents)
        {
            if (car.gearscoreText is not { Object.Active: true })
                break;
            car.RefreshGearscorePosition();
        }
    }

    public void CloseMenu() => MenuPanel.instance.Close();

    /// <summary>Another device saved a game of this player: ask which one to keep.</summary>
    public void OnPlayerPrefstDifferentDevices(PlayerPrefsData playerPrefsData) =>
        Doorbell.Ring(Visitor.SavedGame, () => GUIController.instance.playerPrefsConflictPopup?.Show(playerPrefsData), static () => !PlayerPrefsManager.IsSettled);

    /// <summary>Ties the social login to the player's account, and tries again until it is clear how that ended.</summary>
    public void LinkFacebookToPlayfab()
    {
        linkRetry?.Stop();
        PlayfabManager.Instance.LinkFacebook(LinkFacebookResult);
    }

    public void LinkFacebookResult(bool success, FacebookUserData? user)
    {
        if (success)
            return;
        // Whoever isn't signed in any more has nothing to link.
        if (user == null && !SocialMedia.Logged)
            return;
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

    private static void PlayButtonParticles(bool play)
    {
        GUIController.instance.starterPackButton?.ActiveParticles(play);
        GUIController.instance.tournamentButton?.SetParticleActive(play);
    }

    private void ShowBlur(bool show)
    {
        if (Alive(canvasCamera) && canvasCamera.Enabled != show)
            canvasCamera.Enabled = show;
    }
}
