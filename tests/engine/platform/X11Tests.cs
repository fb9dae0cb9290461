using Xunit;

namespace Engine.Tests;

public sealed class X11Tests
{
    private const int Tip = 1;
    private const int Right = 3;
    private const int WheelUp = 4;

    /// <summary>X11 reports each press twice: for the device, and for the pointer that the device moves.</summary>
    [Theory]
    [InlineData(Tip, false, false, false)]
    [InlineData(Tip, true, false, true)]
    [InlineData(Right, false, false, false)]
    [InlineData(Right, true, false, true)]
    // SDL gets both reports of the wheel, and ignores one of them.
    [InlineData(WheelUp, false, false, true)]
    [InlineData(Tip, false, true, true)]
    [InlineData(Right, false, true, true)]
    public void APressCountsOnceForTheMousePointerOrForThePen(int button, bool isOfPointer, bool isPen, bool counts) =>
        Assert.Equal(counts, X11.Counts(button, isOfPointer, isPen));
}
