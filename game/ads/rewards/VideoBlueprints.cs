/// <summary>Gives a blueprint after every few videos, in addition to the rewards of the videos.</summary>
public static class VideoBlueprints
{
    /// <summary>How many videos a blueprint takes without a subscription.</summary>
    public const int Usual = 5;

    /// <summary>How many videos a blueprint takes now. 0 if each video brings one, because of a subscription.</summary>
    public static int Needed => Usual - SubscriptionContainer.GetActiveSubscription().lessAdsForBlueprint;

    /// <summary>Counts a video that has paid its reward, and gives the blueprint if it is due.</summary>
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
