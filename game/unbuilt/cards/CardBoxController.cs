using System.Collections.Generic;
using Engine;

/// <summary>The opening of a box of cards; nobody sees it yet.</summary>
public sealed class CardBoxController : Component
{
    /// <summary>A box is being opened right now.</summary>
    public static bool cardPackExist => false;

    /// <summary>Shows cards that the player has already.</summary>
    public void InstantiateBox(BoxType type, IReadOnlyList<CardInformations> cards)
    {
    }

    /// <summary>Shows blueprints that their cars have already, one a car id.</summary>
    public void InstantiateBlueprintBox(int boxId, IReadOnlyList<int> carIds)
    {
    }
}
