/*
 * Checks the way from the table boxes_parameters to the cards in the album. The first test draws a
 * thousand boxes of each type and holds them against the limits in the same table, so changed
 * numbers in the table need no change here. The others cover a table with missing rows, boxes
 * whose limits contradict each other, and a crash while a box is being opened. Those with a table
 * or a crash run in an open race and compare tickets and cards before and after.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Engine;
using Engine.Tests;
using Xunit;

namespace Game.Tests;

/// <summary>Checks which cards a box holds, and that the player gets them.</summary>
public class BoxTests : RaceTest
{
    private static readonly CardType[] rarities = Enum.GetValues<CardType>();

    [Theory]
    [InlineData(BoxType.Iron)]
    [InlineData(BoxType.Steel)]
    [InlineData(BoxType.Golden)]
    [InlineData(BoxType.Diamond)]
    public void AThousandBoxesHoldWhatTheirTableSays(BoxType type)
    {
        // This test doesn't call OpenRace, so it sets up the managers by itself.
        BasicUpgradeParametersManager.Init();
        BasicUpgradeSkillsManager.Init();
        CardManager.Instance.Init();
        BoxManager.Instance.Init();
        string[] table = ContentManager.LoadLines("boxes_parameters");
        Dictionary<string, string> row = table[0].Split('\t').Zip(table[(int)type + 1].Split('\t')).ToDictionary();
        BoxData box = BoxesContainer.Instance.GetBox(type);
        var given = new Dictionary<CardInformations, int>();
        for (int i = 0; i < 1000; i++)
        {
            List<CardType> cards = BoxManager.Instance.RandCardsFromBox(type);
            Assert.Equal(box.cardCount, cards.Count);
            foreach (CardType rarity in rarities)
                Assert.InRange(cards.Count(card => card == rarity), Number(rarity, "sure"), Number(rarity, "most"));
            foreach (CardInformations card in BoxManager.Instance.AddCardsToAlbumsCoroutine(cards))
                given[card] = given.GetValueOrDefault(card) + 1;
        }
        // The album began empty, so a card that got lost or was added twice would show here.
        Assert.Equal(1000 * box.cardCount, CardManager.Instance.GetAllCardsCount());
        foreach ((CardInformations card, int copies) in given)
            Assert.Equal(copies, CardManager.Instance.GetCardsCount(card.type, card.index));
        // This card isn't in the album, so no box may contain it.
        Assert.DoesNotContain(new CardInformations(CardType.Epic, 17), given.Keys);
        foreach (CardType rarity in rarities[1..])
        {
            int drawn = given.Where(card => card.Key.type == rarity).Sum(static card => card.Value);
            // The limit is the expected number plus a fifth, and 5 more for rarities that hardly
            // occur. With no sure cards, a chance of 0.01 and 10 cards per box, about 100 are
            // expected in 1000 boxes and 125 are allowed.
            Assert.InRange(drawn, 0, 5 + (1200 * (Number(rarity, "sure") + (Number(rarity, "chance") * box.cardCount))));
        }

        // The table calls the normal cards "common"; the other columns bear the rarity in lower
        // case, such as "rare chance".
        double Number(CardType rarity, string what) =>
            double.Parse(row[$"{(rarity == CardType.Normal ? "common" : rarity.ToString().ToLowerInvariant())} {what}"], CultureInfo.InvariantCulture);
    }

    [Fact]
    public void ABoxWithoutARowIsNeitherSoldNorFilled()
    {
        using var folder = new TempFolder();
        DataFolder.Open(folder.Path);
        string[] table = ContentManager.LoadLines("boxes_parameters");
        // The iron row has a word where numbers belong, the steel row is intact, and golden and
        // diamond have none. So steel alone can be bought below.
        Tables.Download("boxes_parameters", $"{table[0]}\n1\tiron\tcheap\n{table[2]}");
        OpenRace();
        PlayerAmountController.Instance.CollectAmount = 500;
        GUIController.instance.CardsMenuButton();
        Headless.Run(1);
        Assert.Equal((false, true, false, false), (Finger.IsWithinReach("BuyIron"), Finger.IsWithinReach("BuySteel"), Finger.IsWithinReach("BuyGolden"), Finger.IsWithinReach("BuyDiamond")));
        // These calls go past the buttons, because a box without a row must also be harmless when
        // something other than the shop asks for it: nothing is paid, added or opened.
        Race.RotateIron();
        Race.RotateCarsds(BoxType.Golden, daily: true, 2);
        Race.AddRandomCards(BoxType.Diamond, 3);
        AscendManager.ShareAscend(1);
        Assert.Equal((500.0, 0, false), (PlayerAmountController.Instance.CollectAmount.GetValue(), CardManager.Instance.GetAllCardsCount(), CardBoxController.cardPackExist));
        Assert.Contains("boxes_parameters.tsv:2", Log.TakeError());
    }

    /// <summary>
    /// In the first case the sure cards fill the box exactly, 5 of 5. In the second, 3 are sure but
    /// only 2 fit, and the size of the box wins.
    /// </summary>
    [Theory]
    [InlineData(5, 0, 5)]
    [InlineData(2, 4, 3)]
    public void ABoxIsFullEvenIfItsTableIsWrong(int cards, int most, int rare)
    {
        // This box guarantees at least as many cards as it holds.
        BoxData.Share[] shares = [new(0.5f, 0, most), new(0.5f, rare, rare), default, default, default];
        Assert.Equal(cards, BoxManager.RandCardsFromBox(new BoxData(1, cards, shares)).Count);
        // This box allows no cards of any rarity.
        Assert.Equal(8, BoxManager.RandCardsFromBox(new BoxData(1, 8, new BoxData.Share[5])).Count);
    }

    [Fact]
    public void CardsThatWerePaidForAreThereAfterACrashDuringTheOpening()
    {
        OpenRace();
        BoxData diamond = BoxesContainer.Instance.GetBox(BoxType.Diamond);
        // The tickets that are left are one too few for the second box.
        BigNumber rest = BoxesContainer.Instance.GetBox(BoxType.Steel).collectCost - 1;
        // Enough for the diamond box, after which the steel box costs one ticket more than is left
        // and must be refused.
        PlayerAmountController.Instance.CollectAmount = diamond.collectCost + rest;
        Race.RotateCarsds(BoxType.Diamond, false, 1);
        Race.RotateCarsds(BoxType.Steel, false, 1);
        Engine.Headless.Run(1);
        // Noted before the crash, so that the restart can't pass by handing out a different mix of
        // the same size.
        int unique = CardManager.Instance.GetUniqueCardsCount();

        RestartApp(crash: true);

        Assert.Equal(rest, PlayerAmountController.Instance.CollectAmount);
        Assert.Equal(diamond.cardCount, CardManager.Instance.GetAllCardsCount());
        Assert.Equal(unique, CardManager.Instance.GetUniqueCardsCount());
    }
}
