using System.Collections.Generic;
using System.IO;
using System.Linq;

namespace Balance;

/// <summary>Prints the figures of simulated players beside the aims for them.</summary>
public sealed class Report(TextWriter output)
{
    private const int AscendStage = 51;

    /// <summary>An idle player may take this many times as long as an active one.</summary>
    private const double SlowestIdle = 3;

    /// <summary>Whether all aims printed so far were met.</summary>
    public bool AllHold { get; private set; } = true;

    public void Aims(IReadOnlyList<Journey> active, IReadOnlyList<Journey> idle)
    {
        output.WriteLine($"{"",-48}{"aim",14}{"median",10}{"least",8}{"most",8}");
        foreach (var aim in Aim.Active)
            Row(aim, [.. active.Select(aim.Measure)]);

        double usual = Median(active.Select(j => j.Reached(AscendStage)));
        Row(new Aim("idle: times as long to stage 51", 1, SlowestIdle, "x", _ => 0), [.. idle.Select(j => j.Reached(AscendStage) / usual)]);
    }

    /// <summary>Prints the minutes at which one player reached the stages and got the parts.</summary>
    public void Diary(string who, Journey journey)
    {
        output.WriteLine();
        output.WriteLine($"{who}: {journey.LostFights} lost fights, longest wait for a stage {journey.LongestStage:0.0} min");
        output.WriteLine("  stage at minute  " + string.Join("  ", journey.Stages.Where(s => s.Key % 5 == 0 || s.Key == AscendStage).Select(s => $"{s.Key}: {s.Value:0.0}")));
        if (journey.SecondRun.Count > 0)
            output.WriteLine("  in the next run  " + string.Join("  ", journey.SecondRun.Where(s => s.Key % 5 == 0 || s.Key == AscendStage).Select(s => $"{s.Key}: {s.Value:0.0}")));
        output.WriteLine("  part at minute   " + string.Join("  ", journey.Parts.Select(p => $"{p.Key}: {p.Value:0.0}")));
    }

    private void Row(Aim aim, double[] values)
    {
        // Only the median must meet the aim, since trophies and cards are random.
        bool holds = aim.Holds(Median(values));
        AllHold &= holds;
        string range = aim.From > 0 ? $"{aim.From:0.##} to {aim.To:0.##}" : $"up to {aim.To:0.##}";
        output.WriteLine($"{aim.Moment,-48}{range + " " + aim.Unit,14}{Median(values),10:0.0#}{values.Min(),8:0.0#}{values.Max(),8:0.0#}{(holds ? "" : "  MISSED")}");
    }

    private static double Median(IEnumerable<double> values)
    {
        double[] sorted = [.. values.Order()];
        return sorted[sorted.Length / 2];
    }
}
