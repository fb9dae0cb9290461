using System;
using Engine;

/// <summary>Starts everything that the race needs. The order matters, as later parts use earlier ones.</summary>
public static partial class GameManager
{
    public static void Init()
    {
        Start("analytics counters", () => AnalyticsCounters.instance.Init());
        Start("shop items", () => IAPContainer.Instance.Load());
        Start("shop packs", () => IAPBundleContainer.Instance.Load());
        Start("way through the stage", LoadOpponentsInLastSession);
        Start("start parameters", StartParametersManager.Init);
        Start("car parts", BasicUpgradeParametersManager.Init);
        Start("milestones", BasicUpgradeSkillsManager.Init);
        Start("crew", AscendManager.Init);
        Start("cars", CarManager.Init);
        Start("skills", SkillsManager.Init);
        Start("stages", StagesManager.Init);
        Start("card boxes", () => BoxManager.Instance.Init());
        Start("cards", () => CardManager.Instance.Init());
        Start("video rewards", () => AdRewardController.Instance.Init());
        Start("blueprint chances", () => CarBlueprintsController.Instance.Load());
        Start("achievements", () => AchievmentManager.Instance.Init());
        Start("boss cars", () => BossCarContainer.GetInstance().Load());
        Start("bends of the road", static () => CurvedWorldDataContainer.Instance.Load());
        Start("environments", () => EnvirnomentContainer.Instance.Load());
        Start("trophy times", () => TrophyController.Instance.Load());
        Start("time of play", PlayerDataController.SetStartTime);
        Start("login calendar", () => DailyManager.Instance.Init());
        Start("video reward table", () => AdRewardContainer.Instance.Load());
        Start("tutorials", TutorialController.Init);
        Start("boosts", () => PerkContainer.Instance.Load());
        Start("boosts of packs", () => FixedPerksContainer.Instance.Load());
        Start("gears", () => CarGearsContainer.GetInstance().Load());
        Start("league rewards", () => LeagueReward.Instance.Load());
        Start("garage levels", () => GarageLevelsContainer.Instance.Load());
        Start("outside achievements", () => ExternalAchievementsContainer.Instance.Load());
        GameController.Instance.lessStages = (int)AscendManager.GetAscendBonus(AscendType.LessStages);
        Start("rating", () => StandardRater.Instance.Init());
        Start("purchases without an answer", GuildManager.GoOnWithPurchases);
        Start("race", StartRace);
        Screen.StaysOn = true;
        Start("user interface", GUIController.Init);
        initDone = true;
        AnalyticsCounters.instance.car_id = CarManager.Instance.GetCurrentCarID();
        Start("seasonal pack", ChristmasPackController.RefreshPackButton);
    }

    /// <summary>Runs one step of the start. An error is only logged, so that the other steps still run.</summary>
    private static void Start(string what, Action start)
    {
        try
        {
            start();
        }
        catch (Exception e)
        {
            Log.Error($"Start of the {what}", e);
        }
    }

    /// <summary>Continues where the last race ended. If a boss is next, a warm-up wave comes first, so that the fight is no surprise.</summary>
    private static void StartRace()
    {
        currentStage = StagesManager.LoadCurrentStage();
        // The crew may have made the stage so short that only the boss is left of it.
        bool isAtBoss = opponentsInLastSession >= currentStage.opponents.Count - 1 && StagesManager.GetLastDefeatedOpponent() is { IsBoss: false };
        if (isAtBoss || StagesManager.LoadCurrentOpponent().IsBoss)
            gameModeEnum = GameModeEnum.Farming;
        if (gameModeEnum == GameModeEnum.Farming)
            GameController.Instance.InitOpponents(StagesManager.GetLastDefeatedOpponent());
        else
            GameController.Instance.InitStage(currentStage);
        GameController.Instance.InitFirstOpponent();
    }
}
