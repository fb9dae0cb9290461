/*
 * Plays races without a screen and checks the life of a trophy: when it comes, on which side the
 * arrows point, which swipes catch it, and what a boss or a reload does to it. Most tests show a
 * trophy at once, wait until it is near enough, swipe towards its side of the road and compare the
 * player's money before and after. The last two leave the trophy to its normal schedule, to check
 * the traffic around it and the times between trophies. Trophy and player are looked up anew at
 * each use, because a reload may replace such objects.
 */
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>The trophy appears ahead of the player, is caught with a swipe, and pays once.</summary>
public class TrophyTests : RaceTest
{
    private static Trophy Trophy => global::Trophy.instance!;

    private static PlayerCarController Player => PlayerCarController.instance;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ASwipeCatchesItAndOneThatIsMissedPaysNothing(bool swipes)
    {
        OpenRace();
        ShowTrophy();
        RunUntil(() => Trophy.GetDistance(Player.tr.Position) == 0f, 20);
        Headless.Run(0.3);
        SwipeArrowController arrows = GUIController.instance.swipeArrowController!;
        // The side depends on where the trophy lies relative to the player's car, not to the
        // middle of the road. The arrow and the swipe must both follow it.
        bool isLeft = Trophy.roadOffset < Player.GetRoadPosition().X;
        Assert.Equal((isLeft, !isLeft), (arrows.isLeftActive, arrows.isRightActive));
        if (swipes)
            Swipe(isLeft ? -0.5f : 0.5f);
        // The amounts are read after the swipe, because the prize is paid only later, when the car
        // gets to the trophy.
        string before = Owned();
        RunUntil(() => !Trophy.isActivated, 10);
        Assert.Equal(swipes, before != Owned());
        // The trophy is counted whether it was caught or missed, so this is 1 in both cases.
        Assert.Equal(1, PlayerDataController.trophyCount.Value);
        string after = Owned();
        // A second call for the same trophy must neither pay nor count again.
        Trophy.Hide(isCollected: true);
        Assert.Equal((after, 1), (Owned(), PlayerDataController.trophyCount.Value));
        Headless.Run(3);
        Assert.False(Trophy.avatar.Object.ActiveInTree || arrows.Object.ActiveInTree);
        Assert.Equal("", Log.LastError);
    }

    [Fact]
    public void ABossRemovesTheTrophyAndTheArrowsThatPointAtIt()
    {
        OpenRace();
        ShowTrophy();
        SwipeArrowController arrows = GUIController.instance.swipeArrowController!;
        // Waits for an arrow first. Otherwise the boss could come before there is an arrow to
        // remove, and the test would prove nothing.
        RunUntil(() => arrows.isLeftActive || arrows.isRightActive, 20);
        ProgressBarController.instance.SetQuitBossButton(Stage.Size, Stage.Size);
        Headless.Run(3);
        Assert.False(Trophy.avatar.Object.ActiveInTree || arrows.Object.ActiveInTree);
    }

    /// <summary>The car is already on its way to the trophy when the boss comes.</summary>
    [Fact]
    public void ABossLeavesATrophyForWhichThePlayerHasSwipedEarly()
    {
        OpenRace();
        ShowTrophy();
        RunUntil(() => Trophy.GetDistance(Player.tr.Position) < 19f, 20);
        string before = Owned();
        Swipe(Trophy.roadOffset < Player.GetRoadPosition().X ? -0.5f : 0.5f);
        // These frames let the game handle the swipe before the boss comes. The order matters,
        // since a trophy without a swipe is removed by the boss.
        Headless.Frames(2);
        ProgressBarController.instance.SetQuitBossButton(Stage.Size, Stage.Size);
        RunUntil(() => !Trophy.isActivated, 10);
        Assert.NotEqual(before, Owned());
    }

    [Fact]
    public void ASwipeTheWrongWayOrTooShortDoesNothing()
    {
        OpenRace();
        ShowTrophy();
        RunUntil(() => Trophy.GetDistance(Player.tr.Position) < 15f, 20);
        // The sign of the trophy's side, -1 for left and 1 for right. For a trophy on the right,
        // the taps below land at 0.2 and 0.8 of the screen's width: far enough apart, and in the
        // right direction, to pass for a swipe if they were joined by mistake.
        float towards = Trophy.roadOffset < Player.GetRoadPosition().X ? -1f : 1f;
        // Two taps within one frame don't count as a swipe.
        InputFeed.Tap(new Vector2(Screen.Width * (0.5f - (0.3f * towards)), Screen.Height / 2f));
        InputFeed.Tap(new Vector2(Screen.Width * (0.5f + (0.3f * towards)), Screen.Height / 2f));
        Headless.Frames(3);
        // A finger that rests on the trophy's side while another one taps doesn't count as a swipe, either.
        var resting = new Vector2(Screen.Width * (0.5f + (0.3f * towards)), Screen.Height / 2f);
        InputFeed.Touch(1, TouchPhase.Began, resting);
        Headless.Frames(1);
        InputFeed.Tap(new Vector2(Screen.Width * (0.5f - (0.3f * towards)), Screen.Height / 2f));
        Headless.Frames(2);
        // The resting finger must be lifted before the real swipes, or they would be made with two
        // fingers on the screen.
        InputFeed.Touch(1, TouchPhase.Ended, resting);
        Headless.Frames(1);
        Swipe(-0.5f * towards);
        Swipe(0.2f * towards);
        Assert.False(Trophy.activated);
        // The same trophy can still be caught with a slightly longer swipe. This shows that the
        // earlier attempts failed because of their direction or length, and not because the trophy
        // was out of reach.
        Swipe(0.3f * towards);
        Assert.True(Trophy.activated);
    }

    /// <summary>There, the button covers the road beside the player's car.</summary>
    [Fact]
    public void ASwipeMayBeginOnTheBossButtonAboveTheOpenMenu()
    {
        OpenRace();
        ProgressBarController.instance.QuitBossBattle();
        Headless.Run(1);
        Finger.TapOn("TabUpgrades");
        Headless.Run(1);
        ShowTrophy();
        RunUntil(() => Trophy.GetDistance(Player.tr.Position) < 15f, 20);
        Button boss = Button.Find("BossBattle")!;
        Assert.True(Pointers.Reaches(boss, out Vector2 middle));
        // The swipe starts 0.4 of the button's width left of its middle. The edge is at 0.5, so
        // the start is still on the button. The width is converted to pixels, as the position of a
        // finger needs them.
        Swipe(Trophy.roadOffset < Player.GetRoadPosition().X ? -0.3f : 0.3f, middle - new Vector2(boss.Rect.Width * 0.4f * Screen.PixelsPerUnit, 0f));
        Assert.Equal((true, true), (Trophy.activated, MenuPanel.instance.isShow));
    }

    [Fact]
    public void ARaceThatIsLoadedAgainHidesTheTrophyAndUsesItAgain()
    {
        OpenRace();
        ShowTrophy();
        Trophy first = Trophy;
        Scenes.Load(SceneNames.Track);
        Headless.Frames(2);
        // Both conditions are needed: the new race must exist, and the scene with its interface
        // must be loaded too.
        RunUntil(() => World.One<GameController>() != null && Scenes.IsLoaded(SceneNames.Ingame), 10);
        Headless.Run(1);
        Assert.Same(first, Assert.Single(World.All<Trophy>()));
        Assert.False(global::Trophy.isActivated || first.avatar.Object.Active);
        ShowTrophy();
        Assert.True(first.avatar.Object.ActiveInTree);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(100)]
    public void TrafficMakesRoomForIt(double strength)
    {
        const float HalfWagon = 1.7f;
        OpenRace();
        SetStrength(strength);
        int shown = 0;
        for (int frame = 0; frame < 60 * 400; frame++)
        {
            Headless.Frames(1);
            // Counts the frames in a row for which the trophy has been shown, and starts again at
            // 0 when it goes.
            shown = global::Trophy.isActivated ? shown + 1 : 0;
            // The trophy appears far away, and the cars there need a moment to change their lanes.
            if (shown < 90)
                continue;
            foreach (OpponentController car in Queue)
            {
                Vector3 size = SizeOf(car.carData);
                Vector3 away = Vector3.Abs(car.carParent!.Position - Trophy.trophyFX.wagon.Position);
                // Two boxes are apart if there is a gap along the road or across it, so one of the
                // two is enough. A car 2 wide and 4 long must be more than 1.7 + 2 = 3.7 away
                // along the road, or more than 1.7 + 1 - 0.4 = 2.3 across it. The 0.4 allows a
                // small overlap at the side.
                Assert.True(
                    away.Z > HalfWagon + (size.Z / 2f) || away.X > HalfWagon + (size.X / 2f) - 0.4f,
                    $"A {car.carData.Object.Name} stands {away.X} beside the trophy.");
            }
        }
    }

    [Fact]
    public void ItComesAsOftenAsTheTableSays()
    {
        OpenRace();
        // Some opponents leave no lane for the trophy, so let the player pass several of them.
        SetStrength(3);
        List<TrophyShowData> rows = TrophyController.Instance.showData;
        // The game's own rows are checked first, because the next line removes them from the
        // controller's list.
        Assert.All(rows, row => Assert.True(row.minTime > 0f && row.maxTime >= row.minTime));
        rows.Clear();
        rows.Add(new TrophyShowData(100f, 5f, 6f));
        // The new row applies after 100 seconds. Until then only a trophy that is already scheduled can come.
        float now = Time.Instance.timeSinceStartup;
        Assert.Equal((0f, 0f), TrophyController.Instance.GetMinMaxTime());
        // Runs until 101 seconds after the start, however long the race took to open: if 4 seconds
        // have passed, it runs for 97.
        Headless.Run(101f - now);
        Assert.Equal((5f, 6f), TrophyController.Instance.GetMinMaxTime());
        int before = PlayerDataController.trophyCount.Value;
        Headless.Run(60);
        // Nobody swipes here, but missed trophies count as well. One that is still on the road is
        // added, so the test doesn't depend on the moment at which it ends.
        Assert.True(PlayerDataController.trophyCount.Value + (global::Trophy.isActivated ? 1 : 0) > before);
    }

    private static string Owned() => $"{PlayerAmountController.Instance.SoftAmount} {PlayerAmountController.Instance.PremiumAmount}";
}
