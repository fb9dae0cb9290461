using System.Collections.Generic;

/// <summary>Adds the blueprints of a bought pack, all at once, and then opens their box for the player to see.</summary>
public static class BlueprintBox
{
    /// <param name="count">How many there are.</param>
    /// <param name="tier">Of the cars that get them; 0 is any.</param>
    /// <param name="look">The box that opens.</param>
    public static void Add(int count, int tier, int look)
    {
        if (count <= 0)
            return;
        List<int> cars = CarBlueprintsController.Instance.Draw(tier, count);
        PurchaseShow.Add(() => CarBlueprintsController.ShowBox(look, cars));
    }
}
