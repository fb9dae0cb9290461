using System.Collections.Generic;
using System.Numerics;

/// <summary>The race's mode, the stage being raced and the way from one stage to the next.</summary>
public static partial class GameManager
{
    private const string OpponentsInLastSessionLabel = "opponentsInLastSession";

    public static Stage? currentStage;

    /// <summary>If this is true, the next stage starts without its first <see cref="opponentsInLastSession"/> opponents.</summary>
    public static bool firstStageInSession = true;

    /// <summary>How many opponents of the current stage were overtaken before the race was loaded.</summary>
    public static int opponentsInLastSession;

    /// <summary>Whether <see cref="Init"/> has finished once.</summary>
    public static bool initDone;

    public static GameModeEnum gameModeEnum
    {
        get => PlayerDataController.LoadGameModeEnum();
        set => PlayerDataController.SaveGameModeEnum(value);
    }

    /// <summary>Saves the finished stage and starts the next one.</summary>
    public static void StageDefeted(Stage stage)
    {
        StagesManager.StageDefeted(stage);
        currentStage = StagesManager.LoadCurrentStage();
        GameController.Instance.InitStage(currentStage);
        StandardRater.Instance.winStages++;
        AnalyticsCounters.instance.stagesSinceStart++;
        if (TournamentsAnalytics.StageChange())
            TournamentsAnalytics.TrySendAnalytics();
    }

    /// <summary>Starts the fight against the boss of the current stage.</summary>
    public static void BossBattle()
    {
        currentStage = StagesManager.LoadCurrentStage();
        GameController.Instance.InitBossBattle(currentStage);
    }

    public static void LoadOpponentsInLastSession() =>
        opponentsInLastSession = PlayerPrefsController.GetInt(OpponentsInLastSessionLabel, 0);

    /// <summary>Saves how many opponents of the stage were overtaken, for the next time the race is loaded.</summary>
    public static void SaveOpponentsInLastSession()
    {
        List<OpponentController> opponents = OpponentsController.Instance.opponents;
        if (opponents.Count > 0)
            SaveOpponentsInLastSession(opponents[0].opponent.numberInStage - 1);
    }

    public static void SaveOpponentsInLastSession(int overtaken) =>
        PlayerPrefsController.SetInt(OpponentsInLastSessionLabel, overtaken);

    /// <summary>The straight distance from the player's car.</summary>
    public static float DistanceToPlayer(Vector3 position, Vector3 offset) =>
        Vector3.Distance(PlayerCarController.instance.Transform.Position, position);
}
