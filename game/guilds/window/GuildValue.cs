/// <summary>Shows the guild coins.</summary>
public sealed class GuildValue : AmountText
{
    protected override BigNumber Value => PlayerAmountController.Instance.GuildAmount;
}
