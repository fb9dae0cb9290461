// Nothing in the game sets these yet.
namespace Quorvi.Ads;

public static partial class AdHelper
{
    /// <summary>Whoever brings a banner of his own says so here. From its first moment on the network is asked for none.</summary>
    public static bool bannerIsLoading, bannerInitialized;

    /// <summary>That banner can be seen.</summary>
    public static bool bannerLoaded;
}
