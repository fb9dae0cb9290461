/*
 * Builds small UI trees under Root and checks where Column, Row and Grid put their children and
 * which pixels Draw yields. Sizes and positions are read straight after a change, because the
 * containers must follow without a frame in between; only a destroyed child is given one. Places
 * count from the lower left corner, in units of a root that is 768 wide in every window.
 */
using System.Numerics;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public class LayoutTests : UiTest
{
    [Fact]
    public void ColumnsFollowTheirChildrenAtOnceAlsoThroughSeveralLevels()
    {
        Column column = Box<Column>(Root.Transform, 0, 0, 300, 10);
        column.Spacing = 10f;
        column.Padding = 5f;
        column.FitsContent = true;
        column.StretchesAcross = true;
        Image first = Box<Image>(column.Transform, 0, 0, 50, 40);
        Label text = Box<Label>(column.Transform, 0, 0, 50, 40);
        text.Wraps = true;
        text.Fit = LabelFit.Height;
        text.FontSize = 20f;
        text.Text = "One line";
        Image last = Box<Image>(column.Transform, 0, 0, 50, 40);
        float oneLine = column.Rect.Size.Y;
        // Stretched across, the image gets 300 less a padding of 5 on both sides. The 110 units
        // beside the text's height are two images of 40, two gaps of 10 and the padding of 10.
        Assert.Equal(290f, first.Rect.Size.X);
        Assert.Equal(text.Rect.Size.Y + 110f, oneLine, 0.01f);
        float y = last.Transform.Position.Y;
        text.Text = "A text that is much longer and needs more than a single line of the column";
        Assert.True(column.Rect.Size.Y > oneLine + 20f);
        // One line at font size 20 is 24 high; what the text gains beyond that, the column gains
        // too. Its lower edge stays fixed, so the last image does not move.
        Assert.Equal(column.Rect.Size.Y - oneLine, text.Rect.Size.Y - 24f, 0.01f);
        Assert.Equal(y, last.Transform.Position.Y, 0.01f);
        first.Object.Active = false;
        Assert.Equal(text.Rect.Size.Y + 60f, column.Rect.Size.Y, 0.01f);
        last.Object.Destroy();
        Headless.Frames(1);
        Assert.Equal(text.Rect.Size.Y + 10f, column.Rect.Size.Y, 0.01f);
    }

    [Fact]
    public void RowsShareTheRoomThatIsLeft()
    {
        Row row = Box<Row>(Root.Transform, 0, 0, 500, 60);
        row.Align = Align.Right;
        Image icon = Box<Image>(row.Transform, 0, 0, 60, 40);
        Image name = Box<Image>(row.Transform, 0, 0, 100, 40);
        // The children take 60 + 100 units, so the icon starts at 500 - 160 = 340. The spare
        // height, 60 - 40, is split into 10 below and 10 above.
        Assert.Equal(340f, icon.Rect.LocalPosition.X);
        Assert.Equal(10f, icon.Rect.LocalPosition.Y);
        name.Object.Add<LayoutItem>().Flex = 1f;
        Assert.Equal(440f, name.Rect.Size.X);
        row.Rect.Width = 300f;
        Assert.Equal(240f, name.Rect.Size.X);
        // The shift is added to the place the row gives, 10 + 12 = 22, and leaves the sharing of
        // the width alone.
        name.Rect.Shift = new Vector2(0f, 12f);
        Assert.Equal(22f, name.Rect.LocalPosition.Y);
        Assert.Equal(60f, name.Rect.LocalPosition.X);
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(540, 1260)]
    [InlineData(720, 960)]
    public void EdgesKeepToTheirSidesInEveryWindow(int width, int height)
    {
        Screen.Resize(width, height);
        SceneObject top = SceneObject.Ui("top", Root.Transform);
        top.Rect.Place(new Vector2(1f, 1f), new Vector2(1f, 1f), new Vector2(-10f, -10f), new Vector2(100f, 50f));
        Grid grid = SceneObject.Ui("grid", Root.Transform).Add<Grid>();
        grid.Rect.Fill(20f, 100f, 20f, 100f);
        grid.CellSize = new Vector2(200f, 100f);
        grid.Spacing = new Vector2(14f, 10f);
        for (int i = 0; i < 5; i++)
            Box<Image>(grid.Transform, 0, 0, 1, 1);
        float tall = 768f * height / width;
        Assert.Equal(tall, Root.Rect.Size.Y, 0.01f);
        Assert.Equal(new Vector3(758f, tall - 10f, 0f), top.Transform.Position);
        // Three columns need 3 * 200 + 2 * 14 = 628 units and four would need 842, so the fourth
        // cell opens the second row. Adding Min leads from its position to its lower left corner,
        // two rows and a gap (210) below the grid's top.
        Vector3 fourth = grid.Transform.GetChild(3).Position + new Vector3(((RectTransform)grid.Transform.GetChild(3)).Min, 0f);
        Assert.Equal(20f, fourth.X, 0.01f);
        Assert.Equal(tall - 100f - 210f, fourth.Y, 0.01f);
    }

    [Fact]
    public void PicturesAreDrawnInOrderCutAndFilled()
    {
        Image back = Box<Image>(Root.Transform, 0, 0, 200, 200);
        back.Color = Color.Hex(0xFF0000);
        back.Object.Add<Mask>();
        Image cut = Box<Image>(back.Transform, 150, 0, 200, 100);
        cut.Color = Color.Hex(0x00FF00);
        Image bar = Box<Image>(Root.Transform, 0, 300, 200, 50);
        bar.Fill = ImageFill.Horizontal;
        bar.FillAmount = 0.25f;
        Image ring = Box<Image>(Root.Transform, 300, 300, 100, 100);
        ring.Fill = ImageFill.Ring;
        ring.RingWidth = 10f;
        ring.FillAmount = 0.25f;
        var group = ring.Object.Add<UiGroup>();
        using (SKBitmap picture = Draw())
        {
            Assert.Equal(new SKColor(0xFFFF0000), At(picture, 100, 50));
            Assert.Equal(new SKColor(0xFF00FF00), At(picture, 175, 50));
            Assert.Equal(SKColors.Black, At(picture, 250, 50));
            Assert.Equal(SKColors.White, At(picture, 40, 320));
            Assert.Equal(SKColors.Black, At(picture, 60, 320));
            // Both places are some 45 units from the centre (350, 350), inside the band from 40 to
            // 50. Only the upper right quarter is filled.
            Assert.Equal(SKColors.White, At(picture, 382, 382));
            Assert.Equal(SKColors.Black, At(picture, 317, 317));
        }
        group.Opacity = 0.5f;
        bar.Object.Active = false;
        using SKBitmap faded = Draw();
        // White at half opacity over black is 127.5, give or take rounding.
        Assert.InRange(At(faded, 382, 382).Red, 126, 129);
        Assert.Equal(SKColors.Black, At(faded, 40, 320));
    }
}
