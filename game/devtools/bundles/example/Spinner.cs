using System.Numerics;
using Engine;

namespace Quorvi.AssetBundles.Example;

/// <summary>Turns something for as long as it is shown.</summary>
public sealed class Spinner : Component
{
    /// <summary>What turns; this object if not set.</summary>
    public Transform? tf;

    /// <summary>How many degrees <see cref="tf"/> turns in fifty frames.</summary>
    public Vector3 rot;

    private Vector3 angles;

    protected override void OnStart() => tf ??= Transform;

    protected override void OnStep()
    {
        angles += rot * Time.fixedDeltaTime;
        tf!.LocalEulerAngles = angles;
    }
}
