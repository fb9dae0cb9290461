using Engine;

/// <summary>A pane with things that cost diamonds. Above them, it shows how many diamonds the player has.</summary>
public sealed class PremiumShopItemController : MenuObject
{
    public Transform? listParent;
    public Label cash = null!;
    public bool visible;

    public static PremiumShopItemController? instance => World.One<PremiumShopItemController>();

    public void Init()
    {
        RefreshCashValue();
        PlayerAmountController.Instance.PremiumAction += RefreshCashValue;
    }

    public override void Show()
    {
        visible = true;
        base.Show();
    }

    public override void Close()
    {
        visible = false;
        base.Close();
    }

    public void RefreshCashValue() => cash.Text = "<icon=diamond>  " + PlayerAmountController.Instance.PremiumAmount.GetAmount();

    protected override void OnDestroyed() => PlayerAmountController.Instance.PremiumAction -= RefreshCashValue;
}

/// <summary>The window around a <see cref="PremiumShopItemController"/>.</summary>
public sealed class PremiumShopWindow : MenuWindow;

/// <summary>An empty component that nothing uses yet.</summary>
public sealed class PremiumShopItem : Component;
