/// <summary>The catalogue of the shop; there is none yet.</summary>
public sealed class IAPContainer
{
    private static IAPContainer? instance;

    public static IAPContainer Instance => instance ??= new IAPContainer();

    public void Load()
    {
    }
}
