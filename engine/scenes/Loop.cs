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

    /// <summary>Cameras, UI and developer tools: set by the renderer; nothing draws headless.</summary>
    public static Action? Draw { get; set; }

    /// <summary>Set by whoever wants to know where the time of the frames goes.</summary>
    public static FrameCosts? Costs { get; set; }

    /// <summary>Set once the game shall end after this frame.</summary>
    public static bool IsQuitting { get; private set; }

    public static bool IsPaused { get; private set; }

    /// <summary>Runs one frame of a length in seconds.</summary>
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

    /// <summary>Takes the place of a frame behind a minimised window: the game stands still, and what it still saves reaches the disk.</summary>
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

    /// <summary>The window was minimised or the system sleeps (true), or is back (false).</summary>
    public static void SetPaused(bool paused)
    {
        if (paused == IsPaused)
            return;
        IsPaused = paused;
        // The computer may have slept through a flight.
        TimeZoneInfo.ClearCachedData();
        SoundOutput.SetPaused(paused);
        World.Tell(c => c.OnPaused(paused), "pause step");
        if (paused)
            Settings.FlushNow();
    }

    /// <summary>The computer slept and is awake again. No system says so before: that the game went out of sight is told now, with the date of then.</summary>
    public static void WakeUp(DateTime asleepSince)
    {
        // Behind a minimised window the pause goes on.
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
        // The first focus of a new window is no return of one that was lost.
        if (focused != focusLost)
            return;
        focusLost = !focused;
        World.Tell(c => c.OnFocus(focused), "focus step");
    }

    /// <summary>Asks every component to save its state and ends the game after this frame. All is saved when it returns.</summary>
    /// <remarks>Another thread may call it where the main one is lost in the system; it waits for a frame that runs.</remarks>
    public static void Quit()
    {
        using Lock.Scope alone = running.EnterScope();
        if (IsQuitting)
            return;
        IsQuitting = true;
        World.Tell(static c => c.OnQuit(), "quit step");
        Settings.FlushNow();
    }

    /// <summary>Forgets everything that lives, for a new game in the same process.</summary>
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
        // The float step is compared with some slack, or 50 steps a second would be 49 now and then.
        while (fixedRest >= Clock.FixedDeltaTime - 1e-7)
        {
            fixedRest -= Clock.FixedDeltaTime;
            Clock.FixedTime += Clock.FixedDeltaTime;
            World.RunFixedSteps();
            Boxes.RunContacts();
        }
    }

    /// <summary>Runs what waits now. What these calls post in turn runs in the next frame, or one that tries again at once would hold this frame for ever.</summary>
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
                // One of the calls may have begun the game anew.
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
