using System;
using System.Globalization;

/// <summary>The buttons that start a boss fight and give it up.</summary>
public sealed partial class ProgressBarController
{
    /// <summary>Taps since the present warm-up began.</summary>
    public int lostBossTaps;

    private long bossFightStartTime;

    public void SetQuitBossButton(int enemy, int enemies)
    {
        bool boss = enemy == enemies;
        GameController.isBossBattle = boss;
        quitBossBattleButton.Active = boss;
        if (!boss)
            return;
        bossFightStartTime = ServerClock.Now.Ticks;
        PlayerCarController.instance.LetTrophyGo();
    }

    /// <summary>Ends the warm-up wave and starts the boss fight.</summary>
    public void InitBossBattle()
    {
        AnalyticsCounters counters = AnalyticsCounters.instance;
        Events.Log("boss_battle", LogTo.Both,
        [
            new EventParameter("stages_since_first_start", counters.stagesSinceFirstStart),
            new EventParameter("car_id", (long)counters.car_id),
            new EventParameter("boss_battle_taps", (long)lostBossTaps),
            new EventParameter("boss_battle_upgrade_car_parts", (long)BasicUpgradesAnalytics.upgradeAmount),
        ]);
        lostBossTaps = 0;
        BasicUpgradesAnalytics.upgradeAmount = 0;
        if (GameManager.gameModeEnum != GameModeEnum.Farming)
            return;
        GameManager.gameModeEnum = GameModeEnum.Normal;
        BossResult.instance.EndAdvice();
        OpponentsController.Instance.ClearOpponents();
        GameManager.BossBattle();
        if (MenuPanel.instance.isShow)
            GUIController.instance.CloseAllWindows();
    }

    /// <summary>
    /// Called by the boss button. If the menu is open, closes it first: the fight begins with a blurred picture of the screen, which must show the road.
    /// </summary>
    private void CallBoss()
    {
        if (!MenuPanel.instance.isShow)
        {
            InitBossBattle();
            return;
        }
        MenuPanel.instance.Close();
        CallLater(
            () =>
            {
                // The player may have pressed the button a second time in its usual place, or a lesson may have waited for the menu to close.
                if (GameManager.gameModeEnum == GameModeEnum.Farming && !Doorbell.IsLesson)
                    InitBossBattle();
            },
            (float)MenuPanel.SlideSeconds);
    }

    /// <summary>Called by the button that gives up a boss fight: starts a warm-up wave instead.</summary>
    public void QuitBossBattle()
    {
        AnalyticsCounters counters = AnalyticsCounters.instance;
        TimeSpan fought = ServerClock.Now - new DateTime(bossFightStartTime);
        Events.Log("quit_boss", LogTo.Both,
        [
            new EventParameter("quit_boss_time", fought.ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture)),
            new EventParameter("stages_since_first_start", counters.stagesSinceFirstStart),
            new EventParameter("car_id", (long)counters.car_id),
            new EventParameter("taps_since_first_start", counters.tapsSinceFirstStart),
        ]);
        bossFightStartTime = 0;
        if (GameManager.gameModeEnum != GameModeEnum.Normal)
            return;
        GameManager.gameModeEnum = GameModeEnum.Farming;
        OpponentsController.Instance.ClearOpponents();
        GameController.Instance.InitOpponents(StagesManager.GetLastDefeatedOpponent());
    }
}
