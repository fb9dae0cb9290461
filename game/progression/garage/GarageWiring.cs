using System.Collections;

/// <summary>Builds the garage, the button that opens it, its shelves in the shop, and the news of won blueprints.</summary>
internal static class GarageWiring
{
    public static IEnumerator Build(IngameParts parts)
    {
        GUIController gui = parts.Gui;
        gui.garage = GarageController.Build(parts.Windows);
        yield return null;
        gui.garageInfo = GarageInfoController.Build(parts.Popups);
        SideButton entrance = parts.Sides.Add(Side.Right, "side-garage", "hud_garage", gui.ShowGarage, IsOpen);
        entrance.Object.Add<GarageButtonView>();
        gui.garage.notifications = entrance.Object.Add<CarNotificationController>();
        gui.garage.notifications.badge = entrance.Badge;
        parts.Shop.AddShelf<BlueprintsPacksController>(Shelf.BlueprintPacks, "blueprint_packs_title");
        parts.Shop.AddShelf<BlueprintSpecialPacksController>(Shelf.SpecialBlueprintPacks);
        parts.Layer("BlueprintNews").Object.Add<BlueprintAnimationContainer>();
    }

    /// <summary>Whether the player has a blueprint or a second car, or a lesson needs the button.</summary>
    private static bool IsOpen()
    {
        if (!CarContainer.Instance.HasCarsToWin())
            return false;
        if (CarManager.Instance.GetUnlockCarsCount() > 0 || TutorialController.IsIn(TutorialType.Cars) || TutorialController.GetStep() == TutorialStep.BeatMoreOpponentsPopup)
            return true;
        for (int id = 1; id < CarContainer.Instance.GetCarsCount(); id++)
        {
            if (CarManager.Instance.GetBlueprints(id) > 0)
                return true;
        }
        return false;
    }
}
