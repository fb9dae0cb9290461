using System.Numerics;

/// <summary>Sizes. The designs are 540 pixels wide, the UI is 768 units wide: every length of a design goes through <see cref="Px(float)"/>.</summary>
public static class Look
{
    public const float Unit = 768f / 540f;

    /// <summary>The one huge number of a reward.</summary>
    public const float Reward = 52f * Unit;

    public const float WindowTitle = 28f * Unit;
    public const float PanelTitle = 24f * Unit;

    /// <summary>Section titles and prices.</summary>
    public const float Section = 20f * Unit;

    /// <summary>Names of rows and texts of buttons.</summary>
    public const float Name = 17f * Unit;

    public const float Body = 15f * Unit;
    public const float Second = 14f * Unit;

    /// <summary>The smallest size that a text is designed with.</summary>
    public const float Caption = 13f * Unit;

    /// <summary>Width of the outline of texts directly on the road. Texts on bars have a thinner one.</summary>
    public const float RoadOutline = 4f * Unit;
    public const float BarOutline = 3f * Unit;

    public static float Px(float drawn) => drawn * Unit;

    public static Vector2 Px(float x, float y) => new(x * Unit, y * Unit);
}
