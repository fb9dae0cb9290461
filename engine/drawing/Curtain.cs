using System;
using System.Diagnostics;

namespace Engine;

/// <summary>
/// While it is down, nobody sees what is made ready behind it. Whatever is drawn for the first time takes many times
/// longer than later (shaders, letters, meshes), so each frame lets only as much of it in as fits, until all has been drawn once.
/// In front of it stands what survives scene loads.
/// </summary>
public static class Curtain
{
    private const double UsualBudget = 8.0;

    private static bool isUiNew;
    private static bool isHolding;
    private static int wholeFrames;
    private static bool isResting;
    private static bool hasLet;
    private static long began;
    private static long spent;

    /// <summary>Another picture is due within a frame: time to move on, by <see cref="Clock.RealtimeSinceStartup"/>.</summary>
    public static event Action? Moved;

    /// <summary>Whoever lowers it shows something in front of it, and lifts it once it <see cref="IsReady"/>.</summary>
    public static bool IsDown
    {
        get;
        set
        {
            field = value;
            isUiNew = false;
            wholeFrames = 0;
        }
    }

    /// <summary>Milliseconds a frame for first drawings; one takes place even if there is no time.</summary>
    public static double Budget { get; set; } = UsualBudget;

    /// <summary>Whether the latest frame was whole: nothing had to wait.</summary>
    public static bool IsReady => !IsDown || wholeFrames > 0;

    /// <summary>The world's cameras wait for the UI, or the first frames with both would be the longest of all.</summary>
    public static bool HoldsWorld => IsDown && isUiNew;

    /// <summary>Whether the first drawings of this frame, with the one that is under way, have taken their time.</summary>
    internal static bool IsFull => IsTooLong(spent + Stopwatch.GetTimestamp() - began);

    /// <summary>Draws and shows what is in front, if the latest picture is not too young; set by the window.</summary>
    internal static Action? Show { get; set; }

    /// <summary>
    /// Called between the parts of a long step that can't be spread over frames: what is in front moves on, and nothing
    /// else in the game notices.
    /// </summary>
    public static void Move()
    {
        if (IsDown)
            Show?.Invoke();
    }

    internal static void TellMoved() => Moved?.Invoke();

    /// <summary>This frame has start steps to run, and that is enough.</summary>
    internal static void Rest() => isResting = true;

    internal static void BeginFrame()
    {
        isResting = false;
        isHolding = HoldsWorld;
        hasLet = false;
        spent = 0;
    }

    internal static void EndFrame() => wholeFrames = isHolding ? 0 : wholeFrames + 1;

    internal static void BeginUi() => isUiNew = false;

    /// <summary>There is an element that was never drawn.</summary>
    internal static void Expect()
    {
        isUiNew = true;
        wholeFrames = 0;
    }

    /// <summary>Asks for a first drawing; false puts it off to a later frame.</summary>
    internal static bool Lets()
    {
        if (!IsDown)
            return true;
        if (isResting || (hasLet && IsTooLong(spent)))
        {
            isHolding = true;
            return false;
        }
        hasLet = true;
        began = Stopwatch.GetTimestamp();
        return true;
    }

    /// <summary>The first drawing has taken place.</summary>
    internal static void Took() => spent += Stopwatch.GetTimestamp() - began;

    internal static void Reset()
    {
        IsDown = false;
        Budget = UsualBudget;
        Moved = null;
        Show = null;
    }

    private static bool IsTooLong(long ticks) => Stopwatch.GetElapsedTime(0, ticks).TotalMilliseconds >= Budget;
}
