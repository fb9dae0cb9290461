/*
 * Checks how a window's place is fitted into the free part of a screen, and that a place written
 * as text is read back unchanged or refused with null.
 */
using Xunit;

namespace Engine.Tests;

public sealed class WindowPlaceTests
{
    /// <summary>
    /// The places leave out this frame, so the inside of a window has 1280 - 5 - 5 = 1270 by 680 -
    /// 30 - 5 = 645 pixels, starting at (1005, 70).
    /// </summary>
    private static readonly WindowFrame frame = new(Top: 30, Left: 5, Bottom: 5, Right: 5);

    /// <summary>The free part of a screen with a panel of 40 pixels at its top. Another screen is on its left.</summary>
    private static readonly WindowPlace free = new(1000, 40, 1280, 680);

    /// <summary>
    /// In the second case the height shrinks from 960 to 645 and the width by the same factor to
    /// 363. The window shrinks around its centre, so x becomes 1370 + 177 / 2 = 1458, and y is then
    /// pushed down to 70.
    /// </summary>
    [Theory]
    [InlineData(1300, 100, 270, 480, 1300, 100, 270, 480)]
    [InlineData(1370, -120, 540, 960, 1458, 70, 363, 645)]
    [InlineData(1300, 500, 270, 480, 1300, 235, 270, 480)]
    [InlineData(-4000, 9000, 270, 480, 1005, 235, 270, 480)]
    [InlineData(9000, -9000, 270, 480, 2005, 70, 270, 480)]
    [InlineData(1000, 70, 2540, 640, 1005, 230, 1270, 320)]
    public void TheWholeWindowComesOntoTheScreenAndKeepsItsShape(int x, int y, int width, int height, int newX, int newY, int newWidth, int newHeight) =>
        Assert.Equal(new WindowPlace(newX, newY, newWidth, newHeight), new WindowPlace(x, y, width, height).Within(free, frame));

    [Fact]
    public void AKeptWindowIsReadAsItWasWritten()
    {
        // A negative x is normal for a screen on the left, so it must survive the text.
        var kept = new KeptWindow(new WindowPlace(-1200, 37, 540, 960), frame, IsMaximised: true);
        Assert.Equal(kept, KeptWindow.Read(kept.Write()));
        // Refused are too few numbers, a width of 0, a negative height, a number too large for an
        // int, and letters. Each gives null and no exception.
        Assert.All(["", "1 2 3", "1 2 0 4 0 0 0 0 0", "1 2 3 -4 0 0 0 0 0", "1 2 3 4 0 0 0 0 99999999999", "a b c d e f g h i"], static text => Assert.Null(KeptWindow.Read(text)));
    }
}
