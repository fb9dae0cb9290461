using Engine;

/// <summary>A pane with things for diamonds, and above them what the player has to spend.</summary>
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

/// <summary>The window around such a pane.</summary>
public sealed class PremiumShopWindow : MenuWindow;

/// <summary>A place in such a pane; by itself it does nothing.</summary>
public sealed class PremiumShopItem : Component;
