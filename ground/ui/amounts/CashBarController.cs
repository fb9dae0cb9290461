/*
 * Keeps five currency counters in step with the wallet: cash and diamonds have fixed places, while
 * tickets, ascend points and guild points share a strip and are hidden while the player has none.
 * Build creates the chips, and Init must follow, because it wraps each chip in a CurrencyCounter
 * that reads the wallet. Show then sets the present amounts and subscribes to the wallet's events.
 * Their handlers give the counters new targets, and OnStep moves the running counts on until Hide
 * or OnDestroyed ends the subscriptions.
 */
using System;
using Engine;

/// <summary>Shows the player's five currencies at the top of the race.</summary>
public sealed class CashBarController : Component
{
    // The room for the small counters, between the diamonds and the options, in the units of the design.
    private const float SmallLeft = 258f;
    private const float SmallRoom = 220f;
    private const float SmallGap = 4f;
    private const float SmallWidest = 84f;

    public AmountChip softMoney = null!;
    public AmountChip guildMoney = null!;
    public AmountChip ascendMoney = null!;
    public AmountChip premiumMoney = null!;
    public AmountChip collectMoney = null!;

    private CurrencyCounter soft = null!;
    private CurrencyCounter guild = null!;
    private CurrencyCounter ascend = null!;
    private CurrencyCounter premium = null!;
    private CurrencyCounter collect = null!;
    private CurrencyCounter[] counters = [];
    private AmountChip[] small = [];
    /// <summary>
    /// The number of visible small counters at the last layout; Spread moves them only when it
    /// differs.
    /// </summary>
    private int shown;

    public static CashBarController Build(Transform parent)
    {
        SceneObject o = SceneObject.Ui(nameof(CashBarController), parent).Filling();
        var bar = o.Add<CashBarController>();
        bar.softMoney = AmountChip.Create(o.Transform, "cash", "", name: "Cash").At(12f, 12f, 126f, 42f);
        bar.premiumMoney = AmountChip.Create(o.Transform, "diamond", "", name: "Diamonds").At(144f, 12f, 106f, 42f);
        bar.collectMoney = Small(o.Transform, "ticket", "Tickets");
        bar.ascendMoney = Small(o.Transform, "ascend", "AscendPoints");
        bar.guildMoney = Small(o.Transform, "guild", "GuildPoints");
        // Spread places the counters from left to right in this order.
        bar.small = [bar.collectMoney, bar.ascendMoney, bar.guildMoney];
        return bar;
    }

    /// <summary>
    /// Call this once after Build: CurrencyCounter.Of adds an animator to the chip each time, and
    /// the update handlers need the counters made here.
    /// </summary>
    public void Init()
    {
        PlayerAmountController wallet = PlayerAmountController.Instance;
        soft = CurrencyCounter.Of(softMoney, () => wallet.SoftAmount);
        // Parts of a guild point fly to this counter, too, so it is visible from the first one.
        guild = CurrencyCounter.Of(guildMoney, () => wallet.GuildAmount.Whole(), () => wallet.GuildAmount > 0);
        // Visible from one full point on: with 0.4 points this counter stays hidden, where the
        // guild counter would already appear.
        ascend = CurrencyCounter.Of(ascendMoney, () => wallet.AscendAmount.Whole(), () => wallet.AscendAmount >= 1);
        premium = CurrencyCounter.Of(premiumMoney, () => wallet.PremiumAmount);
        collect = CurrencyCounter.Of(collectMoney, () => wallet.CollectAmount.Whole(), () => wallet.CollectAmount >= 1);
        counters = [soft, guild, ascend, premium, collect];
        Show();
    }

    public void Show()
    {
        Object.Active = true;
        // This decides which small chips are active, so it must come before Spread counts them.
        foreach (CurrencyCounter counter in counters)
            counter.Show();
        Spread();
        // Without this, a second Show in a row would subscribe twice and run each update twice per
        // event.
        Unsubscribe();
        PlayerAmountController wallet = PlayerAmountController.Instance;
        wallet.SoftAction += UpdateSoft;
        wallet.AscendAction += UpdateAscend;
        wallet.PremiumAction += UpdatePremium;
        wallet.CollectAction += UpdateCollect;
    }

    public void Hide()
    {
        Object.Active = false;
        Unsubscribe();
        foreach (CurrencyCounter counter in counters)
            counter.Stop();
    }

    /// <summary>Also updates the guild points, because the cash changes often enough for both.</summary>
    public void UpdateSoft()
    {
        soft.Update();
        guild.Update();
        Spread();
    }

    public void UpdateAscend()
    {
        ascend.Update();
        Spread();
    }

    /// <summary>
    /// Needs no Spread, since the diamonds are never hidden and lie outside the strip.
    /// </summary>
    public void UpdatePremium() => premium.Update();

    public void UpdateCollect()
    {
        collect.Update();
        Spread();
    }

    /// <summary>
    /// The animators don't advance by themselves, as CurrencyCounter.Of turns that off, so running
    /// counts move only here.
    /// </summary>
    protected override void OnStep()
    {
        foreach (CurrencyCounter counter in counters)
            counter.Step();
    }

    protected override void OnDestroyed() => Unsubscribe();

    /// <summary>Creates a small counter, for currencies that players get later. It is hidden while the player has none.</summary>
    private static AmountChip Small(Transform parent, string icon, string name)
    {
        // Place and width are provisional; Spread sets them once the counter is visible.
        AmountChip chip = AmountChip.Create(parent, icon, "", name: name).At(SmallLeft, 17f, SmallWidest, 32f);
        chip.Icon.Object.Need<Image>().Held(Align.Left, 5f, 0f, 20f, 20f);
        chip.Label.FontSize = Look.Second;
        chip.Label.Filling(26f, 0f, 7f, 0f);
        return chip;
    }

    /// <summary>Divides the room among the small counters that are visible. None gets wider than <see cref="SmallWidest"/>.</summary>
    private void Spread()
    {
        int count = 0;
        foreach (AmountChip chip in small)
            count += chip.Object.Active ? 1 : 0;
        if (count == shown)
            return;
        shown = count;
        // Each counter takes its width plus a gap, and the last gap is surplus, so one gap is
        // added to the room first. Three counters get 224 / 3 - 4, about 70.7, and end exactly at
        // 478; two would get 108 and are held at 84.
        float width = MathF.Min(SmallWidest, ((SmallRoom + SmallGap) / count) - SmallGap);
        float x = SmallLeft;
        foreach (AmountChip chip in small)
        {
            if (!chip.Object.Active)
                continue;
            chip.At(x, 17f, width, 32f);
            x += width + SmallGap;
        }
    }

    /// <summary>
    /// Removing a handler that isn't subscribed does nothing, so this may run at any time, even
    /// before the first Show.
    /// </summary>
    private void Unsubscribe()
    {
        PlayerAmountController wallet = PlayerAmountController.Instance;
        wallet.SoftAction -= UpdateSoft;
        wallet.AscendAction -= UpdateAscend;
        wallet.PremiumAction -= UpdatePremium;
        wallet.CollectAction -= UpdateCollect;
    }
}
