using System;
using System.Globalization;
using System.Numerics;
using Engine;

/// <summary>Finds the side on which the player can pass a car. The reward for passing it is in GameManager.Rewards.cs.</summary>
public sealed class OvertakeSystem : Component
{
    /// <summary>If beating the opponent takes more seconds than this, the player has enough time to change sides.</summary>
    private const float EnoughTime = 3f;

    /// <summary>The least distance between the outer lane's middle and the point at which the player passes.</summary>
    public float minimalEmptySpace = 1f;

    /// <summary>Sideways distance from the middle of the car to the points beside it, at which the player passes.</summary>
    public float overtakeSpace = 2.8f;

    private PossiblePoints leftPos;
    private PossiblePoints rightPos;

    /// <summary>Sets the two objects that mark the points beside the car.</summary>
    public void SetPoints(Transform left, Transform right)
    {
        leftPos.point = left;
        rightPos.point = right;
        PlacePoints();
    }

    public void ModifyOvertakeOffset(float amount)
    {
        overtakeSpace += amount;
        PlacePoints();
    }

    /// <summary>Finds out on which sides the player can pass this car when it is at this position across the road.</summary>
    public void OnPosChanged(float xPos)
    {
        float max = TrackController.instance.GetMaxOffset();
        rightPos.ready = minimalEmptySpace < max - xPos - overtakeSpace;
        leftPos.ready = minimalEmptySpace < max + xPos - overtakeSpace;
    }

    /// <summary>The point at which the player should pass; null if the player should stay in their lane.</summary>
    public Transform? RandomTarget(float timeToDefeat, float playerPosX)
    {
        bool hurry = !(timeToDefeat > EnoughTime);
        if (hurry && !CheckIfInsideRestrictedZone(playerPosX, 0f, 0f))
            return null;
        if (!leftPos.ready)
            return rightPos.point;
        if (!rightPos.ready)
            return leftPos.point;
        bool left = hurry
            ? MathF.Abs(leftPos.WorldOffset - playerPosX) < MathF.Abs(rightPos.WorldOffset - playerPosX)
            : Rng.Range(0, 2) == 0;
        return left ? leftPos.point : rightPos.point;
    }

    /// <summary>Whether a car at this position across the road would touch this one.</summary>
    public bool CheckIfInsideRestrictedZone(float posX, float leftSpaceLeft, float rightSpaceLeft) =>
        posX > leftPos.WorldOffset - leftSpaceLeft && posX < rightPos.WorldOffset + rightSpaceLeft;

    /// <summary>The left and the right edge of the space that this car needs, as distances from the middle of the road.</summary>
    public Vector2 GetRestrictedZone(float leftSpaceLeft, float rightSpaceLeft) =>
        new(GetLeftRoadPos() - leftSpaceLeft, GetRightRoadPos() + rightSpaceLeft);

    public float GetLeftRoadPos() => leftPos.RoadOffset;

    public float GetRightRoadPos() => rightPos.RoadOffset;

    public bool IsLeftEmpty() => leftPos.ready;

    public bool IsRightEmpty() => rightPos.ready;

    public Transform GetLeftPoint() => leftPos.point;

    public Transform GetRightPoint() => rightPos.point;

    public string GetDebugString() => string.Create(
        CultureInfo.InvariantCulture,
        $"worldPos {leftPos.WorldOffset}  {rightPos.WorldOffset} roadPos {GetLeftRoadPos()}  {GetRightRoadPos()}");

    private void PlacePoints()
    {
        leftPos.point.LocalPosition = new Vector3(-overtakeSpace, 0f, 0f);
        rightPos.point.LocalPosition = new Vector3(overtakeSpace, 0f, 0f);
    }
}
