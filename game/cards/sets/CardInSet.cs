using System;

/// <summary>A place of a set: it takes spare copies of one card.</summary>
public sealed partial class CardInSet(CardsSet set, Card card, int duplicatesRequiredPerLvl, int setCardsLevel)
{
    public readonly Card card = card;

    private readonly Saved<int> savedCount = new(FormattableString.Invariant($"Set_{set.setId}_cardLvl_{card.cardId}"), 0);

    /// <summary>The copies that were put in for the next level of the set.</summary>
    public int cardsCount
    {
        get => savedCount.Value;
        internal set => savedCount.Value = value;
    }

    public Card GetCard() => card;

    public int GetDuplicatesRequiredPerLevel() => duplicatesRequiredPerLvl;

    /// <summary>The copies that the next level of the set asks for.</summary>
    public int GetCardsCountToNextLevel() => duplicatesRequiredPerLvl * (set.GetSetLevel() + 1);

    /// <summary>The level that the card itself must have: it rises with the set.</summary>
    public int GetRequiredLevel() =>
        Math.Clamp((set.GetSetLevel() / setCardsLevel) + 1, 0, CardParameterContainer.Instance.GetMaxLevel(card.cardType));

    public bool CheckCardLevel() => CardManager.Instance.GetLevel(card.cardType, card.cardNumber) >= GetRequiredLevel();

    public bool IsFull() => cardsCount >= GetCardsCountToNextLevel();

    public bool IsSetMaxLvl() => set.IsMaxLvl();

    /// <summary>How many spare copies of the card can be put in now.</summary>
    public int GetAddable() => IsSetMaxLvl() || !CheckCardLevel()
        ? 0
        : Math.Clamp(CardManager.Instance.GetCardsOnLevel(card.cardType, card.cardNumber), 0, Math.Max(GetCardsCountToNextLevel() - cardsCount, 0));

    public bool CanAddCard() => GetAddable() > 0;

    /// <summary>Empties this place. Call it when the set rises by a level, because the next level needs new copies.</summary>
    public void UpgradeSet() => cardsCount = 0;

    /// <summary>Puts in as many spare copies as possible.</summary>
    public void AddCard()
    {
        int moved = GetAddable();
        if (moved == 0)
            return;
        cardsCount += moved;
        CardManager.Instance.DeleteCard(card.cardType, card.cardNumber, moved);
        PlayerPrefsController.SaveAll();
    }
}
