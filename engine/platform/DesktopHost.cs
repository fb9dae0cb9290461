using System;
using System.Diagnostics;
using System.IO;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Engine;

/// <summary>The game in its window: events in, frames out, until the player closes it.</summary>
internal sealed unsafe class DesktopHost : IDisposable
{
    /// <summary>A gap this long between two frames was the sleep of the computer, not a slow frame.</summary>
    private const double SleepSeconds = 10.0;

    private readonly Display display;
    private readonly FrameLimiter limiter = new();
    private readonly Pace pace;
    private readonly WindowEvents events;
    private Painter painter;
    private GameRectangle place;
    private bool typing;
    private bool awake;
    private volatile bool ended;

    private DesktopHost(string title, LaunchOptions options)
    {
        display = Display.Open(title, options.Width, options.Height, offscreen: false);
        SDL_GL_SetSwapInterval(1);
        SDL_SetWindowMinimumSize(display.Window, 270, 480);
        WindowIcon.Set(display.Window);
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
        // Real time counts from the first question for it.
        _ = Clock.RealtimeSinceStartup;
        string folder = options.Data ?? DataFolder.Usual(title);
        using FolderClaim? claim = FolderClaim.Take(folder);
        if (claim == null)
        {
            Host.Tell(title, "The game is running already.");
            return 1;
        }
        using var host = new DesktopHost(title, options);
        // First the log: it shall tell what is wrong with the settings.
        Log.ToFile(Path.Combine(folder, "log.txt"));
        DataFolder.Open(folder);
        SoundOutput.OpenDevice();
        // Whoever ends the process from outside still gets a saved game.
        using PosixSignalRegistration ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, host.EndSoon);
        using PosixSignalRegistration stopped = PosixSignalRegistration.Create(PosixSignal.SIGINT, host.EndSoon);
        start(options.Scene);
        host.Play();
        SoundOutput.Close();
        return 0;
    }

    public void Dispose()
    {
        Renderer.Attach(null);
        painter.Dispose();
        display.Dispose();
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
            // Some systems stop the running clock during sleep, so the date decides. What else happened meanwhile, such as
            // the lock of the screen, is told afterwards.
            DateTime date = Clock.UtcNow;
            bool slept = (date - lastDate).TotalSeconds > SleepSeconds;
            if (slept)
                Loop.WakeUp(lastDate);
            lastDate = date;
            events.Take(place);
            if (ended)
                Loop.Quit();
            if (events.IsMinimised)
            {
                // No frame runs and none is missing afterwards.
                Loop.SetPaused(true);
                Host.Idle?.Invoke();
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
            // While a scene is built frames are long by themselves, and a window that nobody sees may get fewer of them.
            if (Scenes.Loads.Count == 0 && !display.IsOccluded)
                pace.Add(seconds, Math.Min(Screen.TargetFrameRate, display.RefreshRate));
            display.Graphics.Samples.AreSeveral = pace.HasTime;
            Loop.Frame(seconds);
            FollowWishes();
            // The first frame only brings the first scene in.
            if (Clock.FrameCount > 1)
                display.Show(painter.Picture, place.X, place.Y);
            if (display.IsLost)
                Recover();
            limiter.Wait(Screen.TargetFrameRate);
        }
    }

    private void FitWindow()
    {
        (int width, int height) = display.PixelSize;
        place = GameRectangle.Within(width, height);
        Screen.Dpi = 96f * MathF.Max(SDL_GetWindowDisplayScale(display.Window), 0.5f);
        Screen.Resize(place.Width, place.Height);
    }

    /// <summary>What the game wants of the system changes with the screens it shows.</summary>
    private void FollowWishes()
    {
        if (Input.WantsText != typing)
        {
            typing = Input.WantsText;
            if (typing)
                SDL_StartTextInput(display.Window);
            else
                SDL_StopTextInput(display.Window);
        }
        if (Screen.StaysOn != awake)
        {
            awake = Screen.StaysOn;
            if (awake)
                SDL_DisableScreenSaver();
            else
                SDL_EnableScreenSaver();
        }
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
