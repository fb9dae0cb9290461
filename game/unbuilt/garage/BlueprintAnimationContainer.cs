using System.Collections.Generic;
using Engine;

/// <summary>Won blueprints on their way to the garage; there are none yet.</summary>
public static class BlueprintAnimationContainer
{
    public static void PlayAnimation()
    {
    }

    /// <summary>Shows the blueprints that cars have won, one entry a blueprint, once no window is open.</summary>
    public static void AddBlueprint(IReadOnlyList<int> carIds)
    {
    }

    public static void AddBlueprint(Picture icon, int amount)
    {
    }
}
