using System.Numerics;
using SDL;
using Xunit;
using static SDL.SDL3;

namespace Engine.Tests;

public sealed unsafe class WindowEventsTests : EngineTest
{
    [Theory]
    [InlineData(SDL_MouseWheelDirection.SDL_MOUSEWHEEL_NORMAL)]
    [InlineData(SDL_MouseWheelDirection.SDL_MOUSEWHEEL_FLIPPED)]
    public void TheWheelMovesListsAsThePlayerHasSetItForTheSystem(SDL_MouseWheelDirection direction)
    {
        Assert.True(SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_EVENTS));
        var turned = new SDL_Event { wheel = new SDL_MouseWheelEvent { type = SDL_EventType.SDL_EVENT_MOUSE_WHEEL, x = 1f, y = -2f, direction = direction } };
        Assert.True(SDL_PushEvent(&turned));
        new WindowEvents(null).Take(GameRectangle.Within(540, 960));
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_EVENTS);
        Headless.Frames(1);
        Assert.Equal(new Vector2(1f, -2f), Input.Wheel);
    }

    /// <summary>After a long frame the system tells several clicks as if they had been one moment.</summary>
    [Fact]
    public void AllClicksOfAFrameCount()
    {
        Assert.True(SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_EVENTS));
        for (int i = 0; i < 4; i++)
        {
            bool down = i % 2 == 0;
            SDL_EventType type = down ? SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN : SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP;
            var told = new SDL_Event { button = new SDL_MouseButtonEvent { type = type, button = 1, down = down, timestamp = 1_000_000_000 } };
            Assert.True(SDL_PushEvent(&told));
        }
        new WindowEvents(null).Take(GameRectangle.Within(540, 960));
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_EVENTS);
        Assert.Equal(4, InputFeed.Pending.Count);
    }
}
