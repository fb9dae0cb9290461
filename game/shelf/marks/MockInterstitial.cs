using Engine;

namespace Quorvi.Ads.Example;

/// <summary>Marks where an ad between two races would stand, and which one.</summary>
public sealed class MockInterstitial : Component
{
    public string adUnit = "";
}
