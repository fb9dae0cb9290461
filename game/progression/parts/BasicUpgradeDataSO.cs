using System;
using System.Collections.Generic;
using System.Globalization;

/// <summary>The levels of all parts, in the order of <see cref="BasicUpgradeType"/>.</summary>
public sealed class BasicUpgradeDataSO
{
    public List<BasicUpgradeData> basicUpgrades = [];

    /// <summary>Reads the asset: a line of titles, then one line a level with cost so far and gear score of each part.</summary>
    public static BasicUpgradeDataSO Parse(string text)
    {
        var asset = new BasicUpgradeDataSO();
        foreach (var type in Enum.GetValues<BasicUpgradeType>())
            asset.basicUpgrades.Add(new BasicUpgradeData { type = type });

        bool titles = true;
        foreach (var line in text.AsSpan().EnumerateLines())
        {
            if (!titles && !line.IsEmpty)
                asset.AddLevel(line);
            titles = false;
        }
        return asset;
    }

    private void AddLevel(ReadOnlySpan<char> line)
    {
        var cells = line.Split('\t');
        cells.MoveNext();
        foreach (var part in basicUpgrades)
        {
            var cost = Next(line, ref cells);
            var gearScore = Next(line, ref cells);
            part.upgrades.Add(new BasicUpgradeLevelData(cost, gearScore));
        }
    }

    private static BigNumber Next(ReadOnlySpan<char> line, ref MemoryExtensions.SpanSplitEnumerator<char> cells)
    {
        if (!cells.MoveNext())
            throw new FormatException($"A part level has too few cells: {line}");
        return double.Parse(line[cells.Current], NumberStyles.Float, CultureInfo.InvariantCulture);
    }
}
