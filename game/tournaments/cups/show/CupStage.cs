using System;
using System.Collections.Generic;
using System.Numerics;
using System.Threading.Tasks;
using Engine;

/// <summary>The 3D scene in the tournament windows: the player's car races through a tunnel, or arrives at the finish.</summary>
public sealed class CupStage : Component
{
    private const int Pieces = 3;
    private const float Speed = 46f;
    private const double HomeSeconds = 1.7;
    private const float HomeFrom = -38f;
    private const float BannerAt = -11f;

    /// <summary>Where the scene is: so far from the race that no camera sees both.</summary>
    private static readonly Vector3 place = new(-5000f, 0f, 4000f);

    private readonly List<Transform> pieces = [];
    private Camera camera = null!;
    private Car? car;
    private Vector3 lookAt;
    private float driven;
    private float home;
    private bool finish;

    public RenderTarget Picture => camera.Target!;

    /// <summary>Adds a picture of the scene. The scene exists as long as the picture can be seen, also while its window fades out.</summary>
    /// <param name="parent">The element in which the picture is.</param>
    /// <param name="finish">True for the finish, false for the tunnel.</param>
    public static RenderPicture AddPicture(Transform parent, bool finish)
    {
        RenderPicture picture = SceneObject.Ui("Picture", parent).Add<RenderPicture>();
        picture.Object.Add<Viewer>().finish = finish;
        return picture;
    }

    /// <param name="picture">Shows the scene, and decides its size.</param>
    /// <param name="finish">True for the finish, false for the tunnel.</param>
    private static CupStage Create(RenderPicture picture, bool finish)
    {
        // The window of another cup may still fade out. It keeps its last picture, because both scenes have the same place.
        foreach (CupStage other in World.All<CupStage>())
            other.Object.Active = false;
        CupStage stage = SceneObject.With<CupStage>();
        stage.Transform.Position = place;
        stage.finish = finish;
        stage.camera = SceneObject.With<Camera>(stage.Transform);
        stage.camera.Enabled = false;
        stage.camera.Target = new RenderTarget(nameof(CupStage), 1, 1);
        stage.camera.Curvature = default(Curvature);
        stage.camera.Light = finish ? Daylights.Golden : Daylights.Tunnel;
        stage.camera.ShadowCentre = place;
        stage.camera.ShadowReach = 24f;
        stage.camera.FieldOfView = finish ? 46f : 38f;
        stage.camera.Transform.LocalPosition = finish ? new Vector3(0f, 1.5f, 8.6f) : new Vector3(-3.4f, 1.35f, 8.2f);
        stage.lookAt = finish ? new Vector3(0f, 2f, 0f) : new Vector3(0.55f, 1.25f, 0f);
        stage.camera.Transform.LookAt(place + stage.lookAt);
        picture.Target = stage.Picture;
        stage.Fit(picture.Rect.Size);
        return stage;
    }

    protected override IEnumerator<Wait> OnStartRoutine()
    {
        // Building the window and the scene in the same frame would make the race stutter.
        yield return null;
        camera.Enabled = true;
        car = CarHolder.instance.InGarage(CarManager.Instance.GetCurrentCarID()).Create(Transform);
        car.Get<CarSkinSetter>()?.SetUsedSkin();
        car.DeactivateCurved();
        car.alwaysActive = true;
        car.setRotation!.AutoDisableAnimOverDistance = false;
        Pose();
        if (!Renderer.IsDrawing)
            yield break;
        for (int i = 0; i < Pieces; i++)
        {
            int variant = i;
            Task<SceneShapes.Part[]> shapes = Workers.Run(() => SceneShapes.BuildRoad(finish ? "fields" : Scenery.Tunnel, variant));
            while (!shapes.IsCompleted && !Clock.IsByHand)
                yield return null;
            pieces.Add(SceneShapes.Put(Transform, shapes.Result));
            Pose();
        }
        if (finish)
            SceneShapes.Put(Transform, new SceneShapes.Part(BuildBanner())).LocalPosition = new Vector3(0f, 0f, BannerAt);
    }

    protected override void OnStep()
    {
        float seconds = MathF.Min(Clock.UnscaledDeltaTime, 0.05f);
        driven += finish ? 0f : Speed * seconds;
        home = MathF.Min(home + (seconds / (float)HomeSeconds), 1f);
        Pose();
    }

    protected override void OnDestroyed() => Picture.Dispose();

    /// <summary>A checkered banner on two posts, over all lanes.</summary>
    private static Mesh BuildBanner()
    {
        const int Columns = 16;
        const float Width = 13.6f;
        const float Field = Width / Columns;
        const float Low = 4.3f;
        var b = new MeshBuilder { Paint = 0x6d3a58 };
        b.Box(new Vector3(0f, Low + Field, 0f), new Vector3(Width + 0.3f, (Field * 2f) + 0.3f, 0.22f));
        b.Paint = 0x4a4268;
        for (int side = -1; side <= 1; side += 2)
            b.Box(new Vector3(side * Width * 0.47f, Low / 2f, 0f), new Vector3(0.28f, Low, 0.28f));
        for (int x = 0; x < Columns; x++)
        {
            for (int y = 0; y < 2; y++)
            {
                b.Paint = (x + y) % 2 == 0 ? 0xf7ead8u : 0x2c2838u;
                b.Box(new Vector3((x + 0.5f) * Field - (Width / 2f), Low + ((y + 0.5f) * Field), 0.12f), new Vector3(Field, Field, 0.06f));
            }
        }
        return b.Build("finish");
    }

    private void Fit(Vector2 size)
    {
        Vector2 pixels = Vector2.Max(size * Screen.PixelsPerUnit, Vector2.One);
        Picture.Resize((int)pixels.X, (int)pixels.Y);
    }

    private void Pose()
    {
        const float Ring = Pieces * RoadSurface.Length;
        for (int i = 0; i < pieces.Count; i++)
        {
            // The camera looks backwards, so pieces move away from it. Those that are far enough away start again behind it.
            float z = ((i * RoadSurface.Length) - driven) % Ring;
            pieces[i].LocalPosition = new Vector3(0f, 0f, (z < 0f ? z + Ring : z) - Ring + (RoadSurface.Length * 0.6f));
        }
        if (car == null)
            return;
        float sway = MathF.Sin(driven * 0.021f);
        car.Transform.LocalPosition = finish ? new Vector3(0f, 0f, HomeFrom * (1f - Ease.OutCubic(home))) : new Vector3(0.18f * sway, 0f, 0.5f * MathF.Sin(driven * 0.013f));
        car.Transform.LocalEulerAngles = new Vector3(0f, finish ? 0f : 1.2f * MathF.Cos(driven * 0.021f), 0f);
        car.rotateWeels = !finish || home < 1f;
        car.alwaysActive = car.rotateWeels;
    }

    /// <summary>Makes the scene when its picture appears, and destroys it when the picture has disappeared.</summary>
    private sealed class Viewer : Component
    {
        public bool finish;

        private CupStage? stage;

        protected override void OnEnabled() => stage = Create(Object.Need<RenderPicture>(), finish);

        protected override void OnDisabled()
        {
            stage?.Object.Destroy();
            stage = null;
        }
    }
}
