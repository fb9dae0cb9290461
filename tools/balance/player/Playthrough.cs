using System;
using Engine;

namespace Balance;

/// <summary>Runs the real race scene without a window and lets a simulated player loose on it.</summary>
public static class Playthrough
{
    private const int FramesBetweenLooks = 30;

    /// <summary>The stage at which the simulated players ascend.</summary>
    private const int AscendStage = 51;

    /// <summary>In later runs they go on for as long as new stages come often enough.</summary>
    private const double MostMinutesInStage = 3;

    /// <summary>Plays a new game until some minutes have passed or a stage is reached, after so many ascends.</summary>
    public static Journey Play(Habits habits, int seed, double minutes, int lastStage = int.MaxValue, int ascends = 0, Action<Journey>? everyHour = null)
    {
        Headless.Start(typeof(GameController).Assembly);
        Rng.Seed(seed);
        PlayerPrefsController.Init();
        TutorialController.KnowAll();
        GameScenes.Open(GameScenes.Track);
        if (!Headless.Run(10, () => GameManager.initDone))
            throw new InvalidOperationException("The race did not start.");

        var journey = new Journey();
        var player = new SimulatedPlayer(habits);
        double start = Clock.TimeAsDouble;
        double nextHour = 60;
        var mode = GameManager.gameModeEnum;
        for (int frame = 0; journey.Minutes < minutes; frame++)
        {
            Headless.Frames(1);
            // After an ascend the race is built anew.
            if (!GameManager.initDone || World.One<GameController>()?.currentOpponent == null || World.One<GUIController>() == null)
                continue;
            int stage = StagesDataController.LoadCurrentStageNumber();
            bool isStuck = journey.Ascends.Count == 0 || journey.MinutesInStage > MostMinutesInStage;
            if (journey.Ascends.Count < ascends && stage >= AscendStage && isStuck)
            {
                Note(journey, start, lost: false);
                journey.NoteAscend();
                player.Ascend();
                continue;
            }
            if (journey.Ascends.Count >= Math.Min(ascends, 1) && stage >= lastStage)
            {
                Note(journey, start, lost: false);
                break;
            }
            player.Play(Headless.FrameSeconds);
            bool lost = mode == GameModeEnum.Normal && GameManager.gameModeEnum == GameModeEnum.Farming;
            mode = GameManager.gameModeEnum;
            Note(journey, start, lost);
            if (journey.Minutes >= nextHour)
            {
                nextHour += 60;
                everyHour?.Invoke(journey);
            }
            if (frame % FramesBetweenLooks == 0)
                journey.NoteGarage(player.SeesSomethingToBuy());
        }
        return journey;
    }

    private static void Note(Journey journey, double start, bool lost) =>
        journey.Note(Clock.TimeAsDouble - start, StagesDataController.LoadCurrentOpponentID(), StagesDataController.LoadCurrentStageNumber(), lost);
}
