using System.Collections;
using Engine;

/// <summary>Builds what shows the cards; there are no screens yet.</summary>
internal static class CardsWiring
{
    public static IEnumerator Build(IngameParts parts)
    {
        parts.Game.boxController = SceneObject.Ui(nameof(CardBoxController), parts.Shows).Add<CardBoxController>();
        yield break;
    }
}
