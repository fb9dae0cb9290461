using System.Collections;
using Engine;

/// <summary>Builds the player's car.</summary>
internal static class PlayerCar
{
    public static IEnumerator Build(IngameParts parts)
    {
        var car = new SceneObject("PlayerCar").Add<PlayerCarController>();
        CarParts.Add(car);
        parts.Player = car;
        parts.Game.playerCar = car;
        parts.Game.player = car.Object;
        yield break;
    }
}
