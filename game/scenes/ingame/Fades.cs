/*
 * Assembles the BlendController with its backdrop, title, boss entrance and lights, and hands it
 * to the game as parts.Game.blend. It reads Flight, Camera and Game from parts, so whatever sets
 * them has to run earlier.
 */
using System.Collections;
using System.Numerics;
using Engine;

/// <summary>Builds what covers the race for a moment: the fade between stages, and the boss's entrance.</summary>
internal static class Fades
{
    public static IEnumerator Build(IngameParts parts)
    {
        Transform layer = parts.Layer("Fades");
        BlendController fades = layer.Object.Add<BlendController>();
        fades.flight = parts.Flight;
        fades.blend = Backdrop.Create(layer);
        fades.blend.CatchesTaps = false;
        // The backdrop lets taps through and stays inactive until it is needed.
        fades.blend.Object.Active = false;
        Transform calls = RoadCalls.Build(layer);
        BossResult.Build(calls);
        fades.title = Texts.OnRoad(calls, "", Look.Reward).Held(Align.Center, 0f, 60f, 500f, 80f);
        fades.title.Object.Active = false;
        fades.cameraManager = parts.Camera;
        CarShape[] cars = CarShapes.Of("player");
        fades.lightController = layer.Object.Add<LightController>();
        // Both arrays hold one rotation per player's car, in the order of CarShapes.Of("player").
        // CarModelsBuilder numbers carId in that same order, so a car's number can serve as the
        // index.
        fades.lightController.rotationsBack = System.Array.ConvertAll(cars, static car => new Vector3(0f, car.Sun.X, 0f));
        fades.lightController.rotationsFront = System.Array.ConvertAll(cars, static car => new Vector3(-6f, car.Sun.Y, 0f));
        fades.bossAnim = BossEntrance.Create(layer);
        // The dresser is looked up when the screen is covered and not now, so it may be created
        // later; without one, nothing happens.
        fades.covered = static () => RoadDresser.instance?.Arrive();
        parts.Game.blend = fades;
        yield break;
    }
}
