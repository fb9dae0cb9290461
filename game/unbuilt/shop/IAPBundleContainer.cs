/// <summary>What the packs of the shop hold; there are none yet.</summary>
public sealed class IAPBundleContainer
{
    private static IAPBundleContainer? instance;

    public static IAPBundleContainer Instance => instance ??= new IAPBundleContainer();

    public void Load()
    {
    }
}
