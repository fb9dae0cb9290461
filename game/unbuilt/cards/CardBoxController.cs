using System.Collections.Generic;
using Engine;

/// <summary>The opening of a box of cards; there are none yet.</summary>
public sealed class CardBoxController : Component
{
    /// <summary>A box is being opened right now.</summary>
    public static bool cardPackExist => false;

    public void InstantiateBox(BoxType type, int boxCount)
    {
    }

    /// <summary>Shows blueprints that their cars have already, one a car id.</summary>
    public void InstantiateBlueprintBox(int boxId, IReadOnlyList<int> carIds)
    {
    }

    public void SetCardsCount(int count)
    {
    }
}
