/// <content>Changes the player's amounts and statistics, and the number and time of the session.</content>
public sealed partial class DebugButtonsController
{
    private static PlayerAmountController Wallet => PlayerAmountController.Instance;

    /// <summary>Adds the amount in <see cref="soft"/> if the player has less cash than that. Otherwise multiplies the cash by eleven.</summary>
    public void AddSoft()
    {
        Wallet.forceUpdate = true;
        var least = new BigNumber(soft);
        Wallet.SoftAmount += Wallet.SoftAmount < least ? least : (Wallet.SoftAmount * 10f).FloorRoundedValue();
    }

    public void SubSoft() => Wallet.SoftAmount -= 5000;

    public void ResetSoftAmount() => Wallet.SoftAmount = 0;

    /// <summary>Sets all amounts to 1, except the guild's.</summary>
    public void ResetSoft()
    {
        Wallet.SoftAmount = 1;
        Wallet.AscendAmount = 1;
        Wallet.PremiumAmount = 1;
        Wallet.CollectAmount = 1;
    }

    public void AddPremium() => Wallet.PremiumAmount += 10_000;

    public void SubPremium() => Wallet.PremiumAmount -= 50;

    public void AddAscend() => Wallet.AscendAmount += 100_000;

    public void SubAscend() => Wallet.AscendAmount -= 5000;

    public void AddCollect() => Wallet.CollectAmount += 1e11;

    public void SubCollect() => Wallet.CollectAmount -= 50;

    public void AddGuild() => Wallet.GuildAmount += 10_000_000;

    public void AddTaps() => PlayerDataController.tapCount.Value += 100_000;

    public void BeatOpponents() => PlayerDataController.defeatedOpponents.Value += 10_000;

    public void SkillUse() => PlayerDataController.skillUsedCount.Value += 1000;

    public void AddTrophys() => PlayerDataController.trophyCount.Value += 1000;

    public void NitroCritic() => PlayerDataController.NitroTimeCount += 1000f;

    public void AddAscends() => PlayerDataController.AscendsCount += 100;

    public void AddSessionNumber()
    {
        AdRewardController.Instance.SaveSessionNumber();
        ShowSessionNumber();
    }

    public void AddSessionTime()
    {
        StarterPackManager.AddSessionTime(60);
        ShowSessionTime();
    }
}
