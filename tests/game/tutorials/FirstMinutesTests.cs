/*
 * Plays the tutorial headlessly on a simulated clock, with taps standing in for a new player who
 * doesn't read. One test taps where the hand points, one checks that slow tapping still finishes
 * the tapping practice, and two tap the same spot five times a second to check that texts stay up
 * long enough to read. Each test starts with OpenRace for a new player and then alternates input
 * with Headless runs, since game time moves on only in those runs. Progress is judged from the
 * static state of TutorialController and from the shared view.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using System.Text.RegularExpressions;
using Balance;
using Engine;
using Quorvi.Localization;
using Xunit;

namespace Game.Tests;

/// <summary>The first minutes of new players who tap without reading.</summary>
public sealed class FirstMinutesTests : RaceTest
{
    private static TutorialView View => TutorialGUIControllsr.instance.view;

    /// <summary>
    /// The property patterns also test for null, so a missing popup or greeting counts as not open.
    /// </summary>
    private static bool IsAnythingOpen =>
        !GUIController.instance.IsBackQueueEmpty() || TutorialGUIControllsr.instance is { nicknamePopup.Active: true } or { greeting.Object.Active: true };

    /// <summary>The state of the lessons. A click must change it, or raise the nitro gauge.</summary>
    private static (TutorialStep, bool, TutorialType) Lesson => (TutorialController.GetStep(), TutorialController.IsRunning, TutorialController.currentTutorial);

    [Fact]
    public void EveryClickWhereTheHandPointsHasAnEffectAndNoWindowOpensWithinAMinuteAfterALesson()
    {
        OpenRace(isNew: true);
        double free = 0;
        int clicks = 0;
        for (double end = Clock.TimeAsDouble + 600; Clock.TimeAsDouble < end;)
        {
            Headless.Run(0.5);
            // Seconds without a lesson, counted in half-second passes; a running lesson sets it
            // back to 0, so 60 takes 120 free passes in a row.
            free = TutorialController.IsRunning ? 0 : free + 0.5;
            if (!TutorialController.IsRunning && IsAnythingOpen)
            {
                // The greeting is the one window allowed before the minute is over.
                Assert.True(free >= 60 || TutorialGUIControllsr.instance.greeting.Object.Active, $"After {free} s of free road a window opened.");
                Headless.Run(1);
                // The question for the name counts as a lesson, so no window may follow it at once.
                if (Finger.TryTap("Nickname"))
                    free = 0;
                else
                    GUIController.instance.CloseAllWindows();
            }
            // Without a hand on show there is nothing to tap; the run at the top of the loop still
            // moves the clock towards its end.
            if (!View.fingerMover.IsPointing || World.All<TappingHand>(includeInactive: false).Find(static hand => hand.IsShown) is not { } hand)
                continue;
            // The hand first flies to its place.
            Headless.Run(0.6);
            (var before, float nitro) = (Lesson, NitroPanel.instance.nitroAmount);
            // The state was read after the hand's flight, so a change during the flight isn't
            // credited to this tap. The tip is in world units and the tap in pixels.
            Finger.Tap(new Vector2(hand.Tip.X, hand.Tip.Y) * Screen.PixelsPerUnit);
            Assert.True(Lesson != before || NitroPanel.instance.nitroAmount > nitro, $"A tap on the hand's place had no effect in lesson {before}.");
            clicks++;
        }
        // Taps that each have an effect could still go round in circles, so both lessons must be
        // finished within the ten minutes.
        Assert.True(TutorialController.GetUpgradeTutorialFinish() && TutorialController.GetBossLoseTutorialFinish(), $"{clicks} clicks led to {Lesson}.");
    }

    [Theory]
    [InlineData(0.7)]
    [InlineData(1.2)]
    public void SlowTapsFillTheGaugeToo(double pause)
    {
        OpenRace(isNew: true);
        var pupil = new Pupil();
        // The pupil plays through the earlier lessons, so the time limit below covers the tapping
        // practice alone.
        while (TutorialController.GetStep() != TutorialStep.PracticeTapping)
            pupil.Act();
        double start = Clock.TimeAsDouble;
        while (!TutorialController.tapPracticeFinished)
        {
            Finger.TapRoad();
            Headless.Run(pause);
            Assert.True(Clock.TimeAsDouble - start < 20, $"With a tap every {pause} s, the lesson doesn't get on in 20 s.");
        }
    }

    [Fact]
    public void WithFiveTapsASecondALessonGoesOnOnlyAfterTheTimeToReadIt()
    {
        OpenRace(isNew: true);
        RunUntil(static () => View.infoPopup.Object.ActiveInTree, 20);
        double start = Clock.UnscaledTimeAsDouble;
        int letters = LettersOf(View.infoPopup.text.text);
        for (TutorialStep first = TutorialController.GetStep(); TutorialController.GetStep() == first;)
        {
            InputFeed.Tap(new Vector2(Screen.Width, Screen.Height) * 0.55f);
            Headless.Run(0.2);
        }
        // For 100 letters the step must last from 4.0 to 4.7 s: the lower bound keeps taps from
        // skipping the text, the upper one keeps the lesson from stalling.
        Assert.InRange(Clock.UnscaledTimeAsDouble - start, 0.04 * letters, (0.04 * letters) + 0.7);
    }

    /// <summary>Plays the whole first hour.</summary>
    [Fact]
    public void WithFiveTapsASecondEveryTextIsStillShownWholeForTheTimeToReadIt()
    {
        OpenRace(isNew: true);
        var shopper = new Shopper(Habits.Active);
        var seen = new Dictionary<string, double>();
        double since = 0;
        double cash = 0;
        // Five taps a second for 3600 s; the 12 frames after each tap make up its 0.2 s.
        for (int tap = 0; tap < 5 * 3600; tap++)
        {
            var before = Lesson;
            InputFeed.Tap(new Vector2(Screen.Width, Screen.Height) * 0.55f);
            for (int frame = 0; frame < 12; frame++)
            {
                Headless.Frames(1);
                if (!View.infoPopup.Object.ActiveInTree)
                    continue;
                string text = $"{Lesson} {View.infoPopup.text.Content.LocalizationId}";
                bool isWhole = !View.infoPopup.text.text.Contains(Typewriter.Unwritten, StringComparison.Ordinal);
                // A text still being written adds 0 but gets its entry, so one that never became
                // whole fails the check at the end.
                seen[text] = seen.GetValueOrDefault(text) + (isWhole ? Clock.UnscaledDeltaTime : 0);
            }
            bool isBusy = TutorialController.IsRunning || CardSetTutorialController.isShowing || IsAnythingOpen;
            // Seconds stuck in the same lesson or window; any change of Lesson during the tap's
            // frames starts the count again.
            since = isBusy && Lesson == before ? since + 0.2 : 0;
            // After three seconds the player finds what the lesson asks for, or closes a window that has opened by itself.
            if (since > 3 && !Finger.TryTap("TutorialHole") && !Finger.TryTap("Nickname") && !TutorialController.IsRunning)
                GUIController.instance.CloseAllWindows();
            if (isBusy || tap % 50 > 0 || !TutorialController.GetUpgradeTutorialFinish())
                continue;
            // Fifty taps take 10 s, so the gain divided by 10 is income per second. Cash is read
            // again after the visit, so that spending doesn't lower the next gain.
            shopper.Visit((PlayerAmountController.Instance.SoftAmount.GetValue() - cash) / 10);
            cash = PlayerAmountController.Instance.SoftAmount.GetValue();
            Finger.TryTap("BossBattle");
        }
        // Assert.All passes on an empty collection, so the hour must first prove that it got far
        // and showed enough texts.
        Assert.True(StageNumber > 10 && seen.Count > 30, $"{seen.Count} texts up to stage {StageNumber}.");
        Assert.All(seen, static text =>
        {
            // The localization id follows the last space of the key. Up to 25 letters the minimum
            // of 1 s applies; 100 letters need 4 s.
            double reading = Math.Max(1, 0.04 * LettersOf(LocalizationManager.GetText(text.Key[(text.Key.LastIndexOf(' ') + 1)..])));
            Assert.True(text.Value >= reading, $"'{text.Key}' was to be read for {text.Value:0.0} s, and takes {reading:0.0}.");
        });
    }

    /// <summary>The length of a text without its markup.</summary>
    private static int LettersOf(string text) => Regex.Replace(text, "<[^>]*>", "").Length;
}
