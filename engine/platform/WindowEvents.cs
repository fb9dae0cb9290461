/*
 * Drains SDL's event queue and passes its input to InputFeed, and requests to quit and changes of
 * focus to Loop. Take is the only way in: it handles simple events itself and hands buttons,
 * fingers and keys to helpers. Positions of mouse and fingers pass through Place, so both reach
 * the game in the same units. What must outlast one event is kept in fields: the held mouse
 * button, the fingers on the screen, and the window's states, which change only while Take runs.
 */
using System.Collections.Generic;
using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Turns the events of the window system into touches, keys and states of the game.</summary>
internal sealed unsafe class WindowEvents(SDL_Window* window)
{
    /// <summary>
    /// The index of a finger plus 1 is its touch id; a default entry is a free slot. Slots are
    /// emptied but not removed, because removal would change the ids of other fingers. If fingers A
    /// and B have ids 1 and 2 and A lifts, B keeps 2 and the next finger gets 1.
    /// </summary>
    private readonly List<SDL_FingerID> fingers = [];
    /// <summary>
    /// Whether a touch of the mouse is in progress. Motion is reported as a touch only during that
    /// time.
    /// </summary>
    private bool mouseDown;
    private bool hasFocus;

    /// <summary>Wayland doesn't tell a program that its window is minimised, so the game goes on there.</summary>
    public bool IsMinimised { get; private set; }

    /// <summary>Whether the window is invisible without being minimised, for example because other windows cover it.</summary>
    public bool IsCovered { get; private set; }

    /// <summary>Whether the player works in this window. A minimised window may keep the focus, but doesn't count.</summary>
    public bool IsInFront => hasFocus && !IsMinimised;

    /// <summary>Handles all waiting events. Positions are converted to the game's part of the window.</summary>
    public void Take(in GameRectangle place)
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
        {
            switch (e.Type)
            {
                case SDL_EventType.SDL_EVENT_QUIT:
                case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                    // SDL by default follows the close request of the last window with a quit
                    // event, so one click can lead here twice.
                    Loop.Quit();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                case SDL_EventType.SDL_EVENT_WINDOW_HIDDEN:
                    // A hidden window counts as minimised too, so IsInFront is false even if the
                    // focus stays.
                    IsMinimised = true;
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_SHOWN:
                    // Wayland.BringToFront hides and shows the window, so this must undo what the
                    // hidden event has set.
                    IsMinimised = IsCovered = false;
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
                case SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
                    IsMinimised = false;
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_OCCLUDED:
                    // A window that is still hidden waits for its first picture, so drawing must go on.
                    IsCovered = (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_HIDDEN) == 0;
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                    IsCovered = false;
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                    hasFocus = e.Type == SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED;
                    // Loop gets the plain focus, without the check for a minimised window that
                    // IsInFront adds.
                    Loop.SetFocus(hasFocus);
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                    Vector2 at = Place(place, e.motion.x, e.motion.y);
                    InputFeed.Pointer(at);
                    if (mouseDown)
                        InputFeed.Touch(0, TouchPhase.Moved, at);
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
                case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                    TakeButton(e.button, place);
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                    // SDL has already applied the player's setting for the direction of the wheel.
                    InputFeed.Wheel(new Vector2(e.wheel.x, e.wheel.y));
                    break;
                case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                case SDL_EventType.SDL_EVENT_FINGER_UP:
                case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                    TakeFinger(e.Type, e.tfinger, place);
                    break;
                case SDL_EventType.SDL_EVENT_KEY_DOWN:
                    TakeKey(e.key);
                    break;
                case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                    InputFeed.Text(e.text.GetText() ?? "");
                    break;
                case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                    InputFeed.Composition(e.edit.GetText() ?? "");
                    break;
            }
        }
    }

    /// <summary>
    /// Uses the key's meaning in the player's layout, not its position. F1 to F12 are mapped by
    /// distance: F3 is 2 after F1 and gives Key.F1 + 2, so these members of Key must stay
    /// consecutive. Other keys give Key.None; typed characters arrive separately as text events.
    /// </summary>
    private static Key KeyOf(SDL_Keycode code) => code switch
    {
        SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => Key.Back,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_TAB => Key.Tab,
        SDL_Keycode.SDLK_SPACE => Key.Space,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        SDL_Keycode.SDLK_INSERT => Key.Insert,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        SDL_Keycode.SDLK_PAGEUP => Key.PageUp,
        SDL_Keycode.SDLK_PAGEDOWN => Key.PageDown,
        SDL_Keycode.SDLK_A => Key.A,
        SDL_Keycode.SDLK_C => Key.C,
        SDL_Keycode.SDLK_D => Key.D,
        SDL_Keycode.SDLK_V => Key.V,
        SDL_Keycode.SDLK_X => Key.X,
        >= SDL_Keycode.SDLK_F1 and <= SDL_Keycode.SDLK_F12 => Key.F1 + (int)(code - SDL_Keycode.SDLK_F1),
        _ => Key.None,
    };

    private static void TakeKey(in SDL_KeyboardEvent told)
    {
        // Either Ctrl or the GUI key (Command on a Mac) counts, so shortcuts work with both.
        bool command = (told.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0;
        InputFeed.KeyDown(new KeyPress(KeyOf(told.key), (told.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0, command, told.repeat));
    }

    private void TakeButton(in SDL_MouseButtonEvent told, in GameRectangle place)
    {
        // A press while the button is held, or a release without a press, changes nothing and is
        // dropped. So Began and Ended of touch 0 always alternate.
        if (told.Button != SDLButton.SDL_BUTTON_LEFT || told.down == mouseDown)
            return;
        mouseDown = told.down;
        InputFeed.Touch(0, mouseDown ? TouchPhase.Began : TouchPhase.Ended, Place(place, told.x, told.y));
    }

    private void TakeFinger(SDL_EventType type, in SDL_TouchFingerEvent told, in GameRectangle place)
    {
        int id = fingers.IndexOf(told.fingerID);
        TouchPhase phase = TouchPhase.Moved;
        if (type == SDL_EventType.SDL_EVENT_FINGER_DOWN)
        {
            phase = TouchPhase.Began;
            // A new finger takes the first free slot, and the list grows only if there is none.
            id = fingers.IndexOf(default);
            if (id < 0)
            {
                id = fingers.Count;
                fingers.Add(default);
            }
            fingers[id] = told.fingerID;
        }
        // Motion or the end of a finger whose start wasn't seen has no slot, so it is ignored.
        if (id < 0)
            return;
        if (type is SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED)
        {
            phase = type == SDL_EventType.SDL_EVENT_FINGER_UP ? TouchPhase.Ended : TouchPhase.Cancelled;
            // Frees the slot for the next finger. The local id still names it for the report
            // below.
            fingers[id] = default;
        }
        int width;
        int height;
        // SDL gives finger positions as fractions of the window, but Place expects window units
        // like those of the mouse. In a window 800 units wide, 0.5 becomes 400.
        SDL_GetWindowSize(window, &width, &height);
        // Fingers count from 1, because touch 0 is the mouse.
        InputFeed.Touch(id + 1, phase, Place(place, told.x * width, told.y * height));
    }

    /// <summary>Converts a position from the window's units to the game's pixels.</summary>
    private Vector2 Place(in GameRectangle place, float x, float y)
    {
        int width;
        int height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        // The density turns window units into pixels: at density 2, 400 becomes 800. The height
        // passed along must therefore be in pixels too, not in window units.
        return place.FromWindow(new Vector2(x, y) * SDL_GetWindowPixelDensity(window), height);
    }
}
