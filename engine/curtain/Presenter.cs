/*
 * Chooses in each frame who feeds the window, from the curtain's state and whether a show exists.
 * A lowered curtain first gets a show, which then receives UI recordings, and game frames once it
 * lifts. When the show is over, the window is taken back and the game's frames go there directly.
 */
using System;
using static SDL.SDL3;

namespace Engine;

/// <summary>Brings each frame of the game to the window: by itself, or through the <see cref="Curtain"/> while that has the window.</summary>
internal sealed unsafe class Presenter : IDisposable
{
    private readonly Display display;
    private readonly Func<IPane> openPane;
    private CurtainShow? show;

    public Presenter(Display display)
        : this(display, () => display.Context.IsSoftware ? new PlainPane(display) : new GlPane(display))
    {
    }

    public Presenter(Display display, Func<IPane> openPane)
    {
        this.display = display;
        this.openPane = openPane;
        SDL_GL_SetSwapInterval(1);
        Curtain.IsThere = true;
    }

    /// <summary>A minimised window needs no pictures.</summary>
    public void SetSeen(bool isSeen) => show?.SetSeen(isSeen);

    public void Show(Painter painter)
    {
        // Comes first because it clears the curtain's picture: the same call can then show the
        // game's frame directly.
        if (show is { IsOver: true })
            TakeWindowBack();
        if (Curtain.Picture is not { } picture)
        {
            if (painter.IsCurrent && !Curtain.Hides)
                display.Show(painter.Picture);
        }
        else if (show == null)
        {
            GiveWindowAway(picture);
        }
        else if (Curtain.IsDown)
        {
            show.Update();
        }
        else if (!Curtain.Hides)
        {
            // Not reached in the frame that calls Lift, which was begun as hidden; the next one is
            // the first handed over.
            show.Dissolve(painter.Picture.Read(), Curtain.LiftSeconds);
        }
    }

    public void Dispose()
    {
        // Ending the show also stops the film's loop, which has to happen before the threads are
        // joined.
        TakeWindowBack();
        display.Backstage.Join();
    }

    private void GiveWindowAway(DioramaPicture picture)
    {
        ISideContext? film = null;
        try
        {
            // Two contexts of one software driver must never draw at the same time.
            film = display.Context.IsSoftware ? new SecondDriver() : new GlContext(display.Backstage.Window());
            display.Context.Claim();
            show = new CurtainShow(openPane(), film, picture);
        }
        catch (NoGraphicsException e)
        {
            Log.Warn($"There is no curtain on this system ({e.Reason}), so the loader may stutter.");
            // Null if the film's context itself failed, set if only the pane couldn't be opened.
            film?.Abandon();
            display.Context.Claim(display.Window);
            // Otherwise the picture would stay, and each later frame would try to open the curtain
            // again.
            Curtain.Drop(0.0);
            return;
        }
        show.Begin(display.Backstage);
    }

    private void TakeWindowBack()
    {
        if (show == null)
            return;
        // Returns only when the curtain's thread has let go, so the longest frame read next is
        // final.
        show.End();
        Curtain.Drop(show.LongestFrame);
        show = null;
    }
}
