using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Engine.Tests;
using Xunit;

namespace Game.Tests;

/// <summary>The whole race as a player drives it.</summary>
public class RaceSceneTests : RaceTest
{
    [Fact]
    public void ThreeStagesALostBossFarmingAndTheBossWon()
    {
        OpenRace();
        Assert.Equal((1, 20, 1), (StageNumber, Queue.Count, InFront.id));
        SetStrength(1e6);
        RunUntil(() => StageNumber == 4, 100);
        Assert.Equal((60, 3), (PlayerDataController.defeatedOpponents.Value + PlayerDataController.defeatedBosses.Value, PlayerDataController.maxRace.Value));

        // The car is too weak for the boss, so the last opponent before the boss comes again and again, in waves.
        SetStrength(StagesManager.LoadStage(4).opponents[^1].gearScore / 40.0);
        RunUntil(() => GameManager.gameModeEnum == GameModeEnum.Farming, 200);
        Assert.Equal((7, 79), (Queue.Count, InFront.id));
        BigNumber before = PlayerAmountController.Instance.SoftAmount;
        double pay = InFront.rewardSoft.FloorRoundedValue();
        int beaten = PlayerDataController.defeatedOpponents.Value;
        RunUntil(() => PlayerDataController.defeatedOpponents.Value == beaten + 10, 200);
        Assert.Equal((7, 79, 4), (Queue.Count, InFront.id, StageNumber));
        // Some of these opponents may be cash trucks, which pay double.
        Assert.InRange((PlayerAmountController.Instance.SoftAmount - before).GetValue(), (10 * pay) - 0.01, 20 * pay);

        SetStrength(1e6);
        ProgressBarController.instance.InitBossBattle();
        Assert.True(Queue.Count == 1 && InFront.IsBoss && GameController.isBossBattle);
        RunUntil(() => StageNumber == 5, 5);
        Assert.Equal((GameModeEnum.Normal, 20, 81), (GameManager.gameModeEnum, Queue.Count, InFront.id));
        Assert.Equal("", Log.LastError);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ARestartGoesOnAtTheSameOpponent(bool crash)
    {
        OpenRace();
        SetStrength(1e6);
        RunUntil(() => InFront is { stageNumber: 2, numberInStage: 8 }, 60);
        SetStrength(1);
        // The save is written once a second.
        Headless.Run(2);
        int wanted = InFront.id;
        BigNumber soft = PlayerAmountController.Instance.SoftAmount;
        RestartApp(crash);
        Assert.Equal((wanted, 13, 13), (InFront.id, Queue.Count, Race.maxOpponents));
        Assert.Equal(soft.GetValue(), PlayerAmountController.Instance.SoftAmount.GetValue(), 2);
        SetStrength(1e6);
        RunUntil(() => StageNumber == 3, 60);
        Assert.Equal(20, Queue.Count);
    }

    [Fact]
    public void ARestartDuringABossFightDoesNotBeginWithTheBoss()
    {
        OpenRace();
        SetStrength(1e6);
        RunUntil(() => InFront.IsBoss, 30);
        Headless.Run(0.5);
        RestartApp();
        Assert.Equal((GameModeEnum.Farming, 7, 19), (GameManager.gameModeEnum, Queue.Count, InFront.id));
        // The player had overtaken nineteen opponents in this stage. The next stage must not skip that many.
        ProgressBarController.instance.InitBossBattle();
        RunUntil(() => InFront.id == 23, 10);
        SetStrength(1);
        Headless.Run(2);
        RestartApp(crash: true);
        Assert.Equal((23, 18), (InFront.id, Queue.Count));
    }

    /// <summary>The car can beat the boss only with taps, but when the boss comes, the options are open.</summary>
    [Fact]
    public void ABossWaitsBehindAWindowButNotForEver()
    {
        OpenRace();
        SetStrength(1e6);
        RunUntil(static () => InFront.numberInStage == 19, 30);
        SetStrength(InFront.gearScore);
        GUIController.instance.ShowOptions();
        RunUntil(static () => InFront.IsBoss, 5);
        SetStrength(InFront.gearScore / (InFront.timeLimit * 1.5));
        Headless.Run(50);
        Assert.InRange(Race.currentOpponent!.progress, 0.95f, 1f);
        GUIController.instance.optionsPane.Close();
        Headless.Run(InFront.timeLimit - 2);
        Assert.InRange(Race.currentOpponent!.progress, 0.2f, 0.5f);
        RunUntil(static () => GameManager.gameModeEnum == GameModeEnum.Farming, 5);

        // If the window stays open, the fight goes on after a minute and is lost.
        ProgressBarController.instance.InitBossBattle();
        GUIController.instance.ShowOptions();
        Headless.Run(50);
        Assert.True(GameController.isBossBattle);
        RunUntil(static () => GameManager.gameModeEnum == GameModeEnum.Farming, 15 + InFront.timeLimit);
        Headless.Run(5);
        GUIController.instance.optionsPane.Close();
        Headless.Run(0.5);
        Assert.True(BossResult.instance is { Object.Active: true, IsWin: false });

        // A car that is strong enough without taps wins at once.
        ProgressBarController.instance.InitBossBattle();
        SetStrength(1e6);
        RunUntil(static () => StageNumber == 2, 5);
    }

    [Fact]
    public void WhileABossWaitsSkillsAndNitroWaitToo()
    {
        for (int id = 0; id < 3; id++)
            SkillsManager.SetSkillLv(id, 1);
        OpenRace();
        SetStrength(0.001);
        ProgressBarController.instance.QuitBossBattle();
        Headless.Run(1);
        ProgressBarController.instance.InitBossBattle();
        GUIController.instance.ShowOptions();
        Headless.Frames(2);
        SkillBase[] skills = Race.skills;
        skills[0].Run();
        // This one taps by itself.
        skills[1].AdRun();
        skills[1].cooldown = 100f;
        skills[2].TapRewardRun();
        NitroPanel.instance.nitroAmount = 50f;
        var before = Left();
        Headless.Run(40);
        Assert.Equal(before, Left());
        Assert.InRange(skills[1].cooldown, 59f, 61f);
        GUIController.instance.optionsPane.Close();
        Headless.Run(2);
        var after = Left();
        Assert.Equal((2f, 2f, 2f), (MathF.Round(before.Press - after.Press), MathF.Round(before.Video - after.Video), MathF.Round(before.Collectible - after.Collectible)));
        Assert.NotEqual(before.Nitro, after.Nitro);

        (float Press, float Video, float Collectible, float Nitro) Left() =>
            (skills[0].duration, skills[1].duration, skills[2].duration, NitroPanel.instance.nitroAmount);
    }

    [Fact]
    public void AfterAnAscendTheFirstBossIsAnnouncedOnceTheRewardIsCollected()
    {
        OpenRace();
        SetStrength(1e6);
        RunUntil(static () => InFront.numberInStage == 19, 30);
        AscendManager.waitingReward.Value = 5f;
        Race.ascendReward!.Show();
        SetStrength(InFront.gearScore * 10);
        BossEntrance entrance = World.Need<BossEntrance>();
        RunUntil(static () => InFront.IsBoss, 1);
        SetStrength(InFront.gearScore / 10);
        Assert.Equal((false, 0), (Race.ascendReward.isActive, WindowCounts.Blurring));
        RunUntil(() => Race.ascendReward.isActive || entrance.Object.Active, 3);
        Assert.False(entrance.Object.Active);
        BigNumber points = PlayerAmountController.Instance.AscendAmount;
        Race.ascendReward.GetReward();
        Headless.Frames(2);
        Assert.Equal((points + 5, true), (PlayerAmountController.Instance.AscendAmount, entrance.Object.Active));
    }

    /// <summary>The menu may also open while the banner is moving.</summary>
    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(1500, 2000)]
    [InlineData(1200, 1920)]
    public void TheOpenMenuDoesNotCoverTheNameOfTheBoss(int width, int height)
    {
        Screen.Resize(width, height);
        OpenRace();
        RectTransform menu = MenuPanel.instance.rectTransform;
        Race.blend!.PlayBossAnim();
        RectTransform name = World.Need<BossEntrance>().Object.GetInChildren<Label>()!.Rect;
        Headless.Run(0.3);
        float usual = Height(name);
        MenuPanel.instance.Show(MenuPanelEnum.BasicUpgrades, force: false, cameraChange: true);
        Headless.Run(0.7);
        Assert.Equal(usual / 2f, Height(name), 1f);
        Assert.True(name.ToWorld(new Vector3(0f, name.Min.Y, 0f)).Y > menu.ToWorld(new Vector3(0f, menu.Max.Y, 0f)).Y);
        MenuPanel.instance.Close();
        Headless.Run(0.5);
        Assert.Equal(usual, Height(name), 1f);

        static float Height(RectTransform part) => Vector3.Distance(part.ToWorld(new Vector3(0f, part.Min.Y, 0f)), part.ToWorld(new Vector3(0f, part.Max.Y, 0f)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheResultOfAFightHidesThePraiseForTaps(bool isWin)
    {
        OpenRace();
        TapCounterController taps = TapCounterController.instance;
        UiGroup praise = taps.textAnimation.Object.Need<UiGroup>();
        taps.SetText(taps.perfectMinCount);
        taps.ShowText();
        Headless.Run(0.05);
        Assert.Equal(1f, praise.Opacity);
        if (isWin)
            BossResult.instance.ShowWin("Iron Jaw", 5, 1f, isFirst: true);
        else
            BossResult.instance.ShowLoss("Iron Jaw", isLate: false);
        Headless.Run(0.15);
        taps.ShowText();
        Assert.False(Headless.Run(1, () => praise.Opacity > 0f));
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(750, 1000)]
    public void TheTitleOfTheNextStageIsBelowThePayForTheBoss(int width, int height)
    {
        Screen.Resize(width, height);
        OpenRace();
        RectTransform title = Race.blend!.title.Rect;
        var pay = (RectTransform)BossResult.instance.Transform.Find("Pay")!;
        Assert.True(title.ToWorld(new Vector3(0f, title.Max.Y, 0f)).Y < pay.ToWorld(new Vector3(0f, pay.Min.Y, 0f)).Y);
    }

    /// <summary>The fight goes on behind the window, because the car is strong enough without taps.</summary>
    [Theory]
    [InlineData(2, true)]
    [InlineData(4, false)]
    public void AWindowThatClosesShortlyBeforeTheVictoryLeavesNoRoomForTheEntrance(double open, bool isAnnounced)
    {
        OpenRace();
        SetStrength(1e6);
        RunUntil(static () => InFront.numberInStage == 19, 30);
        SetStrength(StagesManager.LoadCurrentStage().opponents[^1].gearScore / 5);
        GUIController.instance.ShowOptions();
        RunUntil(static () => InFront.IsBoss, 10);
        Headless.Run(open);
        Assert.False(World.Need<BossEntrance>().Object.Active);
        GUIController.instance.optionsPane.Close();
        Headless.Run(0.5);
        Assert.Equal((true, isAnnounced), (InFront.IsBoss, World.Need<BossEntrance>().Object.Active));
    }

    /// <summary>The fight may last longer than it seemed at first, for example because the nitro ends.</summary>
    /// <param name="best">The highest stage whose boss the player has beaten. The fight is in stage 2.</param>
    /// <param name="seconds">How long the fight seems to last when the boss comes.</param>
    /// <param name="then">How long it seems to last soon afterwards.</param>
    /// <param name="entrance">Whether the boss has an entrance.</param>
    /// <param name="turn">Whether the panel, the league, the music and the light change for him.</param>
    [Theory]
    [InlineData(1, 1, 1, false, false)]
    [InlineData(1, 1.8, 1.8, false, false)]
    [InlineData(1, 3, 3, true, true)]
    [InlineData(1, 1.8, 5, true, true)]
    [InlineData(2, 1.8, 1.8, false, false)]
    [InlineData(2, 3.8, 3.8, false, true)]
    [InlineData(2, 4.5, 4.5, true, true)]
    [InlineData(2, 3, 6, true, true)]
    public void OnlyABossWhoLastsIsAnnounced(int best, double seconds, double then, bool entrance, bool turn)
    {
        PlayerDataController.maxRace.Value = best;
        StagesManager.Init();
        StagesManager.Reset(2, 1);
        OpenRace();
        // Close the calendar, which opens by itself.
        Headless.Run(2);
        GUIController.instance.BackAction();
        Headless.Run(1);
        SetStrength(1e9);
        RunUntil(static () => InFront.numberInStage == 19, 60);
        RectTransform strip = World.Need<MenuCompetitionController>().Rect;
        SoundSource music = World.All<SoundSource>().Find(static source => source.Clip == World.Need<MusicMix>().boss)!;
        BigNumber boss = StagesManager.LoadCurrentStage().opponents[^1].gearScore;
        SetStrength(boss / seconds);
        RunUntil(static () => InFront.IsBoss, 30);
        (bool Entrance, bool Panel, bool League, bool Music, bool Light) turned = default;
        Headless.Run(0.2, () => Look(until: 0));
        SetStrength(boss / then);
        RunUntil(() => Look(until: 3), then + 1);
        Assert.Equal((entrance, turn, turn, turn, turn), turned);

        bool Look(int until)
        {
            turned.Entrance |= World.Need<BossEntrance>().Object.Active;
            turned.Panel |= ProgressBarController.instance.progressBarTimeBackground.Active;
            turned.League |= strip.Shift.X < 0f;
            turned.Music |= music.Volume > 0f;
            turned.Light |= World.Need<SkyLight>().isBossFight();
            return StageNumber == until;
        }
    }

    /// <summary>A strong car beats the weak bosses after an ascend in an instant, one after the other.</summary>
    [Fact]
    public void BossesWhoFallAtOnceRingAScaleThatLeadsUpToTheDivision()
    {
        OpenRace();
        PlayerDataController.maxRace.Value = 50;
        for (int level = 0; level < 10; level++)
            CardManager.Instance.AddMythicLevel(MythicBonus.enemy_time);
        SetStrength(1e12);
        var heard = new List<string>();
        var horns = new List<double>();
        SoundSource.Begun += (source, clip, _) =>
        {
            string name = System.IO.Path.GetFileNameWithoutExtension(clip.Name);
            if (name is "star" or "unlock" or "division_done" or "boss_start" or "boss_win")
                heard.Add($"{name} {Math.Round(12 * Math.Log2(source.Pitch))}");
            if (name is "horn_1" or "horn_2")
                horns.Add(Clock.RealtimeSinceStartup);
        };
        RunUntil(static () => StageNumber == 7, 30);
        Headless.Run(0.5);

        // Only the first boss has a headline, and a sound of the stage's lamp after it.
        Assert.Equal(["star 0", "unlock 0", "star 2", "star 4", "star 7", "star 9", "division_done 0", "star 0"], heard);
        Assert.InRange(horns.Count, 2, 5);
        for (int i = 1; i < horns.Count; i++)
            Assert.True(horns[i] - horns[i - 1] >= 4.0);

        // In a rush, a new best stage sounds like any other. After a longer stage, it has its fanfare, however quickly its boss falls.
        PlayerDataController.maxRace.Value = 6;
        RunUntil(static () => StageNumber == 8, 10);
        Assert.Equal("star 2", heard[^1]);
        SetStrength(1e-6);
        Headless.Run(3);
        SetStrength(1e12);
        RunUntil(static () => StageNumber == 9, 10);
        Assert.Equal("boss_win 0", heard[^1]);
    }

    [Theory]
    [InlineData("QuestDone")]
    [InlineData("SkippedCards")]
    public void AToastCoversNoOtherMessage(string name)
    {
        OpenRace();
        ProgressBarController.instance.QuitBossBattle();
        ProgressBarController.instance.InitBossBattle();
        Headless.Run(1);
        Assert.True(ProgressBarController.instance.progressBarTimeBackground.Active);
        Toast news = World.All<Toast>().Find(toast => toast.Object.Name == name)!;
        news.Show("list-checks", TileColor.Mint, "Done", "");
        Headless.Run(0.3);
        Assert.True(Edge(news.Rect, 1f) < Edge(ProgressBarController.instance.reward.Rect, -1f));

        SceneObject eco = World.Need<BatterySavingController>().ecoModePopup;
        eco.Active = true;
        Headless.Run(0.3);
        Assert.True(Edge(news.Rect, 1f) < Edge((RectTransform)eco.Transform, -1f));
        eco.Active = false;

        TaskTutorialPopup task = World.Need<TaskTutorialPopup>();
        task.Show(new TutorialTask());
        Headless.Run(0.3);
        Assert.True(Edge(news.Rect, 1f) < Edge(task.Rect, -1f));
        task.Object.Active = false;

        Race.blend!.PlayBossAnim();
        Headless.Run(0.3);
        Assert.True(Edge(news.Rect, 1f) < Edge(World.Need<BossEntrance>().Object.GetInChildren<Label>()!.Rect, -1f));

        BossResult.instance.ShowWin("Iron Jaw", 5, 1f, isFirst: true);
        Headless.Run(0.4);
        Assert.True(Edge(news.Rect, 1f) < Edge(World.All<Label>().Find(static label => label.Object.Name == "Pay")!.Rect, -1f));

        static float Edge(RectTransform part, float side) => part.ToWorld(new Vector3(0f, side > 0f ? part.Max.Y : part.Min.Y, 0f)).Y;
    }

    [Fact]
    public void EverySoundFollowsThePlayersVolumes()
    {
        OpenRace();
        Headless.Run(1);
        Assert.All(World.All<SoundSource>(), static source => Assert.True(source.Group != null, source.Object.Name + " is in no group."));
    }

    /// <summary>A frame allocates nothing, except a new text when the opponent's displayed strength changes.</summary>
    [Theory]
    [InlineData(0.0001, 0, false)]
    [InlineData(0.5, 40, false)]
    [InlineData(0.0001, 0, true)]
    public void ASteadyRaceFrameAllocatesNothing(double strength, int bytes, bool withRewards)
    {
        OpenRace();
        if (withRewards)
        {
            ShowTrophy();
            TapRewardController.instance!.RandomRewardObject();
        }
        SetStrength(strength);
        Opponent first = InFront;
        Headless.Run(5);
        // The runtime allocates now and then while it compiles a method anew; a fault of the game would show every time.
        long least = long.MaxValue;
        for (int round = 0; round < 3; round++)
        {
            long most = 0;
            for (int frame = 0; frame < 100; frame++)
            {
                long before = GC.GetAllocatedBytesForCurrentThread();
                Loop.Frame(Headless.FrameSeconds);
                most = Math.Max(most, GC.GetAllocatedBytesForCurrentThread() - before);
            }
            least = Math.Min(least, most);
        }
        Assert.Same(first, InFront);
        Assert.InRange(least, 0, bytes);
    }

    /// <summary>The player owns all kinds of things. The services that the loader starts are running, too.</summary>
    [Fact]
    public void RaceFramesOfAPlayerWhoOwnsEverythingHardlyEverAllocate()
    {
        using var folder = new TempFolder();
        StartApp(folder.Path);
        DebugButtonsController gifts = new SceneObject("Gifts").Add<DebugButtonsController>();
        gifts.AddCommonCards();
        gifts.AddRareCards();
        gifts.AddEpicCards();
        gifts.AddLegendaryCards();
        gifts.AddMythicCards();
        gifts.Add50Blueprints();
        gifts.AddPremium();
        gifts.AddAscend();
        gifts.AddCollect();
        gifts.Object.Destroy();
        // This opponent is so strong that its displayed strength never changes. So no text changes, either.
        Race.currentOpponent!._gearScore = InFront.gearScore = 1e200;
        Headless.Run(10);
        int allocating = 0;
        for (int frame = 0; frame < 300; frame++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Loop.Frame(Headless.FrameSeconds);
            allocating += GC.GetAllocatedBytesForCurrentThread() > before ? 1 : 0;
        }
        // Some badges and events check once a second whether there is something new, and may allocate.
        Assert.InRange(allocating, 0, 30);
    }
}
