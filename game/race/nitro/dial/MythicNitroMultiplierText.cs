using Engine;

/// <summary>Shows the multiplier of the gear in use, including the bonus of the mythic cards.</summary>
public sealed class MythicNitroMultiplierText : Component
{
    public Label text = null!;

    /// <summary>The multiplier of the gear itself.</summary>
    public float baseValue = 1f;

    public void SetText() => text.Text = "x" + NumberText.Of(baseValue * MythicCardsData.nitroMultiplierBonus, "0.#");

    protected override void OnCreated()
    {
        if (text == null)
            text = Object.Need<Label>();
    }
}
