using System.Collections.Generic;

/// <summary>Adds all blueprints of a pack immediately, and then shows them to the player in a box that opens.</summary>
public static class BlueprintBox
{
    /// <param name="count">The number of blueprints.</param>
    /// <param name="tier">The tier from which the cars are chosen by chance; 0 means any tier.</param>
    /// <param name="look">The look of the box.</param>
    public static void Add(int count, int tier, int look)
    {
        if (count <= 0)
            return;
        List<int> cars = CarBlueprintsController.Instance.Draw(tier, count);
        PurchaseShow.Add(() => CarBlueprintsController.ShowBox(look, cars));
    }
}
