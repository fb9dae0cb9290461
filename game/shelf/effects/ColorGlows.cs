using System;
using Engine;

/// <summary>Lets a card glow in the colour of its rarity.</summary>
public sealed class ColorGlows : Component
{
    public Label? textColor;
    public Color CardCommonTextType1 = Color.White;
    public Color CardRareTextType2 = Color.White;
    public Color CardEpicTextType3 = Color.White;
    public Color CardLegendaryTextType4 = Color.White;
    public Color CardMythicTextType = Color.White;

    /// <summary>The part of the card that glows.</summary>
    public MeshRenderer? renColor;
    public Color CardRareType2 = Color.White;
    public Color CardEpicType3 = Color.White;
    public Color CardLegendaryType4 = Color.White;
    public Color CardMythicType = Color.White;
    public Color colorGlow = Color.White;
    public float aSinAdd;
    public float sinSpeed = 2.5f;
    public float sinMin = 0.2f;
    public float sinMax = 0.4f;

    /// <summary>The rarity, from 1 (common) to 5 (mythic).</summary>
    public int cardType;

    protected override void OnStart()
    {
        (Color? text, Color? glow) = cardType switch
        {
            1 => (CardCommonTextType1, null),
            2 => (CardRareTextType2, CardRareType2),
            3 => (CardEpicTextType3, CardEpicType3),
            4 => (CardLegendaryTextType4, CardLegendaryType4),
            5 => (CardMythicTextType, CardMythicType),
            _ => ((Color?)null, (Color?)null),
        };
        if (text is { } letters)
            textColor?.Color = letters;
        colorGlow = glow ?? colorGlow;
    }

    protected override void OnStep()
    {
        if (renColor == null)
            return;
        colorGlow = colorGlow.Fade(AlphaSin());
        renColor.Tint = colorGlow;
    }

    /// <summary>The opacity of the glow, which swings between <see cref="sinMin"/> and <see cref="sinMax"/>.</summary>
    private float AlphaSin()
    {
        // The glow swings twice as fast as sinSpeed says.
        aSinAdd += 2f * Time.deltaTime;
        float aSin = (MathF.Sin(aSinAdd * sinSpeed) + 1f) * 0.5f;
        return sinMin + (aSin * (sinMax - sinMin));
    }
}
