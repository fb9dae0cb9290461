/*
 * Measures the cost of drawing a city stage at two shader qualities and compares the highest
 * values with a budget. The offscreen target is attached and the stage is saved before the race
 * opens. Drawing is then switched on for single frames only.
 */
using System;
using Engine;
using Engine.Tests;
using Xunit;

namespace Game.Tests;

/// <summary>Draws the real race in a small picture, and counts the draw calls and triangles.</summary>
public sealed class PictureCostTests : RaceTest, IDisposable
{
    private const int CityStage = 5;

    private readonly Offscreen offscreen = new();

    public void Dispose() => offscreen.Dispose();

    [DrawingTheory]
    [InlineData(0, 150, 150000)]
    [InlineData(2, 60, 58000)]
    public void TheBusiestPictureStaysWithinItsBudget(int quality, int calls, int triangles)
    {
        offscreen.Attach();
        Screen.Resize(90, 160);
        StagesDataController.SaveCurrentStageNumber(CityStage);
        OpenRace();
        ShaderGlobalVariableSetter.instance!.SetShaderQuality(quality);
        Weather weather = Weather.instance!;
        // No rain and equal limits for the state keep the weather from changing the numbers.
        weather.rainChance = 0f;
        weather.minState = weather.maxState = 1f;
        (int Calls, int Triangles) most = default;
        Action? draw = Loop.Draw;
        for (int second = 0; second < 12; second++)
        {
            // Draws only one frame a second. The others needn't be drawn.
            Loop.Draw = null;
            Headless.Run(1);
            Loop.Draw = draw;
            Headless.Frames(1);
            // The two maxima are kept apart, so they may come from different frames.
            most = (Math.Max(most.Calls, Renderer.Cost.Calls), Math.Max(most.Triangles, Renderer.Cost.Triangles));
        }
        // The lower limits catch a picture in which hardly anything was drawn. Without them, a
        // cost of 0 would pass.
        Assert.InRange(most.Calls, 20, calls);
        Assert.InRange(most.Triangles, 20000, triangles);
    }
}
