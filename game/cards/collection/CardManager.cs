using System;
using System.Collections.Generic;
using Engine;

/// <summary>The player's cards: their copies, levels and bonuses.</summary>
/// <remarks>A card keeps the copies that its level needs. Only spare copies can be sold or put into a set.</remarks>
public sealed partial class CardManager
{
    /// <summary>Whether the player has opened the album since they last got a card.</summary>
    public static bool disableNotification;

    private static CardManager? instance;

    private readonly CardFamily[] families =
    [
        new(CardType.Normal, "NormalCard", 0, PartKind.Count),
        new(CardType.Rare, "RareCard", 0, PartKind.Count),
        new(CardType.Epic, "EpicCard", 1, Enum.GetValues<AscendType>().Length),
        new(CardType.Legendary, "LegendaryCard", 0, Enum.GetValues<SkillID>().Length),
        new(CardType.Mythic, "mythicCard", 0, Enum.GetValues<MythicBonus>().Length),
    ];

    /// <summary>Raised when the collection has changed, with true if there is something new to look at.</summary>
    public static event Action<bool>? RefreshAction;

    public static CardManager Instance => instance ??= new CardManager();

    /// <summary>The number of different cards in a complete album.</summary>
    public static int AlbumSize
    {
        get
        {
            int seen = 0;
            foreach (CardFamily family in Instance.families)
            {
                for (int id = family.First; id < family.First + family.Count; id++)
                    seen += family.IsSeen(id) ? 1 : 0;
            }
            return seen;
        }
    }

    /// <summary>Call it when parts, crew and skills are ready: from now on their cards have an effect.</summary>
    public void Init()
    {
        CardParameterContainer.Instance.Load();
        CardTiersContainer.Instance.Load();
        DearerLevels.MakeUp(families);
        Act();
    }

    /// <summary>Tests call this after they have changed the saved cards.</summary>
    public void RefreshAllCards()
    {
        Act();
        Refresh(true);
    }

    public void AddCard(CardType type, int id) => AddCards(type, id, 1);

    public void AddNormalCard(BasicUpgradeType id, int count) => AddCards(CardType.Normal, (int)id, count);

    public void AddRareCard(BasicUpgradeType id, int count) => AddCards(CardType.Rare, (int)id, count);

    public void AddEpicCard(AscendType id, int count) => AddCards(CardType.Epic, (int)id, count);

    public void AddLegendaryCard(SkillID id, int count) => AddCards(CardType.Legendary, (int)id, count);

    public void AddMythicCard(MythicBonus id, int count) => AddCards(CardType.Mythic, (int)id, count);

    /// <summary>Adds a random card, but never a mythic one. The other rarities are equally likely.</summary>
    public CardInformations AddRandomCard()
    {
        var type = (CardType)Rng.Range((int)CardType.Normal, (int)CardType.Mythic);
        var card = new CardInformations(type, DrawCard(type));
        AddCard(type, card.index);
        return card;
    }

    /// <summary>Adds several cards. Their bonuses are applied, and the listeners are told, only once at the end.</summary>
    public void AddCards(IEnumerable<CardInformations> cards)
    {
        foreach (CardInformations card in cards)
            Add(card.type, card.index, 1);
        Act();
        Refresh(true);
    }

    public bool CanUpgradeCard(CardType type, int id) =>
        Family(type) is { } family && family.Has(id)
        && family.GetLevel(id) < CardParameterContainer.Instance.GetMaxLevel(type)
        && family.GetOwned(id) >= GetCardsCountForNextLevel(type, id);

    public void UpgradeCard(CardType type, int id)
    {
        if (!CanUpgradeCard(type, id))
            return;
        CardFamily family = Family(type)!;
        family.SetLevel(id, family.GetLevel(id) + 1);
        Act();
        Refresh(false);
        TaskTutorialController.instance?.AddTaskProgress(1, TaskProgressType.UpgradeBooster);
    }

    /// <summary>Sells spare copies. If there are fewer than <paramref name="count"/>, it sells all of them.</summary>
    public void SellCards(CardType type, int id, int count)
    {
        int sold = Math.Min(count, GetCardsOnLevel(type, id));
        if (sold <= 0)
            return;
        PlayerAmountController.Instance.CollectAmount += CardTiersContainer.Instance.GetPrice(type) * sold;
        DeleteCard(type, id, sold);
    }

    /// <summary>Removes spare copies only, so that the card never loses a level.</summary>
    public void DeleteCard(CardType type, int id, int count)
    {
        int gone = Math.Min(count, GetCardsOnLevel(type, id));
        if (gone <= 0)
            return;
        CardFamily family = Family(type)!;
        family.SetOwned(id, family.GetOwned(id) - gone);
        Refresh(false);
    }

    public int GetLevel(CardType type, int id) => Family(type)?.GetLevel(id) ?? 0;

    public int GetCardsCount(CardType type, int id) => Family(type)?.GetOwned(id) ?? 0;

    /// <summary>The spare copies: those beyond what the card's level needs.</summary>
    public int GetCardsOnLevel(CardType type, int id) =>
        Math.Max(GetCardsCount(type, id) - CardParameterContainer.Instance.GetCardsOnLevel(type, GetLevel(type, id)), 0);

    /// <summary>The copies that the next level needs in all; 0 after the last level.</summary>
    public int GetCardsCountForNextLevel(CardType type, int id) =>
        HasCard(type, id) ? CardParameterContainer.Instance.GetCardsOnLevel(type, GetLevel(type, id) + 1) : 0;

    /// <summary>The spare copies that the next level needs; 0 after the last level.</summary>
    public int GetNeededCardsForNextLevel(CardType type, int id) =>
        HasCard(type, id) ? CardParameterContainer.Instance.CardsNeeded(type, GetLevel(type, id) + 1) : 0;

    public float GetBonus(CardType type, int id) => GetBonus(type, id, GetLevel(type, id));

    public float GetBonusOnNextLevel(CardType type, int id)
    {
        int next = GetLevel(type, id) + 1;
        return GetBonus(type, id, type == CardType.Mythic ? Math.Min(next, TournamentCardData.GetMaxLvl()) : next);
    }

    /// <summary>All copies of all cards.</summary>
    public int GetAllCardsCount()
    {
        int sum = 0;
        foreach (CardFamily family in families)
        {
            for (int id = family.First; id < family.First + family.Count; id++)
                sum += family.GetOwned(id);
        }
        return sum;
    }

    /// <summary>How many of the album's cards the player has.</summary>
    public int GetUniqueCardsCount()
    {
        int found = 0;
        foreach (CardFamily family in families)
        {
            for (int id = family.First; id < family.First + family.Count; id++)
                found += family.IsSeen(id) && family.GetOwned(id) > 0 ? 1 : 0;
        }
        return found;
    }

    /// <summary>The cards of a rarity that the album shows.</summary>
    public IEnumerable<int> GetAlbumCards(CardType type)
    {
        CardFamily family = families[(int)type];
        for (int id = family.First; id < family.First + family.Count; id++)
        {
            if (family.IsSeen(id))
                yield return id;
        }
    }

    /// <summary>How many cards of a rarity can be upgraded.</summary>
    public int CountUpgrades(CardType type)
    {
        CardFamily family = families[(int)type];
        int count = 0;
        for (int id = family.First; id < family.First + family.Count; id++)
            count += family.IsSeen(id) && CanUpgradeCard(type, id) ? 1 : 0;
        return count;
    }

    public int CountUpgrades()
    {
        int count = 0;
        foreach (CardFamily family in families)
            count += CountUpgrades(family.Type);
        return count;
    }

    /// <summary>How many cards can be upgraded; 0 from the opening of the album until the player gets a card.</summary>
    public static int CountNews() => disableNotification ? 0 : Instance.CountUpgrades();

    public static bool CanShowNotification() => CountNews() > 0;

    public void Refresh(bool refreshNotifications) => RefreshAction?.Invoke(refreshNotifications);

    /// <summary>Draws one of the album's cards of a rarity.</summary>
    internal int DrawCard(CardType type) => families[(int)type].Draw();

    /// <summary>Updates all values that were computed with the cards' bonuses: mythic bonuses, the power of the parts, and skills.</summary>
    private static void Act()
    {
        MythicCardsData.RefreshCardsBonus();
        BasicUpgradeParametersManager.UpdateTotalGearScoreFromUpgrades();
        SkillItemsController.instance?.RefreshSkills();
        World.One<GUIController>()?.skillButtons?.RefreshButtons();
    }

    private CardFamily? Family(CardType type) => (int)type >= 0 && (int)type < families.Length ? families[(int)type] : null;

    private bool HasCard(CardType type, int id) => Family(type)?.Has(id) == true;

    private float GetBonus(CardType type, int id, int level) =>
        !HasCard(type, id) ? 0f
        : type == CardType.Mythic ? MythicCardsData.GetMythicBonus((MythicBonus)id, level)
        : CardParameterContainer.Instance.GetBonus(type, level);

    private void AddCards(CardType type, int id, int count)
    {
        if (!Add(type, id, count))
            return;
        Act();
        Refresh(true);
    }

    /// <summary>Adds copies of a card. With the first copy the card reaches its first level.</summary>
    private bool Add(CardType type, int id, int count)
    {
        disableNotification = false;
        CardSetsController.disableNotification = false;
        if (!HasCard(type, id) || count <= 0)
            return false;
        CardFamily family = Family(type)!;
        PlayerDataController.maxCards.Value++;
        if (family.GetOwned(id) == 0 && family.GetLevel(id) == 0)
            family.SetLevel(id, 1);
        family.SetOwned(id, family.GetOwned(id) + count);
        return true;
    }
}
