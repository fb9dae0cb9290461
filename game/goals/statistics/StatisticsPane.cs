using System;
using System.Collections.Generic;
using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>What one has done so far, in numbers. Only the time on the road goes on while one reads.</summary>
public sealed partial class StatisticsPane : Pane
{
    private const int RacesOfDivision = 5;
    private const int DivisionsOfLeague = 10;
    private const int StagesOfLeague = 50;

    private const int LeaguesOfMetal = 5;

    private static readonly string[] medals = ["medal-bronze", "medal-silver", "medal-gold", "medal-diamond"];

    private Routine? timeCount;

    public void Show()
    {
        if (!Open())
            return;
        ShowCurrent();
        ShowBestRide();
        ShowTotals();
        timeCount = StartRoutine(TimeCount());
    }

    public override void OnHide() => timeCount?.Stop();

    private static string Count(int number) => number.ToString("N0", CultureInfo.CurrentCulture);

    private static string Percent(float share) => PercentText.Of(share.ToString("+0.##", CultureInfo.CurrentCulture));

    private void ShowCurrent()
    {
        performanceMultiplierText.Text = Percent(BasicUpgradeSkillsManager.GetAllBonus(BasicUpgradeSkillBonusType.AllPerformance) * 100f);
        goldMultiplierText.Text = Percent((AscendManager.GetSoftBonus() + BasicUpgradeSkillsManager.GetAllBonus(BasicUpgradeSkillBonusType.GoldDropped)) * 100f);
        float critical = StartParametersManager.GetCriticalNitroChance() + BasicUpgradeSkillsManager.GetAllBonus(BasicUpgradeSkillBonusType.CriticalNitroChance);
        criticalBoostText.Text = PercentText.Of(critical.ToString("0.##", CultureInfo.CurrentCulture));
        carUpgradesText.Text = Count(BasicUpgradeParametersDataController.GetAllLevelsSum());
    }

    private void ShowBestRide()
    {
        int best = PlayerDataController.maxRace.Value;
        int division = best / RacesOfDivision % DivisionsOfLeague;
        if (division >= PlayerDataController.maxTournament.Value)
            PlayerDataController.maxTournament.Value = division + 1;
        int league = (Math.Max(best - 1, 0) / StagesOfLeague) + 1;
        leagueName.Refresh("main_league" + league.ToString(CultureInfo.InvariantCulture) + "_title");
        car.Picture = SpriteHolder.instance.GetCarIcon(CarManager.Instance.GetCurrentCarID());
        medal.Picture = Icons.Get(medals[Math.Min((league - 1) / LeaguesOfMetal, medals.Length - 1)]);
        raceText.Text = LocalizationManager.GetText("statistics_division", Count(division + 1), Count((best % RacesOfDivision) + 1));
    }

    private void ShowTotals()
    {
        driversBeatenText.Text = Count(PlayerDataController.defeatedOpponents.Value);
        bossesBeatenText.Text = Count(PlayerDataController.defeatedBosses.Value);
        totalClicksText.Text = Count(PlayerDataController.tapCount.Value);
        totalCriticalBoosText.Text = Count(PlayerDataController.totalBoostCount.Value);
        totalAscendsText.Text = Count(PlayerDataController.AscendsCount);
        ascendCollection.Text = PlayerAmountController.Instance.AscendAmountMax.GetAmount();
        cardsCollectedText.Text = Count(CardManager.Instance.GetAllCardsCount());
        highestGoldtext.Text = PlayerAmountController.Instance.SoftAmountMax.GetAmount();
        highestPerformance.Text = PlayerGearScoreController.GearScoreAmountMax.GetAmount();
    }

    private IEnumerator<Wait> TimeCount()
    {
        while (true)
        {
            TimeSpan time = ServerClock.Now - PlayerDataController.GetStartTime();
            playTimeText.Text = LocalizationManager.GetText("statistics_time", TimeText.Whole(time));
            yield return new WaitForSeconds(1f);
        }
    }
}
