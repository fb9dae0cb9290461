using System.Numerics;
using Engine;

namespace Quorvi;

/// <summary>One set-up of the race camera.</summary>
public struct Frame()
{
    public string name = "";

    /// <summary>What it looks at; without one, whatever the last frame looked at.</summary>
    public Transform? rotationTarget;

    /// <summary>What it follows at the lowest and at the highest speed.</summary>
    public Transform? positionTargetNormal;
    public Transform? positionTargetFast;
    public float fov = 56f;

    /// <summary>Half the zone in which the target may move before the camera turns softly, as shares of the screen.</summary>
    public float xOffset;
    public float yOffset;

    /// <summary>Half the zone beyond which it turns at once, in percent of the screen.</summary>
    public float xDeadzone;
    public float yDeadzone;
    public float rotationDamping;
    public Vector3 targetOffset;
    public float zRotation;

    /// <summary>From the followed point to the camera.</summary>
    public Vector3 distance;

    /// <summary>How fast it follows on each axis; 0 is at once.</summary>
    public Vector3 distanceDamping;
}
