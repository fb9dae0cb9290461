using System;
using Xunit;

namespace Engine.Tests;

/// <summary>A test that draws. It is left out on a Mac.</summary>
public sealed class DrawingFactAttribute : FactAttribute
{
    /// <summary>Drawing needs a window, even if it stays hidden.</summary>
    internal static readonly string? Obstacle =
        OperatingSystem.IsMacOS() ? "macOS opens windows only on a program's first thread, and tests run on others." : null;

    public DrawingFactAttribute() => Skip = Obstacle;
}

/// <summary>A test with several cases that draws. It is left out on a Mac.</summary>
public sealed class DrawingTheoryAttribute : TheoryAttribute
{
    public DrawingTheoryAttribute() => Skip = DrawingFactAttribute.Obstacle;
}
