using System.Collections.Generic;

/// <summary>The table of boss cars, one row for each stage.</summary>
public sealed class BossCarContainer : ContentContainer
{
    private static BossCarContainer? instance;

    public List<BossCarData> bosses = [];

    private BossCarContainer() => contentName = "boss_car_data";

    public static BossCarContainer GetInstance() => Loaded(instance ??= new BossCarContainer());

    /// <summary>The row with this index, counted from 0. If there is no such row, the first one.</summary>
    public BossCarData GetBoss(int index)
    {
        if (bosses.Count == 0)
            return default;
        return index >= 0 && index < bosses.Count ? bosses[index] : bosses[0];
    }

    protected override void ReadRow(Cells row) => Place(bosses, row.Index, new BossCarData(row.Int(1), row.Int(2), row.Int(3)));
}
