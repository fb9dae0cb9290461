/*
 * Answers queries about a trophy with fixed neutral values: no instance, zero distances and
 * refused pokes.
 */
using System.Numerics;

/// <summary>The roadside trophy; it never appears yet.</summary>
public sealed class Trophy : MoveObjectController
{
    public float roadOffset;
    public bool activated;
    public float spawnDistance = 1f;

    /// <summary>
    /// Independent of the activated field, so setting that field changes nothing here.
    /// </summary>
    public static bool isActivated => false;

    public static Trophy? instance => null;

    /// <summary>
    /// X and Y are both 0, whatever space is passed in.
    /// </summary>
    public Vector2 GetRestrictedZone(float leftSpaceLeft, float rightSpaceLeft) => Vector2.Zero;

    public float GetDistanceFromStart(Vector3 pos) => 0f;

    public float GetDistance(Vector3 pos) => 0f;

    public float GetHelpLaneOffset() => 0f;

    public bool PokeLine(float offset) => false;

    public bool PokeEndPoint(Vector3 pos) => false;

    public void Hide(bool isCollected)
    {
    }

    public void ArrowAll()
    {
    }
}
