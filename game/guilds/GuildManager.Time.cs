using System;
using System.Globalization;
using System.Security.Cryptography;
using Quorvi.PlayFabPhotonPlugin;

/// <content>Guild time that the player adds. A request is repeated until the service has answered.</content>
public sealed partial class GuildManager
{
    private const string TimeScript = "AddGuildTime";

    /// <summary>The assumed wait until the next video can add guild time. The guild's data tell the exact wait later.</summary>
    private static readonly TimeSpan pauseOfVideos = TimeSpan.FromMinutes(10);

    /// <summary>The request that has no answer yet, as "mark;seconds;price;1". The last number is 1 for diamonds, 0 for a video.</summary>
    private static readonly Saved<string> askedTime = new("guildTimeAsked", "");

    private static TimePurchase? purchase;

    /// <summary>Whether the service hasn't answered yet to a request for bought time.</summary>
    public static bool IsBuyingTime => purchase is { FromShop: true };

    /// <summary>Whether the service hasn't answered yet to a request for the time that a video pays.</summary>
    public static bool IsEarningTime => purchase is { FromShop: false };

    /// <summary>Adds seconds of guild time. The result is the new total, or null if nothing was added.</summary>
    /// <param name="fromShop">True if the player pays with diamonds, false for a video.</param>
    public static void BuyGuildTime(float time, bool fromShop, Action<float?>? result)
    {
        float cost = fromShop ? GuildBonusContainer.Instance.GetBonus(GetGuildBonus).addTimeCostPremium : 0f;
        if (purchase != null || PlayerAmountController.Instance.PremiumAmount < cost)
        {
            result?.Invoke(null);
            return;
        }
        purchase = new TimePurchase(RandomNumberGenerator.GetHexString(16), time, cost, fromShop, result);
        askedTime.Value = string.Create(CultureInfo.InvariantCulture, $"{purchase.Mark};{time};{cost};{(fromShop ? 1 : 0)}");
        PlayerPrefsController.SaveAll();
        // A video is over already, so its request waits for a network. A purchase fails without one.
        AskForTime(purchase, mustArrive: !fromShop);
    }

    /// <summary>Repeats a request that had no answer yet when the game ended.</summary>
    private static void FinishTime()
    {
        string[] parts = askedTime.Value.Split(';');
        if (purchase != null || parts.Length != 4
            || !float.TryParse(parts[1], CultureInfo.InvariantCulture, out float time) || !float.TryParse(parts[2], CultureInfo.InvariantCulture, out float cost))
        {
            return;
        }
        purchase = new TimePurchase(parts[0], time, cost, parts[3] == "1", null);
        AskForTime(purchase, mustArrive: true);
    }

    private static void AskForTime(TimePurchase mine, bool mustArrive)
    {
        PlayerAmountController.Instance.Promise(mine.Cost);
        LaterCalls.SendUntilAnswered(TimeScript, fail => PlayFabGuild.AddGuildTime(mine.Time, isAd: !mine.FromShop, mine.Mark, all => End(mine, all), fail), Fail, mustArrive);

        void Fail(ErrorType kind)
        {
            if (End(mine, null) && !HearsExclusion(kind))
                ShowNotice(mine.FromShop ? "gang_bonus_time_buy_fail" : "gang_bonus_time_add_fail");
        }
    }

    /// <returns>False if the saved game was replaced after the request. The old saved game still contains the request.</returns>
    private static bool End(TimePurchase mine, float? all)
    {
        if (purchase != mine)
            return false;
        purchase = null;
        askedTime.Value = "";
        if (all != null)
            PlayerDataController.guildTimeAdded.Value += (int)(mine.Time / 60f);
        // A request from before a restart has no callback. The pause after its video may have begun earlier, so don't begin it now.
        if (all != null && mine is { FromShop: false, Result: not null })
            adEnabledAt = ServerClock.Now + pauseOfVideos;
        PlayerAmountController.Instance.Settle(mine.Cost, isPaid: all != null);
        PlayerPrefsController.SaveAll();
        mine.Result?.Invoke(all);
        return true;
    }

    /// <summary>Called when the saved game was replaced. The request and its price belong to the old one.</summary>
    private static void LeaveTime()
    {
        LaterCalls.Forget(TimeScript);
        Once.Take(ref purchase)?.Result?.Invoke(null);
    }

    private sealed record TimePurchase(string Mark, float Time, float Cost, bool FromShop, Action<float?>? Result);
}
