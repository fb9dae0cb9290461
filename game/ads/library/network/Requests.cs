/*
 * Turns the ad settings held in AdHelper into a fresh SponsorRequest on each call, so a changed
 * setting applies from the next request on.
 */
using Quorvi.Sponsors;

namespace Quorvi.Ads.Wrappers;

/// <summary>Builds requests that tell the network which ads suit the player.</summary>
internal static class Requests
{
    public static SponsorRequest Build()
    {
        var request = new SponsorRequest { IsForChildren = AdHelper.GetTagForChildDirectedTreatmentVal() };
        if (AdHelper.testModeEnabled)
            request.TestDevices.AddRange(AdHelper.testDevices);
        // Any value but None is sent under its enum name, so renaming a member changes what the
        // network receives.
        if (AdHelper.AdContentFilteringVal is var rating and not AdHelper.AdContentFiltering.None)
            request.Extras["max_ad_content_rating"] = rating.ToString();
        if (AdHelper.Gettag_for_under_age_of_consentVal() == true)
            request.Extras["tag_for_under_age_of_consent"] = "true";
        return request;
    }
}
