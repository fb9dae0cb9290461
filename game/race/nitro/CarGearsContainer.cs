using System.Collections.Generic;

/// <summary>The table of the nitro gauge's gears. The gauge doesn't use the table's first row.</summary>
public sealed class CarGearsContainer : ContentContainer
{
    private static CarGearsContainer? instance;

    public List<CarGearsData> carGears = [];

    private CarGearsContainer() => contentName = "car_gears";

    public static CarGearsContainer GetInstance() => Loaded(instance ??= new CarGearsContainer());

    public float GetGearPercentRequaire(int gear) => Has(gear) ? carGears[gear].gearPercentReq : 0f;

    public float GetGearSpeedMultiplier(int gear) => Has(gear) ? carGears[gear].gearSpeedModifier : 0f;

    /// <summary>The row with this index, counted from 0. If there is no such row, the first one.</summary>
    public CarGearsData GetCarGear(int index)
    {
        if (carGears.Count == 0)
            return default;
        return Has(index) ? carGears[index] : carGears[0];
    }

    protected override void ReadRow(Cells row) =>
        Place(carGears, row.Index, new CarGearsData(row.Int(0), row.Int(1), row.Float(2), row.Float(3)));

    private bool Has(int row) => row >= 0 && row < carGears.Count;
}
