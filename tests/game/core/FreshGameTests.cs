using System.Linq;
using System.Reflection;
using Engine;
using SkiaSharp;
using Xunit;

namespace Game.Tests;

public sealed class FreshGameTests : GameTest
{
    /// <summary>
    /// <see cref="StaticState"/> resets an object by copying a new one into it. It must not do that with objects for drawing: both would free the
    /// same memory.
    /// </summary>
    [Fact]
    public void ObjectsForDrawingKeepTheirOwnMemoryWhenAnotherGameBegins()
    {
        SKObject[] tools = [.. new[] { typeof(SavedShare), typeof(GameController) }.SelectMany(one => one.Assembly.GetTypes())
            .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .Where(field => field.IsInitOnly && field.FieldType.IsSubclassOf(typeof(SKObject)))
            .Select(field => (SKObject)field.GetValue(null)!)];
        Assert.NotEmpty(tools);
        nint[] memory = [.. tools.Select(tool => tool.Handle)];
        Headless.Start(typeof(GameController).Assembly);
        Assert.Equal(memory, tools.Select(tool => tool.Handle));
    }
}
