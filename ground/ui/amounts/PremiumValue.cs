/// <summary>Shows the diamonds.</summary>
public sealed class PremiumValue : AmountText
{
    /// <summary>
    /// Read at each step; the label is rewritten only after a change.
    /// </summary>
    protected override BigNumber Value => PlayerAmountController.Instance.PremiumAmount;
}
