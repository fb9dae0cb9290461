/*
 * Keeps a capped list of messages and draws it as a movable window on the developer GUI. The
 * static log methods reach the single instance, which is made on demand, and end in LogMessage,
 * which stamps and stores the entry. OnDevGui draws the button that opens the window and, while it
 * is shown, calls DrawWindow. The window's own buttons only set flags, which OnDevGui applies once
 * drawing is over, so the state and the list stay the same during a pass.
 */
using System;
using System.Collections.Generic;
using System.Drawing;
using Engine;

namespace Quorvi.Utils.DevTools;

/// <summary>How serious an entry of the console is.</summary>
public enum EWarningType
{
    normal = 0,
    warning = 1,
    error = 2,
}

/// <summary>A console on the screen for the messages of tools. The newest entry is at the top.</summary>
public sealed class Logger : Component
{
    private const int MostEntries = 120;
    private const float LineHeight = 30f;
    private const float Head = 52f;

    /// <summary>How many letters fit into one line of the window.</summary>
    private const int LettersInLine = 46;

    /// <summary>
    /// Indexed by the number of EWarningType, so the order here must follow the enum: white for
    /// normal, yellow for warning, red for error.
    /// </summary>
    private static readonly Engine.Color[] styles = [Engine.Color.White, new(0.901f, 0.854f, 0.419f), new(0.98f, 0.356f, 0.321f)];

    private readonly List<_WarningType> infos = [];
    private RectangleF windowRect;
    private float scrollPosition;
    private bool initDone;
    private bool wantedState;
    private bool wantToClean;

    public static Logger? Instance =>
        World.One<Logger>() ?? Creator.CreateInstance<Logger>("Logger", "Logger(generated)(singleton)", dontDestroy: true);

    public bool Shown { get; private set; }

    public IReadOnlyList<_WarningType> Infos => infos;

    public static void Init() => Instance?.InitLogger();

    public static void Log(string newInfo) => Instance?.LogMessage(new _WarningType(newInfo, EWarningType.normal));

    public static void LogWarning(string newInfo) => Instance?.LogMessage(new _WarningType(newInfo, EWarningType.warning));

    public static void LogError(string newInfo) => Instance?.LogMessage(new _WarningType(newInfo, EWarningType.error));

    public void NativeLog(string message) => LogMessage(new _WarningType(message, EWarningType.normal));

    public void LogMessage(_WarningType newInfo)
    {
        InitLogger();
        // Entries arrive one at a time, so removing the single one at index 120 is enough to keep
        // the cap.
        infos.Insert(0, newInfo with { info = Clock.Now + " : " + newInfo.info });
        if (infos.Count > MostEntries)
            infos.RemoveAt(MostEntries);
    }

    public void CleanCollection()
    {
        infos.Clear();
        wantToClean = false;
    }

    protected override void OnDevGui()
    {
        SizeF screen = new(Screen.UiSize.X, Screen.UiSize.Y);
        if (DevGui.Button(new RectangleF(screen.Width - 130f, screen.Height - 64f, 130f, 64f), "Show\nconsole"))
        {
            InitLogger();
            // Both are set, because Shown is overwritten with wantedState after drawing and the
            // window would otherwise close again in the same pass.
            Shown = wantedState = true;
        }
        if (!Shown)
            return;
        DrawWindow();
        Shown = wantedState;
        if (wantToClean)
            CleanCollection();
    }

    /// <summary>
    /// Sets the window's place and size once only. Later calls, which come with each message, must
    /// not undo a move by the player.
    /// </summary>
    private void InitLogger()
    {
        if (initDone)
            return;
        initDone = true;
        windowRect = new RectangleF(10f, 10f, 0.7f * Screen.UiSize.X, 0.7f * Screen.UiSize.Y);
    }

    private void DrawWindow()
    {
        Drag();
        DevGui.Box(windowRect, "");
        DevGui.Box(new RectangleF(windowRect.X, windowRect.Y, windowRect.Width, Head), "My Window");
        if (DevGui.Button(new RectangleF(windowRect.Right - 250f, windowRect.Y + 4f, 120f, Head - 8f), "close"))
            wantedState = false;
        if (DevGui.Button(new RectangleF(windowRect.Right - 125f, windowRect.Y + 4f, 120f, Head - 8f), "clear"))
            wantToClean = true;

        float top = windowRect.Y + Head + 6f;
        float y = top - scrollPosition;
        foreach (_WarningType entry in infos)
        {
            string text = Wrap(entry.info, out int lines);
            // Two lines take 2 * 30 * 0.8 + 14 = 62 units.
            float height = (lines * LineHeight * 0.8f) + 14f;
            // Only entries that fit wholly between the head and the bottom edge are drawn. The
            // others still advance y, because the scroll limit below needs the height of the full
            // list.
            if (y >= top && y + height <= windowRect.Bottom)
                DevGui.Box(new RectangleF(windowRect.X + 6f, y, windowRect.Width - 12f, height), text, styles[(int)entry.warningType]);
            y += height + 4f;
        }
        // Adding the scroll position back gives the list's height regardless of scrolling. With
        // 1000 units of entries and 400 visible, scrolling stops at 600; a list that fits gives a
        // negative value and is held at 0.
        float below = y + scrollPosition - top - (windowRect.Bottom - top);
        scrollPosition = Math.Clamp(scrollPosition, 0f, Math.Max(0f, below));
    }

    /// <summary>Dragging the window's head moves the window. Dragging the entries, or turning the wheel, scrolls them.</summary>
    private void Drag()
    {
        scrollPosition -= Input.Wheel.Y * 3f * LineHeight;
        if (Input.TouchCount == 0)
            return;
        Touch touch = Input.GetTouch(0);
        System.Numerics.Vector2 moved = touch.Delta / Screen.PixelsPerUnit;
        // Where the finger was before this step's movement. A quick drag that has already left the
        // head or the window is thus still judged by where it started.
        System.Numerics.Vector2 at = (touch.Position / Screen.PixelsPerUnit) - moved;
        // Touches count y from the bottom and the GUI counts it from the top, hence this flip and
        // the minus sign when the window is moved.
        float y = Screen.UiSize.Y - at.Y;
        if (!windowRect.Contains(at.X, y))
            return;
        if (y < windowRect.Y + Head)
            windowRect.Offset(moved.X, -moved.Y);
        else
            scrollPosition += moved.Y;
    }

    private static string Wrap(string text, out int lines)
    {
        lines = 1;
        var wrapped = new System.Text.StringBuilder(text.Length + 8);
        int inLine = 0;
        foreach (string word in text.Split(' '))
        {
            // The count includes the space after each word. With 40 used, a word of 6 letters
            // still fits and one of 7 starts a new line. A word longer than the limit stays whole,
            // and the check for zero avoids an empty line before it.
            if (inLine > 0 && inLine + word.Length > LettersInLine)
            {
                wrapped.Append('\n');
                lines++;
                inLine = 0;
            }
            wrapped.Append(word).Append(' ');
            inLine += word.Length + 1;
        }
        return wrapped.ToString();
    }

    /// <summary>One entry of the console.</summary>
    public readonly record struct _WarningType(string info, EWarningType warningType);
}
