/*
 * Create attaches the mark to a counter and hides its pill. From then on OnStep asks GuildManager
 * for the multiplier about once a second, and touches the pill and its text only when the number
 * has changed.
 */
using Engine;

/// <summary>Shows the multiplier of the guild's boost below the counter of guild points.</summary>
public sealed class GuildBoostMark : Component
{
    private const float AskSeconds = 1f;

    private Label label = null!;
    private Shape pill = null!;
    /// <summary>
    /// Starts at 1 to match the hidden pill, so without a boost nothing is drawn.
    /// </summary>
    private float shown = 1f;
    private float untilAsked;

    public static void Create(AmountChip counter)
    {
        var mark = counter.Object.Add<GuildBoostMark>();
        mark.pill = Pictures.Surface(counter.Transform, Surfaces.AmberPill, "GuildBoost").Held(Align.Bottom, 0f, -15f, 48f, 21f);
        mark.label = Texts.Add(mark.pill.Transform, "", Look.Caption, Palette.AmberText, Align.Center).Filling().Heavy();
        mark.pill.Object.Active = false;
    }

    protected override void OnStep()
    {
        // Unscaled time keeps the countdown running even if the game's time is slowed or stopped.
        // It starts at 0, so the first step asks at once.
        untilAsked -= Time.unscaledDeltaTime;
        if (untilAsked > 0f)
            return;
        untilAsked = AskSeconds;
        float factor = GuildManager.GetGuildMultiplier(GuildManager.MyGuildData);
        if (factor == shown)
            return;
        shown = factor;
        pill.Object.Active = factor > 1f;
        label.Text = "x" + NumberText.Of(factor, "0.##");
    }
}
