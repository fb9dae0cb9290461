using System.Collections;

/// <summary>Builds the shop and its offers, once they exist.</summary>
internal static class ShopWiring
{
    public static IEnumerator Build(IngameParts parts)
    {
        yield break;
    }
}
