namespace Engine;

/// <summary>Keys that the game and its text fields ask for.</summary>
public enum Key
{
    /// <summary>Any other key.</summary>
    None,

    /// <summary>Esc, or the back key of a phone.</summary>
    Back,
    Enter,
    Tab,
    Space,
    Backspace,
    Delete,
    Insert,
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
    D,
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
public readonly record struct KeyPress(Key Key, bool Shift = false, bool Command = false, bool IsRepeat = false);
