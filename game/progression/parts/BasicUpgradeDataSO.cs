using System;
using System.Collections.Generic;
using System.Globalization;

/// <summary>The levels of all parts, in the order of <see cref="BasicUpgradeType"/>.</summary>
public sealed class BasicUpgradeDataSO
{
    public List<BasicUpgradeData> basicUpgrades = [];

    /// <summary>Reads a line for each level: its number, then for each part the cost of all levels so far and the gear score.</summary>
    public static BasicUpgradeDataSO Parse(string text)
    {
        var asset = new BasicUpgradeDataSO();
        foreach (BasicUpgradeType type in Enum.GetValues<BasicUpgradeType>())
            asset.basicUpgrades.Add(new BasicUpgradeData { type = type });

        bool titles = true;
        foreach (ReadOnlySpan<char> line in text.AsSpan().EnumerateLines())
        {
            if (!titles && !line.IsEmpty)
                asset.AddLevel(line);
            titles = false;
        }
        return asset;
    }

    private void AddLevel(ReadOnlySpan<char> line)
    {
        Next(ref line);
        foreach (BasicUpgradeData part in basicUpgrades)
        {
            double cost = Next(ref line);
            double gearScore = Next(ref line);
            part.upgrades.Add(new BasicUpgradeLevelData(cost, gearScore));
        }
    }

    /// <summary>Cuts the first cell off a line.</summary>
    private static double Next(ref ReadOnlySpan<char> line)
    {
        int end = line.IndexOf('\t');
        ReadOnlySpan<char> cell = end < 0 ? line : line[..end];
        line = end < 0 ? default : line[(end + 1)..];
        return double.Parse(cell, NumberStyles.Float, CultureInfo.InvariantCulture);
    }
}
