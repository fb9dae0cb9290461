/// <summary>The card boxes; there are none yet.</summary>
public sealed class BoxManager
{
    private static BoxManager? instance;

    public static BoxManager Instance => instance ??= new BoxManager();

    public void Init()
    {
    }
}
