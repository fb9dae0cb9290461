using System;
using Engine;

namespace Balance;

/// <summary>Runs the real race scene without a window and lets a simulated player loose on it.</summary>
public static class Playthrough
{
    private const int FramesBetweenLooks = 30;

    /// <summary>The stage at which the simulated players ascend.</summary>
    private const int AscendStage = 51;

    /// <summary>Plays a new game until some minutes have passed or a stage is reached, after so many ascends.</summary>
    public static Journey Play(Habits habits, int seed, double minutes, int lastStage = int.MaxValue, int ascends = 0)
    {
        Headless.Start(typeof(GameController).Assembly);
        Rng.Seed(seed);
        PlayerPrefsController.Init();
        GameScenes.Open(GameScenes.Track);
        if (!Headless.Run(10, () => GameManager.initDone))
            throw new InvalidOperationException("The race did not start.");

        var journey = new Journey();
        var player = new SimulatedPlayer(habits);
        double start = Clock.TimeAsDouble;
        var mode = GameManager.gameModeEnum;
        for (int frame = 0; journey.Minutes < minutes; frame++)
        {
            Headless.Frames(1);
            // After an ascend the race is built anew.
            if (!GameManager.initDone || World.One<GameController>()?.currentOpponent == null || World.One<GUIController>() == null)
                continue;
            int stage = StagesDataController.LoadCurrentStageNumber();
            if (journey.Ascends.Count < ascends && stage >= AscendStage)
            {
                Note(journey, start, lost: false);
                journey.NoteAscend();
                player.Ascend();
                continue;
            }
            if (journey.Ascends.Count == ascends && stage >= lastStage)
            {
                Note(journey, start, lost: false);
                break;
            }
            player.Play(Headless.FrameSeconds);
            bool lost = mode == GameModeEnum.Normal && GameManager.gameModeEnum == GameModeEnum.Farming;
            mode = GameManager.gameModeEnum;
            Note(journey, start, lost);
            if (frame % FramesBetweenLooks == 0)
                journey.NoteGarage(player.SeesSomethingToBuy());
        }
        return journey;
    }

    private static void Note(Journey journey, double start, bool lost) =>
        journey.Note(Clock.TimeAsDouble - start, StagesDataController.LoadCurrentOpponentID(), StagesDataController.LoadCurrentStageNumber(), lost);
}
