/*
 * Shows five amounts of the wallet as chips that count from value to value. Build makes the chips,
 * Init ties each to a counter and calls Show, and only after that may Show and Hide be used, as
 * they need the counters. While the bar is shown, wallet events give the counters new targets and
 * OnStep moves them on.
 */
using Engine;

/// <summary>The player's five currencies over the race.</summary>
public sealed class CashBarController : Component
{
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
    private bool subscribed;

    public static CashBarController Build(Transform parent)
    {
        SceneObject o = SceneObject.Ui(nameof(CashBarController), parent);
        o.Rect.Fill();
        var bar = o.Add<CashBarController>();
        // The chips stay empty until Init shows the first amounts.
        bar.softMoney = AmountChip.Create(o.Transform, "cash", "", name: "Cash").At(12f, 12f, 132f, 42f);
        bar.premiumMoney = AmountChip.Create(o.Transform, "diamond", "", name: "Diamonds").At(152f, 12f, 112f, 42f);
        bar.collectMoney = AmountChip.Create(o.Transform, "ticket", "", name: "Tickets");
        bar.ascendMoney = AmountChip.Create(o.Transform, "ascend", "", name: "AscendPoints");
        bar.guildMoney = AmountChip.Create(o.Transform, "guild", "", name: "GuildPoints");
        return bar;
    }

    public void Init()
    {
        PlayerAmountController wallet = PlayerAmountController.Instance;
        // Each counter gets a function instead of a number, so it reads the wallet's present
        // amount whenever it is asked. Init is meant to run once: CurrencyCounter.Of adds an
        // animator to the chip at every call.
        soft = CurrencyCounter.Of(softMoney, () => wallet.SoftAmount);
        guild = CurrencyCounter.Of(guildMoney, () => wallet.GuildAmount);
        ascend = CurrencyCounter.Of(ascendMoney, () => wallet.AscendAmount);
        premium = CurrencyCounter.Of(premiumMoney, () => wallet.PremiumAmount);
        collect = CurrencyCounter.Of(collectMoney, () => wallet.CollectAmount);
        Show();
    }

    public void Show()
    {
        Object.Active = true;
        soft.Show();
        guild.Show();
        ascend.Show();
        premium.Show();
        collect.Show();
        // A second Show only sets the chips to the present amounts. Subscribing again would run
        // each handler twice for a change, and a single Unsubscribe would leave one of them
        // attached.
        if (subscribed)
            return;
        subscribed = true;
        PlayerAmountController wallet = PlayerAmountController.Instance;
        wallet.SoftAction += UpdateSoft;
        wallet.AscendAction += UpdateAscend;
        wallet.PremiumAction += UpdatePremium;
        wallet.CollectAction += UpdateCollect;
    }

    public void Hide()
    {
        Object.Active = false;
        // Changes are not followed while the bar is hidden. None is lost, because Show reads all
        // the amounts afresh.
        Unsubscribe();
        soft.Stop();
        guild.Stop();
        ascend.Stop();
        premium.Stop();
        collect.Stop();
    }

    /// <summary>Guild points have no event of their own here: they follow the cash, which changes all the time.</summary>
    public void UpdateSoft()
    {
        soft.Update();
        guild.Update();
    }

    public void UpdateAscend() => ascend.Update();

    public void UpdatePremium() => premium.Update();

    public void UpdateCollect() => collect.Update();

    protected override void OnStep()
    {
        // Steps can come before Init has made the counters. Checking one is enough, since Init
        // makes all five in one go.
        if (soft == null)
            return;
        soft.Step();
        guild.Step();
        ascend.Step();
        premium.Step();
        collect.Step();
    }

    /// <summary>
    /// Otherwise the wallet would hold on to the destroyed bar and keep calling it. After a Hide
    /// this does nothing, as the flag is already cleared.
    /// </summary>
    protected override void OnDestroyed() => Unsubscribe();

    private void Unsubscribe()
    {
        if (!subscribed)
            return;
        subscribed = false;
        PlayerAmountController wallet = PlayerAmountController.Instance;
        wallet.SoftAction -= UpdateSoft;
        wallet.AscendAction -= UpdateAscend;
        wallet.PremiumAction -= UpdatePremium;
        wallet.CollectAction -= UpdateCollect;
    }
}
