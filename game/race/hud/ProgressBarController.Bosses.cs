using System;
using System.Globalization;
using Engine;

/// <summary>The way into a boss fight and out of it.</summary>
public sealed partial class ProgressBarController
{
    /// <summary>Seconds of a fight in which nobody gives up: the way out stands where he called the boss.</summary>
    private const double FirmSeconds = 1.2;

    /// <summary>Seconds in which further taps say that the first ones were some, too.</summary>
    private const float SecondThought = 0.5f;

    /// <summary>Taps since the last boss was lost.</summary>
    public int lostBossTaps;

    private long bossFightStartTime;
    private double firmUntil;
    private UiGroup quitGroup = null!;
    private Routine? givingUp;
    private int quitClicks;

    public void SetQuitBossButton(int enemy, int enemies)
    {
        bool boss = enemy == enemies;
        GameController.isBossBattle = boss;
        quitBossBattleButton.Active = boss;
        givingUp?.Stop();
        quitClicks = 0;
        if (!boss)
            return;
        bossFightStartTime = ServerClock.Now.Ticks;
        firmUntil = Clock.UnscaledTimeAsDouble + FirmSeconds;
        PlayerCarController.instance.LetTrophyGo();
    }

    /// <summary>The boss button: leaves the farming wave for the boss.</summary>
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

    /// <summary>The button that gives up on the boss.</summary>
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

    /// <summary>Whoever taps on in that place means the road, until he rests.</summary>
    private void GuardQuitBossButton()
    {
        double now = Clock.UnscaledTimeAsDouble;
        bool isRoad = now < firmUntil || quitClicks > 1;
        if (isRoad && Input.TouchCount > 0 && Input.GetTouch(0) is { Phase: TouchPhase.Began } tap
            && quitBossBattleButton.Rect.Contains(tap.Position / Screen.PixelsPerUnit))
        {
            givingUp?.Stop();
            quitClicks = 0;
            firmUntil = now + FirmSeconds;
        }
        quitGroup.BlocksInput = !isRoad;
    }

    /// <summary>A click means it, and so does a double click; where more follow, they are the first of the taps that are to win the fight.</summary>
    private void GiveUp()
    {
        quitClicks++;
        givingUp?.Stop();
        givingUp = CallLater(QuitBossBattle, SecondThought);
    }
}
