using System;
using System.Collections.Generic;

/// <summary>The table of card sets, and the bonuses that the player has from them.</summary>
public sealed partial class CardSetsData : ContentContainer
{
    private static CardSetsData? instance;

    private readonly List<CardsSet> cardsSets = [];

    /// <summary>The first set with each kind of bonus, for quick access: the race needs them for every opponent.</summary>
    private readonly CardsSet?[] byReward = new CardsSet?[Enum.GetValues<SetReward>().Length];

    private CardSetsData()
    {
        contentName = "card_sets";
        titleLines = 2;
    }

    public static CardSetsData Instance => Loaded(instance ??= new CardSetsData());

    public static List<CardsSet> GetSets() => Instance.cardsSets;

    public static int GetSetsCount() => Instance.cardsSets.Count;

    /// <summary>The number of sets that have reached a level.</summary>
    public static int GetSetsUnlockedCount()
    {
        int unlocked = 0;
        foreach (CardsSet set in Instance.cardsSets)
            unlocked += set.GetSetLevel() > 0 ? 1 : 0;
        return unlocked;
    }

    public static CardsSet? GetCardSet(int id) => Instance.cardsSets.Find(set => set.setId == id);

    public static CardsSet? GetCardSet(SetReward setReward) => Instance.byReward[(int)setReward];

    /// <summary>The bonus of this kind that the player has now: 0.2 for 20%.</summary>
    public static float GetSetBonus(SetReward setReward) => Instance.byReward[(int)setReward]?.GetBonus() ?? 0f;

    protected override void ReadRow(Cells row)
    {
        if (!Enum.TryParse(row.Text(2), out SetReward reward) || !Enum.IsDefined(reward))
            throw row.Fault(2, $"is '{row.Text(2)}', which no set gives");
        int[] cards = row.Ints(1);
        int[] copies = row.Ints(4);
        int[] steps = row.Ints(5);
        if (copies.Length < cards.Length || steps.Length < cards.Length)
            throw row.Fault(copies.Length < cards.Length ? 4 : 5, "has fewer numbers than there are cards");
        var set = new CardsSet(row.Int(0), reward, row.Float(3), row.Int(6), row.Int(7));
        for (int i = 0; i < cards.Length; i++)
        {
            Card card = CardIdData.GetCard(cards[i]) ?? throw row.Fault(1, $"names card {cards[i]}, which doesn't exist");
            set.cardsInSet.Add(new CardInSet(set, card, copies[i], Math.Max(steps[i], 1)));
        }
        cardsSets.Add(set);
        byReward[(int)reward] ??= set;
    }
}
