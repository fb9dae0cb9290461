using System;
using Engine;

namespace Balance;

/// <summary>Runs the real race scene without a window and lets a simulated player loose on it.</summary>
public static class Playthrough
{
    private const int FramesBetweenLooks = 30;

    /// <summary>Plays a new game until some minutes have passed or a stage is reached.</summary>
    public static Journey Play(Habits habits, int seed, double minutes, int lastStage = int.MaxValue)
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
        for (int frame = 0; journey.Minutes < minutes && journey.Stage < lastStage; frame++)
        {
            Headless.Frames(1);
            player.Play(Headless.FrameSeconds);
            bool lost = mode == GameModeEnum.Normal && GameManager.gameModeEnum == GameModeEnum.Farming;
            mode = GameManager.gameModeEnum;
            journey.Note(Clock.TimeAsDouble - start, StagesDataController.LoadCurrentOpponentID(), StagesDataController.LoadCurrentStageNumber(), lost);
            if (frame % FramesBetweenLooks == 0)
                journey.NoteGarage(player.SeesSomethingToBuy());
        }
        return journey;
    }
}
