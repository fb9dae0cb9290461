using System.Collections.Generic;
using System.Threading.Tasks;
using Engine;

/// <summary>The finished meshes of one car in one paint job.</summary>
public sealed record CarModel(CarShape Shape, CarBody Near, Mesh Far, Mesh FrontWheel, Mesh RearAxle);

/// <summary>Builds each model once; garages, races and previews share them.</summary>
public static class CarModels
{
    /// <summary>The number of a white paint job, for cars that get their colour from a tint.</summary>
    public const int Tinted = -1;

    private static readonly Dictionary<(string, int), Task<CarModel>> models = [];

    /// <summary>The model; waits for it if it is still being built.</summary>
    public static CarModel Get(string shape, int paint) => Prepare(shape, paint).Result;

    /// <summary>Begins to build a model on another thread, if that has not begun.</summary>
    public static Task<CarModel> Prepare(string shape, int paint)
    {
        if (!models.TryGetValue((shape, paint), out Task<CarModel>? task))
        {
            CarShape row = CarShapes.Get(shape);
            models[(shape, paint)] = task = Workers.Run(() => Build(row, paint));
            if (Renderer.IsDrawing)
                task.ContinueWith(static done => Loop.Post(() => Upload(done)), TaskScheduler.Default);
        }
        return task;
    }

    /// <summary>Sends the meshes to the graphics card, without waiting until the first car of this model is drawn.</summary>
    private static void Upload(Task<CarModel> done)
    {
        if (!done.IsCompletedSuccessfully)
            return;
        CarModel model = done.Result;
        Renderer.Prepare(model.Near.Mesh);
        Renderer.Prepare(model.Far);
        Renderer.Prepare(model.FrontWheel);
        Renderer.Prepare(model.RearAxle);
    }

    private static CarModel Build(CarShape shape, int paint)
    {
        CarPaint colors = paint == Tinted && !shape.Has("fixed-paint")
            ? shape.Paints[0] with { Body = Color.White }
            : shape.Paints[System.Math.Max(paint, 0) % shape.Paints.Length];
        return new CarModel(
            shape,
            CarSculptor.Build(shape, colors),
            CarSculptor.Build(shape, colors, isFar: true).Mesh,
            CarWheel.Build(shape, isFront: true, isPair: false),
            CarWheel.Build(shape, isFront: false, isPair: true));
    }
}
