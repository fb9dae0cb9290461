/*
 * Prepares clock, random numbers, screen and folders, then starts the game and steps it through a
 * script with frames of a fixed length. In each round Act sends the input and calls that are due,
 * Loop.Frame runs the game, and Take saves the pictures that show the result. Act and Take share
 * the index next, so actions and pictures keep the order of the sorted steps. The run ends with an
 * exit code, which is 1 if errors were logged.
 */
using System;
using System.Diagnostics;
using System.IO;
using System.Numerics;

namespace Engine;

/// <summary>Runs the game by a script, without a window and with a stepped clock: for pictures, films and automatic tests.</summary>
internal sealed class ScriptedRun
{
    /// <summary>How many frames a drag takes: a quarter of a second.</summary>
    private const int DragFrames = 15;

    private readonly LaunchOptions options;
    private readonly Offscreen offscreen;
    private readonly FrameTimes times = new();
    private int next;
    private ScriptStep drag;
    /// <summary>
    /// Runs from 1 to DragFrames during a drag; a larger number means that there is none.
    /// </summary>
    private int dragFrame = DragFrames + 1;
    private int filmed;

    private ScriptedRun(LaunchOptions options, Offscreen offscreen)
    {
        this.options = options;
        this.offscreen = offscreen;
    }

    public static int Run(LaunchOptions options, Action<string?> start)
    {
        using var offscreen = new Offscreen();
        // All this comes before start is called, so that the first scene already meets the stepped
        // clock, the seed and the player's folder.
        Clock.RunByHand(options.Date);
        Rng.Seed(options.Seed);
        (int width, int height) = options.Size ?? (LaunchOptions.UsualWidth, LaunchOptions.UsualHeight);
        Screen.Resize(width, height);
        // Build each scene in one frame, so that the run is the same on slow and fast computers.
        Scenes.BackgroundBudget = 0.0;
        if (options.Data != null)
            DataFolder.Open(options.Data);
        if (options.Record != null)
            SoundOutput.OpenFile(options.Record);
        new ScriptedRun(options, offscreen).Play(start);
        SoundOutput.Close();
        if (Log.Errors > 0)
            Console.Error.WriteLine($"{Log.Errors} errors, the last one: {Log.LastError}");
        return Log.Errors == 0 ? 0 : 1;
    }

    private void Play(Action<string?> start)
    {
        // Draw all frames only if the run measures how long they take. Otherwise only the saved pictures are drawn.
        offscreen.IsBlind = options.Play <= 0.0;
        start(options.Scene);
        double end = options.Play;
        if (options.Steps.Count > 0)
            end = Math.Max(end, options.Steps[^1].At);
        if (options.FilmFolder != null)
            end = Math.Max(end, options.FilmTo);
        // One frame more, because Act works before a frame: an action at the very end still needs
        // one in which it counts.
        int frames = (int)Math.Ceiling(end / Headless.FrameSeconds) + 1;
        for (int i = 1; i <= frames && !Loop.IsQuitting; i++)
        {
            Act();
            if (options.Play > 0.0 && i == FrameTimes.FirstFrames + 1)
                Loop.Costs = new FrameCosts();
            long began = Stopwatch.GetTimestamp();
            long bytes = GC.GetAllocatedBytesForCurrentThread();
            Loop.Frame(Headless.FrameSeconds);
            // Measured before Take, so that saving a picture doesn't count as part of the frame.
            times.Add(Stopwatch.GetElapsedTime(began).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - bytes);
            Take();
        }
        Loop.Quit();
        if (options.Play > 0.0)
            Console.WriteLine($"{times.Report()}\nMilliseconds each: {Loop.Costs?.Report()}");
    }

    /// <summary>Carries out the actions that are due before this frame.</summary>
    private void Act()
    {
        // A drag that has begun goes on with one position a frame: in frame 5 of 15 the finger is
        // a third of the way, and in frame 15 it is lifted at the end.
        if (dragFrame <= DragFrames)
        {
            TouchPhase phase = dragFrame == DragFrames ? TouchPhase.Ended : TouchPhase.Moved;
            InputFeed.Touch(0, phase, Place(Vector2.Lerp(drag.From, drag.To, (float)dragFrame++ / DragFrames)));
        }
        for (; next < options.Steps.Count && IsDue(options.Steps[next].At); next++)
        {
            ScriptStep step = options.Steps[next];
            switch (step.Act)
            {
                case ScriptAct.Shot:
                    // Take must save this picture before later steps may act. If a tap and then a
                    // picture are due at second 1, the tap is sent first and the picture shows the
                    // frame that received it.
                    return;
                case ScriptAct.Tap:
                    InputFeed.Tap(Place(step.From));
                    break;
                case ScriptAct.Drag:
                    drag = step;
                    dragFrame = 1;
                    InputFeed.Touch(0, TouchPhase.Began, Place(step.From));
                    break;
                case ScriptAct.Click:
                    Click(step);
                    break;
                case ScriptAct.Call:
                    ScriptedCall.Run(step);
                    break;
                case ScriptAct.Key:
                    InputFeed.Press(Enum.Parse<Key>(step.Text, ignoreCase: true));
                    break;
                case ScriptAct.Type:
                    InputFeed.Text(step.Text);
                    break;
            }
        }
    }

    /// <summary>Saves the pictures that are due after this frame.</summary>
    private void Take()
    {
        for (; next < options.Steps.Count && options.Steps[next].Act == ScriptAct.Shot && IsDue(options.Steps[next].At); next++)
        {
            offscreen.Save(options.Steps[next].Text);
            Console.WriteLine(options.Steps[next].Text);
        }
        // At most one picture a frame. From 0 to 1 with 0.1 between them makes 11, and the last
        // condition keeps out a twelfth at 1.1.
        if (options.FilmFolder != null && IsDue(options.FilmFrom + (filmed * options.FilmEvery)) && !IsDue(options.FilmTo + options.FilmEvery))
            offscreen.Save(Path.Combine(options.FilmFolder, $"{filmed++:0000}.png"));
    }

    /// <summary>
    /// Added-up frame lengths can fall just short of a round second; without the margin a step
    /// would slip by a frame.
    /// </summary>
    private static bool IsDue(double at) => Clock.UnscaledTimeAsDouble >= at - 1e-6;

    /// <summary>
    /// InputFeed counts from below: at a height of 960, a y of 200 becomes 760.
    /// </summary>
    private static Vector2 Place(Vector2 fromUpperLeft) => new(fromUpperLeft.X, Screen.Height - fromUpperLeft.Y);

    private static void Click(ScriptStep step)
    {
        if (World.FindObject(step.Text, includeInactive: false)?.Transform is not RectTransform target)
        {
            Log.Error($"At second {step.At} there is no '{step.Text}' to click.");
            return;
        }
        Vector3 middle = target.Middle;
        // Only units become pixels here. Place would turn the point over, but it already counts
        // from below.
        InputFeed.Tap(new Vector2(middle.X, middle.Y) * Screen.PixelsPerUnit);
    }
}
