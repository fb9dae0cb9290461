/// <summary>Shows the ascend points.</summary>
public sealed class AscendValue : AmountText
{
    protected override BigNumber Value => PlayerAmountController.Instance.AscendAmount.Whole();
}
