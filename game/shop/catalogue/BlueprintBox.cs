using System.Collections.Generic;

/// <summary>Adds all blueprints of a pack immediately, and then shows them to the player in a box that opens.</summary>
public static class BlueprintBox
{
    /// <param name="count">The number of blueprints.</param>
    /// <param name="tier">Only cars of this tier are drawn; 0 means any car. Blueprints that the drawn car doesn't need go to its special car or
    /// to the garage.</param>
    /// <param name="look">The look of the box.</param>
    public static void Add(int count, int tier, int look)
    {
        if (count <= 0)
            return;
        List<int> cars = CarBlueprintsController.Instance.Draw(tier, count);
        PurchaseShow.Add(() => CarBlueprintsController.ShowBox(look, cars));
    }
}
