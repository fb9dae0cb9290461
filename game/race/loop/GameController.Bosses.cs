/// <summary>The fight against a boss: his entrance, his clock, and his patience.</summary>
public sealed partial class GameController
{
    /// <summary>Seconds. A boss who falls sooner has no entrance: it would only darken the road for an instant, boss after boss.</summary>
    private const float ShortestEntrance = 0.5f;

    /// <summary>Seconds for which a boss waits behind a window. Who leaves one open for hours wants to earn meanwhile.</summary>
    private const float BossPatience = 60f;

    /// <summary>The boss in front falls so soon that he has no entrance.</summary>
    private static bool isBossBrief;

    private float patience = BossPatience;

    /// <summary>The boss came behind a window: his entrance is still to be seen.</summary>
    private bool isEntranceDue;

    /// <summary>The boss who won behind a window: that is still to be told.</summary>
    private string? winner;

    /// <summary>A boss is fought for long enough that panel and music turn to him.</summary>
    public static bool IsBossFight => isBossBattle && !isBossBrief;

    /// <summary>A window lies over the road: nobody can tap on it.</summary>
    private bool IsRoadCovered => WindowCounts.Blurring + WindowCounts.FullScreen > 0;

    private void EnterBoss(Opponent next)
    {
        isEntranceDue = next.IsBoss && !isBossBrief;
        if (isEntranceDue && !IsRoadCovered)
            PlayEntrance();
    }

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

    /// <summary>No fight is lost behind a window: a boss who would win stands still with the whole road until the player sees him.</summary>
    private bool IsBossWaiting(OpponentController boss, BigNumber strength)
    {
        if (!IsRoadCovered)
        {
            patience = BossPatience;
            if (isEntranceDue)
                PlayEntrance();
            return false;
        }
        if (patience <= 0f || strength * boss._timeLimit > boss._gearScore)
            return false;
        patience -= Time.deltaTime;
        return true;
    }

    /// <summary>Runs the boss's clock; false once the fight is lost.</summary>
    private bool FightBoss(OpponentController boss, float passed)
    {
        // The nitro may end meanwhile.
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
