using System.Numerics;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class RendererTests : PictureTest
{
    [Fact]
    public void SkyIsAboveAndABoxStandsWhereTheCameraSaysItDoes()
    {
        Camera camera = MakeCamera(new Vector3(0, 5, -10), new Vector3(0, 1, 10));
        MakeBox(new Vector3(0, 1, 0), new Vector3(2), Color.Hex(0xff2020));
        using SKBitmap picture = Picture();
        Vector3 at = camera.WorldToScreen(new Vector3(0, 1, -1));
        SKColor box = At(picture, new Vector2(at.X, at.Y));
        Assert.True(box.Red > 150 && box.Green < 90, $"{box}");
        SKColor sky = At(picture, new Vector2(135, 470));
        Assert.True(sky.Blue > sky.Red && sky.Blue > 120, $"{sky}");
    }
}
