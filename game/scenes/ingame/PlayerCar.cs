using System.Collections;
using System.Numerics;
using Engine;

/// <summary>Builds the player's car.</summary>
internal static class PlayerCar
{
    public static IEnumerator Build(IngameParts parts)
    {
        var car = new SceneObject("PlayerCar").Add<PlayerCarController>();
        CarParts.Add(car);
        // What passes the gates of a tunnel, and is passed by nothing else.
        SceneObject feeler = new("TunnelFeeler", car.Transform);
        feeler.Add<Box>().Size = new Vector3(2f, 2f, 3f);
        feeler.Add<TunnelTrigger>();
        car.FastFX = SpeedLines.Create(car.Transform).Object;
        parts.Player = car;
        parts.Game.playerCar = car;
        parts.Game.player = car.Object;
        yield break;
    }
}
