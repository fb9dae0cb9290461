using System.Numerics;
using Engine;

namespace Quorvi;

/// <summary>One set-up of the race camera.</summary>
public struct Frame()
{
    public string name = "";

    /// <summary>The object that the camera looks at. If it is null, the camera keeps looking at the same object as before.</summary>
    public Transform? rotationTarget;

    /// <summary>The objects that the camera follows at the usual speed and at <see cref="GameController.GetMaxPlayerSpeed"/>.</summary>
    public Transform? positionTargetNormal;
    public Transform? positionTargetFast;
    public float fov = 56f;

    /// <summary>If the target is farther than this from its place on the screen, the camera turns softly. As shares of the screen.</summary>
    public float xOffset;
    public float yOffset;

    /// <summary>If the target is farther than this from its place on the screen, the camera turns at once. In percent of the screen.</summary>
    public float xDeadzone;
    public float yDeadzone;
    public float rotationDamping;
    public Vector3 targetOffset;
    public float zRotation;

    /// <summary>The way from the followed point to the camera.</summary>
    public Vector3 distance;

    /// <summary>How fast the camera follows on each axis. Higher values are faster, but with 0 it follows without delay.</summary>
    public Vector3 distanceDamping;
}
