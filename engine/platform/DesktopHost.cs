using System;
using System.Diagnostics;
using System.IO;
using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Runs the game in its window until it ends: takes the window's events and shows the frames.</summary>
internal sealed unsafe class DesktopHost : IDisposable
{
    /// <summary>If more time than this passes between two frames, the computer has slept: no frame is that slow.</summary>
    private const double SleepSeconds = 10.0;

    /// <summary>The running game checks this often whether it was started again. The second start checks just as often for an answer.</summary>
    private const int CallMilliseconds = 250;

    /// <summary>The second start gives up after this many checks. A game that is building its first scene can't answer at once.</summary>
    private const int CallPatience = 20;

    private readonly Display display;
    private readonly FrameLimiter limiter = new();
    private readonly SwapInterval interval = new();
    private readonly Pace pace;
    private readonly WindowEvents events;
    private readonly WindowMemory memory;
    private readonly WindowSystem system;
    private readonly FolderClaim claim;
    private Painter painter;
    private GameRectangle place;
    private bool typing;
    private WindowPlace typingPlace;
    private bool staysOn;
    private volatile bool ended;
    private long lookedForCall;

    private DesktopHost(string title, LaunchOptions options, string folder, FolderClaim claim)
    {
        this.claim = claim;
        // Docks and sound mixers show this name. Without it they would show the name of the program that runs the game.
        SDL_SetAppMetadata(title, null, title);
        display = Display.Open(title, LaunchOptions.UsualWidth, LaunchOptions.UsualHeight, offscreen: false);
        SDL_SetWindowMinimumSize(display.Window, 270, 480);
        memory = new WindowMemory(display.Window, folder);
        memory.Restore(options.Size);
        display.Begin();
        WindowIcon.Set(display.Window);
        system = WindowSystem.Of(display.Window);
        events = new WindowEvents(display.Window);
        FitWindow();
        pace = new Pace(hasTime: !display.IsSoftware);
        painter = new Painter(display.Graphics);
        Renderer.Attach(painter);
        Input.ReadClipboard = static () => SDL_GetClipboardText() ?? "";
        Input.WriteClipboard = static text => SDL_SetClipboardText(text);
    }

    public static int Run(string title, LaunchOptions options, Action<string?> start)
    {
        // RealtimeSinceStartup counts from its first use.
        _ = Clock.RealtimeSinceStartup;
        string folder = options.Data ?? DataFolder.Usual(title);
        using FolderClaim? claim = FolderClaim.Take(folder);
        if (claim == null)
            return ShowRunning(title, folder, options);
        // The log comes first, so that it can report what goes wrong with the rest.
        Log.ToFile(Path.Combine(folder, "log.txt"));
        using var host = new DesktopHost(title, options, folder, claim);
        DataFolder.Open(folder);
        SoundOutput.OpenDevice();
        // The game also saves if its process is ended from outside, or if the terminal that started it is closed.
        using PosixSignalRegistration ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, host.EndSoon);
        using PosixSignalRegistration stopped = PosixSignalRegistration.Create(PosixSignal.SIGINT, host.EndSoon);
        using PosixSignalRegistration left = PosixSignalRegistration.Create(PosixSignal.SIGHUP, host.EndSoon);
        start(options.Scene);
        host.Play();
        host.memory.Keep();
        SoundOutput.Close();
        return 0;
    }

    public void Dispose()
    {
        Renderer.Attach(null);
        painter.Dispose();
        display.Dispose();
    }

    /// <summary>Called when the game is running already: brings its window to the front, or else shows a message.</summary>
    private static int ShowRunning(string title, string folder, LaunchOptions options)
    {
        int left = CallPatience;
        bool Wait()
        {
            SDL_Delay(CallMilliseconds);
            return --left > 0;
        }
        Win32.LetOthersComeForward();
        if (options.Restored == null && FolderClaim.Call(folder, options.Address ?? "", Wait))
            return 0;
        Host.Tell(title, "The game is running already. If you can't see its window, log off and on again.");
        return 1;
    }

    private void EndSoon(PosixSignalContext signal)
    {
        signal.Cancel = true;
        ended = true;
    }

    private void Play()
    {
        long last = Stopwatch.GetTimestamp();
        DateTime lastDate = Clock.UtcNow;
        while (!Loop.IsQuitting)
        {
            // Compare dates to notice a sleep, because the stopwatch may have stopped. Do this before events.Take reports what happened meanwhile.
            DateTime date = Clock.UtcNow;
            bool slept = (date - lastDate).TotalSeconds > SleepSeconds;
            if (slept)
                Loop.WakeUp(lastDate);
            lastDate = date;
            // Do this before events.Take, too: a button that the player presses now mustn't count as pressed during all of these frames.
            // With a debugger, the time was probably spent at a breakpoint.
            if (events.IsCovered && !slept && !Debugger.IsAttached)
            {
                long turn = Stopwatch.GetTimestamp();
                double left = MissedFrames.MakeUp(Stopwatch.GetElapsedTime(last, turn).TotalSeconds);
                last = turn - (long)(left * Stopwatch.Frequency);
            }
            events.Take(place);
            KeepScreenOn();
            if (ended)
                Loop.Quit();
            AnswerCall();
            if (events.IsMinimised)
            {
                // No frames run while the window is minimised, and the next frame doesn't make up for that time.
                Loop.SetPaused(true);
                Loop.Idle();
                SDL_WaitEventTimeout(null, 250);
                last = Stopwatch.GetTimestamp();
                lastDate = Clock.UtcNow;
                continue;
            }
            Loop.SetPaused(false);
            long now = Stopwatch.GetTimestamp();
            double seconds = slept ? Headless.FrameSeconds : Stopwatch.GetElapsedTime(last, now).TotalSeconds;
            last = now;
            FitWindow();
            memory.Follow();
            FollowPace(seconds);
            // While the window is covered the game goes on and earns, but doesn't draw.
            painter.IsBlind = events.IsCovered;
            Loop.Frame(seconds);
            FollowTyping();
            // The first frame only loads the first scene, so there is nothing to show yet.
            if (Clock.FrameCount > 1 && !painter.IsBlind)
                display.Show(painter.Picture);
            if (display.IsLost)
                Recover();
            limiter.Wait(Screen.TargetFrameRate);
        }
    }

    /// <summary>Chooses how the next picture is drawn and shown, from how long the last frame took.</summary>
    private void FollowPace(double seconds)
    {
        double refreshRate = display.RefreshRate;
        interval.Follow(refreshRate, Screen.TargetFrameRate);
        // While a scene is being built or the window is covered, frames may be late although drawing is fast.
        if (Scenes.Loads.Count == 0 && !events.IsCovered)
        {
            interval.Add(seconds, Screen.TargetFrameRate, limiter.HadSpare);
            // If frames are late because of a long interval, the smooth edges may stay.
            if (interval.Refreshes == 1 || !pace.HasTime)
                pace.Add(seconds, Math.Min(Screen.TargetFrameRate, refreshRate));
        }
        display.Graphics.Samples.AreSeveral = pace.HasTime;
        if (!display.SetInterval(interval.Refreshes))
            interval.GiveUp();
    }

    private void AnswerCall()
    {
        long now = Environment.TickCount64;
        if (now - lookedForCall < CallMilliseconds)
            return;
        lookedForCall = now;
        if (claim.TakeCall() is not { } address)
            return;
        system.BringToFront();
        if (address.Length > 0)
            Host.Open(address);
    }

    private void FitWindow()
    {
        (int width, int height) = display.PixelSize;
        place = GameRectangle.Within(width, height);
        Screen.Dpi = 96f * MathF.Max(SDL_GetWindowDisplayScale(display.Window), 0.5f);
        Screen.Resize(place.Width, place.Height);
    }

    /// <summary>Keeps the screen on if the game wants it and is in front. Otherwise the computer may go dark and lock as it always does.</summary>
    private void KeepScreenOn()
    {
        bool isWanted = Screen.StaysOn && events.IsInFront;
        if (isWanted == staysOn)
            return;
        staysOn = isWanted;
        if (staysOn)
            SDL_DisableScreenSaver();
        else
            SDL_EnableScreenSaver();
    }

    /// <summary>Switches the system's text input on or off, as the game needs it now.</summary>
    private void FollowTyping()
    {
        if (Input.WantsText != typing)
        {
            typing = Input.WantsText;
            if (typing)
                SDL_StartTextInput(display.Window);
            else
                SDL_StopTextInput(display.Window);
        }
        if (typing && TextField.Focused is { } field)
            ShowCaret(field);
    }

    /// <summary>Tells the system where to open its list of Japanese, Korean or Chinese words: beside the caret.</summary>
    private void ShowCaret(TextField field)
    {
        int height = display.PixelSize.Height;
        float density = SDL_GetWindowPixelDensity(display.Window);
        (Vector2 lower, Vector2 upper) = field.CaretPlace;
        Vector2 from = place.ToWindow(upper, height) / density;
        Vector2 to = place.ToWindow(lower, height) / density;
        var caret = new WindowPlace((int)from.X, (int)from.Y, 1, (int)(to.Y - from.Y));
        if (caret == typingPlace)
            return;
        typingPlace = caret;
        var area = new SDL_Rect { x = caret.X, y = caret.Y, w = caret.Width, h = caret.Height };
        SDL_SetTextInputArea(display.Window, &area, 0);
    }

    private void Recover()
    {
        Log.Warn("The graphics driver started anew; everything is sent to it again.");
        painter.Dispose();
        display.Renew();
        painter = new Painter(display.Graphics);
        Renderer.Attach(painter);
    }
}
