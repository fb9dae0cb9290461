using System.Numerics;
using Engine;

/// <summary>The roadside trophy; it never appears yet.</summary>
public sealed class Trophy : MoveObjectController
{
    public static bool isActivated => false;

    public static Trophy? instance => null;

    public Vector2 GetRestrictedZone(float leftSpaceLeft, float rightSpaceLeft) => Vector2.Zero;
}
