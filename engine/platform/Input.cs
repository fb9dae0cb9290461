using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Touches, keys, wheel and typed text of this frame. Positions are in pixels, from the lower left of the game's rectangle.</summary>
public static class Input
{
    /// <summary>
    /// The most clicks of the mouse that wait, since each needs a frame of its own. After an auto clicker, the player's next click would otherwise come
    /// half a minute later.
    /// </summary>
    private const int MostWaitingClicks = 15;

    private static readonly List<Touch> touches = [];
    private static readonly List<KeyPress> presses = [];

    /// <summary>The touches of this frame, oldest first. Ending touches are included, so an id may appear twice.</summary>
    public static IReadOnlyList<Touch> Touches => touches;

    public static int TouchCount => touches.Count;

    /// <summary>Whether the player touches, types or turns the wheel in this frame. A mouse that only moves doesn't count.</summary>
    public static bool IsUsed { get; private set; }

    /// <summary>Where the mouse is, pressed or not.</summary>
    public static Vector2 Pointer { get; private set; }

    /// <summary>Notches of the wheel in this frame; positive y is away from the player.</summary>
    public static Vector2 Wheel { get; private set; }

    /// <summary>Text typed in this frame.</summary>
    public static string Text { get; private set; } = "";

    /// <summary>Text that an input method is still composing.</summary>
    public static string Composition { get; private set; } = "";

    /// <summary>The keys pressed in this frame, in their order, repeats included.</summary>
    public static IReadOnlyList<KeyPress> Presses => presses;

    /// <summary>Whether the back key was pressed in this frame and no call of <see cref="UseBack"/> has used it yet.</summary>
    public static bool BackPressed { get; private set; }

    /// <summary>Whether a text field wants typed text; the host turns the system's text input on and off by it.</summary>
    public static bool WantsText { get; set; }

    /// <summary>The text on the clipboard; the host shares it with the system.</summary>
    public static string Clipboard
    {
        get => ReadClipboard?.Invoke() ?? field;
        set
        {
            field = value;
            WriteClipboard?.Invoke(value);
        }
    } = "";

    internal static Func<string>? ReadClipboard { get; set; }

    internal static Action<string>? WriteClipboard { get; set; }

    public static Touch GetTouch(int index) => touches[index];

    /// <summary>Returns whether the back key was pressed, and uses it up: later callers in this frame get false.</summary>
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

    /// <summary>Takes the events since the last frame. No touch begins and ends in the same frame, so that quick clicks don't get lost.</summary>
    internal static void BeginFrame()
    {
        AgeTouches();
        presses.Clear();
        Wheel = default;
        Text = "";
        BackPressed = IsUsed = false;
        List<InputEvent> told = InputFeed.Pending;
        int kept = 0;
        uint waiting = 0;
        for (int i = 0; i < told.Count; i++)
        {
            InputEvent one = told[i];
            IsUsed |= one.Kind != InputKind.Pointer;
            uint bit = one.Kind == InputKind.Touch ? 1u << one.Id : 0u;
            if ((waiting & bit) == 0 && Take(one))
                continue;
            // If an event of a touch has to wait for the next frame, all later events of that touch wait, too.
            waiting |= bit;
            told[kept++] = one;
        }
        told.RemoveRange(kept, told.Count - kept);
        DropOldClicks(told);
        IsUsed |= touches.Count > 0;
    }

    internal static void Reset()
    {
        touches.Clear();
        presses.Clear();
        InputFeed.Pending.Clear();
        Pointer = Wheel = default;
        Text = Composition = "";
        ReadClipboard = null;
        WriteClipboard = null;
        Clipboard = "";
        BackPressed = IsUsed = WantsText = false;
    }

    /// <summary>Leaves only the newest clicks of the mouse. The end of a click that the game has already taken stays, too.</summary>
    private static void DropOldClicks(List<InputEvent> waiting)
    {
        int surplus = -MostWaitingClicks;
        for (int i = 0; i < waiting.Count; i++)
            surplus += IsMousePress(waiting[i]) ? 1 : 0;
        if (surplus <= 0)
            return;
        int clicks = 0;
        int kept = 0;
        for (int i = 0; i < waiting.Count; i++)
        {
            InputEvent one = waiting[i];
            clicks += IsMousePress(one) ? 1 : 0;
            if (one.Id != 0 || clicks == 0 || clicks > surplus)
                waiting[kept++] = one;
        }
        waiting.RemoveRange(kept, waiting.Count - kept);
    }

    private static bool IsMousePress(in InputEvent told) => told is { Kind: InputKind.Touch, Id: 0, Phase: TouchPhase.Began };

    private static void AgeTouches()
    {
        for (int i = touches.Count - 1; i >= 0; i--)
        {
            Touch t = touches[i];
            if (t.Phase is TouchPhase.Ended or TouchPhase.Cancelled)
                touches.RemoveAt(i);
            else
                touches[i] = t with { Delta = default, Phase = TouchPhase.Still };
        }
    }

    /// <summary>Returns false if the event has to wait for the next frame.</summary>
    private static bool Take(in InputEvent told)
    {
        switch (told.Kind)
        {
            case InputKind.Touch:
                return TakeTouch(told);
            case InputKind.Pointer:
                Pointer = told.Position;
                break;
            case InputKind.Wheel:
                Wheel += told.Position;
                break;
            case InputKind.KeyDown:
                presses.Add(told.Press);
                BackPressed |= told.Press.Key == Key.Back && !told.Press.IsRepeat;
                break;
            case InputKind.Text:
                Text += told.Text;
                Composition = "";
                break;
            case InputKind.Composition:
                Composition = told.Text ?? "";
                break;
        }
        return true;
    }

    private static bool TakeTouch(in InputEvent told)
    {
        int at = -1;
        for (int i = 0; i < touches.Count; i++)
        {
            if (touches[i].Id == told.Id)
                at = i;
        }
        bool isDown = at >= 0 && touches[at].Phase is not (TouchPhase.Ended or TouchPhase.Cancelled);
        if (told.Phase == TouchPhase.Began)
        {
            if (isDown && touches[at].Phase == TouchPhase.Began)
                return false;
            // The system hasn't reported the end of the previous touch.
            if (isDown)
                touches[at] = touches[at] with { Phase = TouchPhase.Ended };
            touches.Add(new Touch(told.Id, told.Position, default, TouchPhase.Began));
            return true;
        }
        if (!isDown)
            return true;
        Touch touch = touches[at];
        bool lifts = told.Phase is TouchPhase.Ended or TouchPhase.Cancelled;
        if (touch.Phase == TouchPhase.Began)
        {
            if (lifts)
                return false;
            touches[at] = touch with { Position = told.Position };
            return true;
        }
        touches[at] = new Touch(touch.Id, told.Position, touch.Delta + told.Position - touch.Position, told.Phase);
        return true;
    }
}
