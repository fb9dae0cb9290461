using Engine;

namespace Quorvi.Utils.DevTools;

/// <summary>Shows where the player taps in its scene.</summary>
public sealed class ShowTapsExample : Component
{
    public Camera cam = null!;

    protected override void OnStart() => ShowTaps.Instance.Init(cam);
}
