using System.Collections;

namespace Game.Tests;

/// <summary>Builds the snack stand and its entrance beside the road.</summary>
internal static class SnacksWiring
{
    public static IEnumerator Build(IngameParts parts)
    {
        SnackStand stand = SnackStand.Build(parts.Windows, parts.Popups);
        parts.Sides.Add(Side.Left, "pizza", "hud_snacks", stand.Show);
        yield break;
    }
}
