using System.Numerics;
using Engine;
using Xunit;

namespace Game.Tests;

public class BossCallTests : RaceTest
{
    /// <summary>The skills stand at both sides of the gauge, and there are five of them in the end.</summary>
    [Fact]
    public void WhoHasAllSkillsStillComesToTheBossAndAwayFromHim()
    {
        for (int skill = 0; skill < 5; skill++)
            SkillsManager.SetSkillLv(skill, 1);
        OpenRace();
        ProgressBarController.instance.QuitBossBattle();
        Headless.Run(2);
        Assert.True(Finger.IsWithinReach("Skill_5"));
        Finger.TapOn("BossBattle");
        Headless.Run(2);
        Assert.True(GameController.isBossBattle);
        Finger.TapOn("QuitBoss");
        Assert.Equal(GameModeEnum.Farming, GameManager.gameModeEnum);
    }

    [Fact]
    public void WhoGoesOnClickingWhereHeCalledTheBossFights()
    {
        OpenRace();
        ProgressBarController.instance.QuitBossBattle();
        Headless.Run(2);
        Assert.True(Pointers.Reaches(Button.Find("BossBattle")!, out Vector2 at));
        Finger.Tap(at);
        int taps = PlayerDataController.tapCount.Value;
        for (int click = 0; click < 12; click++)
        {
            Headless.Run(0.15);
            Finger.Tap(at);
        }
        Assert.Equal((true, taps + 12), (GameController.isBossBattle, PlayerDataController.tapCount.Value));
    }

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
