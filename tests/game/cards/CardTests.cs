/*
 * Checks the rules of cards and sets directly on CardManager, CardsSet and the data tables,
 * without opening a screen. The constructor loads the basic upgrades and the album, and TakeSave
 * swaps the saved numbers and reads the album again, for tests that start from an older save. Many
 * expected values are computed from the same tables that the game reads, so these tests hold when
 * the balance changes. One rule runs through them: the first copy of a card lifts it from level 0
 * to 1 by itself, and only the copies beyond its levels are spare.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Quorvi.PlayFabPhotonPlugin;
using Xunit;

namespace Game.Tests;

/// <summary>Levels, sales and sets of cards.</summary>
public class CardTests : GameTest
{
    public CardTests()
    {
        BasicUpgradeParametersManager.Init();
        BasicUpgradeSkillsManager.Init();
        Album.Init();
    }

    private static CardManager Album => CardManager.Instance;

    [Fact]
    public void ACardRisesWithItsCopiesAndKeepsThem()
    {
        // A card without copies has level 0 and needs one copy.
        Assert.Equal((0, 0, 1), (Album.GetLevel(CardType.Rare, 3), Album.GetCardsOnLevel(CardType.Rare, 3), Album.GetNeededCardsForNextLevel(CardType.Rare, 3)));
        // The first level takes a copy, too, so one copy is missing for the third level.
        int second = CardParameterContainer.Instance.CardsNeeded(CardType.Rare, 2), third = CardParameterContainer.Instance.CardsNeeded(CardType.Rare, 3);
        Album.AddRareCard(BasicUpgradeType.Brakes, second + third);
        // Adding has already raised the card to level 1, which took one copy. If the levels took 2
        // and 4, then 6 copies would come and 5 would be left on the level.
        Assert.Equal((1, second + third - 1), (Album.GetLevel(CardType.Rare, 3), Album.GetCardsOnLevel(CardType.Rare, 3)));
        Assert.True(CardManager.CanShowNotification());

        // With those numbers, the first upgrade takes 2 of the 5 and leaves 3, which is one short
        // of 4. The second call must therefore change nothing.
        Album.UpgradeCard(CardType.Rare, 3);
        Album.UpgradeCard(CardType.Rare, 3);

        // The total count is still second + third: an upgrade uses copies for the level but
        // doesn't remove them from the album.
        Assert.Equal((2, second + third, third - 1), (Album.GetLevel(CardType.Rare, 3), Album.GetCardsCount(CardType.Rare, 3), Album.GetCardsOnLevel(CardType.Rare, 3)));
        Assert.False(CardManager.CanShowNotification());
    }

    [Fact]
    public void EveryRarityCountsItsCardsWithoutAnyBeingThere()
    {
        // These are the numbers of different cards in each rarity, not of copies the player owns.
        // They hold for an empty album, as the next check shows.
        Assert.Equal(
            (25, 25, 23, 5, 3),
            (Album.GetNormalCardsCount(), Album.GetRareCardsCount(), Album.GetEpicCardsCount(), Album.GetLegendaryCardsCount(), Album.GetMythicCardsCount()));
        Assert.Equal(0, Album.GetAllCardsCount());
        int rows = MythicCardsData.GetMythicCardsCount();
        // The number of rows is one more than the last index, so this asks for a row past the end.
        // It must give 0 and not throw.
        Assert.Equal((3, 0f), (rows, MythicCardsData.GetMythicBonus(rows, 2)));
        Album.AddMythicLevel(MythicBonus.enemy_time);
        Assert.Equal(MythicCardsData.GetMythicBonus(MythicBonus.enemy_time, 1), MythicCardsData.overtakeReduction);
        // Without this line, the check above would also pass if both values were 0.
        Assert.NotEqual(0f, MythicCardsData.overtakeReduction);
    }

    /// <summary>A player must not collect fifty cards for "−42% → −42%".</summary>
    [Fact]
    public void EveryLevelReadsBetterThanTheOneBefore()
    {
        // The pairs that read alike are gathered here from all loops, so one run names them all
        // instead of stopping at the first.
        List<string> same = [];
        foreach (CardType type in Enum.GetValues<CardType>())
        {
            // The first card stands for its whole rarity.
            int id = Album.GetAlbumCards(type).First();
            var card = new CardInformations(type, id);
            Album.AddCards(Enumerable.Repeat(card, 3000));
            // The comparison comes before the upgrade, so it also runs once on the level where no
            // upgrade is possible any more. NextBonus has to read differently from Bonus there,
            // too.
            do
                Compare(type.ToString(), Album.GetLevel(type, id), CardLook.Bonus(card), CardLook.NextBonus(card));
            while (Rises(type, id));
        }
        for (int skill = 0; skill < 5; skill++)
        {
            // The loop starts at level 1 and stops when the next level has no bonus above 0, which
            // is how the end of the table shows itself.
            for (int level = 1; SkillsManager.GetSkillBonus(skill, level + 1) > 0f; level++)
                Step("Skill" + skill, level, at => SkillsManager.GetSkillBonus(skill, at), value => SkillTexts.Bonus(skill, value));
        }
        for (int member = 1; member <= 23; member++)
        {
            // The end is tested with != and not with >, so that negative bonuses don't end the
            // loop early.
            for (int level = 1; AscendManager.GetAscendBonus(member, level + 1) != 0f; level++)
            {
                Step("Member" + member, level, at => AscendManager.GetAscendBonus(member, at), value => CrewTexts.Bonus(member, value));
                Step("Cash" + member, level, at => AscendManager.GetAscendUpgradeBonusSoft(member, at), CrewTexts.Cash);
            }
        }
        foreach (CardsSet set in CardSetsData.GetSets())
        {
            // A highest level of 0 means that the set rises without end, so only its first 50
            // levels are compared.
            for (int level = 0; level < (set.maxLvl == 0 ? 50 : set.maxLvl); level++)
                Step(set.reward.ToString(), level, at => set.rewardPerLvlMultiplier * at, value => SetLook.Share(set.reward, value));
        }
        Assert.True(same.Count == 0, "The next level reads like this one in card_parameters, card_sets, skills_parameters or ascend_upgrades_parameters: " + string.Join(", ", same));

        static bool Rises(CardType type, int id)
        {
            // The question comes before the upgrade. Asked afterwards, it would be about the
            // following level, and the loop would end one level early.
            bool can = Album.CanUpgradeCard(type, id);
            Album.UpgradeCard(type, id);
            return can;
        }

        // Some levels of the crew bring only cash.
        void Step(string what, int level, Func<int, float> bonus, Func<float, string> write)
        {
            // Levels with equal values are left out, and only a difference lost in writing is
            // reported. If 0.421 and 0.424 were both written as "42%", the player would see no
            // gain, and the pair would be listed.
            if (bonus(level) != bonus(level + 1))
                Compare(what, level, write(bonus(level)), write(bonus(level + 1)));
        }

        void Compare(string what, int level, string now, string next)
        {
            if (now == next)
                same.Add($"{what} {level}: {now}");
        }
    }

    /// <summary>
    /// The loop tries 40 upgrades, more than the highest top of 30, with copies to spare. The level
    /// must stop at the top. There no further copies are asked for, and the copies left over don't
    /// count as a possible upgrade.
    /// </summary>
    [Theory]
    [InlineData(CardType.Normal, 30)]
    [InlineData(CardType.Rare, 30)]
    [InlineData(CardType.Epic, 20)]
    [InlineData(CardType.Legendary, 15)]
    [InlineData(CardType.Mythic, 10)]
    public void EveryRarityEndsAtItsTopLevel(CardType type, int top)
    {
        Album.AddCards(Enumerable.Repeat(new CardInformations(type, 1), 1000));
        for (int i = 0; i < 40; i++)
            Album.UpgradeCard(type, 1);
        Assert.Equal(top, Album.GetLevel(type, 1));
        Assert.Equal((0, 0), (Album.GetNeededCardsForNextLevel(type, 1), Album.CountUpgrades(type)));
    }

    /// <summary>Levels of mythic cards take more copies than in older versions. Each older save gets the difference once.</summary>
    [Fact]
    public void SpareCopiesStayAlthoughLevelsTakeMoreCopiesToday()
    {
        // In older versions, the first ten levels took 217 copies less, and the first five took 1 copy less.
        int tenth = CardParameterContainer.Instance.GetCardsOnLevel(CardType.Mythic, 10), fifth = CardParameterContainer.Instance.GetCardsOnLevel(CardType.Mythic, 5);
        // The same old save is loaded twice. The second pass must be corrected like the first, so
        // the mark that the difference was given has to belong to the save and not to the running
        // game.
        for (int saves = 0; saves < 2; saves++)
        {
            // Card 0 has 49 copies more than its ten levels took then, which is 217 less than
            // today. With the 217 added it has tenth + 49, so 49 are spare again. Card 1 works
            // alike with 1 and 2, and card 2 isn't in the save.
            TakeSave($$"""{"mythicCard0":{{tenth - 217 + 49}},"mythicCardLevel0":10,"mythicCard1":{{fifth - 1 + 2}},"mythicCardLevel1":5}""");
            // TakeSave has already read the album. Reading it again must not give the difference a
            // second time.
            Album.Init();
            Assert.Equal([49, 2, 0], from id in Album.GetAlbumCards(CardType.Mythic) select Album.GetCardsOnLevel(CardType.Mythic, id));
        }
        // A card that the player never had must not get copies from the correction.
        Assert.Equal(0, Album.GetCardsCount(CardType.Mythic, 2));
        // Even if a saved card has too few copies for its level, the next copy must be a spare one.
        TakeSave($$"""{"mythicCard0":{{tenth - 30}},"mythicCardLevel0":10,"CheaperLevelsMadeUp":1}""");
        // The save is marked as corrected, and its card is 30 copies short for level 10. Plain
        // adding would leave it 29 short; instead the level stays and the new copy counts as 1.
        Album.AddCard(CardType.Mythic, 0);
        Assert.Equal((10, 1), (Album.GetLevel(CardType.Mythic, 0), Album.GetCardsOnLevel(CardType.Mythic, 0)));
    }

    /// <summary>Common cards once had forty levels, which took fewer copies. Players keep the levels that still exist.</summary>
    [Fact]
    public void LevelsOfAnOlderTableAreKept()
    {
        // Card 1 is saved at level 40 of a table that ends at 30 today, so it has to read as level
        // 30 with that level's bonus. Card 2 lies below the end and keeps its level 20.
        TakeSave("""{"NormalCard1":313,"NormalCardLevel1":40,"NormalCard2":90,"NormalCardLevel2":20}""");
        Assert.Equal((30, CardParameterContainer.Instance.GetBonus(CardType.Normal, 30)), (Album.GetLevel(CardType.Normal, 1), Album.GetBonus(CardType.Normal, 1)));
        Assert.Equal(0, Album.GetNeededCardsForNextLevel(CardType.Normal, 1));

        // Gears is the Normal card with number 2. One copy less than needed must not allow the
        // upgrade, and the last one must.
        Album.AddNormalCard(BasicUpgradeType.Gears, Album.GetNeededCardsForNextLevel(CardType.Normal, 2) - 1);
        Assert.False(Album.CanUpgradeCard(CardType.Normal, 2));
        Album.AddNormalCard(BasicUpgradeType.Gears, 1);
        Assert.True(Album.CanUpgradeCard(CardType.Normal, 2));
    }

    [Fact]
    public void OnlySpareCopiesAreSoldAndNoneThatDontExist()
    {
        // Starting from 0, the tickets at the end are exactly what the sale brought.
        PlayerAmountController.Instance.CollectAmount = 0;
        Album.AddCards(Enumerable.Repeat(new CardInformations(CardType.Epic, 5), 4));
        // Epic has 23 cards, and neither 24 nor 0 is one of their numbers. Both copies must
        // vanish, or the count at the end would be above 1.
        Album.AddCard(CardType.Epic, 24);
        Album.AddCard(CardType.Epic, 0);

        // The sale asks for 50 of the 4 copies. One is bound in level 1, so 3 are sold, and the
        // card keeps its level.
        Album.SellCards(CardType.Epic, 5, 50);

        Assert.Equal(3 * CardTiersContainer.Instance.GetPrice(CardType.Epic), PlayerAmountController.Instance.CollectAmount);
        Assert.Equal((1, 1), (Album.GetLevel(CardType.Epic, 5), Album.GetAllCardsCount()));
    }

    [Fact]
    public void ASetTakesWhatItNeedsAndRises()
    {
        CardsSet set = CardSetsData.GetSets()[0];
        int copies = set.cardsInSet[0].GetDuplicatesRequiredPerLevel();
        foreach (CardInSet place in set.cardsInSet)
        {
            // One copy is for the card's own level, then come those the set needs, and 3 are too
            // many. If the set needed 2, then 6 copies would come, the place would take 2 of the 5
            // spare ones, and 3 would stay with the card.
            Album.AddCards(Enumerable.Repeat(new CardInformations(place.card.cardType, place.card.cardNumber), 1 + copies + 3));
            Assert.Equal(copies, place.GetAddable());
            place.AddCard();
            Assert.Equal((copies, 3), (place.cardsCount, Album.GetCardsOnLevel(place.card.cardType, place.card.cardNumber)));
        }
        set.AddLevel();
        // The first call has emptied the places, so this one must not raise the level again.
        set.AddLevel();

        // The second level takes twice as many copies of the card as the first.
        Assert.Equal((1, 0, 2 * copies), (set.level, set.cardsInSet[0].cardsCount, set.cardsInSet[0].GetCardsCountToNextLevel()));
        Assert.Equal(set.rewardPerLvlMultiplier, CardSetsData.GetSetBonus(SetReward.performance));
        Assert.Equal("XIV", Converter.ToRoman(14));
    }

    /// <summary>
    /// Both 0 and a negative highest level mean that there is no limit, so even a set at level 140
    /// isn't at its end.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(-1)]
    public void ASetWithoutAHighestLevelRisesWithoutEnd(int highest)
    {
        PlayerPrefsController.SetInt("SetLevel_99", 140);
        CardsSet set = new(99, SetReward.cash_reward, 0.05f, 1, highest);
        Assert.Equal((140, false, true), (set.GetSetLevel(), set.IsMaxLvl(), set.CanAddLevel()));
    }

    [Fact]
    public void AnotherPlayersStateHasItsOwnCards()
    {
        Album.AddMythicCard(MythicBonus.tap_gear_bonus, 1);
        PlayerPrefsController.SetInt("SetLevel_0", 3);
        // The multiplier is 1 plus the bonus, so a player without this card has 1 and not 0.
        Assert.Equal(1f + MythicCardsData.GetMythicBonus(MythicBonus.tap_gear_bonus, 1), MythicCardsData.nitroMultiplierBonus);

        PlayerPrefsController.DeleteAll();
        // The save is empty now, and this call has to bring the counts and the bonuses in line
        // with it, although the album isn't created anew.
        Album.RefreshAllCards();

        Assert.Equal((0, 1f, 0f), (Album.GetAllCardsCount(), MythicCardsData.nitroMultiplierBonus, CardSetsData.GetSetBonus(SetReward.performance)));
    }

    /// <summary>Replaces the saved game with another one, and reads the cards from it.</summary>
    private static void TakeSave(string ints)
    {
        // Only the whole numbers are replaced, written as one JSON object. PlayerPrefsController
        // has to read them before the album does, or the album would be filled with the numbers
        // from before.
        PlayerPrefsManager.Set(PlayerPrefsController.IntKey, ints, saveKey: false);
        PlayerPrefsController.Init();
        Album.Init();
    }
}
