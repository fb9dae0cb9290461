using System;
using System.Numerics;
using Engine;

/// <summary>A car on the turntable of the garage, with a camera and light of its own, far below the road.</summary>
public sealed class GarageStage : Component
{
    /// <summary>The camera looks at a point this high above the floor, in the middle of the turntable.</summary>
    private const float Middle = 1.75f;

    private const float Distance = 15.8f;

    private static readonly Vector3 place = new(0f, -400f, 0f);
    private static readonly Material floor = new("garage floor") { Bends = false, Blending = Blending.Transparent };

    private Transform turntable = null!;
    private Transform mirrored = null!;

    /// <summary>Degrees by which the car is turned.</summary>
    public float Turn
    {
        get;
        set
        {
            field = value % 360f;
            turntable.LocalEulerAngles = mirrored.LocalEulerAngles = new Vector3(0f, field, 0f);
        }
    }

    /// <summary>The angle from which the camera looks down on the car, in degrees.</summary>
    public float Pitch
    {
        get;
        set
        {
            field = value;
            (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(value));
            Camera.Transform.LocalPosition = new Vector3(0f, Middle + (sin * Distance), -cos * Distance);
            Camera.Transform.LookAt(place + new Vector3(0f, Middle, 0f));
        }
    }

    /// <summary>The camera that looks at the car. Give it a target, or let it draw to the screen.</summary>
    public Camera Camera { get; private set; } = null!;

    /// <summary>The car that is shown.</summary>
    public Car? Car { get; private set; }

    /// <summary>The copy of the car that looks like its reflection in the floor.</summary>
    public Car? Mirrored { get; private set; }

    public static GarageStage Create(int layer = 13)
    {
        GarageStage stage = new SceneObject("Garage").Add<GarageStage>();
        stage.Transform.Position = place;
        Transform upright = new SceneObject("Room", stage.Transform).Transform;
        Transform below = new SceneObject("MirroredRoom", stage.Transform).Transform;
        below.LocalScale = new Vector3(1f, -1f, 1f);
        stage.turntable = stage.Furnish(upright);
        stage.mirrored = stage.Furnish(below);
        if (Renderer.IsDrawing)
            Part("Floor", stage.Transform, floor).Mesh = GarageRoom.BuildFloor();
        Sprite sign = new SceneObject("SignLight", stage.Transform).Add<Sprite>();
        sign.Size = new Vector2(11f, 6f);
        sign.Bends = false;
        sign.Color = Color.Hex(0xa060ff, 0.32f);
        sign.Transform.LocalPosition = new Vector3(0f, 7.5f, 6.2f);
        Sprite halo = new SceneObject("Halo", stage.Transform).Add<Sprite>();
        halo.Size = new Vector2(9.5f);
        halo.Facing = SpriteFacing.Ground;
        halo.Bends = false;
        halo.Color = Color.Hex(0x2fd8ff, 0.3f);
        halo.Transform.LocalPosition = new Vector3(0f, 0.03f, 0f);

        stage.Camera = new SceneObject("GarageCamera", stage.Transform).Add<Camera>();
        stage.Pitch = 9f;
        stage.Camera.FieldOfView = 40f;
        stage.Camera.LayerMask = 1 << layer;
        stage.Camera.Light = Daylights.Garage;
        stage.Camera.ShadowCentre = place;
        LayerHelper.SetLayerRecursively(stage.Object, layer);
        return stage;
    }

    /// <summary>Puts another car on the turntable.</summary>
    public Car Show(Template<Car> template, int skin = 0)
    {
        if (Car is { IsDestroyed: false })
            Car.Object.Destroy();
        if (Mirrored is { IsDestroyed: false })
            Mirrored.Object.Destroy();
        Car = Place(template, turntable, skin);
        Mirrored = Place(template, mirrored, skin);
        return Car;
    }

    /// <summary>Changes the paint of the shown car and of its reflection.</summary>
    public void Paint(int skin)
    {
        Car?.Paint(skin);
        Mirrored?.Paint(skin);
    }

    /// <summary>Turns the front wheels.</summary>
    public void Steer(float degrees)
    {
        var turned = new Vector3(0f, degrees, 0f);
        foreach (Car? car in (ReadOnlySpan<Car?>)[Car, Mirrored])
        {
            car?.wheelFL?.LocalEulerAngles = turned;
            car?.wheelFR?.LocalEulerAngles = turned;
        }
    }

    /// <summary>Raises the car above the turntable, for jumps and landings.</summary>
    public void Lift(float height)
    {
        Car?.Transform.LocalPosition = new Vector3(0f, GarageRoom.TableHeight + height, 0f);
        Mirrored?.Transform.LocalPosition = new Vector3(0f, GarageRoom.TableHeight + height, 0f);
    }

    private Car Place(Template<Car> template, Transform on, int skin)
    {
        Car car = template.Create(on);
        car.Transform.LocalPosition = new Vector3(0f, GarageRoom.TableHeight, 0f);
        car.DeactivateCurved();
        car.rotateWeels = false;
        car.setRotation!.AutoDisableAnimOverDistance = false;
        car.Paint(skin);
        LayerHelper.SetLayerRecursively(car.Object, Object.Layer);
        return car;
    }

    private Transform Furnish(Transform room)
    {
        Transform table = new SceneObject("Turntable", room).Transform;
        if (!Renderer.IsDrawing)
            return table;
        Part("Walls", room, Material.Showcase).Mesh = GarageRoom.BuildRoom();
        Part("Table", table, Material.Showcase).Mesh = GarageRoom.BuildTable();
        return table;
    }

    private static MeshRenderer Part(string name, Transform parent, Material material)
    {
        MeshRenderer part = new SceneObject(name, parent).Add<MeshRenderer>();
        part.Material = material;
        return part;
    }
}
