using System.Numerics;
using Engine;

/// <content>The meshes and the lamps of the car.</content>
public sealed partial class Car
{
    /// <summary>How dark it must be before cars turn their lamps on.</summary>
    private const float LampsFrom = 0.3f;

    private static readonly Color shade = Color.Hex(0x10121c, 0.62f);

    /// <summary>The material of all car bodies on the road, with reflections that run over the paint.</summary>
    public static readonly Material Polished = new("car body") { Sheen = 0.5f };

    private readonly MeshRenderer[] parts = new MeshRenderer[4];
    private readonly Sprite[] tailHalos = new Sprite[2];
    private Sprite pool = null!;
    private Sprite patch = null!;
    private SceneObject lamps = null!;
    private float wheelAngle;

    /// <summary>Beyond this distance the simple body is drawn, which includes its wheels.</summary>
    public static float FarFrom { get; set; } = 85f;

    /// <summary>The model that the car shows; null until the car gets one with <see cref="Wear"/>.</summary>
    public CarModel? Model { get; private set; }

    /// <summary>Builds a car. Without a model, the car has no meshes until <see cref="Wear"/> sets them.</summary>
    public static Car Create(string name, CarModel? model, Transform? parent = null)
    {
        Car car = new SceneObject(name, parent).Add<Car>();
        car.body = new SceneObject("Body", car.Transform).Transform;
        car.wheelFR = new SceneObject("WheelFR", car.Transform).Transform;
        car.wheelFL = new SceneObject("WheelFL", car.Transform).Transform;
        car.wheelB = new SceneObject("WheelB", car.Transform).Transform;
        car.parts[0] = car.body.Object.Add<MeshRenderer>();
        car.parts[1] = car.wheelFR.Object.Add<MeshRenderer>();
        car.parts[2] = car.wheelFL.Object.Add<MeshRenderer>();
        car.parts[3] = car.wheelB.Object.Add<MeshRenderer>();
        car.parts[0].Material = Polished;
        // The wet road mirrors the simple body, which includes its wheels.
        for (int i = 1; i < car.parts.Length; i++)
            car.parts[i].IsMirrored = false;
        car.AddLamps();
        car.shaderChanger = car.Object.Add<ShaderChanger>();
        car.shaderChanger.renderers = car.parts;
        car.setRotation = car.Object.Add<SetRotation>();
        car.setRotation.carScript = car;
        car.setRotation.bodyLodRenderers = [car.parts[0]];
        car.setRotation.glassLodRenderers = [car.parts[0]];
        if (model != null)
            car.Wear(model);
        return car;
    }

    /// <summary>Changes to another paint job of the model. After the last number, the first one follows again.</summary>
    public void Paint(int number)
    {
        if (Model is { } worn)
            Wear(CarModels.Get(worn.Shape.Name, number % worn.Shape.Paints.Length));
    }

    /// <summary>Changes the meshes, to another skin or another car.</summary>
    public void Wear(CarModel model)
    {
        Model = model;
        CarShape shape = model.Shape;
        parts[0].Mesh = model.Near.Mesh;
        parts[0].FarMesh = model.Far;
        parts[1].Mesh = parts[2].Mesh = model.FrontWheel;
        parts[3].Mesh = model.RearAxle;
        float side = CarWheel.Middle(shape);
        wheelFR!.LocalPosition = new Vector3(side, shape.Wheels.FrontRadius, shape.FrontAxle);
        wheelFL!.LocalPosition = new Vector3(-side, shape.Wheels.FrontRadius, shape.FrontAxle);
        // Mirror the left wheel, so that its rim also faces outwards.
        wheelFL.LocalScale = new Vector3(-1f, 1f, 1f);
        wheelB!.LocalPosition = new Vector3(0f, shape.Wheels.Radius, shape.RearAxle);
        patch.Size = new Vector2(shape.Size.X + 0.84f, shape.Size.Z + 0.84f);
        float height = shape.TailLightHeight > 0f ? shape.TailLightHeight : 0.7f;
        for (int i = 0; i < 2; i++)
            tailHalos[i].Transform.LocalPosition = new Vector3((i == 0 ? -0.4f : 0.4f) * shape.Size.X, height, -shape.HalfLength - 0.12f);
        pool.Transform.LocalPosition = new Vector3(0f, 0.05f, shape.HalfLength + 6.2f);
    }

    private void AddLamps()
    {
        patch = AddSprite("Shade", Transform, new Vector2(2.6f, 5f), shade);
        patch.Shape = SpriteShape.Shade;
        patch.Facing = SpriteFacing.Ground;
        patch.Transform.LocalPosition = new Vector3(0f, 0.04f, 0f);
        lamps = new SceneObject("Lamps", Transform);
        for (int i = 0; i < 2; i++)
            tailHalos[i] = AddSprite("Halo", lamps.Transform, new Vector2(2.2f), Color.Hex(0xff3a2a, 0.42f));
        pool = AddSprite("Pool", lamps.Transform, new Vector2(4.6f, 14f), Color.Hex(0xfff0d0, 0.34f));
        pool.Facing = SpriteFacing.Ground;
        lamps.Active = false;
    }

    private static Sprite AddSprite(string name, Transform parent, Vector2 size, Color color)
    {
        Sprite sprite = new SceneObject(name, parent).Add<Sprite>();
        sprite.Size = size;
        sprite.Color = color;
        return sprite;
    }

    /// <summary>Shows separate wheels only when the car is near.</summary>
    private void ShowWheels()
    {
        parts[0].FarFrom = FarFrom;
        bool near = setRotation is not { AutoDisableAnimOverDistance: true } look || look.currentDistance < FarFrom + 4f;
        if (parts[1].Enabled == near)
            return;
        for (int i = 1; i < parts.Length; i++)
            parts[i].Enabled = near;
    }

    private void ShowLamps()
    {
        bool on = NightLights.Level > LampsFrom && setRotation is { AutoDisableAnimOverDistance: true };
        if (lamps.Active != on)
            lamps.Active = on;
    }
}
