using System;
using Engine;

/// <summary>What a bar tells, by its colour.</summary>
public enum BarFill
{
    /// <summary>Strength of an opponent, or too little time.</summary>
    Coral,
    Amber,

    /// <summary>Progress that is not full yet.</summary>
    Ice,

    /// <summary>Full, or enough time.</summary>
    Mint,

    /// <summary>The guild's.</summary>
    Violet,
}

/// <summary>The faces of bar fills.</summary>
internal static class BarFills
{
    private static readonly Surface[] faces = Array.ConvertAll(Enum.GetValues<BarFill>(), Make);

    public static Surface Of(BarFill fill) => faces[(int)fill];

    private static Surface Make(BarFill fill)
    {
        (uint upper, uint lower) = fill switch
        {
            BarFill.Coral => (0xFF9A90u, 0xF04E57u),
            BarFill.Amber => (0xFFD76Bu, 0xFF9F1Cu),
            BarFill.Ice => (0xC4F4FFu, 0x4CC4F0u),
            BarFill.Violet => (0xB98AFFu, 0x7F48E0u),
            _ => (0x7BF0CBu, 0x1DBB8Au),
        };
        return new Surface
        {
            Fill = [Color.Hex(upper), Color.Hex(lower)],
            Corner = Surface.Round,
            Light = Color.White.Fade(0.45f),
            LightWidth = Look.Px(2f),
        };
    }
}
