using System.Numerics;
using Engine;

/// <summary>The marker that walks ahead on the road to the place of the next opponent.</summary>
public sealed class CarSpawner : MoveObjectController
{
    private const int MostSteps = 501;

    /// <summary>Length of one step of a walk.</summary>
    public float accuracy = 1f;

    private Vector3 oldPosition;

    public static CarSpawner instance => World.Need<CarSpawner>();

    /// <summary>Moves the marker back to the player's car, if there is one.</summary>
    public void ResetPos()
    {
        if (World.One<PlayerCarController>() is { } player)
            ResetPos(player.Transform);
    }

    public void ResetPos(Transform pattern)
    {
        Transform.Position = pattern.Position;
        Transform.Rotation = pattern.Rotation;
        oldPosition = pattern.Position;
    }

    /// <summary>Moves the marker on until it is this far from the place where it stopped last.</summary>
    public void MoveSpawner(float distance)
    {
        if (accuracy == 0f)
            accuracy = 1f;
        for (int i = 0; i < MostSteps && distance > Vector3.Distance(oldPosition, Transform.Position); i++)
            Move(accuracy);
        oldPosition = Transform.Position;
    }

    public OpponentController SpawnCar(Opponent opponent) => OpponentsController.Instance.SpawnCar(opponent, Transform);
}
