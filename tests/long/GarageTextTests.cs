/*
 * Runs once for each defined language and walks through the garage, the skins panel and the
 * premium shop, noting each active label whose text has a fault. Look lets the game run for a
 * moment, then adds what it finds to a set that all the screens share. The assertion comes last,
 * so that one run reports the faults of all these screens together.
 */
using System.Collections.Generic;
using System.Linq;
using Engine;
using Quorvi.Localization;
using Xunit;

namespace Game.Tests;

/// <summary>The texts that the garage writes for each car, in each language.</summary>
public sealed class GarageTextTests : RaceTest
{
    public static TheoryData<string> Languages() => new(LocalizationManager.GetAllDefinedLanguages());

    [Theory]
    [MemberData(nameof(Languages))]
    public void EveryCarHasTextsThatFit(string language)
    {
        LocalizationManager.SwitchTo(language);
        OpenRace();
        LocalizationManager.RefreshLabels();
        var faults = new HashSet<string>();
        // Only the even cars get blueprints and are unlocked here, so the walk meets cars with and
        // without this step.
        for (int car = 2; car < CarContainer.Instance.GetCarsCount(); car += 2)
        {
            CarManager.Instance.AddBlueprints(car, 200);
            CarManager.Instance.UnlockCar(car);
        }
        GUIController.instance.ShowGarage();
        for (int i = 1; i < CarContainer.Instance.GetCarsCount(); i++)
        {
            Look();
            GUIController.instance.garage.NextCar();
        }
        SkinsController.instance!.ShowMainPanel();
        Look();
        GUIController.instance.CloseAllWindows();
        GUIController.instance.PremiumShopButton();
        Look();
        Assert.True(faults.Count == 0, string.Join("\n", faults));

        void Look()
        {
            Headless.Run(0.6);
            faults.UnionWith(World.All<Label>(includeInactive: false).Select(ScreensInEveryLanguageTests.Fault).OfType<string>());
        }
    }
}
