using Engine;

/// <summary>Which car a boss drives: the table gives the model and its colours.</summary>
public static class BossLooks
{
    /// <summary>Has the car of a stage's boss built on another thread, before he is needed.</summary>
    public static void Prepare(int stage)
    {
        if (!Renderer.IsDrawing || BossCarContainer.GetInstance().bosses.Count == 0)
            return;
        BossCarData boss = BossCarContainer.GetInstance().GetBoss(stage - 1);
        CarShape[] shapes = CarShapes.Of("boss");
        CarShape shape = shapes[boss.modelIndex % shapes.Length];
        CarModels.Prepare(shape.Name, boss.colorIndex % shape.Paints.Length);
    }
}
