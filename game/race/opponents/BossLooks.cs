using System.Threading.Tasks;
using Engine;

/// <summary>Builds the car of each boss shortly before its stage. Building all of them at the start would take too long.</summary>
public static class BossLooks
{
    /// <summary>Starts to build the car of a stage's boss on another thread, before it is needed.</summary>
    public static void Prepare(int stage)
    {
        if (Renderer.IsDrawing && BossCarContainer.GetInstance().bosses.Count > 0)
            Build(stage);
    }

    /// <summary>Gives a car the model of a stage's boss. Waits if the model is still being built.</summary>
    public static void Dress(Car car, int stage)
    {
        if (Renderer.IsDrawing)
            car.Wear(Build(stage).Result);
    }

    private static Task<CarModel> Build(int stage)
    {
        BossCarData boss = BossCarContainer.GetInstance().GetBoss(stage - 1);
        CarShape[] shapes = CarShapes.Of("boss");
        CarShape shape = shapes[boss.modelIndex % shapes.Length];
        return CarModels.Prepare(shape.Name, boss.colorIndex % shape.Paints.Length);
    }
}
