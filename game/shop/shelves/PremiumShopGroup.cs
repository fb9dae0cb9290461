using Engine;

/// <summary>Where a group stands in the shop, from top to bottom.</summary>
public enum Shelf
{
    Offer,
    Diamonds,
    BlueprintPacks,
    SpecialBlueprintPacks,
    DoubleCash,
    Boosts,
}

/// <summary>A group of the shop's list. Whatever is put into its transform stands one below the other under its title.</summary>
public class PremiumShopGroup : Component
{
    public Shelf Shelf { get; internal set; }

    /// <summary>The shop opens, or something in it has changed.</summary>
    public virtual void Refresh()
    {
    }

    /// <summary>Called every second, whether the shop is open or not.</summary>
    public virtual void UpdateTimer()
    {
    }

    /// <summary>Called every five seconds, for what comes up by itself.</summary>
    public virtual void CheckConditions()
    {
    }

    /// <summary>A line of the shelf in which things stand side by side; height as drawn.</summary>
    public Transform AddLine(float height)
    {
        SceneObject line = SceneObject.Ui("Line", Transform);
        line.Rect.Size = Look.Px(516f, height);
        return line.Transform;
    }
}
