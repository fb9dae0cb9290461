/// <summary>Shows the guild points.</summary>
public sealed class GuildValue : AmountText
{
    protected override BigNumber Value => PlayerAmountController.Instance.GuildAmount.Whole();
}
