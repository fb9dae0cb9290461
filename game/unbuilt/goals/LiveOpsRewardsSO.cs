/// <summary>How the prizes of events and invitations look.</summary>
public static class LiveOpsRewardsSO
{
    public static Prize ToPrize(LiveOpsPrizeType type, double amount, int subId) => Prize.Of(UnitType.Premium, amount);
}
