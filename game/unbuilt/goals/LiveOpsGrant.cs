/// <summary>Pays the prizes of events and invitations; none can be paid yet.</summary>
public static class LiveOpsGrant
{
    public static void ClaimReward(LiveOpsPrizeType prizeTypeEnum, double prizeAmount, int prizeSubId)
    {
    }
}
