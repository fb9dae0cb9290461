/*
 * Adds 12 degrees per second, scaled by the frame time, so a full turn takes 30 seconds at any
 * frame rate.
 */
using System.Numerics;
using Engine;

/// <summary>Turns an object slowly.</summary>
public sealed class AutoRotate : Component
{
    private const float DegreesPerSecond = 12f;

    public float rot = -90f;

    protected override void OnStep()
    {
        rot += DegreesPerSecond * Clock.DeltaTime;
        Transform.EulerAngles = new Vector3(0f, rot, 0f);
    }
}
