using System;
using System.Collections.Generic;
using System.Threading;

namespace Engine;

/// <summary>Runs the frames: the fixed order in which everything in the game happens.</summary>
public static class Loop
{
    private static readonly Queue<Action> fromOtherThreads = new();
    private static readonly Lock running = new();
    private static double fixedRest;
    private static bool focusLost;

    /// <summary>Draws cameras, UI and developer tools. The renderer sets it; without a renderer, as in most tests, it is null.</summary>
    public static Action? Draw { get; set; }

    /// <summary>Set it to measure how much time the parts of a frame take.</summary>
    public static FrameCosts? Costs { get; set; }

    /// <summary>Whether the game ends after this frame.</summary>
    public static bool IsQuitting { get; private set; }

    public static bool IsPaused { get; private set; }

    /// <summary>Runs one frame that lasts this many seconds.</summary>
    public static void Frame(double seconds)
    {
        using Lock.Scope alone = running.EnterScope();
        if (IsPaused)
            return;
        Costs?.BeginFrame();
        Clock.Advance(seconds);
        Input.BeginFrame();
        RunPosted();
        Costs?.EndPart("calls from other threads");
        World.RunStarts();
        Costs?.EndPart("OnStart");
        Pointers.Dispatch();
        Costs?.EndPart("taps");
        RunFixedSteps();
        Costs?.EndPart("OnFixedStep");
        World.RunSteps();
        Costs?.EndPart("OnStep");
        Tween.RunAll();
        Costs?.EndPart("tweens");
        Routines.Resume();
        Costs?.EndPart("routines");
        World.RunAfterSteps();
        Settings.EndFrame();
        Costs?.EndPart("OnAfterStep");
        SoundOutput.Frame(seconds);
        Costs?.EndPart("sound");
        DevGui.Run();
        Draw?.Invoke();
        Clock.RenderedFrameCount++;
        Costs?.EndPart("picture");
        World.RunBurials();
        Scenes.RunLoads();
        Costs?.EndPart("OnDestroyed and new scenes");
    }

    /// <summary>Runs instead of a frame while the window is minimised. The game stands still, but can save.</summary>
    public static void Idle()
    {
        using Lock.Scope alone = running.EnterScope();
        Host.Idle?.Invoke();
        Settings.EndFrame();
    }

    /// <summary>Hands a call over to the main thread: it runs at the start of the next frame. Safe from any thread.</summary>
    public static void Post(Action call)
    {
        lock (fromOtherThreads)
            fromOtherThreads.Enqueue(call);
    }

    /// <summary>Call it with true when the window was minimised, and with false when the game goes on.</summary>
    public static void SetPaused(bool paused)
    {
        if (paused == IsPaused)
            return;
        IsPaused = paused;
        // The player may have taken the computer to another time zone meanwhile.
        TimeZoneInfo.ClearCachedData();
        SoundOutput.SetPaused(paused);
        World.Tell(c => c.OnPaused(paused), "pause step");
        if (paused)
            Settings.FlushNow();
    }

    /// <summary>Call it after the computer has slept. While it reports the pause to the components, the clock shows when the sleep began.</summary>
    public static void WakeUp(DateTime asleepSince)
    {
        // The window is minimised: the game was paused before the sleep and stays paused.
        if (IsPaused)
            return;
        bool hadFocus = !focusLost;
        Clock.TellAsOf(asleepSince, static () =>
        {
            SetFocus(false);
            SetPaused(true);
        });
        SetPaused(false);
        if (hadFocus)
            SetFocus(true);
    }

    public static void SetFocus(bool focused)
    {
        // At its start the game counts as focused, so the first focus of its window isn't reported.
        if (focused != focusLost)
            return;
        focusLost = !focused;
        World.Tell(c => c.OnFocus(focused), "focus step");
    }

    /// <summary>Saves the game before this method returns. The game ends after this frame.</summary>
    /// <remarks>Another thread may call this method when the main thread hangs. The call waits until no frame is running.</remarks>
    public static void Quit()
    {
        using Lock.Scope alone = running.EnterScope();
        if (IsQuitting)
            return;
        IsQuitting = true;
        World.Tell(static c => c.OnQuit(), "quit step");
        Settings.FlushNow();
    }

    /// <summary>Resets the whole engine, so that a new game can begin in the same process.</summary>
    public static void Reset()
    {
        World.Reset();
        Routines.Reset();
        Tween.Reset();
        Scenes.Reset();
        Clock.Reset();
        Screen.Reset();
        Rng.Reset();
        Boxes.Reset();
        Bend.Reset();
        Camera.Reset();
        DrawList.Reset();
        Lighting.Reset();
        Renderer.Reset();
        Input.Reset();
        Ui.Reset();
        DevGui.Reset();
        Log.Reset();
        SoundOutput.Reset();
        Settings.Reset();
        Secrets.Reset();
        DataFolder.Reset();
        WebRequest.Reset();
        lock (fromOtherThreads)
            fromOtherThreads.Clear();
        fixedRest = 0.0;
        focusLost = IsPaused = IsQuitting = false;
        Draw = null;
        Costs = null;
    }

    private static void RunFixedSteps()
    {
        fixedRest += Clock.DeltaTime;
        // Allow for rounding errors: otherwise some seconds would have 49 steps instead of 50.
        while (fixedRest >= Clock.FixedDeltaTime - 1e-7)
        {
            fixedRest -= Clock.FixedDeltaTime;
            Clock.FixedTime += Clock.FixedDeltaTime;
            World.RunFixedSteps();
            Boxes.RunContacts();
        }
    }

    /// <summary>Runs only the calls that wait now. Otherwise a call that posts itself again would never let this frame end.</summary>
    private static void RunPosted()
    {
        int waiting;
        lock (fromOtherThreads)
            waiting = fromOtherThreads.Count;
        for (; waiting > 0; waiting--)
        {
            Action? call;
            lock (fromOtherThreads)
            {
                // One of the calls may have reset the engine, which also empties the queue.
                if (!fromOtherThreads.TryDequeue(out call))
                    return;
            }
            try
            {
                call();
            }
            catch (Exception e)
            {
                Log.Error("A call from another thread", e);
            }
        }
    }
}
