using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>A new player, who taps what a lesson shows, or else the road.</summary>
/// <param name="readsAll">Whether the player first taps on each text, and only then where the hand points.</param>
internal sealed class Pupil(bool readsAll = false)
{
    /// <summary>Seconds that a lesson may let the player wait, for an animation. After that the player counts as stuck.</summary>
    private const double Patience = 12;

    private double idleSince = double.NaN;

    private static TutorialView View => TutorialGUIControllsr.instance.view;

    /// <summary>Looks at the screen once, and taps what is next.</summary>
    public void Act()
    {
        Headless.Run(0.1);
        Assert.True(Log.Errors == 0, Log.LastError);
        // Without a lesson, close a window that has opened by itself, or start a boss fight, or else tap the road.
        if (!Listen() && !Finger.TryTap("ChallengeWindowControllerClose") && !Finger.TryTap("Decline") && !Finger.TryTap("BossBattle"))
            Finger.TapRoad();
    }

    /// <summary>Follows a lesson if there is one. Returns whether there was.</summary>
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
        Assert.True(Clock.UnscaledTimeAsDouble - idleSince < Patience, $"The player finds nothing to tap on at {TutorialController.GetStep()}.");
        return true;
    }
}
