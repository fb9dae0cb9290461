/*
 * Checks the button that calls the boss: where it can be reached, what it covers, and when it
 * draws attention. Most tests open a race and leave the boss fight through ProgressBarController,
 * since the button belongs to the farming that follows. They then let the game run so that panels
 * can move, and tap by name or by position. Positions are compared in world units or in pixels,
 * with Screen.PixelsPerUnit between them. Several tests repeat clicks at one place, because a
 * player who taps fast goes on after the button has done its work.
 */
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
        // The levels are set before the race opens, so that it starts with all five skills owned.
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
        // The position is kept, because the button may be gone when the later clicks arrive.
        Assert.True(Pointers.Reaches(Button.Find("BossBattle")!, out Vector2 at));
        Finger.Tap(at);
        // Counted after the click that starts the fight, so the twelve that follow must each add
        // exactly one tap.
        int taps = PlayerDataController.tapCount.Value;
        for (int click = 0; click < 12; click++)
        {
            Headless.Run(0.15);
            Finger.Tap(at);
        }
        Assert.Equal((true, taps + 12), (GameController.isBossBattle, PlayerDataController.tapCount.Value));
    }

    /// <summary>The fight closes the menu, and the race's other buttons come back. None of them may get the player's further clicks.</summary>
    [Theory]
    [InlineData(540, 960)]
    [InlineData(540, 1200)]
    [InlineData(671, 960)]
    [InlineData(720, 960)]
    public void AboveTheOpenMenuTheBossButtonClosesItAndFurtherClicksAreTaps(int width, int height)
    {
        OpenRace();
        Screen.Resize(width, height);
        // Five more buttons crowd the right side. If a click reaches one of them, its action fails
        // the test.
        for (int i = 0; i < 5; i++)
            World.Need<Sides>().Add(Side.Right, "garage", "hud_garage", static () => Assert.Fail("A click has opened the garage."));
        ProgressBarController.instance.QuitBossBattle();
        Headless.Run(1);
        // This far to the right, the car is close to the button.
        Race.playerCar!.staticTargetX = Race.playerCar.turnValues.X = 2.5f;
        Finger.TapOn("TabUpgrades");
        Headless.Run(1);
        Button boss = Button.Find("BossBattle")!;
        Assert.True(Pointers.Reaches(boss, out Vector2 middle));
        // The car's right edge: its middle plus half its width. The button's left edge must lie
        // further right on the screen.
        Vector3 rightOfCar = Race.playerCar.carParent!.Position + new Vector3(SizeOf(Race.playerCar.car).X / 2f, 0f, 0f);
        Assert.True(boss.Rect.ToWorld(new Vector3(boss.Rect.Min, 0f)).X * Screen.PixelsPerUnit > Camera.Main!.WorldToScreen(rightOfCar).X);
        RectTransform note = World.Need<ChallengeCompletedPopup>().Rect;
        // Y grows upwards, so the note's lower edge must be above the button's upper edge.
        Assert.True(note.ToWorld(new Vector3(note.Min, 0f)).Y > boss.Rect.ToWorld(new Vector3(boss.Rect.Max, 0f)).Y, "The note about a quest covers the button.");
        // Beside the button, a click is a tap on the road.
        int taps = PlayerDataController.tapCount.Value;
        // One button's width left of the middle is half a width outside the button.
        Finger.Tap(middle - new Vector2(boss.Rect.Width * Screen.PixelsPerUnit, 0f));
        Assert.Equal(taps + 1, PlayerDataController.tapCount.Value);
        Headless.Run(1);
        // Three pixels inside the corner, still on the button but as far from its middle as a
        // click may land.
        Vector2 corner = (boss.Rect.Size / 2f * Screen.PixelsPerUnit) - new Vector2(3f);
        Finger.Tap(middle + corner);
        for (int click = 0; click < 12; click++)
        {
            Headless.Run(0.15);
            Finger.Tap(middle + corner);
        }
        // One tap beside the button and twelve after the fight began make 13. The click that
        // started the fight is not a tap.
        Assert.Equal((true, false, taps + 13), (GameController.isBossBattle, MenuPanel.instance.isShow, PlayerDataController.tapCount.Value));
    }

    [Fact]
    public void ABossButtonThatAppearsAboveTheMenuLeavesTheFirstClicksToTheRoad()
    {
        OpenRace();
        Finger.TapOn("TabUpgrades");
        Headless.Run(1);
        Assert.False(Finger.IsWithinReach("BossBattle"));
        ProgressBarController.instance.QuitBossBattle();
        // The button is not within reach half a second after the fight is left, but it is after a
        // full second. Clicks meant for the road are thus not caught by a button that has just
        // appeared.
        Headless.Run(0.5);
        Assert.False(Finger.IsWithinReach("BossBattle"));
        Headless.Run(0.5);
        Assert.True(Finger.IsWithinReach("BossBattle"));
    }

    /// <summary>The lesson about skills begins as soon as the menu is closed and the player has enough cash.</summary>
    [Fact]
    public void NoFightBeginsBehindALessonThatTheClosedMenuHasHeldBack()
    {
        // All lessons are passed first, then two flags are taken back, so that the lesson about
        // skills is due again.
        PassTutorials();
        PlayerPrefsController.SetBool("TutorialSkip", false);
        PlayerPrefsController.SetBool("SkillTutorialFinish", false);
        OpenRace(isNew: true);
        ProgressBarController.instance.QuitBossBattle();
        Headless.Run(1);
        Finger.TapOn("TabUpgrades");
        Headless.Run(1);
        // The money arrives while the menu is open, which holds the lesson back. The tap on the
        // boss button closes the menu.
        PlayerAmountController.Instance.SoftAmount = 1e6;
        Finger.TapOn("BossBattle");
        // Forces an update and changes the amount, so that the waiting lesson starts now, between
        // the tap and the fight.
        PlayerAmountController.Instance.forceUpdate = true;
        PlayerAmountController.Instance.SoftAmount += 1;
        Assert.True(TutorialController.IsIn(TutorialType.Skills));
        Headless.Run(2);
        Assert.False(GameController.isBossBattle);
    }

    /// <summary>A wide window has no room above the menu. A narrow one has, but the result of a lost fight comes first.</summary>
    [Theory]
    [InlineData(800, 960, false)]
    [InlineData(960, 960, false)]
    [InlineData(540, 960, true)]
    public void WithoutRoomTheOpenMenuCoversTheWholeBossButton(int width, int height, bool hasRoom)
    {
        OpenRace();
        Screen.Resize(width, height);
        Finger.TapOn("TabUpgrades");
        Headless.Run(1);
        ProgressBarController.instance.QuitBossBattle();
        // While the result is shown, the button stays covered at every size, even where there is
        // room.
        BossResult.instance.ShowLoss("Iron Jaw", isLate: false);
        Headless.Run(2);
        Assert.True(IsCovered());
        RunUntil(static () => !BossResult.instance.Object.Active, 5);
        Headless.Run(1);
        // Once the result is gone, the button is either within reach or fully covered. Nothing in
        // between is accepted.
        Assert.Equal((hasRoom, !hasRoom), (Finger.IsWithinReach("BossBattle"), IsCovered()));

        // Covered means that even the button's upper edge is not above the menu's.
        static bool IsCovered()
        {
            RectTransform boss = Button.Find("BossBattle")!.Rect;
            return boss.ToWorld(new Vector3(boss.Max, 0f)).Y <= MenuPanel.instance.Top;
        }
    }

    [Fact]
    public void InALessonTheOpenMenuCoversTheBossButton()
    {
        OpenRace();
        ProgressBarController.instance.QuitBossBattle();
        Headless.Run(1);
        TutorialController.StartBossLoseTutorial();
        // The lesson must be running before the menu opens, because the menu's place in a lesson
        // is what the test is about.
        RunUntil(static () => TutorialController.IsRunning, 5);
        MenuPanel.instance.Show(MenuPanelEnum.BasicUpgrades, force: true, cameraChange: false);
        Headless.Run(1);
        RectTransform boss = Button.Find("BossBattle")!.Rect;
        Assert.True(MenuPanel.instance.rectTransform.Contains(new Vector2(boss.Middle.X, boss.Middle.Y)));
    }

    /// <summary>A strong car beats him so quickly that the race's panel doesn't change. The title over the fade does.</summary>
    [Theory]
    [InlineData(1e9)]
    [InlineData(1)]
    public void TheFadeBeforeACalledBossNamesTheBoss(double strength)
    {
        OpenRace();
        ProgressBarController.instance.QuitBossBattle();
        Headless.Run(3);
        SetStrength(strength);
        ProgressBarController.instance.InitBossBattle();
        // A short wait, so that the title is read while the fade is still on the screen.
        Headless.Run(0.1);
        Assert.Equal((true, "BOSS"), (Race.blend!.title.Object.Active, Race.blend.title.Text));
    }

    [Fact]
    public void TheBossButtonCallsOnlyIfTheCarCanWin()
    {
        OpenRace();
        // The boss is the last opponent of the stage.
        Opponent boss = StagesManager.LoadCurrentStage().opponents[^1];
        ProgressBarController.instance.QuitBossBattle();
        RunUntil(static () => GameManager.gameModeEnum == GameModeEnum.Farming, 5);
        BossCall call = ProgressBarController.instance.bossBattleButton.Need<BossCall>();
        // The button calls at 0.9, although the car alone would fall just short. Going back to 0.5
        // shows that the call also ends.
        Assert.False(CallsFor(0.5));
        Assert.True(CallsFor(0.9));
        Assert.False(CallsFor(0.5));

        // "share" is the part of the boss's strength that the car can beat within the time limit, without taps.
        bool CallsFor(double share)
        {
            // Strength counts per second: for a boss of 3000 with 30 seconds, a share of 0.9 gives
            // 90, which makes 2700 in that time.
            SetStrength(boss.gearScore * (share / boss.timeLimit));
            Headless.Run(1);
            return call.IsCalling;
        }
    }
}
