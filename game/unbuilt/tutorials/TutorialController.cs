/// <summary>The step tutorials; until they exist a player counts as one who has finished them.</summary>
/// <remarks>
/// Nothing of this is written to the save, or every player of today would skip the tutorials once they exist.
/// </remarks>
public static class TutorialController
{
    /// <summary>Taps counted while the first opponent is to be beaten.</summary>
    public static int nitroTaps;

    public static bool tutorialFinished => true;

    public static TutorialType currentTutorial => TutorialType.None;

    public static TutorialStep GetStep() => TutorialStep.Finish;

    /// <summary>The saved flag "UpgradeTutorialFinish".</summary>
    public static bool GetUpgradeTutorialFinish() => true;

    /// <summary>The saved flag "SkillTutorialFinish". Until there is such a tutorial, the second stage opens the skills.</summary>
    public static bool GetSkillTutorialFinish() => PlayerDataController.maxRace.Value >= 1;

    /// <summary>The saved flag "CardTutorialFinish".</summary>
    public static bool GetCardTutorialFinish() => true;

    /// <summary>The saved flag "AscendTutorialFinish". Until there is such a tutorial, stage 51 opens ascend and crew.</summary>
    public static bool AscendTutorialEnd() => PlayerDataController.maxRace.Value >= 50;

    /// <summary>The saved flag "AdTutorialFinish".</summary>
    public static bool GetAdTutorialStatus() => true;

    /// <summary>The saved flag "BossLoseTutorialFinish".</summary>
    public static bool GetBossLoseTutorialFinish() => true;

    public static void Init()
    {
    }

    public static void ChangeStep(TutorialType type)
    {
    }

    public static void FinishAds()
    {
    }

    public static void StartAdsTutorial(bool force)
    {
    }

    public static void StartAscendTutorial()
    {
    }

    public static void StartCardTutorial()
    {
    }

    public static void StartBossLoseTutorial()
    {
    }
}
