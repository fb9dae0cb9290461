using Engine;

namespace Quorvi.Ads.Example;

/// <summary>Holds the name of an interstitial ad; by itself it does nothing.</summary>
public sealed class MockInterstitial : Component
{
    public string adUnit = "";
}
