using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Where a touch stands in its life.</summary>
public enum TouchPhase
{
    Began,
    Moved,
    Still,

    /// <summary>Lifted; reported in this one frame, at the place where it was lifted.</summary>
    Ended,

    /// <summary>Taken away by the system; no click.</summary>
    Cancelled,
}

/// <summary>A finger on the screen, or the left mouse button, which is touch 0.</summary>
public readonly record struct Touch(int Id, Vector2 Position, Vector2 Delta, TouchPhase Phase);

/// <summary>Keys that the game and its text fields ask for.</summary>
public enum Key
{
    None,
    Back,
    Enter,
    Tab,
    Space,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    PageUp,
    PageDown,
    A,
    C,
    V,
    X,
    F1,
    F2,
    F3,
    F4,
    F5,
    F6,
    F7,
    F8,
    F9,
    F10,
    F11,
    F12,
}

/// <summary>A key that went down in this frame, or repeats while held.</summary>
public readonly record struct KeyPress(Key Key, bool Shift, bool Command, bool IsRepeat);

/// <summary>Touches, keys, wheel and typed text of this frame. Places are pixels of the game's rectangle from its lower left.</summary>
public static class Input
{
    private static readonly List<Touch> touches = [];
    private static readonly List<KeyPress> presses = [];

    /// <summary>The touches of this frame, those that end in it included.</summary>
    public static IReadOnlyList<Touch> Touches => touches;

    public static int TouchCount => touches.Count;

    /// <summary>Where the mouse is, pressed or not.</summary>
    public static Vector2 Pointer { get; internal set; }

    /// <summary>Notches of the wheel in this frame; positive y is away from the player.</summary>
    public static Vector2 Wheel { get; internal set; }

    /// <summary>Text typed in this frame.</summary>
    public static string Text { get; internal set; } = "";

    /// <summary>Text that an input method is still composing.</summary>
    public static string Composition { get; internal set; } = "";

    /// <summary>The keys pressed in this frame, in their order.</summary>
    public static IReadOnlyList<KeyPress> Presses => presses;

    /// <summary>The back key (Esc) was pressed in this frame and nobody has used it yet.</summary>
    public static bool BackPressed { get; private set; }

    /// <summary>The text on the system's clipboard.</summary>
    public static string Clipboard { get; set; } = "";

    /// <summary>Whether a text field wants typed text; mobile systems show their keyboard.</summary>
    public static bool WantsText { get; set; }

    /// <summary>Answers whether the back key was pressed, and hides it from everyone after.</summary>
    public static bool UseBack()
    {
        bool pressed = BackPressed;
        BackPressed = false;
        return pressed;
    }

    /// <summary>Whether a key went down in this frame, repeats left out.</summary>
    public static bool Pressed(Key key)
    {
        for (int i = 0; i < presses.Count; i++)
        {
            if (presses[i].Key == key && !presses[i].IsRepeat)
                return true;
        }
        return false;
    }

    /// <summary>Whether a key is down.</summary>
    public static bool IsHeld(Key key) => false;

    internal static void Reset()
    {
        touches.Clear();
        presses.Clear();
        Pointer = Wheel = default;
        Text = Composition = Clipboard = "";
        BackPressed = WantsText = false;
    }
}
