using System.Threading.Tasks;
using Engine;

/// <summary>Which car a boss drives: the table gives the model and its colours. Each is built for its stage, for the start has no time for all of them.</summary>
public static class BossLooks
{
    /// <summary>Has the car of a stage's boss built on another thread, before he is needed.</summary>
    public static void Prepare(int stage)
    {
        if (Renderer.IsDrawing && BossCarContainer.GetInstance().bosses.Count > 0)
            Build(stage);
    }

    /// <summary>Gives a car the looks of a stage's boss; waits for them if they are still being built.</summary>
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
