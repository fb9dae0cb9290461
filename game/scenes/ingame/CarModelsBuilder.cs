using System.Collections;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using Engine;

/// <summary>Builds the holder of all car models, and the templates of their flames and lights.</summary>
internal static class CarModelsBuilder
{
    private static readonly uint[] trafficColors =
        [0x3f8fd6, 0xe0574a, 0x7fc46a, 0xf1ede4, 0xb8c2cc, 0x2c4a6e, 0x8a2f3a, 0xe9e4d8, 0x4f7f6a, 0xd8a23c, 0x5a6470, 0xa64b3c, 0xf3c64a, 0x6aa6d8];

    public static IEnumerator Build(IngameParts parts)
    {
        CarHolder holder = SceneObject.With<CarHolder>();
        CarShape[] player = CarShapes.Of("player");
        CarShape[] traffic = CarShapes.Of("traffic");
        CarShape truck = CarShapes.Of("truck")[0];
        if (Renderer.IsDrawing)
        {
            // Build the models on other threads, so that the game can go on drawing.
            Task[] builds = [.. traffic.Append(truck).Select(static shape => CarModels.Prepare(shape.Name, CarModels.Tinted))];
            // With a stepped clock, this loop would run without a pause and slow the other threads.
            while (!Clock.IsByHand && !System.Array.TrueForAll(builds, static b => b.IsCompleted))
                yield return null;
        }
        holder.carModels = [.. player.Select(static (shape, id) => PlayersCar(shape, id, inGarage: false))];
        holder.carModelsGarage = [.. player.Select(static (shape, id) => PlayersCar(shape, id, inGarage: true))];
        holder.carTraffic = [.. traffic.Select(Tinted)];
        holder.cashCar = Tinted(truck);
        holder.carBosses = [.. CarShapes.Of("boss").Select(static boss => new Template<Car>(boss.Name, parent => Car.Create(boss.Name, null, parent)))];
        holder.carColors = [.. trafficColors.Select(static c => Color.Hex(c))];
        holder.neonColors = [Color.Hex(0x1ee6e6), Color.Hex(0xff2fb0), Color.Hex(0xb05cff), Color.Hex(0xffb02c)];
        holder.nitroPipe = new Template<NitroPipeScript>("NitroPipe", NitroPipeScript.Create);
        holder.nitroGroundFlare = Light("GroundFlare", new Vector2(3f, 4.6f), SpriteFacing.Ground);
        holder.nitroVerticalFlare = Light("VerticalFlare", new Vector2(3.4f, 2.6f), SpriteFacing.Camera);
        holder.nitroFXAroundCar = Light("Aura", new Vector2(6f, 9f), SpriteFacing.Ground);
        parts.Cars = holder;
    }

    private static Template<Car> PlayersCar(CarShape shape, int id, bool inGarage) => new(shape.Name, parent =>
    {
        // The player's car gets its model even if nothing is drawn, because the flames need their places on it.
        Car car = Car.Create(shape.Name, CarModels.Get(shape.Name, 0), parent);
        car.Object.Add<CarSkinSetter>().carId = id;
        if (inGarage)
            car.DeactivateCurved();
        return car;
    });

    private static Template<Car> Tinted(CarShape shape) => new(
        shape.Name, parent => Car.Create(shape.Name, Renderer.IsDrawing ? CarModels.Get(shape.Name, CarModels.Tinted) : null, parent));

    private static Template<Sprite> Light(string name, Vector2 size, SpriteFacing facing) => new(name, parent =>
    {
        Sprite sprite = new SceneObject(name, parent).Add<Sprite>();
        sprite.Size = size;
        sprite.Facing = facing;
        return sprite;
    });
}
