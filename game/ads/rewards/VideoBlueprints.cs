/// <summary>Every few videos bring a blueprint, whatever they were watched for.</summary>
public static class VideoBlueprints
{
    /// <summary>Videos for a blueprint, without a subscription.</summary>
    public const int Usual = 5;

    /// <summary>0 where a subscription makes each video bring one.</summary>
    public static int Needed => Usual - SubscriptionContainer.GetActiveSubscription().lessAdsForBlueprint;

    /// <summary>A video has paid: counts it, and pays the blueprint that is due.</summary>
    public static void Count()
    {
        if (AdManager.videoAds + 1 < Needed)
        {
            AdManager.videoAds++;
            return;
        }
        AdManager.videoAds = 0;
        if (FirebaseRemoteHelper.shopChangesActive)
            BlueprintsPacksController.blueprintsToCollect++;
        else
            CarBlueprintsController.Instance.RandomBlueprintReward();
    }
}
