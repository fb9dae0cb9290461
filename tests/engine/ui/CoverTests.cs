/*
 * Checks how covers limit what is drawn of the world and of the interface behind them. Covering
 * builds an opaque image with a Cover, and Counting notes how often it was drawn.
 */
using Xunit;

namespace Engine.Tests;

public sealed class CoverTests : UiTest
{
    [Fact]
    public void WhatSpansTheWindowLeavesAGapForTheWorld()
    {
        Assert.Equal((0f, 1366f), Cover.Gap());
        Covering(0, 0, 768, 400, open: 30);
        Covering(0, 1266, 768, 100);
        Covering(100, 600, 400, 300);
        // The third image is only 400 wide, so it doesn't narrow the gap. The first ends at 400
        // less its open 30.
        Assert.Equal((370f, 1266f), Cover.Gap());
        Assert.Null(Cover.Whole());
    }

    [Fact]
    public void NothingIsDrawnBehindAWholeCover()
    {
        Counting behind = Box<Counting>(Root.Transform, 0, 0, 100, 100);
        Image cover = Covering(0, 0, 768, 1366);
        Counting front = Box<Counting>(Root.Transform, 0, 0, 100, 100);
        Draw().Dispose();
        Assert.Equal((0, 1), (behind.Drawn, front.Drawn));
        // A slightly transparent image hides nothing, and neither does an opaque one inside a
        // faded group. In both cases what lies behind must be drawn again.
        cover.Color = Color.White.Fade(0.9f);
        Draw().Dispose();
        Assert.Equal((1, 2), (behind.Drawn, front.Drawn));
        cover.Color = Color.White;
        UiGroup group = Root.Add<UiGroup>();
        group.Opacity = 0.5f;
        Draw().Dispose();
        Assert.Equal((2, 3), (behind.Drawn, front.Drawn));
        group.Opacity = 1f;
        cover.Object.Active = false;
        Draw().Dispose();
        Assert.Equal((3, 4), (behind.Drawn, front.Drawn));
    }

    private Image Covering(float x, float y, float width, float height, float open = 0f)
    {
        Image image = Box<Image>(Root.Transform, x, y, width, height);
        image.Object.Add<Cover>().Open = open;
        return image;
    }

    private sealed class Counting : Graphic
    {
        public int Drawn { get; private set; }

        protected internal override void Draw(UiCanvas canvas) => Drawn++;
    }
}
