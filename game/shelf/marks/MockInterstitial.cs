using Engine;

namespace Quorvi.Ads.Example;

/// <summary>Marks the place of an ad between two races, and names the ad.</summary>
public sealed class MockInterstitial : Component
{
    public string adUnit = "";
}
