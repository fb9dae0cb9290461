/// <summary>Shows the cash.</summary>
public sealed class SoftValue : AmountText
{
    /// <summary>
    /// Hands on the amount as it is, without AscendValue's Whole().
    /// </summary>
    protected override BigNumber Value => PlayerAmountController.Instance.SoftAmount;
}
