using Engine;

/// <summary>Shows one amount of the wallet. A new amount appears at once, without counting up.</summary>
public abstract class AmountText : Component
{
    public Label amount = null!;

    private BigNumber shown;
    private bool any;

    protected abstract BigNumber Value { get; }

    protected override void OnStep()
    {
        BigNumber value = Value;
        if (any && value.Equals(shown))
            return;
        any = true;
        shown = value;
        amount.Text = value.GetAmount();
    }
}
