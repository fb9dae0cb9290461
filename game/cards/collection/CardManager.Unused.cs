// Nothing in the game calls these yet.
public sealed partial class CardManager
{
    /// <summary>The number of cards of a rarity, owned or not.</summary>
    public int GetNormalCardsCount() => families[(int)CardType.Normal].Count;

    /// <summary>
    /// Counts the family's whole id range, including ids that IsSeen keeps out of the album, so the
    /// rarities together can come to more than AlbumSize.
    /// </summary>
    public int GetRareCardsCount() => families[(int)CardType.Rare].Count;

    public int GetEpicCardsCount() => families[(int)CardType.Epic].Count;

    public int GetLegendaryCardsCount() => families[(int)CardType.Legendary].Count;

    public int GetMythicCardsCount() => families[(int)CardType.Mythic].Count;

    /// <summary>Adds a level, however many copies there are.</summary>
    public void AddNormalLevel(BasicUpgradeType id) => AddLevel(CardType.Normal, (int)id);

    public void AddRareLevel(BasicUpgradeType id) => AddLevel(CardType.Rare, (int)id);

    public void AddEpicLevel(AscendType id) => AddLevel(CardType.Epic, (int)id);

    public void AddLegendaryLevel(SkillID id) => AddLevel(CardType.Legendary, (int)id);

    public void AddMythicLevel(MythicBonus id) => AddLevel(CardType.Mythic, (int)id);

    /// <summary>Removes spare copies without paying for them.</summary>
    public void SellNormal(BasicUpgradeType id, int count) => DeleteCard(CardType.Normal, (int)id, count);

    /// <summary>
    /// DeleteCard limits the count to the spare copies and ignores zero or less: with 7 copies and
    /// a level that needs 5, a count of 4 removes 2.
    /// </summary>
    public void SellRare(BasicUpgradeType id, int count) => DeleteCard(CardType.Rare, (int)id, count);

    public void SellEpic(AscendType id, int count) => DeleteCard(CardType.Epic, (int)id, count);

    public void SellLegendary(SkillID id, int count) => DeleteCard(CardType.Legendary, (int)id, count);

    public void SellMythic(MythicBonus id, int count) => DeleteCard(CardType.Mythic, (int)id, count);

    /// <summary>
    /// The copies stay as they are. If the new level needs more than are owned, GetCardsOnLevel
    /// gives 0 spare copies rather than a negative number.
    /// </summary>
    private void AddLevel(CardType type, int id)
    {
        // Also keeps the array index below in range, because Family gives null for an unknown
        // type.
        if (!HasCard(type, id))
            return;
        families[(int)type].SetLevel(id, GetLevel(type, id) + 1);
        Act();
    }
}
