/// <summary>When and how far the road bends; it runs straight as yet.</summary>
public static class CurvedWorldDataContainer
{
    public static void Load()
    {
    }
}
