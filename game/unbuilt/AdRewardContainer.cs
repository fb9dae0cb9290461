/// <summary>What rewarded videos pay; there are none yet.</summary>
public sealed class AdRewardContainer
{
    private static AdRewardContainer? instance;

    public static AdRewardContainer Instance => instance ??= new AdRewardContainer();

    public void Load()
    {
    }
}
