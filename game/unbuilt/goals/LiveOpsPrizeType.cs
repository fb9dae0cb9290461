/// <summary>What events and invitations pay; nothing is paid yet.</summary>
public enum LiveOpsPrizeType
{
    Hard = 0,
}
