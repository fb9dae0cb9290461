/*
 * Pushes hand-made SDL events onto SDL's queue and checks what WindowEvents makes of them. The
 * events subsystem must be running before the first push, and Take must empty the queue before
 * SDL_QuitSubSystem, which throws away what is left in it. Input shows the result only after a
 * headless frame has run, while InputFeed.Pending and IsInFront can be checked right after Take.
 * The tests pass null to WindowEvents, so no real window is needed.
 */
using System.Linq;
using System.Numerics;
using SDL;
using Xunit;
using static SDL.SDL3;

namespace Engine.Tests;

/// <summary>
/// The class is unsafe because SDL_PushEvent takes the address of a local. SDL copies the event
/// into its queue, so the local may go out of scope after the push.
/// </summary>
public sealed unsafe class WindowEventsTests : EngineTest
{
    [Theory]
    [InlineData(SDL_MouseWheelDirection.SDL_MOUSEWHEEL_NORMAL)]
    [InlineData(SDL_MouseWheelDirection.SDL_MOUSEWHEEL_FLIPPED)]
    public void TheWheelMovesListsAsThePlayerHasSetItForTheSystem(SDL_MouseWheelDirection direction)
    {
        Assert.True(SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_EVENTS));
        // SDL_Event is a union. The type set inside the wheel part is therefore also the type of
        // the whole event.
        var turned = new SDL_Event { wheel = new SDL_MouseWheelEvent { type = SDL_EventType.SDL_EVENT_MOUSE_WHEEL, x = 1f, y = -2f, direction = direction } };
        Assert.True(SDL_PushEvent(&turned));
        new WindowEvents(null).Take(GameRectangle.Within(540, 960));
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_EVENTS);
        Headless.Frames(1);
        // Both directions expect the same vector, so a flipped wheel must not have its signs
        // turned back.
        Assert.Equal(new Vector2(1f, -2f), Input.Wheel);
    }

    /// <summary>Any key shows that the player is there, also one that the game has no name for.</summary>
    [Fact]
    public void AKeyWithoutANameIsReportedToo()
    {
        Assert.True(SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_EVENTS));
        // Only the keycode is set. The scancode stays 0, which SDL calls unknown, so the press
        // must arrive as Key.None although the keycode is W.
        var told = new SDL_Event { key = new SDL_KeyboardEvent { type = SDL_EventType.SDL_EVENT_KEY_DOWN, key = SDL_Keycode.SDLK_W, down = true } };
        Assert.True(SDL_PushEvent(&told));
        new WindowEvents(null).Take(GameRectangle.Within(540, 960));
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_EVENTS);
        Headless.Frames(1);
        Assert.Equal([new KeyPress(Key.None)], Input.Presses);
    }

    /// <summary>After a long frame, several clicks arrive with the same time.</summary>
    [Fact]
    public void AllClicksOfAFrameCount()
    {
        Assert.True(SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_EVENTS));
        for (int i = 0; i < 4; i++)
        {
            // Gives down, up, down, up for i = 0 to 3. The shared timestamp must not make two of
            // these look like one.
            bool down = i % 2 == 0;
            SDL_EventType type = down ? SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN : SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP;
            var told = new SDL_Event { button = new SDL_MouseButtonEvent { type = type, button = 1, down = down, timestamp = 1_000_000_000 } };
            Assert.True(SDL_PushEvent(&told));
        }
        new WindowEvents(null).Take(GameRectangle.Within(540, 960));
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_EVENTS);
        // No frame runs before this check, because it is about the queue that Take fills: two
        // presses and two releases make 4 entries.
        Assert.Equal(4, InputFeed.Pending.Count);
    }

    /// <summary>The screen stays on only while the game is in front. Some desktops leave the focus with a minimised window.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true, SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED)]
    [InlineData(false, SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED, SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST)]
    [InlineData(false, SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED, SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED)]
    [InlineData(false, SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED, SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED)]
    [InlineData(true, SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED, SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED, SDL_EventType.SDL_EVENT_WINDOW_RESTORED)]
    public void OnlyAVisibleWindowWithTheFocusIsInFront(bool expected, params SDL_EventType[] events)
    {
        Assert.True(SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_EVENTS));
        foreach (SDL_EventType type in events)
        {
            var told = new SDL_Event { window = new SDL_WindowEvent { type = type } };
            Assert.True(SDL_PushEvent(&told));
        }
        // One object takes the whole list of events, as focus and minimising are remembered
        // separately. Minimised and then focused still gives false, and restoring gives true
        // without a second focus event. With no events at all the window doesn't count as in
        // front.
        var window = new WindowEvents(null);
        window.Take(GameRectangle.Within(540, 960));
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_EVENTS);
        Assert.Equal(expected, window.IsInFront);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AFingerAndTheMouseMayBeDownAtOnce(bool isFingerFirst)
    {
        Assert.True(SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_EVENTS));
        // The same object must live through all three frames, since it has to know which touches
        // are still down.
        var window = new WindowEvents(null);
        (int first, int second) = isFingerFirst ? (1, 0) : (0, 1);
        // Both go down before the one call of Frame, so they begin in the same frame, listed in
        // the order of their events. With the finger first, the three frames read "1 Began, 0
        // Began", then "1 Ended, 0 Still", then "0 Ended": an ended touch is listed for one frame
        // and is then gone.
        Tell(isFingerFirst, down: true);
        Tell(!isFingerFirst, down: true);
        Assert.Equal($"{first} Began, {second} Began", Frame());
        Tell(isFingerFirst, down: false);
        Assert.Equal($"{first} Ended, {second} Still", Frame());
        Tell(!isFingerFirst, down: false);
        Assert.Equal($"{second} Ended", Frame());
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_EVENTS);

        static void Tell(bool isFinger, bool down)
        {
            // SDL's finger number 7 must come out as touch 1, whether the mouse, which is touch 0,
            // is already down or not.
            SDL_Event told = isFinger
                ? new() { tfinger = new() { type = down ? SDL_EventType.SDL_EVENT_FINGER_DOWN : SDL_EventType.SDL_EVENT_FINGER_UP, fingerID = (SDL_FingerID)7 } }
                : new() { button = new() { type = down ? SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN : SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, button = 1, down = down } };
            Assert.True(SDL_PushEvent(&told));
        }

        // Take moves the events out of SDL's queue, and the frame after it makes them visible in
        // Input.Touches.
        string Frame()
        {
            window.Take(GameRectangle.Within(540, 960));
            Headless.Frames(1);
            return string.Join(", ", Input.Touches.Select(static touch => $"{touch.Id} {touch.Phase}"));
        }
    }
}
