using Engine;

/// <summary>The race heads-up display; there is none yet.</summary>
public sealed class ProgressBarController : Component
{
    public static ProgressBarController? instance => null;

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

    public void SetEnnemyInStage(int _enemyInStage, int _enemysInStage)
    {
    }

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
