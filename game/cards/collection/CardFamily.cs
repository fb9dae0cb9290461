using System;
using System.Globalization;
using Engine;

/// <summary>The cards of one rarity, with the player's copies and the level of each card.</summary>
internal sealed class CardFamily
{
    /// <summary>The Epic card of this crew member isn't in the album, and <see cref="Draw"/> never returns it.</summary>
    private const int UnseenCrew = (int)AscendType.SlowerCritNitroLoss;

    private readonly Saved<int>[] owned;
    private readonly Saved<int>[] levels;

    public CardFamily(CardType type, string name, int first, int count)
    {
        Type = type;
        First = first;
        owned = new Saved<int>[count];
        levels = new Saved<int>[count];
        for (int i = 0; i < count; i++)
        {
            string number = (first + i).ToString(CultureInfo.InvariantCulture);
            owned[i] = new Saved<int>(name + number, 0);
            levels[i] = new Saved<int>(name + "Level" + number, 0);
        }
    }

    public CardType Type { get; }

    public int First { get; }

    public int Count => owned.Length;

    public bool Has(int id) => id >= First && id < First + Count;

    /// <summary>Whether the card has a place in the album.</summary>
    public bool IsSeen(int id) => Has(id) && !(Type == CardType.Epic && id == UnseenCrew);

    public int GetOwned(int id) => Has(id) ? owned[id - First].Value : 0;

    /// <summary>Older tables had more levels, so a saved level can be above today's highest.</summary>
    public int GetLevel(int id) => Has(id) ? Math.Min(levels[id - First].Value, CardParameterContainer.Instance.GetMaxLevel(Type)) : 0;

    public void SetOwned(int id, int count) => owned[id - First].Value = count;

    public void SetLevel(int id, int level) => levels[id - First].Value = level;

    /// <summary>Draws a card of the album. All are equally likely.</summary>
    public int Draw()
    {
        int id;
        do
            id = Rng.Range(First, First + Count);
        while (!IsSeen(id));
        return id;
    }
}
