using System.Collections.Generic;
using System.IO;
using Balance;
using Check;
using Engine.Tests;
using Xunit;

namespace Game.Tests;

public class ContentCheckTests : GameTest
{
    [Fact]
    public void TheContentIsSound()
    {
        List<string> problems = ContentCheck.Run();
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    /// <summary>What designers mistype: one change to one file, and what they are told of it.</summary>
    [Theory]
    [InlineData("tables/car_gears.tsv", "2\t2\t1.1\t20", "2\t2\t1,1\t20", "car_gears.tsv:4: gearSpeedModifier is '1,1', which is no number; a half is 0.5")]
    [InlineData("tables/car_gears.tsv", "2\t2\t1.1\t20\n", "", "car_gears.tsv:4: car_gears.id is 3, and 2 is due")]
    [InlineData("tables/car_gears.tsv", "2\t2\t1.1\t20", "2\t2\t1.1", "car_gears.tsv:4: 3 cells below 4 titles; is a tab missing, or one too many?")]
    [InlineData("tables/car_gears.tsv", "2\t2\t1.1\t20", "2\t2\t\t20", "car_gears.tsv:4: gearSpeedModifier is empty; write 0 or -")]
    [InlineData("tables/collect_item_periods.tsv", "30;50", "50;30", "'50;30', which runs backwards")]
    [InlineData("tables/collect_item_rewards.tsv", "\tsoft\t", "\tsotf\t", "names 'sotf', which nothing in game/ads knows")]
    [InlineData("tables/envirnoment_groups.tsv", "7;9", "7;99", "names '99', which is no envirnoment_modules.id")]
    [InlineData("ScriptableObjects/StagesSO.tsv", "\t7.65\t", "\t7.7\t", "StagesSO.tsv:3: this file is made from tools/balance/curve")]
    [InlineData("world/cars.tsv", "rack suitcases", "rakc suitcases", "names 'rakc', which nothing in road/cars knows")]
    [InlineData("world/cars.tsv", "3.7 1.66 1.44", "3,7 1.66 1.44", "size is '3,7 1.66 1.44', which is no number")]
    [InlineData("world/sceneries.tsv", "oak:6", "oka:6", "names 'oka', which is no plants.name")]
    [InlineData("documents/RemoteConfig.json", "true,", "true", "RemoteConfig.json:3: ")]
    [InlineData("languages/localizationsettings.json", "\"languages\": [", "\"languages\": [,", "localizationsettings.json:2: ")]
    [InlineData("languages/langres-en.tsv", "</color>", "", "does not end each <color> with a </color>")]
    [InlineData("languages/langres-en.tsv", "<icon=", "<icon=x", "which is not in assets/icons")]
    [InlineData("languages/langres-de.tsv", "\npopup_ok\t", "\npopup_ko\t", "langres-de.tsv: popup_ok is missing")]
    [InlineData("languages/langres-de.tsv", "{0}\n", "\n", "holds no value, English (line ")]
    [InlineData("tables/daily_challenges.tsv", "\ttap_boss\t", "\ttap_bus\t", "daily_challenges.tsv:18: there is no text challenge_tap_bus")]
    [InlineData("tables/sponsors.tsv", "\ncactus", "\nkaktus", "sponsors.tsv:9: there is no text sponsor_kaktus_slogan")]
    [InlineData("tables/sponsors.tsv", "Dune Flea", "Dune Flee", "sponsors.tsv:9: sponsors.car names 'Flee', which is no cars.name")]
    [InlineData("tables/sponsors.tsv", "goods-cactus", "goods-kaktus", "sponsors.tsv:9: sponsors.icon names 'goods-kaktus', which is not in assets/icons")]
    [InlineData("tables/car_parameters.tsv", "longerSkill", "longerSkil", "car_parameters.tsv:3: car_parameters.bonus_* names 'longerSkilDuration', which nothing in game/progression/cars knows")]
    [InlineData("tables/car_parameters.tsv", "0.09\t0.6\t", "0.09\t0.5\t", "car_parameters.tsv:5: with this row car_parameters.tier_chance of tier 1 adds up to 0.9, and 1 is due")]
    [InlineData("world/cars.tsv", "Zenith", "Zenit", "car_parameters.tsv:16: Zenith has no shape: row 15 of the player's cars in assets/world/cars.tsv is Zenit")]
    [InlineData("documents/SkinsPricesConfigDefault.json", "\"carId\": 14", "\"carId\": 15", "car_parameters.tsv:16: Zenith needs 4 prices for its paints")]
    [InlineData("tables/special_blueprint_boxes_parameters.tsv", "600\t14", "600\t12", "car_parameters.tsv:16: Zenith has no pack of blueprints")]
    public void AMistakeIsToldWithItsPlace(string file, string from, string to, string told)
    {
        using var folder = new TempFolder();
        foreach (string path in Directory.GetFiles(SourceFolder.Assets, "*", SearchOption.AllDirectories))
        {
            string copy = folder["assets/" + Path.GetRelativePath(SourceFolder.Assets, path)];
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.CreateSymbolicLink(copy, path);
        }
        foreach (string code in (string[])["ground", "road", "game"])
            Directory.CreateSymbolicLink(folder[code], Path.Combine(SourceFolder.Root, code));
        string text = File.ReadAllText(folder["assets/" + file]);
        int at = text.IndexOf(from, System.StringComparison.Ordinal);
        Assert.NotEqual(-1, at);
        File.Delete(folder["assets/" + file]);
        File.WriteAllText(folder["assets/" + file], text[..at] + to + text[(at + from.Length)..]);

        var files = new Repository(folder.Path);
        List<string> problems = ContentCheck.CheckTables(files);
        ContentCheck.CheckLanguages(files, problems);
        Assert.Contains(problems, problem => problem.Contains(told, System.StringComparison.Ordinal));
    }

    [Fact]
    public void TwoFeaturesThatSaveUnderOneKeyAreTold()
    {
        using var folder = new TempFolder();
        Directory.CreateDirectory(folder["ground"]);
        Directory.CreateDirectory(folder["road"]);
        Directory.CreateDirectory(folder["game"]);
        File.WriteAllText(folder["ground/Wallet.cs"], "    private readonly Saved<int> coins = new(\"Coins\", 0);\n");
        File.WriteAllText(folder["game/Stand.cs"], "\n    private readonly Saved<int> eaten = new(\"Eaten\", 0);\n    private static Saved<int> Coins => new(\"Coins\", 0);\n");
        var problems = new List<string>();
        SavedKeys.Check(new Repository(folder.Path), problems);
        Assert.Equal(["game/Stand.cs:3: 'Coins' is the key of ground/Wallet.cs:1, too"], problems);
    }
}
