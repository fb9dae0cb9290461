/*
 * Starts shortly before or after the end of the first run, ascends through the popups, and checks
 * what the new run keeps, loses and gains. ComeTo opens the race at a given stage, and Ascend
 * waits for the race that replaces the old one. An ascend has two steps: it resets the run and
 * leaves a waiting reward, and collecting that reward pays the points. The tests put crashes,
 * repeated ascends and closed windows before and between these steps.
 */
using System.Linq;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>From the last stage of the first run into the second run, through the screens as a player uses them.</summary>
public class SecondRunTests : RaceTest
{
    private static PlayerAmountController Wallet => PlayerAmountController.Instance;

    /// <summary>
    /// Looked up again at each use, because an ascend builds a new race, and a popup kept in a
    /// variable would belong to the old one.
    /// </summary>
    private static AscendRewardPopup Reward => Race.ascendReward!;

    [Fact]
    public void TheFirstRunEndsWithACrewAndTheSecondBeginsStronger()
    {
        ComeTo(stage: 50, opponent: 18);
        Assert.False(SkillItemsController.instance!.ascendButton.button.Interactable && AscendIsOpen());

        // Buy skills in their tab, and use one against the last boss.
        Wallet.SoftAmount = 1e7;
        SkillItemsController.instance.Show();
        foreach (int id in (int[])[0, 1])
            SkillItemsController.instance.GetSkillItem(id).BuySkill();
        // Skill 2 wasn't bought and shows that buying doesn't raise its neighbours.
        Assert.Equal((1, 1, 0), (SkillsManager.GetSkillLv(0), SkillsManager.GetSkillLv(1), SkillsManager.GetSkillLv(2)));
        SetStrength(1e12);
        Race.ActivateSkill(0);
        RunUntil(static () => StageNumber == 51, 40);
        Assert.False(AscendIsOpen());
        for (var pupil = new Pupil(); !TutorialController.AscendTutorialEnd();)
            pupil.Act();
        Assert.True(AscendIsOpen());

        // Restart between winning and ascending, and again between ascending and collecting.
        Headless.Run(2);
        RestartApp(crash: true);
        Assert.Equal((51, 1), (StageNumber, SkillsManager.GetSkillLv(0)));
        // Gives the engine a level, so that the ascend has something to set back to 0.
        BasicUpgradeParametersManager.SetUpgradeLv(BasicUpgradeType.Engine, 40);
        Ascend();
        double had = StartParametersManager.GetStartAscendCurrency().GetValue();
        Assert.Equal((1, 0, 0, had), (StageNumber, SkillsManager.GetSkillLv(0), BasicUpgradeParametersManager.GetUpgradeLv(BasicUpgradeType.Engine), Wallet.AscendAmount.GetValue()));
        // The cash of the old run is gone. What the new run earns while the reward's window is open stays.
        Assert.Equal(Wallet.GetSoftDefaultAmount().FloorRoundedValue(), Wallet.SoftAmount.GetValue());
        // Plays the part of earnings in the new run. They must outlast the crash while the reward
        // is still waiting.
        Wallet.SoftAmount += 1e9;
        PlayerPrefsController.SaveAll();
        RestartApp(crash: true);
        RunUntil(static () => Reward.isActive, 5);
        Assert.True(Wallet.SoftAmount > 1e9);
        // The second call must pay nothing. The reward counts 50 finished stages, as the run ended
        // on stage 51.
        Reward.GetReward();
        Reward.GetReward();
        double points = had + (50 * StartParametersManager.GrandPrixAscendMultiplier());
        Assert.Equal(points, Wallet.AscendAmount.GetValue());

        // Hire the crew. The animation of a hire waits for taps, so end it.
        AscendTeamMemberItemsController crew = AscendTeamMemberItemsController.instance!;
        // Tries five hires and lets the points decide how many succeed.
        for (int i = 0; i < 5; i++)
        {
            crew.HireNewAscendMember();
            crew.hireNewMemberAnim.EndAnim();
        }
        int[] hired = [.. AscendManager.GetAscends().Select(static member => member.upgradeid)];
        Assert.True(hired.Length is >= 3 and <= 5, $"The first ascend should hire three to five members. With starting_parameters.tsv and ascend_parameters.tsv it hires {hired.Length}.");
        // The price depends on how many members there already are, not on who comes: three hires
        // cost rows 0, 1 and 2 together.
        double paid = Enumerable.Range(0, hired.Length).Sum(static others => AscendParametersDataContainer.Instance.GetRows()[others].upgradeCost);
        Assert.Equal((hired.Length, points - paid), (crew.ascendTeamMemberItems.Count, Wallet.AscendAmount.GetValue()));
        RestartApp();
        Headless.Run(3);
        Assert.False(Reward.isActive);
        Assert.Equal(hired, AscendTeamMemberItemsController.instance!.ascendTeamMemberItems.Select(static row => row.Id));
        Assert.Equal((1, 1, GameModeEnum.Normal), (StageNumber, PlayerDataController.AscendsCount, GameManager.gameModeEnum));
        Assert.Equal(hired.Sum(static id => AscendManager.GetAscendUpgradeBonusSoft(id, 1)), AscendManager.GetSoftBonus(), 1e-5f);
        Assert.Equal("", Log.LastError);
    }

    [Fact]
    public void TwoAscendsInARowLeaveNothingOfTheOldScenesBehind()
    {
        ComeTo(stage: 58, opponent: 3);
        int objects = 0;
        for (int round = 0; round < 3; round++)
        {
            foreach (MenuPanelEnum tab in (MenuPanelEnum[])[MenuPanelEnum.BasicUpgrades, MenuPanelEnum.SkillsMenu, MenuPanelEnum.AscendUpgrades, MenuPanelEnum.CardsMenu])
            {
                MenuPanel.instance.Show(tab, force: false, cameraChange: true);
                Headless.Run(0.6);
            }
            // The last ascend left the game at stage 1, so go back to 58 to earn the same reward
            // in each round.
            StagesManager.Reset(58, 3);
            Ascend();
            // A listener that is left over from the scene before would throw here.
            Wallet.SoftAmount = 2000;
            Wallet.AscendAmount += 1;
            Assert.True(SkillsManager.UpgradeSkill(0));
            Headless.Run(3);
            int alive = World.All<Component>().Count();
            // Rounds 0 and 1 only record their count. Round 2 must end with as many components as
            // round 1, because more would mean that something of an old scene is still alive.
            if (round > 1)
                Assert.Equal(objects, alive);
            objects = alive;
        }
        Assert.Equal("", Log.LastError);
        // Rewards that weren't collected add up.
        float each = 57 * (StartParametersManager.GrandPrixAscendMultiplier() + StartParametersManager.TournamentAscendMultiplier());
        // Each of the three ascends left stage 58 with 57 finished stages, and no reward was
        // collected in between.
        Assert.Equal(3 * each, AscendManager.waitingReward.Value, 1f);
        Assert.Equal((3, 58), (PlayerDataController.AscendsCount, AscendManager.bestStage.Value));
    }

    [Fact]
    public void ClosingTheAscendWindowsDoesNotAscend()
    {
        ComeTo(stage: 58, opponent: 3);
        SkillItemsController skills = SkillItemsController.instance!;
        skills.AscendReset(force: false);
        Headless.Run(0.5);
        skills.ascendPane!.ShowAscendPopup();
        AscendPopup question = skills.ascendPane.popup;
        Assert.True(question.isActive);
        // The back key and the cross hide the offer to share, and leave the run alone.
        foreach (System.Action back in (System.Action[])[GUIController.instance.BackAction, () => Assert.True(question.sharePopup.Object.GetInChildren<PopupFrame>()!.Cross.Click())])
        {
            question.ShowSharePopup();
            Headless.Run(0.5);
            back();
            // An ascend after sharing comes with a delay, so wait long enough to notice one that
            // was started by mistake.
            Headless.Run(3);
            Assert.Equal((58, 0, false), (StageNumber, PlayerDataController.AscendsCount, question.sharePopup.Object.ActiveInTree));
            skills.ascendPane.ShowAscendPopup();
        }
        // A player who shares gets cards. The cards come with the ascend, not before.
        int cards = CardManager.Instance.GetAllCardsCount();
        question.ShowSharePopup();
        question.sharePopup.Share();
        Headless.Run(1.2);
        // After 1.2 seconds the delayed ascend hasn't happened yet, so the old run and its cards
        // must be unchanged.
        Assert.Equal((58, cards), (StageNumber, CardManager.Instance.GetAllCardsCount()));
        RunUntil(static () => StageNumber == 1, 3);
        Assert.True(CardManager.Instance.GetAllCardsCount() > cards);
    }

    private static bool AscendIsOpen()
    {
        // Refresh first, so that Interactable shows the present state and not that of an earlier
        // refresh.
        SkillItemsController.instance!.ascendButton.Refresh();
        return SkillItemsController.instance.ascendButton.button.Interactable;
    }

    private static void ComeTo(int stage, int opponent)
    {
        // The stage before counts as the furthest one, 49 for stage 50. It is set before Init and
        // Reset, and the race opens last.
        PlayerDataController.maxRace.Value = stage - 1;
        StagesManager.Init();
        StagesManager.Reset(stage, opponent);
        OpenRace();
    }

    /// <summary>Ascends through the screens, and waits until the new race is built.</summary>
    private static void Ascend()
    {
        // Kept to recognise the new race: until the scene changes, World.One may still find the
        // old one, which can have an opponent too.
        GameController before = Race;
        SkillItemsController.instance!.AscendReset(force: false);
        SkillItemsController.instance.ascendPane!.ShowAscendPopup();
        SkillItemsController.instance.ascendPane.popup.AscendActions();
        RunUntil(() => World.One<GameController>() is { currentOpponent: not null } race && race != before, 10);
        Headless.Frames(2);
    }
}
