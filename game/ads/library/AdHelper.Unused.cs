// Nothing in the game sets these yet.
namespace Quorvi.Ads;

public static partial class AdHelper
{
    /// <summary>For code that shows a banner of its own. While one of them is true, the network isn't asked for a banner.</summary>
    public static bool bannerIsLoading, bannerInitialized;

    /// <summary>For code that shows a banner of its own: whether that banner is loaded.</summary>
    public static bool bannerLoaded;
}
