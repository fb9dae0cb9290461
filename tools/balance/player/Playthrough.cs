using System;
using Engine;
using Quorvi;

namespace Balance;

/// <summary>Runs the real race scene without a window, with a simulated player.</summary>
public sealed class Playthrough
{
    private const int FramesBetweenLooks = 30;

    /// <summary>The first stage in which the simulated players may ascend.</summary>
    private const int AscendStage = 51;

    private readonly SimulatedPlayer player;
    private readonly Habits habits;
    private readonly Journey journey;
    private readonly double before;
    private readonly double start;
    private GameModeEnum mode = GameManager.gameModeEnum;
    private int ascends = PlayerDataController.AscendsCount;
    private int frame;

    /// <summary>Opens the race with the saved state. The minutes of this race are added to those that the journey has already.</summary>
    public Playthrough(Habits habits, Journey journey, Purse purse)
    {
        this.habits = habits;
        this.journey = journey;
        before = journey.Minutes * 60;
        Clock.FixedDeltaTime = Math.Max((float)habits.FrameSeconds, Clock.FixedDeltaTime);
        PlayerPrefsController.Init();
        TutorialController.KnowAll();
        PlayfabManager.Instance.LogIn();
        FirebaseRemoteHelper.LoadDefaults();
        Routine? configuration = StaticCoroutineAnchor.StartCoro(FirebaseRemoteHelper.DownloadAndSetFirebaseConfig());
        Headless.Run(10, () => configuration is not { IsDone: false });
        GameScenes.Open(SceneNames.Track);
        if (!Headless.Run(10, static () => GameManager.initDone))
            throw new InvalidOperationException("The race did not start.");
        TimeSmoother.instance.ClearWithValue((float)habits.FrameSeconds);
        player = new SimulatedPlayer(habits, journey, purse);
        start = Clock.TimeAsDouble;
    }

    /// <summary>Plays a new game with at most the given minutes and ascends.</summary>
    /// <param name="lastStage">The game also ends at this stage, but not in the first run if ascends are allowed.</param>
    public static Journey Play(Habits habits, int seed, double minutes, int lastStage = int.MaxValue, int ascends = 0, Action<Journey>? everyHour = null)
    {
        Headless.Start(typeof(GameController).Assembly);
        Rng.Seed(seed);
        var journey = new Journey();
        var game = new Playthrough(habits, journey, new Purse());
        for (double nextHour = 60; journey.Minutes < minutes && !(journey.Ascends.Count >= Math.Min(ascends, 1) && journey.StageNow >= lastStage);)
        {
            game.Step(mayAscend: journey.Ascends.Count < ascends);
            if (journey.Minutes < nextHour)
                continue;
            nextHour += 60;
            everyHour?.Invoke(journey);
        }
        return journey;
    }

    /// <summary>One frame of the race and what the player does in it.</summary>
    public void Step(bool mayAscend)
    {
        Headless.Frames(1, habits.FrameSeconds);
        // After an ascend the race is built anew.
        if (!GameManager.initDone || World.One<GameController>()?.currentOpponent == null || World.One<GUIController>() == null)
            return;
        if (PlayerDataController.AscendsCount > ascends)
        {
            ascends = PlayerDataController.AscendsCount;
            journey.NoteAscend();
            TimeSmoother.instance.ClearWithValue((float)habits.FrameSeconds);
        }
        player.Play(habits.FrameSeconds);
        bool lost = mode == GameModeEnum.Normal && GameManager.gameModeEnum == GameModeEnum.Farming;
        mode = GameManager.gameModeEnum;
        journey.Note(before + Clock.TimeAsDouble - start, StagesDataController.LoadCurrentOpponentID(), StagesDataController.LoadCurrentStageNumber(), lost, SimulatedPlayer.IsWaiting);
        if (frame++ % FramesBetweenLooks == 0)
            journey.NoteGarage(player.SeesSomethingToBuy());
        // The first run ends as soon as possible, later runs when the player gets stuck.
        bool isStuck = journey.Ascends.Count == 0 || journey.MinutesInStage > habits.MinutesBeforeAscend;
        if (mayAscend && journey.StageNow >= AscendStage && isStuck)
            player.Ascend();
    }
}
