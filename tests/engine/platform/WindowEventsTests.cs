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
}
