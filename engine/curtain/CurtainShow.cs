using System;
using System.Diagnostics;
using System.Threading;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The thread that has the window until the <see cref="Curtain"/> is gone. At a steady beat it shows the film's next picture and
/// whatever the game handed over last. All public members are for the game's thread.
/// </summary>
internal sealed class CurtainShow
{
    /// <summary>Milliseconds for which it waits for a film that is late, before the rest moves on without it.</summary>
    private const int Patience = 100;

    /// <summary>Milliseconds between two recordings of the UI: they take the game's time, and what moves needs none.</summary>
    private const int BetweenLooks = 50;

    private readonly IPane pane;
    private readonly DioramaPicture picture;
    private readonly DioramaFilm film;
    private readonly CurtainSheet sheet = new();
    private readonly ManualResetEventSlim seen = new(true);
    private readonly ManualResetEventSlim stop = new(false);
    private readonly ManualResetEventSlim over = new(false);

    // Handed over by the game's thread, and taken by this one.
    private UiRecording? nextUi;
    private SKImage? nextGame;
    private float liftSeconds;
    private long lookedAt;

    private volatile UiRecording ui;
    private SKImage? game;
    private long liftedAt;
    private long? shownAt;

    public CurtainShow(IPane pane, ISideContext forFilm, DioramaPicture picture)
    {
        this.pane = pane;
        this.picture = picture;
        picture.IsFilmed = true;
        ui = Look();
        film = new DioramaFilm(forFilm, picture.Diorama, () => ui.Size);
    }

    /// <summary>It has let go of the window: the curtain has risen, or can't be shown any longer.</summary>
    public bool IsOver => over.IsSet;

    /// <summary>In milliseconds; final once it is over.</summary>
    public double LongestFrame { get; private set; }

    public void Begin(Backstage backstage)
    {
        backstage.Run("Diorama", film.Run);
        // The first picture takes longest: it is ready before the window appears.
        sheet.Draw(ui, null, 0f).Dispose();
        pane.Fit();
        backstage.Run("Curtain", Run);
    }

    /// <summary>Hands over what this frame of the game has in front of the curtain.</summary>
    public void Update()
    {
        if (Stopwatch.GetElapsedTime(lookedAt).TotalMilliseconds < BetweenLooks)
            return;
        pane.Fit();
        Interlocked.Exchange(ref nextUi, Look())?.Dispose();
    }

    /// <summary>Hands over a frame of the game itself; with the first one the curtain begins to rise.</summary>
    public void Dissolve(SKImage frame, float seconds)
    {
        pane.Fit();
        liftSeconds = seconds;
        Interlocked.Exchange(ref nextGame, frame)?.Dispose();
    }

    public void SetSeen(bool isSeen)
    {
        if (isSeen)
            seen.Set();
        else
            seen.Reset();
    }

    /// <summary>Lets go of the window, as soon as the picture that is under way is shown.</summary>
    public void End()
    {
        stop.Set();
        seen.Set();
        over.Wait();
        nextUi?.Dispose();
        nextGame?.Dispose();
        pane.TakeBack();
    }

    private UiRecording Look()
    {
        var now = new UiRecording(picture);
        lookedAt = Stopwatch.GetTimestamp();
        return now;
    }

    private void Run()
    {
        try
        {
            long due = Stopwatch.GetTimestamp();
            while (ShowNext())
            {
                // A collection stops all threads. If one is due soon, the time until the next picture is the best for it.
                GC.Collect(0, GCCollectionMode.Optimized);
                if (stop.Wait(UntilNext(ref due)))
                    break;
                WaitUntilSeen();
            }
        }
        catch (Exception e)
        {
            Log.Error("Showing the curtain", e);
        }
        film.Stop();
        pane.Leave();
        over.Set();
        ui.Dispose();
        game?.Dispose();
        sheet.Dispose();
    }

    /// <summary>Milliseconds until the next picture; lost time is not made up for by a rush.</summary>
    private static int UntilNext(ref long due)
    {
        long now = Stopwatch.GetTimestamp();
        due = Math.Max(due + (Stopwatch.Frequency / DioramaFilm.Rate), now);
        return (int)Stopwatch.GetElapsedTime(now, due).TotalMilliseconds;
    }

    private void WaitUntilSeen()
    {
        if (seen.IsSet)
            return;
        seen.Wait();
        // The time in which nobody looked was no frame.
        shownAt = Stopwatch.GetTimestamp();
    }

    /// <summary>Answers whether another picture follows.</summary>
    private bool ShowNext()
    {
        TakeOver();
        // Once the game shines through, its frames matter more than the film's: nobody waits for those.
        bool isRising = game != null;
        bool isStuck = false;
        if (film.TryTake(out SKImage? shot, isRising ? 0 : Patience))
            picture.Take(shot);
        else
            isStuck = film.IsRunning && !isRising;
        float risen = isRising ? (float)Math.Min(Stopwatch.GetElapsedTime(liftedAt).TotalSeconds / liftSeconds, 1.0) : 0f;
        using SKPixmap pixels = sheet.Draw(ui, game, risen);
        bool isShown = pane.Show(pixels);
        // A bar that moves over a road that has got stuck is no frame.
        if (!isStuck)
        {
            LongestFrame = Math.Max(LongestFrame, Stopwatch.GetElapsedTime(shownAt ?? Stopwatch.GetTimestamp()).TotalMilliseconds);
            shownAt = Stopwatch.GetTimestamp();
        }
        return isShown && risen < 1f;
    }

    private void TakeOver()
    {
        if (Interlocked.Exchange(ref nextUi, null) is { } newUi)
        {
            ui.Dispose();
            ui = newUi;
        }
        if (Interlocked.Exchange(ref nextGame, null) is { } newGame)
        {
            if (game == null)
                liftedAt = shownAt ?? Stopwatch.GetTimestamp();
            game?.Dispose();
            game = newGame;
        }
    }
}
