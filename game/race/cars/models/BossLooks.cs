using System.Threading.Tasks;

/// <summary>Which car a boss drives: the table gives the model and its colours.</summary>
public static class BossLooks
{
    private static CarShape[]? shapes;

    private static CarShape[] Shapes => shapes ??= CarShapes.Of("boss");

    public static CarShape Shape(BossCarData boss) => Shapes[boss.modelIndex % Shapes.Length];

    /// <summary>Has the car built before the boss is needed.</summary>
    public static Task<CarModel> Prepare(BossCarData boss) => CarModels.Prepare(Shape(boss).Name, boss.colorIndex % Shape(boss).Paints.Length);
}
