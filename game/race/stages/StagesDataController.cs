using System;
using System.Globalization;
using System.Threading.Tasks;
using Engine;

/// <summary>The list of stages, and the player's saved place in it.</summary>
public class StagesDataController : BaseSOContainer
{
    private const string Asset = "ScriptableObjects/StagesSO.tsv";
    private const string StageKey = "CurrentStageNumber";
    private const string OpponentIDKey = "CurrentOpponentID";
    private const string OpponentNumberKey = "CurrentOpponentNumber";
    private const string ProgressPrefix = "OpponentProgress";

    public static int opponentsInStage = Stage.Size;

    public static StagesSO? stagesData;

    private static StagesDataController? single;
    private static Task<StagesSO>? reading;

    protected StagesDataController() => contentName = "stages";

    public static StagesDataController instance => single ??= new StagesDataController();

    /// <summary>Starts to read the list on another thread.</summary>
    public static void Prepare() => reading ??= Task.Run(static () => Assets.Once(Asset, static () => SpareAssets.Read(Asset, StagesSO.Parse)));

    public override void Load()
    {
        Prepare();
        stagesData ??= reading!.GetAwaiter().GetResult();
        init = true;
    }

    /// <summary>The player's stage. Even with a damaged save, it is at least 1.</summary>
    public static int LoadCurrentStageNumber() => Math.Max(PlayerPrefsController.GetInt(StageKey, 1), 1);

    public static void SaveCurrentStageNumber(int currentStage)
    {
        TournamentManager.SubmitTournamentValue(currentStage, TournamentManager.stageKey, TournamentManager.SubmitType.Max);
        PlayerPrefsController.SetInt(StageKey, currentStage);
    }

    /// <summary>The id that the next opponent would have if the crew took no opponents out.</summary>
    public static int LoadCurrentOpponentID() => PlayerPrefsController.GetInt(OpponentIDKey, 1);

    public static void SaveCurrentOpponentID(int id) => PlayerPrefsController.SetInt(OpponentIDKey, id);

    public static int LoadCurrentOpponentNumber() => PlayerPrefsController.GetInt(OpponentNumberKey, 1);

    public static void SaveCurrentOpponentNumber(int number) => PlayerPrefsController.SetInt(OpponentNumberKey, number);

    /// <summary>The share of its strength that an opponent has left. It is only saved for bosses, and 1 for all others.</summary>
    public static float LoadOpponentProgressData(Opponent? opponent) =>
        opponent is { IsBoss: true } ? PlayerPrefsController.GetFloat(ProgressKey(opponent), 1f) : 1f;

    public static void SaveOpponentProgressData(Opponent? opponent, float progress)
    {
        if (opponent is { IsBoss: true })
            PlayerPrefsController.SetFloat(ProgressKey(opponent), progress);
    }

    public static void DeleteOpponentProgress(Opponent opponent)
    {
        // Only bosses have this key. Don't build it for every opponent.
        if (opponent.IsBoss)
            PlayerPrefsController.DeleteKey(ProgressKey(opponent), false);
    }

    public static int GetStagesCount() => stagesData?.stages.Count ?? 0;

    /// <summary>The highest id of an opponent that <see cref="LoadOpponent"/> returns.</summary>
    public static int GetOpponentsCount() => (GetStagesCount() * opponentsInStage) - 1;

    /// <summary>A stage as the player races it, without the opponents that the crew takes out.</summary>
    public static Stage LoadStageData(int stageNumber)
    {
        Stage stage = stagesData!.GetStage(Math.Clamp(stageNumber, 1, GetStagesCount()));
        int less = -(int)AscendManager.GetAscendBonus(AscendType.LessStages);
        // Remove the last opponents before the boss, but not the boss.
        less = Math.Clamp(less, 0, stage.opponents.Count - 1);
        stage.opponents.RemoveRange(stage.opponents.Count - 1 - less, less);
        return stage;
    }

    /// <summary>The opponent with this id, including the crew's bonuses. Some calls return the opponent as a cash truck.</summary>
    public static Opponent LoadOpponent(int opponentID)
    {
        int id = Math.Clamp(opponentID, 1, GetOpponentsCount());
        Opponent opponent = stagesData!.GetOpponent(((id - 1) / opponentsInStage) + 1, id);
        opponent.bonusOpponent = false;
        AscendType soft = AscendType.SoftForOpponent;
        if (opponent.timeLimit != 0f)
        {
            opponent.timeLimit += AscendManager.GetAscendBonus(AscendType.BossTime);
            soft = AscendType.SoftForBoss;
        }
        opponent.rewardSoft *= 1f + AscendManager.GetAscendBonus(soft);
        CashTruck.Roll(opponent);
        return opponent;
    }

    private static string ProgressKey(Opponent opponent) => ProgressPrefix + opponent.id.ToString(CultureInfo.InvariantCulture);
}
