using System.Collections.Generic;

/// <summary>The card boxes; there are none yet.</summary>
public sealed class BoxManager
{
    private static BoxManager? instance;

    public static BoxManager Instance => instance ??= new BoxManager();

    public void Init()
    {
    }

    /// <summary>Draws what one box holds.</summary>
    public List<CardType> RandCardsFromBox(BoxType type) => [];

    public void AddCardsToAlbums(List<CardType> cardList)
    {
    }
}
