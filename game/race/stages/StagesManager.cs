/// <summary>Loads and saves the player's way through the stages, for the race.</summary>
public sealed class StagesManager : StagesDataController
{
    private StagesManager()
    {
    }

    public static void Init() => instance.Load();

    public static Stage LoadCurrentStage()
    {
        instance.Load();
        return LoadStageData(LoadCurrentStageNumber());
    }

    public static Stage LoadStage(int stageNumber) => LoadStageData(stageNumber);

    public static void SetStageNumber(int stageNumber) => SaveCurrentStageNumber(stageNumber);

    public static Opponent LoadCurrentOpponent() => LoadOpponent(LoadCurrentOpponentID());

    /// <summary>The opponent before the current one, or null if the current one is the very first.</summary>
    public static Opponent? GetLastDefeatedOpponent()
    {
        int current = LoadCurrentOpponentID();
        return current <= 1 ? null : LoadOpponent(current - 1);
    }

    public static void OpponentDefeted(Opponent opponent)
    {
        SaveCurrentOpponentID(opponent.id + 1);
        SaveCurrentOpponentNumber((opponent.numberInStage + 1) % Stage.Size);
        DeleteOpponentProgress(opponent);
        TaskTutorialController.instance?.SetTaskProgress(TaskProgressType.BeatEnemyId);
    }

    public static void StageDefeted(Stage stage)
    {
        SaveCurrentStageNumber(stage.stageNumber + 1);
        GameManager.SaveOpponentsInLastSession(0);
    }

    public static void SaveOpponentProgress(Opponent? opponent, float progress) => SaveOpponentProgressData(opponent, progress);

    public static float LoadOpponentProgress(Opponent? opponent) => LoadOpponentProgressData(opponent);

    /// <summary>Back to the first opponent of the first stage.</summary>
    public static void Reset() => Reset(1, 1);

    public static void Reset(int stageNumber, int opponentNumber)
    {
        SaveCurrentStageNumber(stageNumber);
        SaveCurrentOpponentNumber(opponentNumber);
        SaveCurrentOpponentID(opponentNumber + (stageNumber * Stage.Size) - Stage.Size);
        // When the game starts again, the race leaves out this many opponents of the stage.
        GameManager.SaveOpponentsInLastSession(opponentNumber - 1);
        Opponent current = LoadCurrentOpponent();
        DeleteOpponentProgress(current);
        SaveOpponentProgress(current, 1f);
    }
}
