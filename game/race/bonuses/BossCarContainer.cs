using System.Collections.Generic;
using System.Globalization;

/// <summary>The table of boss cars, one row a stage.</summary>
public sealed class BossCarContainer : ContentContainer
{
    private static BossCarContainer? instance;

    public List<BossCarData> bosses = [];

    private BossCarContainer() => contentName = "boss_car_data";

    public static BossCarContainer GetInstance() => instance ??= new BossCarContainer();

    /// <summary>The row at a place from 0; the first one for places outside the table.</summary>
    public BossCarData GetBoss(int index)
    {
        if (bosses.Count == 0)
            return default;
        return index >= 0 && index < bosses.Count ? bosses[index] : bosses[0];
    }

    protected override void LoadContent(string[] count, string[] lines)
    {
        for (int i = 1; i < lines.Length; i++)
        {
            string[] cells = lines[i].Split('\t');
            bosses.Add(new BossCarData(Number(cells[1]), Number(cells[2]), Number(cells[3])));
        }
    }

    private static int Number(string cell) => int.Parse(cell, CultureInfo.InvariantCulture);
}
