using System.Collections.Generic;
using System.Drawing;
using System.Numerics;

namespace Engine;

/// <summary>
/// Draws developer tools. Call these methods in <see cref="Component.OnDevGui"/>, in every frame. Positions are UI units from the upper
/// left, y down.
/// </summary>
public static class DevGui
{
    private static readonly List<Item> items = [];
    private static RectTransform? shield;
    private static Vector2 pressed;
    private static Vector2 pointer;
    private static RectangleF typedAt;
    private static bool isHeld;
    private static bool isReleased;

    /// <summary>Whether the game was started with --dev.</summary>
    public static bool Enabled { get; set; }

    /// <summary>What to draw, in this order.</summary>
    internal static IReadOnlyList<Item> Items => items;

    /// <summary>Draws a text on a dark background, from its upper left corner.</summary>
    public static void Box(RectangleF place, string text, Color? ink = null) => items.Add(new Item(place, text, ItemKind.Box, Ink: ink));

    /// <summary>Draws a button. Returns true in the frame in which a tap on it ends.</summary>
    public static bool Button(RectangleF place, string text, Color? ground = null)
    {
        bool isDown = isHeld && Contains(place, pressed) && Contains(place, pointer);
        items.Add(new Item(place, text, isDown ? ItemKind.PressedButton : ItemKind.Button, ground));
        return isDown && isReleased;
    }

    /// <summary>Draws a button. Returns true in every frame in which it is held.</summary>
    public static bool RepeatButton(RectangleF place, string text)
    {
        bool isDown = isHeld && Contains(place, pressed) && Contains(place, pointer);
        items.Add(new Item(place, text, isDown ? ItemKind.PressedButton : ItemKind.Button));
        return isDown;
    }

    /// <summary>Draws a line of text, which can be edited at its end after a tap. Returns the present text.</summary>
    public static string TextField(RectangleF place, string text)
    {
        if (isReleased && Contains(place, pressed) != (typedAt == place))
        {
            typedAt = Contains(place, pressed) ? place : default;
            Input.WantsText = typedAt == place;
        }
        bool isTyped = typedAt == place && !place.IsEmpty;
        if (isTyped)
        {
            for (int i = 0; i < Input.Presses.Count && text.Length > 0; i++)
            {
                if (Input.Presses[i].Key == Key.Backspace)
                    text = text[..^1];
            }
            text += Input.Text;
        }
        items.Add(new Item(place, isTyped ? text + "_" : text, ItemKind.Box));
        return text;
    }

    /// <summary>Calls <see cref="Component.OnDevGui"/> of all active components, at the end of the frame, just before it is drawn.</summary>
    internal static void Run()
    {
        if (!Enabled)
            return;
        FollowFinger();
        items.Clear();
        World.RunDevGui();
    }

    /// <summary>If a developer tool is at this point, returns an element that takes the tap, so that the game doesn't. In UI units, y up.</summary>
    internal static RectTransform? HitAt(Vector2 point)
    {
        for (int i = 0; i < items.Count; i++)
        {
            if (Contains(items[i].Place, Flip(point)))
                return shield ??= SceneObject.Ui("Developer tools").Rect;
        }
        return null;
    }

    internal static void Reset()
    {
        items.Clear();
        shield = null;
        typedAt = default;
        Enabled = isHeld = isReleased = false;
    }

    private static void FollowFinger()
    {
        // Two presses may follow each other without a frame between them.
        bool isNew = !isHeld || isReleased;
        isReleased = false;
        isHeld = Input.TouchCount > 0;
        if (!isHeld)
            return;
        Touch touch = Input.GetTouch(0);
        pointer = Flip(touch.Position / Screen.PixelsPerUnit);
        if (isNew)
            pressed = pointer;
        isReleased = touch.Phase == TouchPhase.Ended;
    }

    private static Vector2 Flip(Vector2 point) => new(point.X, Screen.UiSize.Y - point.Y);

    private static bool Contains(RectangleF place, Vector2 point) => place.Contains(point.X, point.Y);

    internal enum ItemKind
    {
        Box,
        Button,
        PressedButton,
    }

    internal readonly record struct Item(RectangleF Place, string Text, ItemKind Kind, Color? Ground = null, Color? Ink = null);
}
