/*
 * Tests how PlayerPrefsController keeps the player's values. Each type has a table in memory,
 * which is stored as a JSON text in Settings under "PF_" and the table's name, either step by step
 * over some frames or at once by SaveAll. Init takes over the stored texts when they are no longer
 * the ones it knows, which is how the tests switch to another account. Most tests change values on
 * one side and look at the other: Stored shows the texts, the getters show the memory, and Restart
 * begins a new game on the same store.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Text;
using Balance;
using Engine;
using Engine.Tests;
using Quorvi.PlayFabPhotonPlugin;
using Xunit;

namespace Game.Tests;

public class SavedStateTests : GameTest
{
    /// <summary>
    /// The tables without their prefix, in the order in which they are stored. "Keys", the list of
    /// these names, is not a table of values and is left out.
    /// </summary>
    private static readonly string[] names = ["intPrefs", "floatPrefs", "boolPrefs", "stringPrefs", "longPrefs"];

    [Fact]
    public void ValuesOfAllTypesAreThereAtOnceAndAfterARestart()
    {
        // The first round sets the values and reads them from memory. The second reads only what
        // came back from the store.
        for (int round = 0; round < 2; round++)
        {
            Assert.Equal(7, PlayerPrefsController.GetInt("absent", 7));
            if (round == 0)
            {
                // One key is used for all five types on purpose: the types must not overwrite each
                // other.
                PlayerPrefsController.SetInt("x", -5);
                PlayerPrefsController.SetFloat("x", 0.25f);
                PlayerPrefsController.SetLong("x", long.MinValue);
                PlayerPrefsController.SetBool("x", true);
                PlayerPrefsController.SetString("x", "a \"b\" \\ \n ü 車 🏁");
                PlayerPrefsController.SetString("with \"quotes\"", "y");
                PlayerPrefsController.SetInt("with \"quotes\"", 1);
                // A null is kept as an empty text, so reading it gives "" and not the fallback
                // "?".
                PlayerPrefsController.SetString("none", null);
            }
            Assert.Equal("", PlayerPrefsController.GetString("none", "?"));
            Assert.Equal(-5, PlayerPrefsController.GetInt("x", 0));
            Assert.Equal(0.25f, PlayerPrefsController.GetFloat("x", 0));
            Assert.Equal(long.MinValue, PlayerPrefsController.GetLong("x", 0));
            Assert.True(PlayerPrefsController.GetBool("x", false));
            Assert.Equal("a \"b\" \\ \n ü 車 🏁", PlayerPrefsController.GetString("x", ""));
            Assert.Equal(1, PlayerPrefsController.GetInt("with \"quotes\"", 0));
            PlayerPrefsController.SaveAll();
            Restart();
        }
        Assert.Equal(0, Log.Errors);
    }

    [Fact]
    public void TheStoredTextsAreTheSameInEveryLanguage()
    {
        CultureInfo before = CultureInfo.CurrentCulture;
        try
        {
            // German writes 0.25 with a comma, which would break the JSON if the current culture
            // were used.
            CultureInfo.CurrentCulture = new CultureInfo("de-DE");
            PlayerPrefsController.SetInt("a", 5);
            PlayerPrefsController.SetInt("b", -3);
            PlayerPrefsController.SetFloat("f", 0.25f);
            PlayerPrefsController.SetFloat("g", 1.5E+08f);
            PlayerPrefsController.SetFloat("h", 1e-5f);
            // JSON has no NaN. The value is refused with an error, and the 1E-05 set before stays,
            // as the stored text shows below.
            PlayerPrefsController.SetFloat("h", float.NaN);
            Assert.Contains("NaN", Log.TakeError());
            PlayerPrefsController.SetBool("t", true);
            PlayerPrefsController.SetBool("u", false);
            PlayerPrefsController.SetLong("l", -12345678901);
            PlayerPrefsController.SetString("s", "1,5");
            PlayerPrefsController.SaveAll();
        }
        finally
        {
            // The culture belongs to the thread and would otherwise leak into other tests when an
            // assertion fails.
            CultureInfo.CurrentCulture = before;
        }
        Assert.Equal("{\"a\":5,\"b\":-3}", Stored("intPrefs"));
        Assert.Equal("{\"f\":0.25,\"g\":1.5E+08,\"h\":1E-05}", Stored("floatPrefs"));
        Assert.Equal("{\"t\":true,\"u\":false}", Stored("boolPrefs"));
        Assert.Equal("{\"l\":-12345678901}", Stored("longPrefs"));
        Assert.Equal("{\"s\":\"1,5\"}", Stored("stringPrefs"));
        Assert.Equal("[\"intPrefs\",\"floatPrefs\",\"boolPrefs\",\"stringPrefs\",\"longPrefs\"]", Stored("Keys"));

        PlayerPrefsController.DeleteKey("s", true);
        PlayerPrefsController.SaveAll();
        // The emptied table is stored as an empty object. If its old text stayed, "s" would be
        // back after the restart.
        Assert.Equal("{}", Stored("stringPrefs"));
        Restart();
        Assert.Equal("none", PlayerPrefsController.GetString("s", "none"));
    }

    [Fact]
    public void ChangedTablesAreStoredOneByOneInEverySecondFrame()
    {
        PlayerPrefsController.Init();
        // Lets the writes of the start pass, so that the frames counted below belong to this
        // change only.
        Headless.Run(0.5);
        SetAllTypes("k");
        // The wait ends at the first stored table, whose frame becomes number 0 for the others.
        Headless.Run(2, until: () => Stored("intPrefs").Length > 0);
        int first = Time.frameCount;
        var seen = new List<string> { "intPrefs +0" };
        for (; Time.frameCount < first + 12; Headless.Frames(1))
        {
            foreach (string name in (string[])[.. names, "Keys"])
            {
                // Notes only the first frame in which a table has a text, since the text stays
                // there in later frames.
                if (Stored(name).Length > 0 && !seen.Exists(s => s.StartsWith(name)))
                    seen.Add($"{name} +{Time.frameCount - first}");
            }
        }
        // One table in every second frame spreads the work. The list of tables comes together with
        // the last table, not two frames later.
        Assert.Equal(["intPrefs +0", "floatPrefs +2", "boolPrefs +4", "stringPrefs +6", "longPrefs +8", "Keys +8"], seen);
    }

    [Fact]
    public void NothingIsWrittenWhileNothingChanges()
    {
        SetAllTypes("k");
        Headless.Run(3);
        // With the stored texts gone, any later write would show up as a text that is there again.
        foreach (string name in names)
            Settings.Delete("PF_" + name);
        // The same values as before, and below a key that does not exist: neither counts as a
        // change, so even SaveAll has nothing to write.
        SetAllTypes("k");
        PlayerPrefsController.DeleteKey("unknown", true);
        PlayerPrefsController.SaveAll();
        Headless.Run(3);
        foreach (string name in names)
            Assert.Equal("", Stored(name));
    }

    /// <summary>No write may contain only a part of what has changed in a frame, whatever asks for a write in between.</summary>
    [Theory]
    [InlineData("diamonds", true)]
    [InlineData("tickets", true)]
    [InlineData("ascend points", true)]
    [InlineData("SaveAll", true)]
    [InlineData("cash", false)]
    [InlineData("guild points", false)]
    [InlineData("nothing", false)]
    public void AllThatHappensInAFrameReachesTheDiskTogether(string with, bool atOnce)
    {
        var disk = new Disk();
        // Set before the wallet and the tables are used, so that their writes reach this store.
        Settings.Store = disk;
        PlayerAmountController wallet = PlayerAmountController.Instance;
        PlayerPrefsController.Init();
        Headless.Run(0.5);
        // The action runs within the next frame. "taken" is set before the call in question,
        // "given" and "noted" after it, so a write made right inside that call would be recorded
        // as (true, false, false).
        Loop.Post(() =>
        {
            PlayerPrefsController.SetBool("taken", true);
            switch (with)
            {
                case "diamonds":
                    wallet.PremiumAmount += 1;
                    break;
                case "tickets":
                    wallet.CollectAmount += 1;
                    break;
                case "ascend points":
                    wallet.AscendAmount += 1;
                    break;
                case "guild points":
                    wallet.GuildAmount += 1;
                    break;
                case "cash":
                    wallet.SoftAmount += 1;
                    break;
                case "SaveAll":
                    PlayerPrefsController.SaveAll();
                    break;
            }
            PlayerPrefsController.SetInt("given", 1);
            Settings.SetInt("noted", 1);
        });
        disk.Writes.Clear();
        Headless.Frames(1);
        // What must be saved at once causes exactly one write, which waits until the whole action
        // is done. The other cases write nothing in this frame.
        Assert.Equal(atOnce ? [(true, true, true)] : [], disk.Writes);
        // Long enough for the slower cases as well. However many writes there are, each must be
        // complete.
        Headless.Run(1.2);
        Assert.All(disk.Writes, static write => Assert.Equal((true, true, true), write));
        Assert.NotEmpty(disk.Writes);

        // A change that is only in the settings must be written, too.
        Headless.Run(2);
        Settings.SetInt("noted", 0);
        Headless.Run(1.1);
        // No table has changed, so only the direct change of the setting can have caused this last
        // write.
        Assert.Equal((true, true, false), disk.Writes[^1]);
    }

    [Fact]
    public void AChangeBetweenTwoFramesOfAPassIsNotOverwrittenByAnOlderText()
    {
        PlayerPrefsController.Init();
        for (int wait = 0; wait < 80; wait++)
        {
            PlayerPrefsController.SetInt("n", wait);
            // Waiting 0 to 6 frames makes the second change and SaveAll fall on different points
            // of a pass that is already under way.
            Headless.Frames(wait % 7);
            PlayerPrefsController.SetInt("n", -wait);
            PlayerPrefsController.SaveAll();
            // Gives a pass that still holds the older text the time to write it, which would bring
            // back the positive number.
            Headless.Frames(3);
            Assert.Equal($"{{\"n\":{-wait}}}", Stored("intPrefs"));
        }
    }

    [Fact]
    public void OnlyAnotherSavedStateReplacesUnsavedChanges()
    {
        PlayerPrefsController.SetInt("a", 1);
        PlayerPrefsController.SetString("b", "1");
        PlayerPrefsController.SaveAll();
        PlayerPrefsController.SetInt("a", 2);
        // The stored texts are still those of the last save, so this call must leave the unsaved 2
        // alone.
        PlayerPrefsController.Init();
        Assert.Equal(2, PlayerPrefsController.GetInt("a", 0));

        // The state is replaced as a whole: the unsaved value of "a" belonged to the old one.
        Settings.SetString("PF_stringPrefs", "{\"b\":\"3\"}");
        PlayerPrefsController.Init();
        Assert.Equal((1, "3"), (PlayerPrefsController.GetInt("a", 0), PlayerPrefsController.GetString("b", "")));
    }

    [Fact]
    public void ASavedValueFollowsTheCurrentState()
    {
        // Nothing is stored under these keys yet, so each one gives its own fallback.
        Saved<int> count = new("count", 3);
        Saved<string> name = new("name", "nobody");
        Saved<BigNumber> cash = new("cash", 50);
        Saved<DateTime?> last = new("last", null);
        Assert.Equal((3, "nobody", 50.0, null), (count.Value, name.Value, cash.Value.GetValue(), last.Value));

        var date = new DateTime(2026, 12, 17, 16, 42, 21);
        (count.Value, name.Value, cash.Value, last.Value) = (4, "somebody", 1E+12 + 1, date);
        // The result is infinite and is refused with an error. The amount before it stays, and the
        // next addition builds on that.
        cash.Value /= 0.0;
        Assert.Contains("Infinity", Log.TakeError());
        // The saved text has only seven digits. A small amount that was added must not get lost by that.
        cash.Value += 1;
        // Both small additions are still there. Reading the amount back from its text would have
        // given 1E+12.
        Assert.Equal((4, "somebody", 1E+12 + 2, date), (count.Value, name.Value, cash.Value.GetValue(), last.Value));
        PlayerPrefsController.SaveAll();

        int replaced = 0;
        PlayerPrefsController.Replaced += () => replaced++;
        PlayerPrefsController.Init();
        // Everything was saved just before, so this call found the state it already knew and
        // raised no event.
        Assert.Equal(0, replaced);
        Settings.SetString("PF_intPrefs", "{\"count\":8}");
        Settings.SetString("PF_stringPrefs", "{\"cash\":\"7\",\"last\":\"yesterday\"}");
        PlayerPrefsController.Init();
        // Two texts were changed, but the event came once. "name" is missing in the new state and
        // "yesterday" is no date, so both give their fallbacks.
        Assert.Equal((1, 8, "nobody", 7.0, null), (replaced, count.Value, name.Value, cash.Value.GetValue(), last.Value));

        PlayerPrefsController.DeleteAll();
        // Deleting everything also counts as a replacement, so the fallbacks are back without a
        // call of Init.
        Assert.Equal((2, 3, 50.0), (replaced, count.Value, cash.Value.GetValue()));
    }

    [Fact]
    public void NothingOfOneAccountIsLeftInAnother()
    {
        BasicUpgradeParametersManager.Init();
        BasicUpgradeSkillsManager.Init();
        PlayerGearScoreController.Init();
        CarContainer.Instance.GetBonus(0)[0] = new CarData.BonusData(CarBonusType.Performance, 1f);
        // The bonus was put straight into the array, so the score must be told to count again.
        PlayerGearScoreController.SetGearScoreDirty();
        Assert.Equal((1.0, 0, GameModeEnum.Normal), (PlayerGearScoreController.GetTotalGearScore().GetValue(), BasicUpgradeSkillsManager.GetLevel(0), GameManager.gameModeEnum));
        // From here on the first account leaves traces in many places: the game mode, a level,
        // money, a bonus and the volume. None of them may be seen after the switch.
        GameManager.gameModeEnum = GameModeEnum.Farming;
        BasicUpgradeParametersManager.SetUpgradeLv(BasicUpgradeType.SteeringWheel, 12);
        PlayerAmountController.Instance.SoftAmount = 1E+9;
        BonusController.Instance.AddPerformanceBonus(50);
        AudioController.Instance.MusicVolume = 0f;
        PlayerPrefsController.SaveAll();

        // All tables are emptied first. Otherwise texts, floats and long values of the first
        // account would stay beside the new integers.
        foreach (string name in names)
            Settings.SetString("PF_" + name, "");
        Settings.SetString("PF_intPrefs", "{\"SteeringWheelLoadCurrentUpgradeLv\":1,\"BasicUpgradeSkillSteeringWheel\":1}");
        PlayerPrefsController.Init();
        Assert.Equal((GameModeEnum.Normal, 1, 1), (GameManager.gameModeEnum, BasicUpgradeParametersManager.GetUpgradeLv(BasicUpgradeType.SteeringWheel), BasicUpgradeSkillsManager.GetLevel(0)));
        // The new state says nothing about these three, so they must be back at the values of a
        // new player.
        Assert.Equal((StartParametersManager.GetStartSoftCurrency().GetValue(), 0f, 1f), (PlayerAmountController.Instance.SoftAmount.GetValue(), BonusController.Instance.GetPerformanceBonus(), AudioController.Instance.MusicVolume));
        // BasicUpgradeSkillSteeringWheel counts the bought milestones. The first one doubles the power that the level gives.
        Assert.Equal(1 + (2 * new Economy().LevelPower(part: 0)), PlayerGearScoreController.GetTotalGearScore().GetValue(), 6);
    }

    [Theory]
    [InlineData("{\"a\":1,\"b\":2", 0)]
    [InlineData("rubbish", 0)]
    [InlineData("[1,2]", 0)]
    [InlineData("{\"a\":1}{\"b\":2}", 0)]
    [InlineData("{\"a\":1,\"\\ud800\":2}", 0)]
    [InlineData("{\"a\":1,\"b\":\"two\",\"c\":[{}],\"d\":2.5,\"e\":99999999999}", 1)]
    public void ADamagedTextCostsItsOwnValuesOnlyAndIsKept(string damaged, int a)
    {
        // In the first five cases the text as a whole is no valid JSON object, so even "a" is
        // lost. The last one is valid, and only the values that are no int are dropped: a text, an
        // array, a fraction and a number above 2147483647.
        Settings.SetString("PF_intPrefs", damaged);
        // A neighbouring table that is intact must still be read, with whole numbers and exponents
        // as floats.
        Settings.SetString("PF_floatPrefs", "{\"f\":12,\"g\":1.5E+3}");
        Assert.Equal(a, PlayerPrefsController.GetInt("a", 0));
        Assert.Equal(-1, PlayerPrefsController.GetInt("b", -1));
        Assert.Equal(12f, PlayerPrefsController.GetFloat("f", 0));
        Assert.Equal(1500f, PlayerPrefsController.GetFloat("g", 0));
        Assert.Contains("intPrefs", Log.TakeError());
        PlayerPrefsController.SetInt("new", 3);
        PlayerPrefsController.SaveAll();
        // The rewritten table has replaced the damaged text, so a copy under another key is all
        // that is left of it.
        Assert.Equal(damaged, Settings.GetString("Unreadable_intPrefs"));
        Restart();
        Assert.Equal(3, PlayerPrefsController.GetInt("new", 0));
        Assert.Equal(a, PlayerPrefsController.GetInt("a", 0));
    }

    [Fact]
    public void ADamagedTextOfAnotherAccountLeavesNothingOfTheOldOne()
    {
        PlayerPrefsController.SetInt("a", 5);
        PlayerPrefsController.SaveAll();
        // Cut off before its closing brace, so nothing in it can be read.
        Settings.SetString("PF_intPrefs", "{\"a\":1,\"b\":2");
        PlayerPrefsController.Init();
        Assert.Contains("intPrefs", Log.TakeError());
        // Neither the 5 of the old account nor the 1 from the damaged text may show.
        Assert.Equal(0, PlayerPrefsController.GetInt("a", 0));
    }

    [Fact]
    public void ValuesMoveToTheirShortKeys()
    {
        using var folder = new TempFolder();
        DataFolder.Open(folder.Path);
        // Besides two good rows, the list names FullName twice, gives the short key "fn" to a
        // second name and ends with a row that has no short key.
        Tables.Download("prefs_dictionary", "key\tshort\nFullName\tfn\nFullName\tother\nSecond\tfn\nThird\tt\nbroken\n");
        Settings.SetString("PF_intPrefs", "{\"FullName\":3,\"Third\":3,\"t\":8,\"Second\":2}");
        Settings.SetString("PF_floatPrefs", "{\"FullName\":1.5}");

        Assert.Equal(3, PlayerPrefsController.GetInt("FullName", 0));
        // Both "Third" and its short key "t" have a value. The one under the short key wins, so
        // this is 8 and not 3.
        Assert.Equal(8, PlayerPrefsController.GetInt("Third", 0));
        Assert.Equal(2, PlayerPrefsController.GetInt("Second", 0));
        PlayerPrefsController.SetBool("FullName", true);
        PlayerPrefsController.SaveAll();
        // "Second" keeps its full name, because "fn" already belongs to FullName and sharing it
        // would mix up two values. The order of the members does not matter here, hence the
        // sorting.
        Assert.Equal("{\"fn\":3,\"t\":8,\"Second\":2}", Sorted(Stored("intPrefs"), "fn", "t", "Second"));
        Assert.Equal("{\"fn\":true}", Stored("boolPrefs"));
        // Reading an int of this name first must not lose the float of the same name.
        Assert.Equal(1.5f, PlayerPrefsController.GetFloat("FullName", 0));

        // Removes the name from the tables of all types, wherever its value was stored.
        PlayerPrefsController.DeleteKey("FullName", true);
        Assert.Equal(0, PlayerPrefsController.GetInt("FullName", 0));
        Assert.Equal(0f, PlayerPrefsController.GetFloat("FullName", 0));
        Assert.Contains("prefs_dictionary", Log.TakeError());
    }

    /// <summary>The state is replaced while nothing can be written, as on a full disk.</summary>
    [Fact]
    public void AReplacedStateIsKeptAsSoonAsThatIsPossible()
    {
        using var folder = new TempFolder();
        DataFolder.Open(folder["player"]);
        PlayerPrefsController.SetInt("MaxRace", 62);
        // With its folder gone, the flush below cannot write the copy of the replaced state. The
        // copy must wait for a later flush.
        Directory.Move(folder["player"], folder["away"]);
        PlayerPrefsManager.SetLocalPrefs([]);
        Settings.FlushNow();
        Directory.Move(folder["away"], folder["player"]);
        Settings.FlushNow();
        // One flush more than needed: there must be a single copy, not one for each flush.
        Settings.FlushNow();
        Assert.Contains("62", File.ReadAllText(Assert.Single(Directory.GetFiles(folder["player"], "replaced-*"))));
    }

    [Fact]
    public void DeleteAllLeavesNothing()
    {
        SetAllTypes("k");
        Settings.SetString("of somebody else", "x");
        PlayerPrefsController.SaveAll();
        PlayerPrefsController.DeleteAll();
        Assert.Equal(0, PlayerPrefsController.GetInt("k", 0));
        // DeleteAll clears the whole store, including settings that were never in a table.
        Assert.False(Settings.Has("of somebody else"));
        Restart();
        Assert.Equal("", PlayerPrefsController.GetString("k", ""));
    }

    [Fact]
    public void AfterRandomChangesTheStateEqualsPlainDictionaries()
    {
        // Each change is made in the tables and in plain dictionaries, which serve as the model to
        // compare with. The fixed seed repeats the same 20,000 steps in each run.
        var random = new Random(3);
        var ints = new Dictionary<string, int>();
        var floats = new Dictionary<string, float>();
        var texts = new Dictionary<string, string>();
        string[] keys = new string[60];
        for (int i = 0; i < keys.Length; i++)
            keys[i] = RandomText(random, 1 + random.Next(12));
        for (int step = 0; step < 20_000; step++)
        {
            string key = keys[random.Next(keys.Length)];
            // Half of the steps write a value. When the condition of case 6 or 8 is not met, the
            // step falls to the default and compares, so about 39 in 100 steps are comparisons.
            switch (random.Next(12))
            {
                case 0 or 1:
                    PlayerPrefsController.SetInt(key, ints[key] = random.Next(int.MinValue, int.MaxValue));
                    break;
                case 2 or 3:
                    // Rounded to seven digits first, because the stored text keeps no more. With
                    // 0.123456789 in the dictionary, the comparison would fail after a restart.
                    float value = float.Parse((random.NextSingle() * MathF.Pow(10, random.Next(-30, 30))).ToString("G7", CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);
                    PlayerPrefsController.SetFloat(key, floats[key] = value);
                    break;
                case 4 or 5:
                    PlayerPrefsController.SetString(key, texts[key] = RandomText(random, random.Next(20)));
                    break;
                case 6 when random.Next(4) == 0:
                    PlayerPrefsController.DeleteKey(key, true);
                    ints.Remove(key);
                    floats.Remove(key);
                    texts.Remove(key);
                    break;
                case 7:
                    // From 0 to 4 frames, so that the next change can come in the middle of a
                    // pass.
                    Headless.Frames(random.Next(5));
                    break;
                case 8 when random.Next(20) == 0:
                    // The dictionaries keep every change, so everything must be saved before the
                    // restart.
                    PlayerPrefsController.SaveAll();
                    Restart();
                    break;
                default:
                    // A key that was never set or was deleted must give the fallback here, as it
                    // does in the dictionary.
                    Assert.Equal(ints.GetValueOrDefault(key, 1), PlayerPrefsController.GetInt(key, 1));
                    Assert.Equal(floats.GetValueOrDefault(key, 1), PlayerPrefsController.GetFloat(key, 1));
                    Assert.Equal(texts.GetValueOrDefault(key, "1"), PlayerPrefsController.GetString(key, "1"));
                    break;
            }
        }
        Assert.Equal(0, Log.Errors);
    }

    [Fact]
    public void RandomBytesInTheStoreNeverStopTheGame()
    {
        var random = new Random(4);
        for (int i = 0; i < 2000; i++)
        {
            // Half of the texts begin like a real table, so that the reader gets past the first
            // character before it meets the noise.
            var noise = new StringBuilder(random.Next(2) == 0 ? "{\"a\":1" : "");
            // Up to 29 characters. One in three is a character that JSON uses, the others are any
            // UTF-16 units, including halves of surrogate pairs.
            for (int n = random.Next(30); n > 0; n--)
                noise.Append(random.Next(3) == 0 ? "{}[]\",:1e-t\\u"[random.Next(13)] : (char)random.Next(0x10000));
            foreach (string name in names)
                Settings.SetString("PF_" + name, noise.ToString());
            Settings.SetString("PF_Keys", noise.ToString());
            PlayerPrefsController.Init();
            PlayerPrefsController.SetInt("a", i);
            PlayerPrefsController.SaveAll();
            // Whatever was read, the state must be usable afterwards: a new value can be set,
            // saved and read.
            Assert.Equal(i, PlayerPrefsController.GetInt("a", -1));
        }
        Assert.Contains("is damaged", Log.TakeError());
    }

    /// <summary>Remembers for each write whether it contains the flag "taken", the number "given" and the setting "noted".</summary>
    private sealed class Disk : SettingsStore
    {
        public List<(bool Taken, bool Given, bool Noted)> Writes { get; } = [];

        /// <summary>
        /// Runs at the moment of a flush and looks into the settings as they are then. Nothing goes
        /// to a real disk.
        /// </summary>
        public override void Flush() =>
            Writes.Add((Stored("boolPrefs").Contains("taken"), Stored("intPrefs").Contains("given"), GetInt("noted") == 1));
    }

    /// <summary>
    /// Gives an empty text for a table that is not stored, which the tests use to see that nothing
    /// was written.
    /// </summary>
    private static string Stored(string name) => Settings.GetString("PF_" + name);

    /// <summary>Starts the game again with the same settings.</summary>
    private static void Restart()
    {
        // The start would leave the game with another store, so the old one is put back
        // afterwards. Nothing is saved here: a test that wants to keep its changes calls SaveAll
        // first.
        SettingsStore store = Settings.Store;
        Headless.Start(typeof(GameController).Assembly);
        Settings.Store = store;
    }

    private static void SetAllTypes(string key)
    {
        PlayerPrefsController.SetInt(key, 1);
        PlayerPrefsController.SetFloat(key, 1);
        PlayerPrefsController.SetBool(key, true);
        PlayerPrefsController.SetString(key, "1");
        PlayerPrefsController.SetLong(key, 1);
    }

    /// <summary>The members of a flat JSON object in a given order.</summary>
    private static string Sorted(string json, params string[] order)
    {
        // Splits at each comma, so it only suits values without commas or braces. With the order
        // "fn", "t", {"t":8,"fn":3} becomes {"fn":3,"t":8}. Members missing in the order get the
        // index -1 and come first.
        var members = new List<string>(json.Trim('{', '}').Split(','));
        members.Sort((a, b) => Array.FindIndex(order, k => a.StartsWith($"\"{k}\"")).CompareTo(Array.FindIndex(order, k => b.StartsWith($"\"{k}\""))));
        return "{" + string.Join(',', members) + "}";
    }

    private static string RandomText(Random random, int length)
    {
        // Holds what is hard to store: quotes, backslashes, braces, control characters, a line
        // separator, and a flag that takes two chars.
        const string Pool = "abcXYZ019 _\"\\/{}[]:,'\n\r\t\0\u0001äß車\u2028é🏁";
        var text = new StringBuilder();
        // Can end one char above the wanted length, when the flag comes last. A length of 0 gives
        // an empty text.
        while (text.Length < length)
        {
            int at = random.Next(Pool.Length);
            // Either half of the flag can be drawn. Stepping back to the first half and adding
            // both keeps the pair whole, since half a pair makes a stored text unreadable.
            if (char.IsLowSurrogate(Pool[at]))
                at--;
            text.Append(Pool[at]);
            if (char.IsHighSurrogate(Pool[at]))
                text.Append(Pool[at + 1]);
        }
        return text.ToString();
    }
}
