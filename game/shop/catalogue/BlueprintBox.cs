using System;
using System.Collections.Generic;

/// <summary>Adds the blueprints of a bought pack, all at once, and then opens their box for the player to see.</summary>
public static class BlueprintBox
{
    /// <param name="count">How many there are.</param>
    /// <param name="draw">Draws one, adds it and answers the car that got it.</param>
    /// <param name="look">The box that opens.</param>
    public static void Add(int count, Func<int> draw, int look)
    {
        if (count <= 0)
            return;
        var cars = new List<int>(count);
        for (int i = 0; i < count; i++)
            cars.Add(draw());
        PurchaseShow.Add(() => CarBlueprintsController.ShowBox(look, cars));
    }
}
