using System.Numerics;
using Engine;

/// <summary>Turns a lamp to one of several directions.</summary>
public sealed class SunDirectionScript : Component
{
    public SceneObject lamp = null!;
    public Vector3 lightRotation;
    public Vector3[] rots = [];

    public void Set(int index)
    {
        lightRotation = rots[index];
        lamp.Transform.EulerAngles = lightRotation;
    }
}
