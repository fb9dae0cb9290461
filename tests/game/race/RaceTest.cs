using System.Collections.Generic;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>Runs the real race scene, headless.</summary>
public abstract class RaceTest : GameTest
{
    protected static GameController Race => GameController.Instance;

    protected static List<OpponentController> Queue => OpponentsController.Instance.opponents;

    protected static int StageNumber => StagesDataController.LoadCurrentStageNumber();

    /// <summary>Opens the race as at the start of the app.</summary>
    protected static void OpenRace()
    {
        GameScenes.Open(GameScenes.Track);
        Assert.True(Headless.Run(10, () => World.One<GameController>() != null && GameManager.initDone), "The race did not start.");
        Headless.Frames(2);
        Assert.Equal("", Log.LastError);
    }

    /// <summary>Ends the app as a player does and starts it again with what was saved.</summary>
    protected static void RestartApp()
    {
        Loop.Quit();
        SettingsStore saved = Settings.Store;
        Headless.Start(typeof(GameController).Assembly, Clock.UtcNow);
        Settings.Store = saved;
        OpenRace();
    }
}
