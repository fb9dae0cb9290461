using Engine;

/// <summary>The race heads-up display; only its boss buttons work as yet.</summary>
public sealed class ProgressBarController : Component
{
    /// <summary>Shown while a boss's time runs.</summary>
    public SceneObject? timeBackground;

    /// <summary>Rewards wait instead of flying to their counters.</summary>
    public bool BlockAnimation { get; set; }

    public void StopAnimation()
    {
    }

    public static ProgressBarController? instance => World.One<ProgressBarController>();

    /// <summary>The boss button: leaves the farming wave for the boss.</summary>
    public void InitBossBattle()
    {
        if (GameManager.gameModeEnum != GameModeEnum.Farming)
            return;
        GameManager.gameModeEnum = GameModeEnum.Normal;
        OpponentsController.Instance.ClearOpponents();
        GameManager.BossBattle();
    }

    /// <summary>The button that gives up on the boss.</summary>
    public void QuitBossBattle()
    {
        if (GameManager.gameModeEnum != GameModeEnum.Normal)
            return;
        GameManager.gameModeEnum = GameModeEnum.Farming;
        OpponentsController.Instance.ClearOpponents();
        GameController.Instance.InitOpponents(StagesManager.GetLastDefeatedOpponent());
    }

    public void PlayPremiumAnim(int amount)
    {
    }

    public void PlayCollectAnim(int amount)
    {
    }

    public void PlayCashAnimation(int customCount)
    {
    }

    public void PlayGuildCashAnimation()
    {
    }

    public void SetEnnemyInStage(int _enemyInStage, int _enemysInStage) =>
        GameController.isBossBattle = _enemyInStage == _enemysInStage;

    public void SetReward(string text)
    {
    }

    public void UpdateProgressBar(float _progress, float timetoDefeat)
    {
    }

    public void UpdateProgressBarBoss(float _progress, float _progressTime, float maxTime, float timeToDefeat)
    {
    }
}
