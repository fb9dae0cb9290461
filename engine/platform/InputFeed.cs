using System.Collections.Generic;
using System.Numerics;

namespace Engine;

internal enum InputKind
{
    Touch,
    Pointer,
    Wheel,
    KeyDown,
    Text,
    Composition,
}

internal readonly record struct InputEvent(InputKind Kind, int Id = 0, TouchPhase Phase = default, Vector2 Position = default, KeyPress Press = default, string? Text = null);

/// <summary>Sends real or simulated input to the game. The input counts from the next frame on.</summary>
public static class InputFeed
{
    internal static List<InputEvent> Pending { get; } = [];

    /// <summary>A finger or the left mouse button went down, moved or was lifted.</summary>
    /// <param name="position">In pixels, from the lower left of the game's rectangle.</param>
    public static void Touch(int id, TouchPhase phase, Vector2 position) =>
        Pending.Add(new InputEvent(InputKind.Touch, id, phase, position));

    /// <summary>A quick tap: down in the next frame, lifted in the one after.</summary>
    public static void Tap(Vector2 position)
    {
        Touch(0, TouchPhase.Began, position);
        Touch(0, TouchPhase.Ended, position);
    }

    public static void Pointer(Vector2 position) => Pending.Add(new InputEvent(InputKind.Pointer, Position: position));

    public static void Wheel(Vector2 notches) => Pending.Add(new InputEvent(InputKind.Wheel, Position: notches));

    public static void KeyDown(KeyPress press) => Pending.Add(new InputEvent(InputKind.KeyDown, Press: press));

    public static void Press(Key key) => KeyDown(new KeyPress(key));

    public static void Text(string typed) => Pending.Add(new InputEvent(InputKind.Text, Text: typed));

    /// <summary>The text that an input method shows before it is final.</summary>
    public static void Composition(string text) => Pending.Add(new InputEvent(InputKind.Composition, Text: text));
}
