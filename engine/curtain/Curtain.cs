namespace Engine;

/// <summary>
/// Keeps the window moving while the game is busy for longer than a frame. What a driver draws for the first time can take
/// it a third of a second, and can't be cut into pieces. So while the curtain is down, threads of its own show a diorama with the
/// UI that lies over it, and the game's frames, which go on as ever, may take as long as they need.
/// </summary>
public static class Curtain
{
    public static bool IsDown { get; private set; }

    /// <summary>Neither down nor on its way up: the window shows the game's own frames.</summary>
    public static bool IsGone => Picture == null;

    /// <summary>Whether this frame is drawn although nobody sees it.</summary>
    public static bool IsRehearsing { get; private set; }

    /// <summary>Milliseconds between two of its pictures at the most, from the first to the last; 0 until it was down and has gone.</summary>
    public static double LongestFrame { get; private set; }

    internal static DioramaPicture? Picture { get; private set; }

    /// <summary>Only a window has one; elsewhere nobody waits for a frame.</summary>
    internal static bool IsThere { get; set; }

    /// <summary>Whether nobody sees this frame.</summary>
    internal static bool Hides { get; private set; }

    internal static float LiftSeconds { get; private set; }

    /// <summary>Hides all that is drawn before a picture, which fills the screen and is the root of its UI.</summary>
    public static void Lower(DioramaPicture picture)
    {
        if (!IsThere || !IsGone)
            return;
        Picture = picture;
        IsDown = Hides = true;
    }

    /// <summary>Has this frame drawn behind the curtain, so that the driver knows all that is in it when it counts.</summary>
    public static void Rehearse() => IsRehearsing = Hides;

    /// <summary>
    /// Dissolves what it shows into the game's frames, from the next one on. These should be without it; its graphics have to
    /// live until it <see cref="IsGone"/>.
    /// </summary>
    public static void Lift(float seconds)
    {
        IsDown = false;
        LiftSeconds = seconds;
    }

    internal static void BeginFrame()
    {
        Hides = IsDown;
        IsRehearsing = false;
    }

    /// <summary>It has risen, or can't be shown.</summary>
    internal static void Drop(double longestFrame)
    {
        Picture = null;
        IsDown = false;
        LongestFrame = longestFrame;
    }

    internal static void Reset()
    {
        Drop(0.0);
        IsThere = Hides = IsRehearsing = false;
    }
}
