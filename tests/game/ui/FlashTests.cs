/*
 * Measures the average brightness of each drawn picture around an event and fails if two
 * neighbouring pictures differ too much. Open prepares a small offscreen window with drawing to it
 * switched off, the test brings the game to the right moment, and Film switches it on for a few
 * frames. Events passed to one Film call happen in the same frame, which is how one popup
 * replacing another is tested.
 */
using System;
using Engine;
using Engine.Tests;
using SkiaSharp;
using Xunit;

namespace Game.Tests;

/// <summary>Films the moments in which a dark layer comes or goes. No picture may be much brighter or darker than the one before.</summary>
public sealed class FlashTests : RaceTest, IDisposable
{
    /// <summary>The largest step from one picture to the next, of 255. A layer that comes or goes at once makes a step of 25 or more.</summary>
    private const double MostStep = 16;

    private readonly Offscreen offscreen = new();

    private static GUIController Gui => GUIController.instance;

    public void Dispose() => offscreen.Dispose();

    [DrawingFact]
    public void TheScreenStaysDarkWhileALessonOpensAWindow()
    {
        PlayerPrefsController.Init();
        PlayerPrefsController.SetBool("TutorialFinished", true);
        Open(isNew: true);
        // The lesson has to offer its finger first, and the two seconds after it let the dark
        // layer settle, so that only the tap changes the brightness.
        RunUntil(static () => Finger.IsWithinReach("TutorialHole"), 20);
        Headless.Run(2);
        Film(static () => Finger.TapOn("TutorialHole"));
        Assert.True(Gui.garage.isOpened);
    }

    [DrawingFact]
    public void BossesWaitsAndPopupsLeaveNoFlash()
    {
        Open();
        Headless.Run(3);
        BlendController fades = Race.blend!;
        Film(fades.PlayBossAnim);
        Headless.Run(0.3);
        Film(static () => BossResult.instance.ShowWin("Iron Jaw", 10, 1f, isFirst: false));
        Film(fades.PlayBossAnim);
        Headless.Run(0.3);
        Assert.True(World.Need<BossEntrance>().Object.Active);
        Headless.Run(3);

        Film(Gui.ShowBlend);
        Headless.Run(0.3);
        Film(Gui.HideBlend);
        Film(Gui.ShowBlend);
        Headless.Run(0.3);
        Film(Gui.HideBlend, Gui.noInternetPopup.Show);
        Headless.Run(0.3);

        Film(Gui.exitPopup.Show, Gui.noInternetPopup.Close);
        Headless.Run(0.3);
        Film(Gui.exitPopup.Close, Gui.noInternetPopup.Show);
    }

    /// <summary>
    /// Attached and resized before the race is built. The picture is small because each pixel is
    /// read for each filmed frame.
    /// </summary>
    private void Open(bool isNew = false)
    {
        offscreen.Attach();
        Screen.Resize(90, 160);
        offscreen.IsBlind = true;
        OpenRace(isNew);
    }

    /// <summary>Films what happens, and the five pictures after it.</summary>
    private void Film(params Action[] events)
    {
        double largest = 0;
        double? last = null;
        Action? draw = Loop.Draw;
        // Hooks into the loop so that each picture is measured right after it is drawn. The first
        // one has no predecessor and counts as a step of 0.
        Loop.Draw = () =>
        {
            draw?.Invoke();
            double now = Brightness();
            largest = Math.Max(largest, Math.Abs(now - (last ?? now)));
            last = now;
        };
        offscreen.IsBlind = false;
        // This frame, from before the events, is what the first change is compared with.
        Headless.Frames(1);
        Array.ForEach(events, static happen => happen());
        Headless.Frames(5);
        offscreen.IsBlind = true;
        Loop.Draw = draw;
        // Brightness of 120, 110 and 97 gives steps of 10 and 13, which passes; 120 to 95 is 25
        // and fails. A largest step of 0 fails as well, since then nothing changed and the film
        // proves nothing.
        Assert.True(largest is > 0 and <= MostStep, $"{events[^1].Method.Name}: a step of {largest:0}.");
    }

    /// <summary>
    /// The three weights add up to 1, so the result runs from 0 for black to 255 for white.
    /// </summary>
    private double Brightness()
    {
        using SKBitmap picture = offscreen.Read();
        double sum = 0;
        foreach (SKColor pixel in picture.Pixels)
            sum += (0.299 * pixel.Red) + (0.587 * pixel.Green) + (0.114 * pixel.Blue);
        return sum / (picture.Width * picture.Height);
    }
}
