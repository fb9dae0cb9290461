using System;
using System.Globalization;
using System.Reflection;
using Engine;
using Xunit;
using Xunit.Sdk;

[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Game.Tests;

/// <summary>Starts each test with a new game, and fails it if an error was logged.</summary>
[CleanLog]
public abstract class GameTest
{
    protected GameTest()
    {
        // The game speaks the computer's language and writes its numbers. The tests expect English and decimal points.
        CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = CultureInfo.InvariantCulture;
        // The terminal may still have the variables with which its last game joined a server.
        foreach (string name in (string[])["PASSING_LANE_SERVER", "PASSING_LANE_SECRET", "PASSING_LANE_HURRY"])
            Environment.SetEnvironmentVariable(name, null);
        Headless.Start(typeof(GameController).Assembly);
        Rng.Seed(1);
        Log.TakeError();
        Log.Echo = false;
    }

    /// <summary>Marks the lessons as finished, but those about skills and the ascend only after stages 1 and 50.</summary>
    protected static void PassTutorials()
    {
        int won = PlayerDataController.maxRace.Value;
        TutorialController.KnowAll();
        PlayerPrefsController.SetBool("TutorialSkip", true);
        PlayerPrefsController.SetBool("SkillTutorialFinish", won >= 1);
        PlayerPrefsController.SetBool("AscendTutorialFinish", won >= 50 || StagesDataController.LoadCurrentStageNumber() > 50);
    }
}

/// <summary>Fails a test if an error was logged. A test that expects an error calls <see cref="Log.TakeError"/>.</summary>
internal sealed class CleanLogAttribute : BeforeAfterTestAttribute
{
    public override void After(MethodInfo methodUnderTest) => Assert.True(Log.Errors == 0, Log.LastError);
}
