using System.Collections.Generic;
using System.Numerics;
using Engine;
using SkiaSharp;

/// <summary>
/// Draws values as lines, for developers: <c>Chart.instance.AddChart("fps", Color.White, 100, 0.01f, false, true)</c>
/// </summary>
public sealed class Chart : Graphic
{
    /// <summary>Where the shared scale puts the highest point: 0 is the middle of the chart, 1 its upper edge.</summary>
    private const float Headroom = 0.9f;

    public readonly Dictionary<string, ChartData> charts = [];

    /// <summary>A factor for all series that are drawn with their own scale.</summary>
    public float globalScale = 1f;

    private float yScale;
    private float desiredYScale = 1f;

    public static Chart? instance => World.One<Chart>();

    /// <param name="chartName">Its name, for <see cref="AddPoint"/>.</param>
    /// <param name="color">The colour of its line.</param>
    /// <param name="limit">How many points are kept at most.</param>
    /// <param name="yScale">The height of a value of 1, as a share of half the chart's height.</param>
    /// <param name="changeScale">Whether the shared scale follows the highest point of this series.</param>
    /// <param name="privateScale">Whether <paramref name="yScale"/> replaces the shared scale.</param>
    public void AddChart(string chartName, Color color, int limit, float yScale, bool changeScale, bool privateScale) =>
        charts[chartName] = new ChartData(color, limit, yScale, changeScale, privateScale);

    public void RemoveChart(string chartNam) => charts.Remove(chartNam);

    public void AddPoint(string chartName, float value, bool update)
    {
        if (!charts.TryGetValue(chartName, out ChartData? chart))
            return;
        if (chart.queue.Count >= chart.size)
            chart.queue.Dequeue();
        chart.queue.Enqueue(value);
        if (update && chart.shouldChangeScale && HighestOf(chart) is > 0f and var highest)
            desiredYScale = Headroom / highest;
    }

    protected override void OnStep() => yScale += (desiredYScale - yScale) * float.Min(2f * Time.deltaTime, 1f);

    protected override void Draw(UiCanvas canvas)
    {
        Vector2 middle = canvas.Size / 2f;
        foreach (ChartData chart in charts.Values)
        {
            using var paint = new SKPaint { Color = new SKColor((byte)(chart.color.R * 255f), (byte)(chart.color.G * 255f), (byte)(chart.color.B * 255f)), IsStroke = true, StrokeWidth = 2f, IsAntialias = true };
            float scale = (chart.privateScale ? chart.yScale * globalScale : yScale) * middle.Y;
            SKPoint? last = null;
            int i = 0;
            foreach (float value in chart.queue)
            {
                var point = new SKPoint(canvas.Size.X * i++ / chart.size, middle.Y - (value * scale));
                if (last is { } from)
                    canvas.Skia.DrawLine(from, point, paint);
                last = point;
            }
        }
    }

    private static float HighestOf(ChartData chart)
    {
        float highest = 0f;
        foreach (float value in chart.queue)
            highest = float.Max(highest, value);
        return highest;
    }

    /// <summary>One series, its oldest value first.</summary>
    public sealed class ChartData(Color color, int size, float yScale, bool shouldChangeScale, bool privateScale)
    {
        public readonly Queue<float> queue = new();
        public readonly Color color = color;
        public readonly int size = int.Max(size, 1);
        public readonly float yScale = yScale;
        public readonly bool shouldChangeScale = shouldChangeScale;
        public readonly bool privateScale = privateScale;
    }
}
