/// <summary>What rewarded videos pay; no video is ready yet.</summary>
public sealed class AdRewardController
{
    private static AdRewardController? instance;

    public static AdRewardController Instance => instance ??= new AdRewardController();

    public void Init()
    {
    }
}
