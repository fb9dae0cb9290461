using System.Globalization;
using Engine;
using Xunit;

[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Game.Tests;

/// <summary>Starts each test with a game that was never played.</summary>
public abstract class GameTest
{
    protected GameTest()
    {
        // Amounts are written as the machine's language does: the tests expect points.
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        Headless.Start(typeof(GameController).Assembly);
        Rng.Seed(1);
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
