/*
 * Opens the ascend pane and the reward popup in a running race and checks their layout, their
 * picture, their opening and the numbers they promise. Each test prepares stages and wallet first,
 * since OpenRace starts from them, and then lets the game run headless until the expected state is
 * reached. An ascend loads the race anew, so objects are looked up again after it instead of being
 * kept.
 */
using System.Linq;
using System.Numerics;
using Engine;
using Engine.Tests;
using Quorvi.PlayFabPhotonPlugin;
using SkiaSharp;
using Xunit;

namespace Game.Tests;

/// <summary>The windows around an ascend, with their picture of the car on its way into the sun.</summary>
public sealed class AscendWindowTests : RaceTest
{
    /// <summary>The part of the square picture that contains only sky.</summary>
    private const float Sky = 0.3f;

    /// <summary>
    /// Looked up on each use, so it needs an open race.
    /// </summary>
    private static AscendPaneController Pane => SkillItemsController.instance!.ascendPane!;

    /// <summary>The window is open while it changes its shape.</summary>
    [Fact]
    public void TheHorizonIsInThePictureInWindowsOfAllShapes()
    {
        OpenRace();
        Pane.Show(force: true);
        AscendRewardPopup reward = Race.ascendReward!;
        reward.Show();
        Headless.Run(3);
        // The sizes alternate between narrow and wide while both windows stay open, so a layout
        // that is calculated just once, on opening, fails here.
        foreach ((int width, int height) in new[] { (540, 960), (1400, 900), (420, 960), (640, 960), (1000, 960), (720, 960) })
        {
            Screen.Resize(width, height);
            foreach (PopupFrame frame in new[] { Pane.frame, reward.frame })
            {
                string where = $"{frame.Object.Name}, {width}x{height}";
                // The picture is found by its place, three levels below the frame. Single also
                // fails if a window has no such picture or two of them.
                RectTransform road = World.All<RenderPicture>().Single(picture => picture.Transform.Parent?.Parent?.Parent == frame.Frame.Transform).Rect;
                RectTransform view = (RectTransform)road.Parent!;
                // The share of the picture's height that lies above the visible part. If the
                // picture is 400 high and its top is 60 above the view's top, the cut is 0.15.
                float cut = (Top(road) - Top(view)) / (Top(road) - Bottom(road));
                // A negative cut would leave a gap above the picture; -0.001 only allows for
                // rounding. From 0.3 on, more than sky would be missing.
                Assert.True(cut is > -0.001f and < Sky, $"{where}: {cut:P0} of the picture is cut off above.");
                Assert.True(Top(frame.Frame.Rect) < Screen.UiSize.Y && Bottom(frame.Frame.Rect) > 0f, where);
            }
        }
    }

    /// <summary>While another window covers the game, it doesn't draw. Then the last picture is only drawn when it is needed.</summary>
    [DrawingFact]
    public void TheSunsetStaysUntilTheNextRunBeginsEvenIfTheWindowWasCovered()
    {
        using var offscreen = new Offscreen();
        Screen.Resize(90, 160);
        OpenRace();
        Pane.Show(force: true);
        Headless.Frames(2);
        // Drawing stops after the pane has been seen but before it takes off, so the picture read
        // below can't come from ordinary frames of the flight.
        offscreen.IsBlind = true;
        Pane.TakeOff();
        RunUntil(static () => World.One<ReloadBlend>() != null, 3);
        using SKBitmap picture = offscreen.Read();
        // A point in the middle of the width, in the upper third of the small screen. More red
        // than blue means that the sunset is still there.
        SKColor road = picture.GetPixel(45, 50);
        Assert.True(road.Red > road.Blue, road.ToString());
    }

    /// <summary>The lesson points at parts of the window, which therefore must not move.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnlyInTheLessonTheWindowOpensAtOnce(bool isLesson)
    {
        OpenRace();
        SkillItemsController.instance!.AscendReset(force: isLesson);
        (float, float) first = Look();
        Headless.Run(1);
        // In the lesson, size and opacity have their final values from the first moment. Otherwise
        // they must still change, which shows that the opening is animated.
        Assert.Equal(isLesson, first == Look());

        static (float Size, float Opacity) Look() => (Pane.frame.Frame.Transform.LocalScale.X, Pane.frame.Frame.Object.Need<UiGroup>().Opacity);
    }

    /// <summary>Parts of a point are paid, too, and can make up a whole one. The windows promise what the counters will show.</summary>
    [Theory]
    [InlineData(94.5, 0.25f, "94", "6", "100")]
    [InlineData(94.75, 0.25f, "94", "7", "101")]
    [InlineData(0, 0.25f, "0", "6", "6")]
    [InlineData(0.25, -0.9f, "0", "0.5", "0")]
    [InlineData(1230.5, 200f, "1.23K", "1.01K", "2.24K")]
    public void AscendPointsAreShownAsWholeOnes(double has, float bonus, string before, string pay, string after)
    {
        StagesManager.Init();
        StagesManager.Reset(6, 1);
        PlayerAmountController wallet = PlayerAmountController.Instance;
        wallet.AscendAmount = has;
        OpenRace();
        // Stage 6 pays 5 points before bonuses. This entry makes that 5 * (1 + bonus), so 0.25
        // gives 6.25.
        CarContainer.Instance.GetBonus(0)[1] = new CarData.BonusData(CarBonusType.bonusCredits, bonus);
        GUIController gui = GUIController.instance;
        SkillItemsController.instance!.ascendButton.UnableButton();
        Pane.Show(force: true);
        gui.startTournamentPopup.Show(new Tournament { competitionKey = TournamentManager.stageKey }, isOpen: true);
        // The promise is the difference between the whole numbers before and after: 94.5 + 6.25 =
        // 100.75 goes from 94 to 100 and promises 6, while 94.75 + 6.25 = 101 promises 7. If no
        // whole point is gained, the part itself is shown, as with 0.5.
        Assert.Equal("<icon=ascend> +" + pay, Pane.amountBonus.Text);
        // The space added on both sides lets the number match at the end of the text, but keeps 6
        // from matching the start of 6.25.
        Assert.Contains(pay + " ", SkillItemsController.instance.ascendButton.infoText.Text + " ");
        Assert.Equal(before, gui.cashBarController.ascendMoney.Text);
        gui.CloseAllWindows();

        AscendManager.ASCEND_RESET();
        // There may be no GameController while the race is loaded again, hence the question marks.
        RunUntil(static () => World.One<GameController>()?.ascendReward is { isActive: true }, 20);
        Assert.Equal("<icon=ascend> +" + pay, Race.ascendReward!.rewardValue.Text);
        Race.ascendReward.GetReward();
        Headless.Run(2);
        Assert.Equal(after, GUIController.instance.cashBarController.ascendMoney.Text);
        // The wallet keeps the exact sum; just the texts are whole.
        Assert.Equal(has + (5 * (1 + bonus)), wallet.AscendAmount.GetValue(), 3);
    }

    /// <summary>The race goes on behind the open menu.</summary>
    [Fact]
    public void TheStripBelowTheSkillsFollowsEachWonStage()
    {
        PlayerDataController.maxRace.Value = 60;
        StagesManager.Init();
        StagesManager.Reset(50, 18);
        OpenRace();
        SetStrength(1e30);
        MenuPanel.instance.Show(MenuPanelEnum.SkillsMenu, force: true, cameraChange: false);
        AscendButtonController strip = SkillItemsController.instance!.ascendButton;
        Assert.False(strip.button.Interactable);
        for (int stage = 51; stage <= 52; stage++)
        {
            RunUntil(() => StageNumber == stage, 40);
            Assert.True(strip.button.Interactable);
            // RewardNow is read again in each stage, so a text left over from the stage before
            // would fail as soon as the reward differs.
            Assert.EndsWith("+" + AscendManager.RewardNow.GetAmount(), strip.infoText.Text, System.StringComparison.Ordinal);
        }
    }

    /// <summary>
    /// World coordinates grow upwards, so the top is the larger Y.
    /// </summary>
    private static float Top(RectTransform rect) => rect.ToWorld(new Vector3(rect.Max, 0f)).Y;

    private static float Bottom(RectTransform rect) => rect.ToWorld(new Vector3(rect.Min, 0f)).Y;
}
