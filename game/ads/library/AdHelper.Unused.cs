// Nothing in the game sets these yet.
namespace Quorvi.Ads;

public static partial class AdHelper
{
    /// <summary>For code that shows a banner of its own. While either is true, the network isn't asked for banners.</summary>
    public static bool bannerIsLoading, bannerInitialized;

    /// <summary>For code that shows a banner of its own: whether that banner is loaded.</summary>
    public static bool bannerLoaded;
}
