using System;
using System.Globalization;
using System.Security.Cryptography;
using Quorvi.PlayFabPhotonPlugin;

/// <content>Guild time that the player adds. One request at a time, and it is under way until the service has answered.</content>
public sealed partial class GuildManager
{
    private const string TimeScript = "AddGuildTime";

    /// <summary>Until the guild's data bring the service's own word on it.</summary>
    private static readonly TimeSpan pauseOfVideos = TimeSpan.FromMinutes(10);

    /// <summary>
    /// The request that is under way: its mark, seconds, price, and 1 if the shop sold it. It is kept until the service has answered, so that
    /// neither a lost answer nor a crash leaves time that nobody has paid for.
    /// </summary>
    private static readonly Saved<string> askedTime = new("guildTimeAsked", "");

    private static TimePurchase? purchase;

    /// <summary>True while bought time is on its way, false while a video's is; null without either.</summary>
    public static bool? TimeOnItsWay => purchase?.FromShop;

    /// <summary>Adds seconds of guild time; answers with all that is there then, or nothing.</summary>
    /// <param name="fromShop">Paid with diamonds, which are taken once the service has agreed; else by a video.</param>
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
        AskForTime(purchase, isRepeated: false);
    }

    /// <summary>Goes on with a request that the last run of the game has left without an answer.</summary>
    private static void FinishTime()
    {
        string[] parts = askedTime.Value.Split(';');
        if (purchase != null || parts.Length != 4
            || !float.TryParse(parts[1], CultureInfo.InvariantCulture, out float time) || !float.TryParse(parts[2], CultureInfo.InvariantCulture, out float cost))
        {
            return;
        }
        purchase = new TimePurchase(parts[0], time, cost, parts[3] == "1", null);
        AskForTime(purchase, isRepeated: true);
    }

    private static void AskForTime(TimePurchase mine, bool isRepeated)
    {
        PlayerAmountController.Instance.Promise(mine.Cost);
        LaterCalls.SendUntilAnswered(TimeScript, fail => PlayFabGuild.AddGuildTime(mine.Time, isAd: !mine.FromShop, mine.Mark, all => End(mine, all), fail), Fail, isRepeated);

        void Fail(ErrorType kind)
        {
            if (End(mine, null) && !HearsExclusion(kind))
                ShowNotice(mine.FromShop ? "gang_bonus_time_buy_fail" : "gang_bonus_time_add_fail");
        }
    }

    /// <returns>False if another saved game has come in since: the request is kept in the one that made it.</returns>
    private static bool End(TimePurchase mine, float? all)
    {
        if (purchase != mine)
            return false;
        purchase = null;
        askedTime.Value = "";
        if (all != null)
            PlayerDataController.guildTimeAdded.Value += (int)(mine.Time / 60f);
        // The answer to an earlier run of the game comes late: by then the data have told of it.
        if (all != null && mine is { FromShop: false, Result: not null })
            adEnabledAt = ServerClock.Now + pauseOfVideos;
        PlayerAmountController.Instance.Settle(mine.Cost, isPaid: all != null);
        PlayerPrefsController.SaveAll();
        mine.Result?.Invoke(all);
        return true;
    }

    /// <summary>Another saved game has come in: what was promised and asked for belongs to the one before.</summary>
    private static void LeaveTime()
    {
        LaterCalls.Forget(TimeScript);
        Once.Take(ref purchase)?.Result?.Invoke(null);
    }

    private sealed record TimePurchase(string Mark, float Time, float Cost, bool FromShop, Action<float?>? Result);
}
