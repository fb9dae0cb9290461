using Engine;

/// <summary>The groups of the shop, from top to bottom.</summary>
public enum Shelf
{
    Offer,
    Diamonds,
    BlueprintPacks,
    SpecialBlueprintPacks,
    DoubleCash,
    Boosts,
}

/// <summary>A group of the shop's list. Objects added to its transform are placed one below the other.</summary>
public class PremiumShopGroup : Component
{
    public Shelf Shelf { get; internal set; }

    /// <summary>Called when the shop opens, or when something in it has changed.</summary>
    public virtual void Refresh()
    {
    }

    /// <summary>Called every second, whether the shop is open or not.</summary>
    public virtual void UpdateTimer()
    {
    }

    /// <summary>Called every five seconds, for offers that appear by themselves.</summary>
    public virtual void CheckConditions()
    {
    }

    /// <summary>Adds a line for things that stand side by side. The height is in the units of <see cref="Look.Px(float)"/>.</summary>
    public Transform AddLine(float height)
    {
        SceneObject line = SceneObject.Ui("Line", Transform);
        line.Rect.Size = Look.Px(516f, height);
        return line.Transform;
    }
}
