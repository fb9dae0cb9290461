using Engine;

namespace Quorvi.Utils.DevTools;

/// <summary>Marks the taps of its scene.</summary>
public sealed class ShowTapsExample : Component
{
    public Camera cam = null!;

    protected override void OnStart() => ShowTaps.Instance.Init(cam);
}
