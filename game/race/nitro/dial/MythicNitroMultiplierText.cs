using System.Globalization;
using Engine;

/// <summary>Shows what a gear multiplies the gear score by, with what the mythic cards add.</summary>
public sealed class MythicNitroMultiplierText : Component
{
    public Label text = null!;

    /// <summary>The multiplier of the gear itself.</summary>
    public float baseValue = 1f;

    public void SetText() => text.Text = "x" + (baseValue * MythicCardsData.nitroMultiplierBonus).ToString("0.#", CultureInfo.CurrentCulture);

    protected override void OnCreated()
    {
        if (text == null)
            text = Object.Need<Label>();
    }
}
