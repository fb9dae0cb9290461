using System;

/// <summary>The player's cards; none is owned yet.</summary>
public sealed class CardManager
{
    private static CardManager? instance;

    /// <summary>Raised when the collection has changed.</summary>
    public static event Action<bool>? RefreshAction
    {
        add { }
        remove { }
    }

    public static CardManager Instance => instance ??= new CardManager();

    public float GetBonus(CardType type, int index) => 0f;

    public int GetLevel(CardType type, int id) => 0;

    public void Init()
    {
    }

    public void AddRandomCard()
    {
    }

    public void AddCard(CardType type, int id)
    {
    }

    public void AddNormalCard(BasicUpgradeType id, int count)
    {
    }

    public void AddRareCard(BasicUpgradeType id, int count)
    {
    }

    public void AddEpicCard(AscendType id, int count)
    {
    }

    public void AddLegendaryCard(SkillID id, int count)
    {
    }

    public void AddMythicCard(MythicBonus id, int count)
    {
    }

    public int GetCardsCount(CardType type, int id) => 0;

    /// <summary>The copies that a card needs in all for its next level.</summary>
    public int GetCardsCountForNextLevel(CardType type, int id) => 0;

    public int GetAllCardsCount() => 0;

    /// <summary>Counts the different cards.</summary>
    public int GetUniqueCardsCount() => 0;

    public void RefreshAllCards()
    {
    }
}
