/*
 * Puts three cars on one turntable and gives MaterialAndModelSwapper the choices to step through.
 * Build first makes the models and lists, waits a frame, and then adds the screen, the main camera
 * with its motion blur, a second camera that draws into a small picture, and the controls for the
 * blur. The component itself sits on the turntable and only turns it.
 */
using System;
using System.Collections;
using System.Numerics;
using Engine;

/// <summary>Cars on a turntable, to try finishes, surroundings and motion blur: "--dev --scene Models".</summary>
internal sealed class ModelScene : Component
{
    public const string SceneName = "Models";

    private const float DegreesPerSecond = 140f;

    /// <summary>The finishes are applied to this material, so that the game's own paint stays as it is.</summary>
    private static readonly Material paint = new("test paint") { Sheen = 0.5f };

    private static readonly string[] cars = ["Thunderjaw", "Zenith", "Night Heron"];

    public static void Register() => Scenes.Register(SceneName, Build);

    /// <summary>
    /// The angle comes from the running time and is not added up, so uneven frames cause no drift.
    /// At 140 degrees a second a full turn takes about 2.6 seconds.
    /// </summary>
    protected override void OnStep() => Transform.EulerAngles = new Vector3(0f, Time.time * DegreesPerSecond, 0f);

    private static IEnumerator Build(Scene scene)
    {
        Lighting.Now = Daylight.Noon;
        Transform table = new SceneObject("Turntable").Add<ModelScene>().Transform;
        MaterialAndModelSwapper swapper = SceneObject.With<MaterialAndModelSwapper>();
        // The models are children of the table, so they turn with it; the swapper shows one at a
        // time.
        swapper.objects = Array.ConvertAll(cars, name => BuildModel(table, name));
        // The finishes are written into the test paint only. They show on the car's body while the
        // first substitute is chosen, which is that same paint; gold, clay and glass do not take
        // them.
        swapper.shaders = [new("paint", 1f, 0.5f, 1f), new("matt", 0.05f, 0f, 1f), new("wet", 2f, 1f, 1f)];
        swapper.substitutionMaterials =
            [paint, new("gold") { IsGold = true, Bends = false }, new("clay") { Gloss = 0f, Color = Color.Hex(0xc8b8a8), Bends = false }, Material.Glass];
        // The third pair differs in its two halves: the light is that of the night, while the sky
        // values are the golden ones.
        swapper.cubemapPairs = [new(Daylight.Noon, Daylight.Noon), new(Daylights.Golden, Daylights.Golden), new(Daylights.Night, Daylights.Golden)];
        yield return null;

        SceneObject root = SceneObject.Ui(SceneName).Filling();
        root.Add<UiRoot>();
        Camera camera = AddCamera(new Vector3(0f, 3f, -11.5f));
        // BuildControls looks for this component on the camera with Need, so it has to be added
        // before that call.
        MotionBlur blur = camera.Object.Add<MotionBlur>();
        blur.canvas = SceneObject.Ui("Frames", root.Transform).Rect;
        blur.canvas.Fill();
        BuildMonitor(root.Transform);
        BuildControls(root.Transform, camera);
    }

    private static Camera AddCamera(Vector3 from)
    {
        Camera camera = SceneObject.With<Camera>();
        camera.FieldOfView = 40f;
        camera.ShadowCentre = Vector3.Zero;
        camera.Transform.Position = from;
        camera.Transform.LookAt(new Vector3(0f, 0.2f, 0f));
        return camera;
    }

    /// <summary>A car. Its variants differ in the floor that it stands on.</summary>
    private static MaterialAndModelSwapper.ChangeableObject BuildModel(Transform table, string name)
    {
        SceneObject model = new(name, table);
        // The swapper puts its substitute material on this renderer, so only the car's body
        // changes.
        MeshRenderer body = Car.Create("Car", CarModels.Get(name, 0), model.Transform).body!.Object.Need<MeshRenderer>();
        return new MaterialAndModelSwapper.ChangeableObject
        {
            mainObject = model,
            mats = [paint],
            subObjects = [BuildFloor(model, "concrete", 0xb8b4ac), BuildFloor(model, "asphalt", 0x4a4c55), BuildFloor(model, "grass", 0x7fb23c)],
            renderer = body,
        };
    }

    /// <summary>
    /// Each floor is an object of its own below the model, so the swapper can switch it alone and
    /// it still turns and hides with the car. Its colour goes into the mesh builder.
    /// </summary>
    private static SceneObject BuildFloor(SceneObject model, string name, uint color)
    {
        var slab = new MeshBuilder { Paint = color };
        slab.Box(new Vector3(0f, -0.15f, 0f), new Vector3(5.4f, 0.3f, 5.4f));
        MeshRenderer floor = new SceneObject(name, model.Transform).Add<MeshRenderer>();
        floor.Mesh = slab.Build(name + " floor");
        return floor.Object;
    }

    /// <summary>Also shows the model from above, in a small picture in the corner of the screen.</summary>
    private static void BuildMonitor(Transform root)
    {
        // The small shift in x keeps the camera from standing exactly above its target. Looking
        // straight down along the up axis would leave LookAt without a clear sideways direction.
        Camera above = AddCamera(new Vector3(0.01f, 11f, 0f));
        above.HasShadows = false;
        MainCam_test_texture texture = above.Object.Add<MainCam_test_texture>();
        // MainCam_test_texture makes this texture the target of both the camera and the picture,
        // which is how the view gets to the screen. It also disposes of the texture when it is
        // destroyed.
        texture.rt1 = new RenderTarget("monitor", 220, 220);
        texture.destination = SceneObject.Ui("Monitor", root).Add<RenderPicture>().Held(Align.TopRight, 12f, 12f, 150f, 150f);
        texture.destination.Corner = Look.Px(12f);
    }

    private static void BuildControls(Transform root, Camera camera)
    {
        Transform panel = Pictures.Panel(root, Surfaces.Popup, "Motion").LowerStrip(14f, 220f, 14f, 14f).Transform;
        MotionControl motion = panel.Object.Add<MotionControl>();
        MotionBlur blur = motion.motion = camera.Object.Need<MotionBlur>();
        ActionButton on = ActionButton.Create(panel, "MotionOnOff", "").Strip(14f, 46f, 16f, 16f);
        motion.buttonText = Texts.Add(on.Transform, "MOTION ON", Look.Name, align: Align.Center).Filling();
        on.Clicked += motion.EnableMotion;
        (motion.shutterSlider, motion.shutterValue) = AddSlider(panel, "Shutter", 74f, 0f, 360f);
        (motion.strengthSlider, motion.strengthValue) = AddSlider(panel, "Strength", 120f, 0f, 1f);
        (motion.sampleCountSlider, motion.sampleCountValue) = AddSlider(panel, "Samples", 166f, 1f, 12f);
        // The handlers are attached before the values are set below, so a Changed event that those
        // assignments raise reaches the MotionControl. It already has its blur, sliders and labels
        // by then.
        motion.shutterSlider.Changed += _ => motion.ShutterChange();
        motion.strengthSlider.Changed += _ => motion.StrengthChange();
        motion.sampleCountSlider.Changed += _ => motion.SampleChange();
        motion.shutterSlider.Value = blur.shutterAngle;
        motion.strengthSlider.Value = blur.frameBlending;
        motion.sampleCountSlider.Value = blur.sampleCount;
    }

    /// <summary>
    /// Sets the range here, so it is in place before the caller assigns a value. The slider is 28
    /// high and starts 6 lower than its label of 40, so both have the same middle.
    /// </summary>
    private static (Slider Slider, Label Value) AddSlider(Transform panel, string name, float top, float min, float max)
    {
        Label value = Texts.Add(panel, "", Look.Body, name: name + "Value").At(18f, top, 170f, 40f);
        Slider slider = SliderRow.MakeSlider(panel, name).At(200f, top + 6f, 286f, 28f);
        slider.Min = min;
        slider.Max = max;
        return (slider, value);
    }
}
