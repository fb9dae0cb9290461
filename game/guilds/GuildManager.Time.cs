using System;
using Quorvi.PlayFabPhotonPlugin;

/// <content>Guild time that the player adds. One request at a time, and it is under way until the service has answered.</content>
public sealed partial class GuildManager
{
    private const string TimeScript = "AddGuildTime";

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
        TimePurchase mine = purchase = new TimePurchase(fromShop, cost, result);
        PlayerAmountController.Instance.Promise(cost);
        LaterCalls.Send(TimeScript, fail => PlayFabGuild.AddGuildTime(time, isAd: !fromShop, Succeed, fail), Fail);

        void Succeed(float all)
        {
            PlayerDataController.guildTimeAdded.Value += (int)(time / 60f);
            End(mine, all);
        }

        void Fail(ErrorType kind)
        {
            End(mine, null);
            if (!HearsExclusion(kind))
                ShowNotice(fromShop ? "gang_bonus_time_buy_fail" : "gang_bonus_time_add_fail");
        }
    }

    private static void End(TimePurchase mine, float? all)
    {
        purchase = null;
        PlayerAmountController.Instance.Settle(mine.Cost, isPaid: all != null);
        PlayerPrefsController.SaveAll();
        mine.Result?.Invoke(all);
    }

    private static void GiveUpTime()
    {
        if (purchase == null || !LaterCalls.IsWaiting(TimeScript))
            return;
        LaterCalls.Forget(TimeScript);
        End(purchase, null);
    }

    private sealed record TimePurchase(bool FromShop, float Cost, Action<float?>? Result);
}
