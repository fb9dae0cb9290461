using System.Collections;
using Engine;
using Engine.Tests;
using Xunit;

namespace Game.Tests;

/// <summary>Runs the feature that the docs build.</summary>
public class FeatureSampleTests : RaceTest
{
    [Fact]
    public void ASnackIsBoughtThroughTheEntranceBesideTheRoad()
    {
        using var folder = new TempFolder();
        DataFolder.Open(folder.Path);
        Tables.Download("snacks", "icon\tprice\npizza\t3\ncookie\t1\n");
        // The buttons on the left are hidden until the player has beaten the first boss.
        PlayerDataController.maxRace.Value = 1;
        OpenRace();
        GUIController gui = GUIController.instance;
        var parts = new IngameParts
        {
            Game = Race,
            Gui = gui,
            Windows = gui.Transform.Find("Windows")!,
            Popups = gui.Transform.Find("Popups")!,
            Sides = World.Need<Sides>(),
        };
        for (IEnumerator steps = SnacksWiring.Build(parts); steps.MoveNext();)
            Headless.Frames(1);
        PlayerAmountController.Instance.CollectAmount = 5;

        foreach (string name in new[] { "hud_snacks", "Eat pizza", "SnackOk", "Eat pizza", "Eat cookie" })
        {
            Button.Find(name)!.Click();
            Headless.Run(1);
        }

        Assert.Equal(1, PlayerAmountController.Instance.CollectAmount.GetValue());
        Assert.Equal(2, PlayerPrefsController.GetInt("SnacksEaten", 0));
        Assert.True(World.Need<SnackThanks>().isActive);
        // The texts of the sample are missing in the languages, which is logged as an error.
        Assert.Contains("snacks", Log.TakeError());
    }
}
