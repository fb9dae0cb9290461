/*
 * Builds a test scene in stages and then animates it from the clock. Register hands Build to the
 * scene list; Build adds the DrawingTest component first, because the road, roadside, cars,
 * showcase and sound are made by its own methods. After that OnStep derives the bend, the light,
 * the wetness and the rain from Clock.Time alone. It uses the rain made by BuildRoadside and the
 * car made by BuildShowcase without a null check, so both must exist before it runs.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <summary>Tests the renderer with a bent road, trees, cars, rain, four times of day, and a car in a UI frame.</summary>
internal sealed class DrawingTest : Component
{
    public const string SceneName = "DrawingTest";

    private const float Lane = 3.5f;
    /// <summary>
    /// The main camera leaves this layer out and the showcase camera draws nothing else, so the two
    /// views never share an object.
    /// </summary>
    private const int ShowcaseLayer = 5;

    private static readonly Material road = new("test road") { WetCover = 0.72f };
    private static readonly Material markings = new("test markings") { WetCover = 0.9f };

    /// <summary>The seconds that each time of day lasts. In the last <see cref="Change"/> seconds, the light changes to the next one.</summary>
    private const float Hour = 8f;
    private const float Change = 3f;

    /// <summary>
    /// The order matters: OnStep takes index 2 for the rain, and index 2 and above for a wet road.
    /// </summary>
    private static readonly Daylight[] hours = [Daylights.Golden, Daylight.Noon, Daylights.Rain, Daylights.Night];

    /// <summary>
    /// The fixed seed gives the same shades and trees at each run. BuildRoad draws from it before
    /// BuildRoadside, so one more draw in the road changes all the trees.
    /// </summary>
    private readonly Random dice = new(7);
    private Transform showcase = null!;
    private Particles rain = null!;

    public static void Register() => Scenes.Register(SceneName, Build);

    protected override void OnStep()
    {
        float t = Clock.Time;
        // The two sines have different periods, about 31 and 48 seconds, so hills and curves keep
        // meeting in new combinations.
        Bend.Y = 1.4f * MathF.Sin((t * 0.2f) + 1.2f);
        Bend.X = 0.8f * MathF.Sin((t * 0.13f) + 0.4f);
        showcase.EulerAngles = new Vector3(0f, t * 40f, 0f);
        // The four hours repeat every 32 seconds: at 30 seconds the hour is 3 and the next one is
        // 0 again.
        int hour = (int)(t / Hour) % hours.Length;
        int next = (hour + 1) % hours.Length;
        // Stays 0 for the first 5 seconds of an hour, then climbs to 1: at 6.5 seconds it is (6.5
        // - 8 + 3) / 3 = 0.5.
        float share = Math.Clamp(((t % Hour) - Hour + Change) / Change, 0f, 1f);
        Lighting.Now = Daylight.Lerp(hours[hour], hours[next], share);
        // Wetness blends with the light: it rises to 1 in the last seconds of noon, stays there
        // through rain and night, and falls back before the golden hour.
        float wet = hour >= 2 ? 1f : 0f;
        Lighting.Wetness = wet + (((next >= 2 ? 1f : 0f) - wet) * share);
        // True only when the rain is in the wrong state, so Play and Stop are called once at a
        // change and not at every step.
        if (rain.IsPlaying == (hour != 2))
            Rain(hour == 2);
    }

    private static IEnumerator Build(Scene scene)
    {
        var test = new SceneObject("Test").Add<DrawingTest>();
        Camera camera = SceneObject.With<Camera>();
        camera.LayerMask = ~(1 << ShowcaseLayer);
        camera.Transform.Position = new Vector3(-1.4f, 5f, -9.4f);
        camera.Transform.LookAt(new Vector3(-1.4f, 1.45f, 9f));
        test.BuildRoad();
        yield return 0.3f;
        test.BuildRoadside();
        yield return 0.6f;
        test.BuildCars();
        test.BuildShowcase();
        test.BuildSound();
    }

    private void BuildRoad()
    {
        // Surface and lines are separate meshes because each has its own material, with its own
        // WetCover.
        var surface = new MeshBuilder { Paint = new Paint(Color.Hex(0x6a6a70), 0.1f) };
        var lines = new MeshBuilder { Paint = 0xf4ead8 };
        var ground = new MeshBuilder { Smoothing = 0f };
        for (float z = -28f; z < 420f; z += 7f)
        {
            surface.Floor(-8.3f, 8.3f, z, z + 7f, 0f);
            foreach (float x in new[] { -7f, 6.8f })
                lines.Floor(x, x + 0.2f, z, z + 7f, 0.015f);
            for (int side = -1; side <= 1; side += 2)
            {
                float inner = 8.3f;
                // Each band begins where the last one ended, the first at the road's edge, so no
                // gap opens; they widen with distance.
                foreach (float outer in new[] { 12f, 22f, 42f, 85f, 170f })
                {
                    ground.Paint = new Paint(Color.Hex(0x8fb23c).Times(0.95f + (0.1f * dice.NextSingle())));
                    // On the left side the outer edge is the smaller number, -12 against -8.3, so
                    // the two are sorted before Floor gets them.
                    float left = MathF.Min(side * inner, side * outer);
                    float right = MathF.Max(side * inner, side * outer);
                    ground.Floor(left, right, z, z + 7f, -0.05f);
                    inner = outer;
                }
            }
        }
        for (float z = -20f; z < 400f; z += 9f)
        {
            for (int lane = -1; lane <= 1; lane++)
                lines.Floor((lane * Lane) - 0.08f, (lane * Lane) + 0.08f, z, z + 3.2f, 0.015f);
        }
        Show("Road", surface.Build("road"), road).CastsShadow = false;
        Show("Lines", lines.Build("lines"), markings).CastsShadow = false;
        Show("Ground", ground.Build("ground")).CastsShadow = false;
    }

    private void BuildRoadside()
    {
        // Ten meshes serve all 280 trees. As ten is even, meshes with an even index stand only on
        // the left and odd ones only on the right.
        var trees = new Mesh[10];
        for (int i = 0; i < trees.Length; i++)
        {
            var b = new MeshBuilder { Smoothing = 0f, Paint = 0x6b4a33 };
            b.Cylinder(Vector3.Zero, 0.28f, 0.18f, 2.4f, 6);
            for (int ball = 0; ball < 3; ball++)
            {
                b.Paint = new Paint(Color.Lerp(Color.Hex(0x3f8f3f), Color.Hex(0x9fd04c), ball / 2f));
                b.Ball(new Vector3((dice.NextSingle() - 0.5f) * 1.6f, 2.8f + ball, (dice.NextSingle() - 0.5f) * 1.6f), new Vector3(1.9f - (ball * 0.3f)));
            }
            trees[i] = b.Build("tree " + i);
        }
        for (int i = 0; i < 280; i++)
        {
            MeshRenderer tree = Show("Tree", trees[i % trees.Length]);
            float side = i % 2 == 0 ? -1f : 1f;
            // The product of two draws is mostly small, so trees crowd towards the road; they
            // stand 11 to 81 units from its middle, clear of its edge at 8.3.
            tree.Transform.Position = new Vector3(side * (11f + (dice.NextSingle() * dice.NextSingle() * 70f)), 0f, (dice.NextSingle() * 380f) - 10f);
            tree.Transform.EulerAngles = new Vector3(0f, dice.NextSingle() * 360f, 0f);
            tree.Transform.LocalScale = new Vector3(0.8f + (dice.NextSingle() * 0.8f));
        }
        rain = new SceneObject("Rain").Add<Particles>();
        rain.PlaysAtStart = false;
        rain.Transform.Position = new Vector3(0f, 14f, 16f);
        rain.Area = new Vector3(34f, 1f, 50f);
        rain.Direction = new Vector3(0.12f, -1f, 0f);
        rain.Spread = 0f;
        rain.Speed = new Span(26f, 32f);
        // 1600 drops a second that live 0.55 seconds make about 880 at once, which must stay under
        // the Capacity of 1000.
        rain.Rate = 1600f;
        rain.Capacity = 1000;
        // At speeds of 26 to 32 a drop travels 14.3 to 17.6 units, just enough to reach the road
        // from a height of 14.
        rain.Life = 0.55f;
        rain.Size = 0.03f;
        rain.Stretch = 32f;
        rain.IsSoft = false;
        rain.ColorOverLife = [Color.Hex(0xbcd2ee, 0.3f)];
    }

    private void Rain(bool falls)
    {
        if (falls)
            rain.Play();
        else
            rain.Stop();
    }

    private void BuildCars()
    {
        string[] models = ["Thunderjaw", "taxi", "sedan", "estate", "van", "hatchback", "bus", "Night Heron"];
        for (int i = 0; i < 10; i++)
        {
            Car car = Car.Create("Car", CarModels.Get(models[i % models.Length], i));
            // The first car stands alone near the camera. The others take the middles of the four
            // lanes in turn, -5.25, -1.75, 1.75 and 5.25, each 11 units further on.
            car.Transform.Position = i == 0 ? new Vector3(-Lane / 2f, 0f, 0f) : new Vector3(((i % 4) - 1.5f) * Lane, 0f, 12f + (i * 11f));
        }
    }

    private void BuildShowcase()
    {
        Car car = Car.Create("Showcase", CarModels.Get("Zenith", 0));
        car.DeactivateCurved();
        car.setRotation!.AutoDisableAnimOverDistance = false;
        car.Transform.Position = new Vector3(0f, -500f, 0f);
        showcase = car.Transform;
        var parts = new List<MeshRenderer>();
        car.Object.CollectInChildren(parts);
        // Only renderers that exist by now change layer; a part added later would miss the
        // showcase camera.
        foreach (MeshRenderer part in parts)
            part.Object.Layer = ShowcaseLayer;
        Camera camera = new SceneObject("Showcase camera").Add<Camera>();
        camera.LayerMask = 1 << ShowcaseLayer;
        camera.Light = Daylights.Garage;
        camera.HasShadows = false;
        camera.Clear = CameraClear.Color;
        camera.FieldOfView = 32f;
        camera.Transform.Position = new Vector3(0f, -496.6f, -9f);
        camera.Transform.LookAt(new Vector3(0f, -499.4f, 0f));
        camera.Target = new RenderTarget("showcase", 360, 260);

        var root = SceneObject.Ui("Test UI").Add<UiRoot>();
        root.Rect.Fill();
        Shape panel = Pictures.Panel(root.Transform, Surfaces.Glass).Held(Align.TopRight, 14f, 14f, 200f, 150f);
        // Margins of 10 leave 180 by 130 of the panel, exactly half the target's 360 by 260, so
        // the picture isn't stretched.
        RenderPicture picture = SceneObject.Ui("Picture", panel.Transform).Add<RenderPicture>().Filling(10f, 10f, 10f, 10f);
        picture.Target = camera.Target;
    }

    private void BuildSound()
    {
        var source = Object.Add<SoundSource>();
        source.Clip = Sounds.Clip("engine_small_low");
        source.Loop = true;
        source.Volume = 0.5f;
        source.Play();
    }

    /// <summary>
    /// Without a material the mesh gets Material.World. The renderer is returned so that callers
    /// can place it or turn off its shadow.
    /// </summary>
    private static MeshRenderer Show(string name, Mesh mesh, Material? material = null)
    {
        MeshRenderer renderer = new SceneObject(name).Add<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.Material = material ?? Material.World;
        return renderer;
    }
}
