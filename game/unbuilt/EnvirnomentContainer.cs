/// <summary>The surroundings of the road; there are none yet.</summary>
public sealed class EnvirnomentContainer
{
    private static EnvirnomentContainer? instance;

    public static EnvirnomentContainer Instance => instance ??= new EnvirnomentContainer();

    public void Load()
    {
    }
}
