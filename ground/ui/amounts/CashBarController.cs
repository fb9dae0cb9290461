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
        bar.softMoney = AmountChip.Create(o.Transform, "cash", "", name: "Cash").At(12f, 12f, 132f, 42f);
        bar.premiumMoney = AmountChip.Create(o.Transform, "diamond", "", name: "Diamonds").At(152f, 12f, 112f, 42f);
        bar.collectMoney = Small(o.Transform, "ticket", "Tickets", 0);
        bar.ascendMoney = Small(o.Transform, "ascend", "AscendPoints", 1);
        bar.guildMoney = Small(o.Transform, "guild", "GuildPoints", 2);
        return bar;
    }

    /// <summary>The currencies of later days: small, and there only once the player has some.</summary>
    private static AmountChip Small(Transform parent, string icon, string name, int place)
    {
        AmountChip chip = AmountChip.Create(parent, icon, "", name: name).At(272f + (place * 70f), 17f, 66f, 32f);
        chip.Icon.Size = Look.Px(20f, 20f);
        chip.Label.FontSize = Look.Second;
        chip.Label.Filling(28f, 0f, 10f, 0f);
        return chip;
    }

    public void Init()
    {
        PlayerAmountController wallet = PlayerAmountController.Instance;
        soft = CurrencyCounter.Of(softMoney, () => wallet.SoftAmount);
        guild = CurrencyCounter.Of(guildMoney, () => wallet.GuildAmount, hidesNothing: true);
        ascend = CurrencyCounter.Of(ascendMoney, () => wallet.AscendAmount, hidesNothing: true);
        premium = CurrencyCounter.Of(premiumMoney, () => wallet.PremiumAmount);
        collect = CurrencyCounter.Of(collectMoney, () => wallet.CollectAmount, hidesNothing: true);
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
        if (soft == null)
            return;
        soft.Step();
        guild.Step();
        ascend.Step();
        premium.Step();
        collect.Step();
    }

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
