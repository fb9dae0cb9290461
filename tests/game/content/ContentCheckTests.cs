/*
 * Runs the checks of the game's content, first on the real assets, which must have no problem, and
 * then on copies with a mistake put in. CopyContent fills a temporary folder with the assets and
 * the code, Change replaces one piece of text there, and the checks then read that folder through
 * a Repository. Each planted mistake must be reported with its file and mostly its line, so that a
 * designer can find it. Other tests call a single check with a small input of their own.
 * Assets.Folder is shared by the whole process, so the test that moves it must put it back.
 */
using System;
using System.Collections.Generic;
using System.IO;
using Balance;
using Check;
using Engine;
using Engine.Tests;
using Xunit;

namespace Game.Tests;

public class ContentCheckTests : GameTest
{
    [Fact]
    public void TheContentIsSound()
    {
        // The problems become the message of the failed test, one on each line.
        List<string> problems = ContentCheck.Run();
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    /// <summary>Typical mistakes of designers. In the message, "*" stands for any text, and "#" for the changed line.</summary>
    [Theory]
    [InlineData("tables/car_gears.tsv", "\n2\t2\t", "\n2\t2,1\t", "car_gears.tsv:4: gear is '2,1', which is no number; a half is 0.5")]
    [InlineData("tables/car_gears.tsv", "\n2\t2\t", "\n3\t2\t", "car_gears.tsv:4: car_gears.id is 3, and 2 is due")]
    [InlineData("tables/car_gears.tsv", "\n2\t2\t", "\n2\t", "car_gears.tsv:4: 3 cells below 4 titles; is a tab missing, or one too many?")]
    [InlineData("tables/car_gears.tsv", "\n2\t2\t", "\n2\t\t", "car_gears.tsv:4: gear is empty; write 0 or -")]
    [InlineData("tables/collect_item_periods.tsv", "\n0\t0\t", "\n0\t0\t9", "collect_item_periods.tsv:2: *, which runs backwards")]
    [InlineData("tables/collect_item_rewards.tsv", "\tsoft\t", "\tsotf\t", "names 'sotf', which nothing in game/ads knows")]
    [InlineData("tables/envirnoment_groups.tsv", "\nforest\t", "\nforest\t9", "names '9*', which is no envirnoment_modules.id")]
    [InlineData("ScriptableObjects/StagesSO.tsv", "\t2\tNormal\t", "\t2\tNormal\t1", "StagesSO.tsv:3: this file is made from tools/balance/curve")]
    [InlineData("world/cars.tsv", "rack suitcases", "rakc suitcases", "names 'rakc', which nothing in road/cars knows")]
    [InlineData("world/cars.tsv", "\tplayer\t", "\tplayer\t3,7 ", "size is '3,7 *', which is no number")]
    [InlineData("world/sceneries.tsv", "oak:", "oka:", "names 'oka', which is no plants.name")]
    [InlineData("documents/RemoteConfig.json", "true,", "true", "RemoteConfig.json:3: ")]
    [InlineData("languages/localizationsettings.json", "\"languages\": [", "\"languages\": [,", "localizationsettings.json:2: ")]
    [InlineData("languages/langres-en.tsv", "</color>", "", "does not end each <color> with a </color>")]
    [InlineData("languages/langres-en.tsv", "<icon=", "<icon=x", "which is not in assets/icons")]
    [InlineData("languages/langres-de.tsv", "\npopup_ok\t", "\npopup_ko\t", "langres-de.tsv: popup_ok is missing")]
    [InlineData("languages/langres-de.tsv", "{0}\n", "\n", "holds no value, English (line ")]
    [InlineData("languages/langres-es.tsv", "{0}", "{0}{0}", "holds {0} {0}, English (line ")]
    [InlineData("tables/daily_challenges.tsv", "\ttap_boss\t", "\ttap_bus\t", "daily_challenges.tsv:#: there is no text challenge_tap_bus")]
    [InlineData("tables/sponsors.tsv", "\ncactus", "\nkaktus", "sponsors.tsv:#: there is no text sponsor_kaktus_slogan")]
    [InlineData("tables/sponsors.tsv", "Dune Flea", "Dune Flee", "sponsors.tsv:#: sponsors.car is 'Dune Flee', which is no car")]
    [InlineData("tables/sponsors.tsv", "Dune Flea\t", "Dune Flea\t5", "sponsors.tsv:#: sponsors.paint is 5*, and the paints of Dune Flea are 0 to 4")]
    [InlineData("tables/sponsors.tsv", "goods-cactus", "goods-kaktus", "sponsors.tsv:#: sponsors.icon names 'goods-kaktus', which is not in assets/icons")]
    [InlineData("tables/car_parameters.tsv", "longerSkill", "longerSkil", "car_parameters.tsv:3: car_parameters.bonus_* names 'longerSkilDuration', which nothing in game/progression/cars knows")]
    [InlineData("tables/car_parameters.tsv", "\t0\t0\t0\t0\t0\n", "\t1\t0\t0\t0\t0\n", "car_parameters.tsv:5: with this row car_parameters.tier_chance of tier 1 adds up to 2, and 1 is due")]
    [InlineData("world/cars.tsv", "Zenith", "Zenit", "car_parameters.tsv:16: Zenith has no shape: row 15 of the player's cars in assets/world/cars.tsv is Zenit")]
    [InlineData("documents/SkinsPricesConfigDefault.json", "\"carId\": 14", "\"carId\": 15", "car_parameters.tsv:16: Zenith needs 4 prices for its paints")]
    [InlineData("tables/special_blueprint_boxes_parameters.tsv", "\t14\t", "\t12\t", "car_parameters.tsv:16: Zenith has no pack of blueprints")]
    [InlineData("tables/boss_car_data.tsv", "\n2\t", "\n2\t-1", "boss_car_data.tsv:3: boss_car_data.modelIndex is -1*, and the least is 0")]
    [InlineData("tables/sub_1.tsv", "\tsub_month_title\tsub_month_title\t", "\tsub_month_title\tsub_month_title\t9", "sub_1.tsv:5: sub_1.carId names '9*', which is no car_parameters.id")]
    [InlineData("tables/Christmas_Pack.tsv", "\tseason_pack_3\t", "9\tseason_pack_3\t", "Christmas_Pack.tsv:5: Christmas_Pack.carIds names '*9', which is no car_parameters.id")]
    [InlineData("tables/live_ops_looks.tsv", "snow_rally", "snow_raly", "SnowRally.json: the event 'snow_rally' has no row in assets/tables/live_ops_looks.tsv")]
    [InlineData("service/events.txt", "SnowRally", "SnowRaly", "events.txt:2: there is no assets/documents/LiveOps/SnowRaly.json")]
    [InlineData("documents/LiveOps/SnowRally.json", "\"prizes\": [", "\"prizes\": [1, 2, 3, 4, 5, 6, 7, 8, 9, ", "SnowRally.json: 15 prizes, whose cards overlap in the event's window; 14 have room")]
    [InlineData("tables/ascend_upgrades_parameters.tsv", "\tmaxCritNitro", "", "ascend_upgrades_parameters.tsv:1: crew member 23 is missing here and maxCritNitro in AscendType")]
    [InlineData("languages/langres-en.tsv", "\nascend_upgrade_title_23\t", "\nascend_upgrade_title_24\t", "AscendType.maxCritNitro: there is no text ascend_upgrade_title_23")]
    public void AMistakeIsReportedWithItsPlace(string file, string from, string to, string told)
    {
        using var folder = new TempFolder();
        CopyContent(folder);
        // Change runs for all rows, because it is an argument here, even where the message has no
        // "#". Where it has one, the line that Change returns takes its place, so the row needn't
        // be corrected when lines are added above.
        told = told.Replace("#", NumberText.Of(Change(folder["assets/" + file], from, to)), StringComparison.Ordinal);
        // The Repository is made after the change and points to the copy, so the checks read the
        // changed file.
        var files = new Repository(folder.Path);
        // The tables give the list, and the languages add to the same one. A mistake in either
        // kind of file is thus found by one search.
        List<string> problems = ContentCheck.CheckTables(files);
        ContentCheck.CheckLanguages(files, problems);
        // The message is cut at each "*", and one problem has to contain all the pieces. "size is
        // '3,7 *', which is no number" becomes "size is '3,7 " and "', which is no number",
        // whatever stands between them. Other problems may be in the list, too, since one mistake
        // can cause several.
        Assert.Contains(problems, problem => Array.TrueForAll(told.Split('*'), part => problem.Contains(part, StringComparison.Ordinal)));
    }

    /// <summary>The check of the tables finds the wrong card 777. Only the game itself finds the other two mistakes.</summary>
    [Fact]
    public void MistakesThatOnlyTheGameFindsAreReportedInTheSameRun()
    {
        using var folder = new TempFolder();
        CopyContent(folder);
        // Both mistakes are in the same row. The card 777 is a number that no card has, and
        // 'offline_cahs' is no reward that the game can read.
        Change(folder["assets/tables/card_sets.tsv"], "4;5;6;7\toffline_cash", "4;5;6;777\toffline_cahs");
        // The text now begins with its own key, so the player would read the key on the screen.
        Change(folder["assets/languages/langres-en.tsv"], "\npopup_thanks_text\t", "\npopup_thanks_text\tpopup_thanks_text ");
        // The folder is kept before it is changed below, for the way back.
        string usual = Assets.Folder;
        // The game reads the packed bundles and tables.
        Directory.Delete(folder["assets/AssetBundles"], recursive: true);
        // The copy took its bundles from the source folder. They are replaced by those of the
        // folder that the running game uses.
        folder.Add("assets/AssetBundles", Path.Combine(usual, "AssetBundles"));
        // The tables are packed from the changed copy. Otherwise the game would read tables
        // without the mistake in card_sets, and its message would be missing.
        var tables = new PackedTables(Directory.CreateDirectory(folder["assets/" + ContentManager.BuiltInFolder]).FullName);
        foreach (string table in Directory.GetFiles(folder["assets/tables"], "*.tsv"))
            tables.Pack(Path.GetFileNameWithoutExtension(table), File.ReadAllText(table));
        // The list is saved after the last table has been packed, so that it can name them all.
        tables.SaveList();
        // From here on, the game reads its content from the copy.
        Assets.Folder = folder["assets"];
        try
        {
            List<string> problems = ContentCheck.Run(new Repository(folder.Path));
            // One run has to bring all three messages. The mistake that the table check finds must
            // not keep the game from being tried.
            foreach (string told in (string[])["card_sets.tsv:4: card_sets.cards names '777'", "card_sets.tsv:4: cell 3 is 'offline_cahs'", "ThanksPopup/Frame/Text: the player reads 'popup_thanks_text'"])
                Assert.Contains(problems, problem => problem.Contains(told, System.StringComparison.Ordinal));
        }
        finally
        {
            // This also runs if a check above fails. Otherwise later tests would read a temporary
            // folder that is gone.
            Assets.Folder = usual;
            Log.TakeError();
        }
    }

    /// <summary>
    /// The two prices are the exact limits: 7.99 is the price of the dearer pack, and 11.98 is 3.99
    /// + 7.99. A pair has to lie strictly between them, so both must be reported.
    /// </summary>
    [Theory]
    [InlineData("7.99")]
    [InlineData("11.98")]
    public void APairThatCostsAsMuchAsOneOrBothOfItsPacksIsReported(string price)
    {
        using var folder = new TempFolder();
        DataFolder.Open(folder.Path);
        string table = File.ReadAllText(Path.Combine(SourceFolder.Assets, "tables/iaps2.tsv"));
        // The pair of packs 5 and 6 gets the price of this case instead of 8.99. If that row ever
        // looks different, nothing is replaced here, and the last check fails because the expected
        // message is missing.
        Tables.Download("iaps2", table.Replace("\t5;6\t8.99\t", $"\t5;6\t{price}\t", StringComparison.Ordinal));
        var problems = new List<string>();
        ShopRules.Check(problems);
        // The message has to name the wrong price and both limits.
        Assert.Contains($"assets/tables/iaps2.tsv: double_pack_3 for ${price} has to cost more than each of its packs ($3.99 and $7.99), and less than both", problems);
    }

    [Fact]
    public void TwoFeaturesThatSaveUnderOneKeyAreReported()
    {
        using var folder = new TempFolder();
        Directory.CreateDirectory(folder["ground"]);
        Directory.CreateDirectory(folder["road"]);
        Directory.CreateDirectory(folder["game"]);
        File.WriteAllText(folder["ground/Wallet.cs"], "    private readonly Saved<int> coins = new(\"Coins\", 0);\n");
        File.WriteAllText(folder["game/Stand.cs"], "\n    private readonly Saved<int> eaten = new(\"Eaten\", 0);\n    private static Saved<int> Coins => new(\"Coins\", 0);\n");
        var problems = new List<string>();
        SavedKeys.Check(new Repository(folder.Path), problems);
        // The whole list is compared, so "Eaten" must not be reported. The message stands at the
        // file in game and points to the one in ground, although game comes first in the alphabet.
        Assert.Equal(["game/Stand.cs:3: 'Coins' is the key of ground/Wallet.cs:1, too"], problems);
    }

    [Fact]
    public void ACrewMemberWithoutAnIconForTheBonusIsReported()
    {
        var problems = new List<string>();
        // Members and icons belong together by their position. The driver has gas-can, the painter
        // has the misspelt gsa-can, and the cook has none because the second list is shorter. The
        // last two must give the same kind of message, and the short list must not end in an
        // exception.
        CrewRules.CheckIcons(["driver", "painter", "cook"], ["gas-can", "gsa-can"], problems);
        Assert.Equal(
            [
                "AscendType.painter: game/progression/crew/menu/CrewTexts.cs has no icon for his bonus",
                "AscendType.cook: game/progression/crew/menu/CrewTexts.cs has no icon for his bonus",
            ],
            problems);
    }

    private static void CopyContent(TempFolder folder)
    {
        foreach (string path in Directory.GetFiles(SourceFolder.Assets, "*", SearchOption.AllDirectories))
        {
            string name = "assets/" + Path.GetRelativePath(SourceFolder.Assets, path);
            // The folder of a file has to exist before the file can be put there, and the search
            // through all subfolders doesn't give folders by themselves.
            Directory.CreateDirectory(Path.GetDirectoryName(folder[name])!);
            folder.Add(name, path);
        }
        // The code is needed as well, because some checks look up names from the tables in it, as
        // in "which nothing in game/ads knows".
        foreach (string code in (string[])["ground", "road", "game"])
            folder.Add(code, Path.Combine(SourceFolder.Root, code));
    }

    /// <returns>The line in which the change ends.</returns>
    private static int Change(string file, string from, string to)
    {
        string text = File.ReadAllText(file);
        // Only the first match is changed. Many patterns start with a line break so that they
        // match at the start of a row and not in the middle of another cell.
        int at = text.IndexOf(from, System.StringComparison.Ordinal);
        // If the content no longer holds the text, the test stops here. Without this, it would go
        // on with a position of -1.
        Assert.NotEqual(-1, at);
        // The old entry is deleted first, so that the write makes a new file and can't reach
        // through a link to another one.
        File.Delete(file);
        File.WriteAllText(file, text[..at] + to + text[(at + from.Length)..]);
        return text.AsSpan(0, at + from.Length).Count('\n') + 1;
    }
}
