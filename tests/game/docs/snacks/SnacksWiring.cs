using System.Collections;

/// <summary>Builds the screen of the snack stand, and the button beside the road that opens it.</summary>
internal static class SnacksWiring
{
    public static IEnumerator Build(IngameParts parts)
    {
        SnackStand stand = SnackStand.Build(parts.Windows, parts.Popups);
        parts.Sides.Add(Side.Left, "pizza", "hud_snacks", stand.Show);
        yield break;
    }
}
