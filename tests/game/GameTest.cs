using System.Globalization;
using System.Reflection;
using Engine;
using Xunit;
using Xunit.Sdk;

[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Game.Tests;

/// <summary>Starts each test with a game that was never played, and asks for a clean log when it ends.</summary>
[CleanLog]
public abstract class GameTest
{
    protected GameTest()
    {
        // Amounts are written as the machine's language does: the tests expect points.
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        Headless.Start(typeof(GameController).Assembly);
        Rng.Seed(1);
        Log.TakeError();
        Log.Echo = false;
    }

    /// <summary>Nobody explains anything to this player any more. What he knows is what he has come to: skills after a stage, the ascend after fifty.</summary>
    protected static void PassTutorials()
    {
        int won = PlayerDataController.maxRace.Value;
        TutorialController.KnowAll();
        PlayerPrefsController.SetBool("TutorialSkip", true);
        PlayerPrefsController.SetBool("SkillTutorialFinish", won >= 1);
        PlayerPrefsController.SetBool("AscendTutorialFinish", won >= 50 || StagesDataController.LoadCurrentStageNumber() > 50);
    }
}

/// <summary>The game catches an error, logs it and goes on: right for players, but a test has to notice. One that means its error takes it: <see cref="Log.TakeError"/>.</summary>
internal sealed class CleanLogAttribute : BeforeAfterTestAttribute
{
    public override void After(MethodInfo methodUnderTest) => Assert.True(Log.Errors == 0, Log.LastError);
}
