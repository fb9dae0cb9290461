using Engine;

namespace Quorvi.AssetBundles;

/// <summary>Keeps the test buttons through scene loads.</summary>
public sealed class DebugBundlesButtons : Component
{
    protected override void OnCreated() => Object.Survive();
}
