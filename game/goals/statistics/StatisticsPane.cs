/*
 * Show opens the pane, reads every value afresh from the game's managers into the labels that
 * Build made, and then starts a routine that renews the time each second. OnHide stops that
 * routine. The other values stay as they were at opening until the next Show.
 */
using Engine;
using Quorvi.Localization;

/// <summary>The player's statistics. Only the time is updated while the pane is open.</summary>
public sealed partial class StatisticsPane : Pane
{
    private Routine? timeCount;

    public void Show()
    {
        // If the pane doesn't open, this must not go on: it would start another routine, and
        // timeCount could no longer stop the one before.
        if (!Open())
            return;
        ShowCurrent();
        ShowBestRide();
        ShowTotals();
        ShowTime();
        timeCount = CallEvery(1f, ShowTime);
    }

    public override void OnHide() => timeCount?.Stop();

    private static string Percent(float share) => PercentText.Of(share, "+0.##");

    private void ShowCurrent()
    {
        // This bonus is a share and is turned into percent here, so 0.25 becomes 25. The critical
        // chance below is passed on without that factor.
        performanceMultiplierText.Text = Percent(BasicUpgradeSkillsManager.GetAllBonus(BasicUpgradeSkillBonusType.AllPerformance) * 100f);
        goldMultiplierText.Text = CrewTexts.Cash(AscendManager.GetSoftBonus() + BasicUpgradeSkillsManager.GetAllBonus(BasicUpgradeSkillBonusType.GoldDropped));
        float critical = StartParametersManager.GetCriticalNitroChance() + BasicUpgradeSkillsManager.GetAllBonus(BasicUpgradeSkillBonusType.CriticalNitroChance);
        criticalBoostText.Text = PercentText.Of(critical, "0.##");
        carUpgradesText.Text = NumberText.Of(BasicUpgradeParametersDataController.GetAllLevelsSum(), "N0");
    }

    private void ShowBestRide()
    {
        int best = PlayerDataController.maxRace.Value;
        // The title and the medal come from the best race itself, while the division and stage in
        // the text belong to the race after it. The two can differ when the best race was the last
        // of its division.
        League reached = League.Of(best);
        League next = League.Of(best + 1);
        // Showing the pane can also change the player's data. maxTournament is raised to one more
        // than the next division's index, and never lowered: with index 3, a stored 3 becomes 4,
        // and a stored 4 stays.
        if (next.Division >= PlayerDataController.maxTournament.Value)
            PlayerDataController.maxTournament.Value = next.Division + 1;
        leagueName.Refresh(reached.TitleId);
        car.Picture = SpriteHolder.instance.GetCarIcon(CarManager.Instance.GetCurrentCarID());
        medal.Picture = Icons.Get(reached.Medal);
        // Division and StageInDivision count from 0, the text from 1: 2 and 4 are shown as 3 and
        // 5.
        raceText.Text = LocalizationManager.GetText("statistics_division", NumberText.Of(next.Division + 1), NumberText.Of(next.StageInDivision + 1));
    }

    private void ShowTotals()
    {
        driversBeatenText.Text = NumberText.Of(PlayerDataController.defeatedOpponents.Value, "N0");
        bossesBeatenText.Text = NumberText.Of(PlayerDataController.defeatedBosses.Value, "N0");
        totalClicksText.Text = NumberText.Of(PlayerDataController.tapCount.Value, "N0");
        totalCriticalBoosText.Text = NumberText.Of(PlayerDataController.totalBoostCount.Value, "N0");
        totalAscendsText.Text = NumberText.Of(PlayerDataController.AscendsCount, "N0");
        ascendCollection.Text = PlayerAmountController.Instance.AscendAmountMax.Whole().GetAmount();
        cardsCollectedText.Text = NumberText.Of(CardManager.Instance.GetAllCardsCount(), "N0");
        highestGoldtext.Text = PlayerAmountController.Instance.SoftAmountMax.GetAmount();
        highestPerformance.Text = PlayerGearScoreController.GearScoreAmountMax.GetAmount();
    }

    /// <summary>
    /// The time is worked out from the clock at each call, not added up, so a late or missed call
    /// leaves no lasting error.
    /// </summary>
    private void ShowTime() =>
        playTimeText.Text = LocalizationManager.GetText("statistics_time", TimeText.Whole(ServerClock.Now - PlayerDataController.GetStartTime()));
}
