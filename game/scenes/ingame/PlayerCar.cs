using System.Collections;
using System.Numerics;
using Engine;

/// <summary>Builds the player's car.</summary>
internal static class PlayerCar
{
    /// <summary>The race begins in a lane, not on the line between two.</summary>
    private const float FirstLane = -1.75f;

    public static IEnumerator Build(IngameParts parts)
    {
        var car = new SceneObject("PlayerCar").Add<PlayerCarController>();
        CarParts.Add(car);
        car.carParent!.LocalPosition = new Vector3(FirstLane, 0f, 0f);
        // This curve is read from time 1 back to 0. The car changes lanes well before it reaches the next opponent.
        car.moveCurve = new Curve(0f, 1f, 0.4f, 1f, 0.9f, 0f, 1f, 0f);
        // A box that notices the gates of tunnels, and nothing else.
        SceneObject feeler = new("TunnelFeeler", car.Transform);
        feeler.Add<Box>().Size = new Vector3(2f, 2f, 3f);
        feeler.Add<TunnelTrigger>();
        car.FastFX = SpeedLines.Create(car.Transform);
        parts.Player = car;
        parts.Game.playerCar = car;
        parts.Game.player = car.Object;
        yield break;
    }
}
