using System.Numerics;
using Engine;
using Xunit;

namespace Game.Tests;

public class BossCallTests : RaceTest
{
    /// <summary>The five skill buttons must not cover the buttons that start and leave the boss fight.</summary>
    [Fact]
    public void WithAllSkillsTheBossFightCanStillBeStartedAndLeft()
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
    public void FurtherClicksAtThePlaceOfTheBossButtonCountAsTapsInTheFight()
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
    public void TheBossButtonCallsOnlyIfTheCarCanWin()
    {
        OpenRace();
        Opponent boss = StagesManager.LoadCurrentStage().opponents[^1];
        ProgressBarController.instance.QuitBossBattle();
        RunUntil(static () => GameManager.gameModeEnum == GameModeEnum.Farming, 5);
        BossCall call = ProgressBarController.instance.bossBattleButton.Need<BossCall>();
        Assert.False(CallsFor(0.5));
        Assert.True(CallsFor(0.9));
        Assert.False(CallsFor(0.5));

        // "share" is the part of the boss's strength that the car can beat within the time limit, without taps.
        bool CallsFor(double share)
        {
            SetStrength(boss.gearScore * (share / boss.timeLimit));
            Headless.Run(1);
            return call.IsCalling;
        }
    }
}
