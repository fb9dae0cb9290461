using System;
using System.Collections.Generic;
using Engine;

/// <summary>The first minute: power, the car ahead, the gauge, and the first overtake.</summary>
public sealed class BasicTutorial : TutorialClass
{
    /// <summary>Seconds after which critical nitro is given to a player who hasn't tapped often enough to get it.</summary>
    private const int NitroPatience = 20;

    private const float RoadSeconds = 1.2f;

    /// <summary>Seconds of practice after which the gauge doesn't fall any more, so that slow taps can fill it, too.</summary>
    private const float HelpAfter = 8f;

    public override void Steps()
    {
        switch (Step)
        {
            case TutorialStep.LetsStart:
                StartRoutine(Arrive());
                break;
            case TutorialStep.PracticeTapping:
                OnlyTheRoad();
                break;
            case TutorialStep.BeatFirstOpponent:
                OnlyTheRoad();
                StartRoutine(StartNitro());
                break;
            case TutorialStep.BeatFirstOpponentEnd:
                OnlyTheRoad();
                break;
            default:
                Teach();
                break;
        }
    }

    public override void MakeAction()
    {
        if (Step == TutorialStep.PracticeTapping)
            StartRoutine(Practice());
    }

    /// <summary>Lets the player look at the moving road before the first text.</summary>
    private IEnumerator<Wait> Arrive()
    {
        yield return StartRoutine(WaitForRoad(RoadSeconds));
        Teach();
    }

    private static IEnumerator<Wait> StartNitro()
    {
        for (int second = 0; second < NitroPatience; second++)
            yield return new WaitForSeconds(1f);
        if (Step == TutorialStep.BeatFirstOpponent)
            NitroPanel.instance.NitroTapForce();
    }

    private void OnlyTheRoad()
    {
        view.Hide();
        view.menuFade.Active = true;
        view.PointAtRoad();
    }

    /// <summary>
    /// Lets the player practise until the gauge multiplies the car's power. After two reminders, the tutorial goes on anyway.
    /// </summary>
    private IEnumerator<Wait> Practice()
    {
        makeStepOnClose = makeActionOnCLose = false;
        float elapsed = 0f;
        float kept = 0f;
        NitroPanel nitro = NitroPanel.instance;
        for (int hints = 0; ;)
        {
            if (hints > 0 || elapsed >= HelpAfter)
                nitro.nitroAmount = kept = MathF.Max(kept, nitro.nitroAmount);
            if (!view.infoPopup.Object.Active && !view.menuFade.Active)
                OnlyTheRoad();
            TutorialController.CheckTapPracticeFinish();
            if (TutorialController.tapPracticeFinished || (elapsed >= TutorialController.tapPracticeTime && hints == TutorialController.tapPracticeCount))
                break;
            if (elapsed >= TutorialController.tapPracticeTime)
            {
                hints++;
                elapsed = 0f;
                Remind();
            }
            yield return default;
            elapsed += Time.deltaTime;
        }
        makeStepOnClose = makeActionOnCLose = true;
        TutorialController.ChangeStep(TutorialType.Basic);
    }

    private void Remind()
    {
        AnalyticsCounters counters = AnalyticsCounters.instance;
        counters.noTapPracticeDone = false;
        AnalyticsCounters.noTapPracticeMore++;
        AnalyticsCounters.Send(
            "no_tap_practice_a_bit_tutorial",
            ("no_tap_practice_a_bit_tutorial_amount", AnalyticsCounters.noTapPracticeMore),
            ("taps_since_first_start", counters.tapsSinceFirstStart),
            ("time_since_first_start", counters.timeSinceFirstStart));
        view.Hide();
        view.fade.Show(null);
        ShowInfoPopup("tutorial_part1_10", true);
    }
}
