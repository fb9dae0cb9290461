/*
 * Checks how content tables are stored, chosen, parsed and handed to the game's containers. The
 * constructor makes a temporary folder the DataFolder, and most tests put a table there with
 * Tables.Download or ContentManager.SaveContentRemote before they ask ContentManager or a
 * container for it. A served copy counts only if its hash is listed and its text can be deciphered
 * and has lines; otherwise the built-in table is used. Containers keep what they have read, so a
 * test has to store its tables before it first touches a container. Rows and Probe, at the end,
 * are small containers that record what the base class passes to them.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Engine;
using Engine.Tests;
using Xunit;

namespace Game.Tests;

public sealed class ContentTableTests : GameTest, IDisposable
{
    /// <summary>
    /// xUnit creates an instance for each test and each case of a theory, so no served table is
    /// carried over in this folder.
    /// </summary>
    private readonly TempFolder folder = new();

    public ContentTableTests() => DataFolder.Open(folder.Path);

    /// <summary>
    /// A served copy is stored under the table's name plus "Remote.txt". Overwriting it here leaves
    /// the hash list as it was.
    /// </summary>
    private string Copy => folder["starting_parametersRemote.txt"];

    public void Dispose() => folder.Dispose();

    [Fact]
    public void ATextIsEncryptedDifferentlyEachTimeAndReadBack()
    {
        const string Plain = "id\tname\n1\tüber 車\n";
        using SimpleAes first = new(), second = new();
        // The same text gives two results, yet the second cipher reads what the first one wrote.
        // So whatever makes them differ must not be kept in one object alone.
        string one = first.Encrypt(Plain), two = second.Encrypt(Plain);
        Assert.NotEqual(one, two);
        Assert.Equal(Plain, second.Decrypt(one));
        // This is the well-known SHA-256 test value for "abc". It also pins the lower-case
        // spelling, which matters because listed hashes are compared by case.
        Assert.Equal("ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad", SHA256Encryption.SHA256HashString("abc"));
    }

    [Fact]
    public void ADownloadedTableReplacesTheBuiltInOne()
    {
        string builtIn = string.Join('\n', ContentManager.LoadLines("starting_parameters"));
        Assert.StartsWith("id\t", builtIn);
        // With no copy served, the hash is an empty string and not null.
        Assert.Equal("", ContentManager.GetHashStringRemote("starting_parameters"));

        // Of the three CRLF endings one closes an empty line. LoadLines drops that line and the
        // carriage returns, so two lines remain.
        Tables.Download("starting_parameters", "id\tmeaning\tvalue\r\n\r\n0\tstart\t2.5\r\n");
        Assert.Equal(64, ContentManager.GetHashStringRemote("starting_parameters").Length);
        Assert.Equal(["id\tmeaning\tvalue", "0\tstart\t2.5"], ContentManager.LoadLines("starting_parameters"));
    }

    /// <summary>
    /// Each case parts the copy from its hash in another way: the copy is altered, emptied, or, for
    /// null, the hash list is deleted. The served table would give 2 lines, so 16 shows that the
    /// built-in one was read.
    /// </summary>
    [Theory]
    [InlineData("changed")]
    [InlineData("")]
    [InlineData(null)]
    public void ACopyWhoseHashIsNotListedIsIgnored(string? content)
    {
        Tables.Download("starting_parameters", "id\tmeaning\tvalue\n0\tstart\t2.5");
        if (content == null)
            File.Delete(folder["HashListRemote.txt"]);
        else
            File.WriteAllText(Copy, content);
        Assert.Equal(16, ContentManager.LoadLines("starting_parameters").Length);
    }

    [Theory]
    [InlineData("no Base64")]
    [InlineData("QUJD")]
    [InlineData("QUJDREVGR0hJSktMTU5PUFFSU1RVVldYWVphYmNkZWY=")]
    public void ACopyThatCannotBeDecipheredIsIgnoredThoughItsHashFits(string stored)
    {
        // The hash is taken from the stored text itself, so the hash check passes and only
        // deciphering can reject the copy. The built-in table then steps in, and the logged error
        // has to name the table.
        ContentManager.SaveContentRemote("starting_parameters", stored, SHA256Encryption.SHA256HashString(stored));
        Assert.Equal(16, ContentManager.LoadLines("starting_parameters").Length);
        Assert.Contains("starting_parameters", Log.TakeError());
    }

    [Fact]
    public void ACopyOfEmptyLinesIsNoTable()
    {
        // Nothing is left of this text once empty lines are dropped. Such a copy counts as none,
        // so callers get the 16 built-in lines and not an empty array.
        Tables.Download("starting_parameters", "\r\n\n\r\n");
        Assert.Equal(16, ContentManager.LoadLines("starting_parameters").Length);
    }

    [Fact]
    public void AHashInCapitalsNeverFits()
    {
        using var cipher = new SimpleAes();
        string stored = cipher.Encrypt("id\tmeaning\tvalue");
        // Text and hash fit apart from the letter case, so the comparison alone turns the copy
        // down. Whoever fills the hash list must keep the lower-case form that SHA256HashString
        // returns. If accepted, the table would have 1 line.
        ContentManager.SaveContentRemote("starting_parameters", stored, SHA256Encryption.SHA256HashString(stored).ToUpperInvariant());
        Assert.Equal(16, ContentManager.LoadLines("starting_parameters").Length);
    }

    [Fact]
    public void ATableThatTheGameEncodesItselfCountsAsBuiltIn()
    {
        string usual = Assets.Folder;
        // Assets.Folder is static. Without the finally block below, later tests would look for the
        // built-in tables in this test's folder.
        Assets.Folder = folder.Path;
        try
        {
            Directory.CreateDirectory(folder["Data/Secure"]);
            var loader = new SceneObject("Tools") { Active = false }.Add<LoaderManager>();
            loader.EncodeTextAssetsLocal("other", "x");
            loader.EncodeTextAssetsLocal("tried_out", "id\n1");
            // Encoding a name again replaces its text, so "id\n2" is expected below, while the
            // entry for "other" must survive both calls.
            loader.EncodeTextAssetsLocal("tried_out", "id\n2");
            Assert.Equal("id\n2", ContentManager.LoadContent("tried_out"));
            Assert.Equal("x", ContentManager.LoadContent("other"));
        }
        finally
        {
            Assets.Folder = usual;
        }
    }

    /// <summary>Gears, boss cars, the calendar's days and the leagues are found by the place of their row.</summary>
    [Fact]
    public void ADamagedRowDoesNotMoveTheOthers()
    {
        // "fast" is no number, so gear 2 takes 1.2 from gear 1 and gear 3 keeps its 1.5. If the
        // row were simply dropped, gear 2 would get 1.5.
        Tables.Download("car_gears", "titles\n0\t0\t1\t0\n1\t1\t1.2\t10\n2\t2\tfast\t20\n3\t3\t1.5\t40");
        // The unreadable row is the first and has none before it, so boss 0 takes model 5 from the
        // row after it.
        Tables.Download("boss_car_data", "titles\n1\tx\t0\t0\n2\t5\t0\t0\n3\t6\t0\t0");
        // Days count from 1. Day 2 can't be read and pays 10 like day 1, and day 3 still pays 30.
        Tables.Download("daily_rewards", "titles\n1\t-\thard\t10\n2\t-\thard\tmany\n3\t-\tSoft\t30");
        Assert.Equal((10f, 30f), (DailyContainer.Instance.GetReward(2), DailyContainer.Instance.GetReward(3)));
        // Leagues are paid only once, so a prize that can't be read has to wait.
        Tables.Download("progres_reward", "titles\n1\t-\tV\t50\t1\t1\n2\t-\tIV\tsixty\t1\t1\n3\t-\tIII\t70\t1\t1");
        // Here no neighbour stands in: league 1 gives null, which callers must expect, while
        // leagues 0 and 2 keep 50 and 70.
        Assert.Equal([50f, null, 70f], Enumerable.Range(0, 3).Select(static league => LeagueReward.Instance.GetLeaguedata(league)?.amount));
        CarGearsContainer gears = CarGearsContainer.GetInstance();
        BossCarContainer bosses = BossCarContainer.GetInstance();
        Assert.Equal((1.2f, 1.2f, 1.5f), (gears.GetGearSpeedMultiplier(1), gears.GetGearSpeedMultiplier(2), gears.GetGearSpeedMultiplier(3)));
        Assert.Equal((5, 5, 6), (bosses.GetBoss(0).modelIndex, bosses.GetBoss(1).modelIndex, bosses.GetBoss(2).modelIndex));
        Assert.Contains("boss_car_data", Log.TakeError());
    }

    /// <summary>A table for a later version of the game may contain new rarities and skills.</summary>
    [Fact]
    public void ARarityAndASkillThatTheGameDoesNotKnowChangeNothing()
    {
        Tables.Download("card_tiers", "titles\n0\tCommon\t2\n1\tRare\t3\n2\tUnheard\t90");
        // A skill has one name in the first line but four cells in the lines below, so the lines
        // are lengthened by different amounts.
        Tables.Download("skills_parameters", string.Join('\n', ContentManager.LoadLines("skills_parameters").Select(static (line, i) => line + (i == 0 ? "\tSkill_6" : "\t1\t1\t1\t1"))));
        Assert.Equal((2, 3), (CardTiersContainer.Instance.GetPrice(CardType.Normal).GetValue(), CardTiersContainer.Instance.GetPrice(CardType.Rare).GetValue()));
        Assert.Equal(5, SkillsDataContainer.Instance.GetSkillsCount());
    }

    /// <summary>Most numbers here name their own cell: 206 is in row 2 and column 6, and columns count from 0.</summary>
    [Fact]
    public void EachNumberComesFromItsOwnCell()
    {
        // The titles passed here must have as many lines as the container skips, or the rows would
        // shift.
        Count("achievments", 9, "first\tsecond\ntitles");
        Count("skills_parameters", 11, "first\tsecond\ntitles");
        Count("ascend_upgrades_parameters", 9, "first\tsecond\ntitles");
        Count("ascend_parameters", 4);
        Count("card_parameters", 17);
        Count("boxes_parameters", 19);
        Count("progres_reward", 6);
        Count("car_gears", 4);
        Count("special_blueprint_boxes_parameters", 11);
        Count("Christmas_Pack", 15);
        Count("sub_1", 24, "remark\ntitles");
        Count("ITEMS", 4, "remark\ntitles");
        Tables.Download("daily_challenges", "titles\nconfig_a\tswipe_collectible\t2;3\tcollector_challenge\thard\t5\t-\t7");
        Tables.Download("blueprint_boxes_parameters", "titles\n0\tfree\t0\t3");
        // Ids and amounts come in pairs: 101 with 3 is a price, 201 with 5 a product.
        Tables.Download("TRANSACTIONS", "id\tname\tprice_1\tamount\telement_1\tamount\ntitles\n0\tsale\t101\t3\t201\t5");
        // After the first cell each value is one more than its column, so the 3 expected for
        // InstantRewardChance stands in column 2.
        Tables.Download("tap_item_rewards", "remark\ntitles\n0;1\t2\t3\t4\t5\t6\t7\t8\t9\t10");
        Tables.Download("card_tiers", "titles\n0\tCommon\t2\n1\tRare\t3");
        Tables.Download("card_mythic", "remark\ntitles\n1\t-\tenemy_time\t4");
        Tables.Download("tournament_card", "remark\ntitles\n1\t5\t6\t7\t8");
        Tables.Download("card_sets", "remark\ntitles\n0\t0;1\tperformance\t3\t4;5\t6;7\t8\t9");
        // Each number equals its column, and a bonus name stands before its value: idleGold in
        // column 9 has 10, and skillCooldown in column 13 has 14 and 15.
        Tables.Download("car_parameters", "titles\n0\t-\t2\t3\tname\t5\t6\tPerformance\t8\tidleGold\t10\tbonusCash\t12\tskillCooldown\t14\t15\t-\t17\t18\t-\t20\t21\t22\t23\t24\t25\t26\t27\t28\t29");

        // Lists count from 0 but Count numbers its rows from 1, so index 1 is row 2. The second
        // achievement lies in columns 5 to 7.
        Assert.Equal(new AchievmentData("205", 206, 207), AchievmentsContainer.Instance.achievments[1].levels[1]);
        Assert.Equal(new SkillLevelData(206, 207f, 208f, 209f), SkillsDataContainer.Instance.GetLevel(1, 1));
        Assert.Equal(new AscendUpgradeLevelData(205, 206f, 207f), AscendUpgradeContainer.Instance.GetUpgrades()[1].levelData[1]);
        // These methods count upgrades and levels from 1, so (2, 2) reaches the same cells as
        // index 1 and 1 above.
        Assert.Equal((206f, 207f), (AscendUpgradeContainer.Instance.GetUpgradeBonusValue(2, 2), AscendUpgradeContainer.Instance.GetUpgradeBonusGold(2, 2)));
        Assert.Equal(new AscendCostData(202, 203), AscendParametersDataContainer.Instance.GetRows()[1]);
        CardParameterContainer cards = CardParameterContainer.Instance;
        Assert.Equal((205, 206, 207f), (cards.CardsNeeded(CardType.Rare, 2), cards.GetCardsOnLevel(CardType.Rare, 2), cards.GetBonus(CardType.Rare, 2)));
        BoxData steel = BoxesContainer.Instance.GetBox(BoxType.Steel);
        Assert.Equal((202, 203, 208, 209), (steel.collectCost.GetValue(), steel.cardCount, steel.rarities[1].Guaranteed, steel.rarities[1].Max));
        Assert.Equal(new LeagueData(203f, 204f, 205f), LeagueReward.Instance.GetLeaguedata(1));
        Assert.Equal((2, 3), (CardTiersContainer.Instance.GetPrice(CardType.Normal).GetValue(), CardTiersContainer.Instance.GetPrice(CardType.Rare).GetValue()));
        Assert.Equal((4f, 5), (MythicCardsData.GetMythicBonus(MythicBonus.enemy_time, 1), TournamentCardData.GetReward(1).additionalBlueprints));
        CardsSet set = CardSetsData.GetSets()[0];
        // The 5 is the second item of "4;5", which belongs to the second card of the set.
        Assert.Equal((3f, 5, 9), (set.rewardPerLvlMultiplier, set.cardsInSet[1].GetDuplicatesRequiredPerLevel(), set.maxLvl));
        CarData car = CarContainer.Instance.GetCar(0)!;
        Assert.Equal((5, 6, new(CarBonusType.IdleGold, 10f), new(CarBonusType.skillCooldown, 14f, 15)), (car.blueprintAmount, car.cost.GetValue(), car.bonus[1], car.starBonus[0]));
        Assert.Equal(new CarGearsData(200, 201, 202f, 203f), CarGearsContainer.GetInstance().carGears[1]);
        BlueprintSpecialPack pack = BlueprintSpecialPackContainer.Packs[1];
        Assert.Equal((201, 202, 203, 1), (pack.hardCost.GetValue(), pack.guaranteeBpId, pack.guaranteeBpAmount, pack.randomBpCount));
        Assert.Equal((209, 210), (pack.activeTime.TotalMinutes, pack.missingBlueprintsCondition));
        Assert.Equal(3, BlueprintPacksContainer.Instance.GetPack(0).blueprintCount);
        Challenge quest = DailyChallengeData.Instance.challengeList[0];
        // The cell "2;3" is split into the smallest and the largest amount.
        Assert.Equal((2, 3, 7), (quest.amountMin, quest.amountMax, quest.rerollCost));
        ChristmasPack season = ChristmasPackData.Packs[1];
        Assert.Equal((207, 208), (season.randomLegendaryCardAmount, season.eachLegendaryCardAmount));
        SubscriptionData pass = SubscriptionContainer.GetSubscriptions()[1];
        Assert.Equal((202m, 203, 204, 209), (pass.price, pass.subTime, pass.subTrialTime, pass.carId));
        // The item is found by the id in column 1, and its amount is in column 3.
        Assert.Equal(203, ItemsDataManager.GetItamAmount("201"));
        Transaction sale = TransactionsDataManager.GetTransaction("sale")!;
        Assert.Equal((3, 5), (sale.prices["101"], sale.products["201"]));
        TapRewardContainer taps = TapRewardContainer.Instance;
        Assert.Equal((3f, 4f, 5f, 6), (taps.InstantRewardChance, taps.InstantDoubleCashTimeToAdd, taps.AdDoubleCashTimeToAdd, taps.InstantDiamondBonus));

        // Fills two rows with 100 * row + column. With fewer than 100 columns no two cells are
        // equal, so a wrong value tells where it was read: 107 is row 1, column 7.
        static void Count(string table, int columns, string titles = "titles") =>
            Tables.Download(table, titles + string.Concat(Enumerable.Range(1, 2).Select(row => "\n" + string.Join('\t', Enumerable.Range(0, columns).Select(column => (100 * row) + column)))));
    }

    [Fact]
    public void ATableThatNeedsOneRowIgnoresTheOthers()
    {
        const string Turns = "\t0.5\t0.5\t0\t0\t0\t1\t-\t-\t1;2\t1;2\t1;2\t1;2\t1;2\t";
        // If the second row were read, the timer would be 3 and the bonus 99.
        Tables.Download("tap_item_rewards", "remark\ntitles\n60;120\t25\t80\t30\t180\t1\t0.1\t300\t300\t2\n1;2\t3\t0\t0\t0\t99\t0\t0\t0\t9");
        // This table has three heading lines. The last cell is a range, so "4;9" gives 9 as the
        // maximum, where the second row would give 1.
        Tables.Download("curved_world", $"remark\ntitles\nunits\n-{Turns}4;9\n-{Turns}1;1");
        Assert.Equal((25f, 1, 9f), (TapRewardContainer.Instance.RewardTimer, TapRewardContainer.Instance.InstantDiamondBonus, CurvedWorldDataContainer.Instance.maxRandTime));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void WithoutTheChosenCatalogueTheShopUsesTheDeliveredOne(int version)
    {
        RemoteConfig.SetDefaults(new Dictionary<string, object> { ["iapVersion"] = version });
        FirebaseRemoteHelper.subConfig = new SubscriptionsConfig { SubConfigType = 7 };
        // On a disk that ignores case, "iaps" opens the inventory's table "IAPS". The copy acts like such a disk.
        Tables.Download("IAPS", "titles\n0\tname\ttext\tspare_parts\tcurrency_premium\t1\t0.99\t-\t1");
        File.WriteAllText(folder["iapsRemote.txt"], File.ReadAllText(folder["IAPSRemote.txt"]));
        var lines = new List<string>();
        // Tables are read when a container is first used, so the handler has to be attached before
        // that or the messages would be missed.
        Log.Written += (_, message) => lines.Add(message);
        // Five products starting with diamonds_1 are the delivered catalogue. The inventory's
        // table would give a single product, spare_parts.
        Assert.Equal((5, "diamonds_1"), (IAPContainer.Instance.GetNormalIAPSCount(), IAPContainer.Instance.GetNormalProductID(0)));
        Assert.NotEqual("", IAPBundleContainer.Instance.GetAndroidID("diamonds_1"));
        Assert.NotEmpty(SubscriptionContainer.GetSubscriptions());
        // A missing catalogue is reported by an ordinary message and must not count as an error.
        Assert.Equal((3, 0), (lines.Count(static line => line.StartsWith("There is no table", StringComparison.Ordinal)), Log.Errors));
    }

    [Fact]
    public void ADownloadedCatalogueIsUsed()
    {
        RemoteConfig.SetDefaults(new Dictionary<string, object> { ["iapVersion"] = 2 });
        // The number in the table's name is one above the version, so version 2 reads iaps3. Its
        // single row replaces the five delivered products.
        Tables.Download("iaps3", "titles\n0\tname\ttext\theap\tcurrency_premium\t70\t0.99\t-\t1");
        Assert.Equal("heap", IAPContainer.Instance.GetNormalProductID(0));
        Assert.Equal(1, IAPContainer.Instance.GetNormalIAPSCount());
    }

    /// <summary>
    /// Because "Remote.txt" is added to the name, "HashList" would overwrite the list of hashes,
    /// and "../escaped" would leave the data folder. An empty name is refused too.
    /// </summary>
    [Theory]
    [InlineData("../escaped")]
    [InlineData("HashList")]
    [InlineData("")]
    public void ATableCannotBeStoredElsewhere(string name) =>
        Assert.Throws<IOException>(() => Tables.Download(name, "id"));

    [Fact]
    public void ATableIsReadOnceAndAMissingOneStaysUnread()
    {
        Tables.Download("probe", "a\t\tb\nx\ty\n");
        var table = new Probe("probe");
        table.Load();
        table.Load();
        // The second Load does nothing. The empty cell between a and b isn't counted, the header
        // line is, and the final line break adds no line.
        Assert.Equal((1, 2, 2, true), (table.Reads, table.HeaderCells, table.Lines, table.init));

        var missing = new Probe("missing");
        missing.Load();
        // Without a table LoadContent isn't called and init stays false.
        Assert.Equal((0, false), (missing.Reads, missing.init));
    }

    [Fact]
    public void ATableWhoseReaderFailsIsNamedInTheLogAndNotReadAgain()
    {
        Tables.Download("probe", "header only");
        var table = new Probe("probe") { Fails = true };
        // Load has to catch the reader's exception, since a single bad table must not stop its
        // caller.
        table.Load();
        Assert.Contains("probe", Log.TakeError());
        table.Load();
        Assert.Equal(1, table.Reads);
    }

    [Fact]
    public void ABadRowIsLeftOutAndNamedAndTheOthersCount()
    {
        var messages = new List<string>();
        Log.Written += (_, message) => messages.Add(message);
        Tables.Download("rows", "id\tprice\tname\tshare\n0\t5\tone\t0.5\n1\t1,5\ttwo\t1\n2\t-\t-\t2E-1\n3\n4\t9999999999\tfour\t1\n5\t7\tfive\tNaN\n6\t1E+2\tsix\t1\n");
        var table = new Rows();
        table.Load();
        // A lone "-" reads as 0 or as empty text, and exponents are allowed even for whole
        // numbers: 1E+2 is 100. The rows left out don't change the index of those after them.
        Assert.Equal(["0: 5 one 0.5", "2: 0  0.2", "6: 100 six 1"], table.Read);
        Assert.Equal(["rows.tsv:3: cell 2", "rows.tsv:5: cell 2", "rows.tsv:6: cell 2", "rows.tsv:7: cell 4"], messages.ConvertAll(static m => m[..18]));
        Log.TakeError();
    }

    /// <summary>A table that is read row by row.</summary>
    private sealed class Rows : ContentContainer
    {
        public Rows() => contentName = "rows";

        public List<string> Read { get; } = [];

        /// <summary>
        /// All three cells are read before Add runs, so a row with a bad cell leaves no partial
        /// entry. The invariant culture keeps the decimal point on every machine.
        /// </summary>
        protected override void ReadRow(Cells row) =>
            Read.Add(FormattableString.Invariant($"{row.Index}: {row.Int(1)} {row.Text(2)} {row.Float(3)}"));
    }

    /// <summary>A table that counts how often it is read.</summary>
    private sealed class Probe : ContentContainer
    {
        public Probe(string name) => contentName = name;

        public int Reads { get; private set; }

        public int HeaderCells { get; private set; }

        public int Lines { get; private set; }

        public bool Fails { get; init; }

        protected override void LoadContent(string[] count, string[] lines)
        {
            // Counted before the exception below, so that a failed read counts as well.
            Reads++;
            HeaderCells = count.Length;
            Lines = lines.Length;
            if (Fails)
                throw new FormatException("no such row");
        }
    }
}
