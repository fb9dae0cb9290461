/// <summary>The fight against a boss: its start, its time limit, and when the boss waits for the player.</summary>
public sealed partial class GameController
{
    /// <summary>If a boss is beaten in fewer seconds than this, its entrance isn't shown: the banner would cover the whole fight.</summary>
    private const float ShortestEntrance = 2f;

    /// <summary>The same for a boss whom the player has beaten before: after an ascend, many of them come one after the other.</summary>
    private const float ShortestReturn = 4f;

    /// <summary>A boss waits at most this many seconds for a window to close, because the player earns no cash meanwhile.</summary>
    private const float BossPatience = 60f;

    /// <summary>Whether the boss in front will be beaten so soon that the entrance isn't shown.</summary>
    private static bool isBossBrief;

    private float patience = BossPatience;

    /// <summary>
    /// Whether the boss's entrance hasn't been shown yet: a window covered the road when the boss came, or the fight seemed too short.
    /// </summary>
    private bool isEntranceDue;

    /// <summary>The name of a boss who won while a window covered the road, until the player has been told.</summary>
    private string? winner;

    /// <summary>Whether there is a boss fight that takes long enough to change the race's panel, the music and the light.</summary>
    public static bool IsBossFight => isBossBattle && !isBossBrief;

    /// <summary>Whether a window covers the road, so that the player can't tap on it, or the reward of an ascend is about to.</summary>
    public static bool IsRoadCovered => WindowCounts.Blurring + WindowCounts.FullScreen > 0 || AscendManager.waitingReward.Value > 0f;

    private void EnterBoss(Opponent next)
    {
        isEntranceDue = next.IsBoss;
        if (isEntranceDue && timeToDefeat > SecondsForEntrance(next) && !IsRoadCovered)
            PlayEntrance();
    }

    private static float SecondsForEntrance(Opponent boss) =>
        boss.stageNumber > PlayerDataController.maxRace.Value ? ShortestEntrance : ShortestReturn;

    private void TellLateLoss()
    {
        if (winner == null || IsRoadCovered)
            return;
        BossResult.instance.ShowLoss(winner, isLate: true);
        winner = null;
    }

    private void PlayEntrance()
    {
        isEntranceDue = false;
        blend?.PlayBossAnim();
    }

    /// <summary>
    /// Whether the race has to wait, because the boss would win while a window covers the road. <see cref="BossPatience"/> limits the wait.
    /// </summary>
    private bool IsBossWaiting(OpponentController boss, BigNumber strength)
    {
        if (!IsRoadCovered)
        {
            patience = BossPatience;
            if (isEntranceDue && boss._gearScore > strength * SecondsForEntrance(boss.opponent))
                PlayEntrance();
            return false;
        }
        if (patience <= 0f || strength * boss._timeLimit > boss._gearScore)
            return false;
        patience -= Time.deltaTime;
        return true;
    }

    /// <summary>Counts down the time for the fight. Returns false once the fight is lost.</summary>
    private bool FightBoss(OpponentController boss, float passed)
    {
        // The nitro may end during the fight. Then the fight takes longer after all.
        isBossBrief &= timeToDefeat <= ShortestEntrance;
        boss._timeLimit -= passed;
        float limit = boss.opponent.timeLimit;
        float left = boss._timeLimit / (limit + (limit * CardSetsData.GetSetBonus(SetReward.boss_time)));
        if (!MenuPanel.instance.isShow || !MenuPanel.instance.resolution3to4)
            ProgressBarController.instance.UpdateProgressBarBoss(boss.progress, left, limit, timeToDefeat);
        if (boss._timeLimit > 0f)
            return true;
        string name = boss.carData.Model?.Shape.Name ?? "";
        if (IsRoadCovered)
            winner = name;
        else
            BossResult.instance.ShowLoss(name, isLate: false);
        OpponentsController.Instance.ClearOpponents();
        GameManager.gameModeEnum = GameModeEnum.Farming;
        InitOpponents(StagesManager.GetLastDefeatedOpponent());
        if (!TutorialController.GetBossLoseTutorialFinish() && !TutorialController.GetCardTutorialFinish())
            TutorialController.StartBossLoseTutorial();
        return false;
    }
}
