using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>Somebody who has never seen the game: taps what a lesson shows, else on the road, and nothing besides.</summary>
/// <param name="readsAll">He taps on each text, and not at once where the hand shows what the next one is about.</param>
internal sealed class Pupil(bool readsAll = false)
{
    /// <summary>A lesson may keep its pupil waiting so long, for a show or a fade. Longer, and he is stuck.</summary>
    private const double Patience = 12;

    private double idleSince = double.NaN;

    private static TutorialView View => TutorialGUIControllsr.instance.view;

    /// <summary>One look at the screen, and what he does about it.</summary>
    public void Act()
    {
        Headless.Run(0.1);
        Assert.True(Log.Errors == 0, Log.LastError);
        // Whatever came by itself goes again, and a boss is there to be beaten.
        if (!Listen() && !Finger.TryTap("ChallengeWindowControllerClose") && !Finger.TryTap("Decline") && !Finger.TryTap("BossBattle"))
            Finger.TapRoad();
    }

    /// <summary>Follows a lesson if there is one; tells whether there was.</summary>
    public bool Listen()
    {
        if ((readsAll && Finger.TryTap("TutorialPopup")) || Finger.TryTap("TutorialHole") || Finger.TryTap("TutorialPopup") || Finger.TryTap("Nickname"))
        {
            idleSince = double.NaN;
            return true;
        }
        if (TutorialGUIControllsr.instance is { nicknamePopup.Active: true } or { greeting.Object.Active: true })
            return true;
        if (!View.fade.Object.ActiveInTree || CardBoxController.cardPackExist)
        {
            idleSince = double.NaN;
            return false;
        }
        if (double.IsNaN(idleSince))
            idleSince = Clock.UnscaledTimeAsDouble;
        Assert.True(Clock.UnscaledTimeAsDouble - idleSince < Patience, $"Nothing to tap on at {TutorialController.GetStep()}.");
        return true;
    }
}
