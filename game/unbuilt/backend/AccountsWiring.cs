using System.Collections;

/// <summary>Builds the questions about accounts, once they exist.</summary>
internal static class AccountsWiring
{
    public static IEnumerator Build(IngameParts parts)
    {
        yield break;
    }
}
