using System;
using System.Collections.Generic;
using System.Numerics;
using System.Threading.Tasks;
using Engine;
using SkiaSharp;

/// <summary>The player's car comes home from the sunrise, and coins appear on the road behind it.</summary>
public sealed class Homecoming : Component
{
    /// <summary>The car's first distance, where its last one is 1.</summary>
    private const float FarAway = 10f;

    /// <summary>The widest picture in pixels.</summary>
    private const float Widest = 432f;

    // The car's place at the end of its way, in the units of the design.
    private const float Left = 214f;
    private const float Top = 71f;
    private const float Width = 190f;
    private const float Height = 132f;

    private const int Coins = 8;
    private const float CoinSize = 54f;

    /// <summary>Where the road below the car's last place is, seen from the road's source.</summary>
    private static readonly Vector2 way = new(200f, 74f);

    private readonly Image[] coins = new Image[Coins];
    private Image landscape = null!;
    private Image car = null!;

    /// <summary>Holds the car. Its pivot is the road's source, so that its scale moves the car along the road.</summary>
    private RectTransform lane = null!;

    private Task<SKImage>? sunrise;
    private Task<SKImage>? portrait;
    private Tween? drive;

    public static Homecoming Create(Transform window)
    {
        SceneObject o = SceneObject.Ui("Homecoming", window);
        var scene = o.Add<Homecoming>().Strip(2f, Sunrise.Height, 2f, 2f);
        o.Transform.SiblingIndex = 0;
        scene.landscape = o.Add<Image>();
        scene.landscape.Enabled = false;
        for (int i = 0; i < Coins; i++)
        {
            float size = CoinSize * NearnessOf(i);
            float x = Sunrise.Source.X + (way.X * NearnessOf(i));
            float y = Sunrise.Source.Y + (way.Y * NearnessOf(i));
            scene.coins[i] = Pictures.Icon(o.Transform, "cash").At(x - (size / 2f), y - (size * 0.8f), size, size);
        }
        scene.lane = SceneObject.Ui("Lane", o.Transform).Filling().Rect;
        scene.lane.MovePivot(new Vector2(Sunrise.Source.X / Sunrise.Width, 1f - (Sunrise.Source.Y / Sunrise.Height)));
        scene.car = SceneObject.Ui("Car", scene.lane).Add<Image>().At(Left, Top, Width, Height);
        scene.car.Enabled = false;
        return scene;
    }

    public void Play(double seconds)
    {
        StopAllRoutines();
        drive?.Stop();
        Drive(0f);
        StartRoutine(Come(seconds));
    }

    protected override void OnDisabled()
    {
        Free(landscape, sunrise);
        Free(car, portrait);
        sunrise = portrait = null;
    }

    /// <summary>How large something on the road looks where this coin is, compared with the car's last place. The first coin is the farthest.</summary>
    private static float NearnessOf(int coin) => 0.54f * MathF.Pow(0.75f, Coins - 1 - coin);

    private static Task<SKImage> BeginPortrait()
    {
        int id = CarManager.Instance.GetCurrentCarID();
        CarPicture own = SkinsSO.Instance.GetCarSprite(id, SkinsManager.GetCurrentSkin(id));
        float width = MathF.Min(Look.Px(Width) * Screen.PixelsPerUnit, Widest);
        var portrait = new CarPortrait((int)MathF.Round(width), (int)MathF.Round(width * Height / Width)) { Light = PortraitLight.Dawn, IsOnRoad = true };
        return Workers.Run(() => portrait.Draw(own.Shape, own.Shape.Paints[own.Paint]));
    }

    private static void Show(Image place, Task<SKImage> picture)
    {
        try
        {
            place.Picture = new Pixels(picture.Result);
            place.Enabled = true;
        }
        catch (AggregateException e) when (e.InnerException is { } cause)
        {
            Log.Error($"The picture '{place.Object.Name}' can't be painted", cause);
        }
    }

    /// <summary>Frees a picture, even if it isn't finished yet.</summary>
    private static void Free(Image place, Task<SKImage>? picture)
    {
        place.Enabled = false;
        place.Picture = null;
        picture?.ContinueWith(static done => done.Result.Dispose(), default, TaskContinuationOptions.OnlyOnRanToCompletion, TaskScheduler.Default);
    }

    private IEnumerator<Wait> Come(double seconds)
    {
        if (Renderer.IsDrawing)
        {
            float scale = Look.Px(Screen.PixelsPerUnit);
            sunrise ??= Workers.Run(() => Sunrise.Paint(scale));
            portrait ??= BeginPortrait();
            // With a stepped clock, wait within this frame, so that the speed of other threads changes nothing.
            while (!sunrise.IsCompleted && !Clock.IsByHand)
                yield return null;
            Show(landscape, sunrise);
            while (!portrait.IsCompleted && !Clock.IsByHand)
                yield return null;
            Show(car, portrait);
        }
        drive = Tween.Run(this, seconds, Drive, Ease.OutCubic);
    }

    /// <summary>Shows the car after this share of its way, and the coins that it has passed.</summary>
    private void Drive(float share)
    {
        float near = 1f / (FarAway + ((1f - FarAway) * share));
        lane.LocalScale = new Vector3(near, near, 1f);
        for (int i = 0; i < coins.Length; i++)
            Motion.Scale(coins[i], Ease.OutBack(Math.Clamp(((near / NearnessOf(i)) - 1.4f) / 0.4f, 0f, 1f)));
    }

    /// <summary>A picture that was made for its place. While its element isn't scaled, each of its pixels is one of the screen.</summary>
    private sealed record Pixels(SKImage Image) : Picture
    {
        public override void Draw(UiCanvas canvas, Vector2 position, Vector2 size, Color tint)
        {
            Vector2 corner = canvas.Snap(position);
            canvas.Skia.DrawImage(Image, SKRect.Create(corner.X, corner.Y, size.X, size.Y), UiCanvas.Smooth, canvas.TintPaint(tint, colored: false));
        }
    }
}
