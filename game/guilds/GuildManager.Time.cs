using System;
using System.Globalization;
using Quorvi.PlayFabPhotonPlugin;

/// <content>Guild time that the player adds.</content>
public sealed partial class GuildManager
{
    private const string ByVideo = "0";
    private const string ByDiamonds = "1";

    /// <summary>The assumed wait until the next video can add guild time. The guild's data tell the exact wait later.</summary>
    private static readonly TimeSpan pauseOfVideos = TimeSpan.FromMinutes(10);

    /// <summary>Details of a purchase: the seconds, and how the player pays.</summary>
    private static readonly PaidCall<float?> timePurchase = new("AddGuildTime", "guildTimeAsked", AskForTime, TakeTime, TellNoTime);

    /// <summary>Whether the service hasn't answered yet to a request for bought time.</summary>
    public static bool IsBuyingTime => timePurchase.Pending is { } mine && IsBought(mine);

    /// <summary>Whether the service hasn't answered yet to a request for the time that a video pays.</summary>
    public static bool IsEarningTime => timePurchase.Pending is { } mine && !IsBought(mine);

    /// <summary>Adds seconds of guild time. The result is the new total, or null if nothing was added.</summary>
    /// <param name="fromShop">True if the player pays with diamonds, false for a video.</param>
    public static void BuyGuildTime(float time, bool fromShop, Action<float?>? result)
    {
        float cost = fromShop ? GuildBonusContainer.Instance.GetBonus(GetGuildBonus).addTimeCostPremium : 0f;
        if (PlayerAmountController.Instance.PremiumAmount < cost)
        {
            result?.Invoke(null);
            return;
        }
        timePurchase.Buy(cost, [time.ToString(CultureInfo.InvariantCulture), fromShop ? ByDiamonds : ByVideo], all =>
        {
            // Not for a request from before a restart: the pause after its video may have begun earlier.
            if (all != null && !fromShop)
                adEnabledAt = ServerClock.Now + pauseOfVideos;
            result?.Invoke(all);
        });
    }

    private static bool IsBought(NotedPurchase mine) => mine.Details[1] == ByDiamonds;

    private static float SecondsOf(NotedPurchase mine) => float.Parse(mine.Details[0], CultureInfo.InvariantCulture);

    private static void AskForTime(NotedPurchase mine, Action<float?> done, Error fail) =>
        PlayFabGuild.AddGuildTime(SecondsOf(mine), isAd: !IsBought(mine), mine.Mark, all => done(all), fail);

    private static void TakeTime(NotedPurchase mine, float? all)
    {
        PlayerDataController.guildTimeAdded.Value += (int)(SecondsOf(mine) / 60f);
        if (MyGuildData?.guildData is { } guild)
            guild.guildTime = all!.Value + guild.SinceArrival;
    }

    private static void TellNoTime(NotedPurchase mine, ErrorType kind)
    {
        if (!HearsExclusion(kind))
            ShowNotice(IsBought(mine) ? "gang_bonus_time_buy_fail" : "gang_bonus_time_add_fail");
    }
}
