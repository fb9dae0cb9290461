using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <summary>The upper part of an offer's window: a sunset with the pack's car, or with the best things of the pack.</summary>
public sealed class OfferScene : Component
{
    /// <summary>The height on a screen 540 pixels wide.</summary>
    public const float Height = 300f;

    /// <summary>Middle and size of each thing, from the front to the rear.</summary>
    private static readonly Vector3[] places = [new(0f, 36f, 128f), new(-122f, 62f, 92f), new(122f, 62f, 92f)];

    private static readonly Vector3[] pair = [new(-66f, 40f, 118f), new(72f, 50f, 104f)];

    /// <summary>Fades the lower end of the scene into the colour of the window.</summary>
    private static readonly Surface fade = new() { Fill = [Color.Hex(0x1A2350, 0f), Color.Hex(0x1A2350), Color.Hex(0x1A2350)], Stops = [0f, 0.8f, 1f] };

    private readonly Image[] things = new Image[places.Length];
    private OfferCar car = null!;
    private Rays rays = null!;

    public static OfferScene Create(Transform parent)
    {
        SceneObject o = SceneObject.Ui("Scene", parent);
        var scene = o.Add<OfferScene>().Strip(2f, Height, 2f, 2f);
        Mask mask = o.Add<Mask>();
        mask.Corner = Look.Px(25f);
        SunsetHeader.Create(o.Transform).Strip(0f, Height);
        scene.rays = Rays.Create(o.Transform, Palette.AmberText.Fade(0.4f)).Held(Align.Center, 0f, -24f, 460f, 460f);
        Pictures.Surface(o.Transform, fade, "Fade").LowerStrip(0f, 110f);
        for (int i = places.Length - 1; i >= 0; i--)
            scene.things[i] = Pictures.Icon(o.Transform, "diamond", name: "Thing").Held(Align.Center, places[i].X, 0f, places[i].Z, places[i].Z);
        scene.car = OfferCar.Create(o.Transform).Held(Align.Center, 0f, 0f, 470f, 300f);
        scene.car.Rect.AnchoredPosition = Look.Px(0f, -30f);
        return scene;
    }

    /// <param name="carId">The car in the pack; below 0 there is none.</param>
    /// <param name="prizes">The things in the pack, the best first. They are shown if there is no car.</param>
    public void Show(int carId, IReadOnlyList<ShownPrize> prizes)
    {
        car.Car = carId;
        Vector3[] at = prizes.Count == pair.Length ? pair : places;
        for (int i = 0; i < things.Length; i++)
        {
            things[i].Object.Active = carId < 0 && i < prizes.Count;
            if (!things[i].Object.Active)
                continue;
            things[i].Picture = prizes[i].Face;
            things[i].Held(Align.Center, 0f, 0f, at[i].Z, at[i].Z);
            things[i].Rect.AnchoredPosition = Look.Px(at[i].X, -at[i].Y);
        }
    }
}
