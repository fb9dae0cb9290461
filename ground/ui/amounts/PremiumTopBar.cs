/*
 * Shows two wallet amounts above a screen: the diamonds, and beside them the currency chosen in
 * Build. Show creates the counters on first use, sets them to the present amounts and subscribes
 * to the wallet; its events then start counts that OnStep carries on. Close hides the bar and
 * unsubscribes, and Show may be called again afterwards.
 */
using Engine;

/// <summary>The diamonds, and the cash or the ascend points, on top of a screen that spends them.</summary>
public sealed class PremiumTopBar : Component
{
    public AmountChip softMoney = null!;
    public AmountChip premiumMoney = null!;

    private CurrencyCounter soft = null!;
    private CurrencyCounter premium = null!;
    private UnitType currency;

    /// <param name="currency">The currency that is shown beside the diamonds: cash or ascend points.</param>
    public static PremiumTopBar Build(Transform parent, UnitType currency = UnitType.Soft)
    {
        SceneObject o = SceneObject.Ui(nameof(PremiumTopBar), parent).Filling();
        var bar = o.Add<PremiumTopBar>();
        bar.currency = currency;
        bar.softMoney = AmountChip.Create(o.Transform, currency == UnitType.Ascend ? "ascend" : "cash", "", name: "Cash").At(12f, 12f, 150f, 42f);
        bar.premiumMoney = AmountChip.Create(o.Transform, "diamond", "", name: "Diamonds").At(170f, 12f, 122f, 42f);
        return bar;
    }

    public void Show()
    {
        Object.Active = true;
        PlayerAmountController wallet = PlayerAmountController.Instance;
        // Created only once, because each CurrencyCounter.Of adds another animator to the chip.
        // Any currency other than Ascend shows the cash.
        soft ??= CurrencyCounter.Of(softMoney, () => currency == UnitType.Ascend ? wallet.AscendAmount.Whole() : wallet.SoftAmount);
        premium ??= CurrencyCounter.Of(premiumMoney, () => wallet.PremiumAmount);
        soft.Show();
        premium.Show();
        Unsubscribe();
        wallet.SoftAction += UpdateSoft;
        // Both events lead to the same handler, which reads whichever amount this bar shows.
        wallet.AscendAction += UpdateSoft;
        wallet.PremiumAction += UpdatePremium;
    }

    public void Close()
    {
        Object.Active = false;
        Unsubscribe();
    }

    public void UpdateSoft() => soft.Update();

    public void UpdatePremium() => premium.Update();

    protected override void OnStep()
    {
        // The counters are null until the first Show.
        soft?.Step();
        premium?.Step();
    }

    protected override void OnDestroyed() => Unsubscribe();

    private void Unsubscribe()
    {
        PlayerAmountController.Instance.SoftAction -= UpdateSoft;
        PlayerAmountController.Instance.AscendAction -= UpdateSoft;
        PlayerAmountController.Instance.PremiumAction -= UpdatePremium;
    }
}
