using Engine;
using Xunit;

namespace Game.Tests;

public class BossCallTests : RaceTest
{
    [Fact]
    public void TheBossCallsOnlyACarThatCanBeatHim()
    {
        OpenRace();
        Opponent boss = StagesManager.LoadCurrentStage().opponents[^1];
        ProgressBarController.instance.QuitBossBattle();
        RunUntil(static () => GameManager.gameModeEnum == GameModeEnum.Farming, 5);
        BossCall call = ProgressBarController.instance.bossBattleButton.Need<BossCall>();
        Assert.False(CallsFor(0.5));
        Assert.True(CallsFor(0.9));
        Assert.False(CallsFor(0.5));

        // The share of his strength that the car takes from him while the time runs, without a tap.
        bool CallsFor(double share)
        {
            SetStrength(boss.gearScore * (share / boss.timeLimit));
            Headless.Run(1);
            return call.IsCalling;
        }
    }
}
