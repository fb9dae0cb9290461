/*
 * Checks the building blocks of the interface without the game around them: buttons, tabs, popups
 * and flying coins. Each test puts its parts under a common root, feeds touches or calls methods,
 * and runs a few frames to see the result. Many checks depend on how many frames have passed, as
 * they look at a part in the middle of a movement or before any frame has run.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Xunit;

namespace Game.Tests;

public class PartsTests : GameTest
{
    private readonly SceneObject root = SceneObject.Ui("root");

    /// <summary>
    /// xUnit makes a new instance for each test case, so each gets a root of its own.
    /// </summary>
    public PartsTests()
    {
        root.Rect.Fill();
        root.Add<UiRoot>();
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(360, 840)]
    [InlineData(1620, 2325)]
    public void TheGalleryBuildsEveryPartInEveryWindow(int width, int height)
    {
        // The window gets its size before the scene is loaded, so the gallery is built for it.
        Screen.Resize(width, height);
        Scenes.Register(GalleryScene.Name, GalleryScene.Build);
        Scenes.Load(GalleryScene.Name);
        Headless.Run(0.5);
        Assert.Equal(0, Log.Errors);
        Assert.NotNull(Button.Find("Upgrades tab"));
    }

    [Fact]
    public void AButtonSinksInTheFrameOfThePressAndKeepsALocalizedText()
    {
        ActionButton button = ActionButton.Create(root.Transform, "Buy", "").At(0f, 0f, 100f, 50f);
        button.Label.Text = "Kaufen";
        // Positions are written for a window 540 wide and scaled to the real one. In a window of
        // 540 by 960 this is the middle of the 100 by 50 button in the top corner: x is 50, and y,
        // counted from below, is 960 - 25 = 935.
        Vector2 at = new Vector2(50f, 935f) * Screen.Width / 540f;
        InputFeed.Touch(0, TouchPhase.Began, at);
        Headless.Frames(1);
        Assert.True(button.Face.Sunk > 0f);
        InputFeed.Touch(0, TouchPhase.Ended, at);
        Headless.Run(0.3);
        Assert.Equal(0f, button.Face.Sunk, 0.001f);
        // A change of the offer alone must leave the text that was set directly on the label.
        button.Offer = Offer.TooDear;
        Assert.Equal("Kaufen", button.Label.Text);
        // Set does replace the text. Only its end is compared, so something may stand before it.
        button.Set(Offer.Done, "Fertig");
        Assert.EndsWith("Fertig", button.Label.Text);
    }

    [Fact]
    public void OnlyButtonsThatCannotBeUsedYetShakeWhenPressed()
    {
        ActionButton buy = ActionButton.Create(root.Transform, "Buy", "50").At(0f, 0f, 100f, 50f);
        TabBar bar = TabBar.Create(root.Transform);
        for (int i = 0; i < 5; i++)
            bar.Add("engine", "Tab", "Tab");
        var lockers = bar.Object.Add<MenuLockerController>();
        lockers.bar = bar;
        // Five tabs share a width of 540, 108 each, so the middle of the third is at 2.5 * 108 =
        // 270.
        TabButton tab = bar.Tabs[2];
        Assert.False(Shakes(buy, new Vector2(50f, 935f)));
        Assert.False(Shakes(tab, new Vector2(270f, 40f)));
        buy.Offer = Offer.TooDear;
        lockers.SetLocker(2, true);
        Assert.True(Shakes(buy, new Vector2(50f, 935f)));
        Assert.True(Shakes(tab, new Vector2(270f, 40f)));
        // The shake must end where it began, or a button would wander with each press.
        Headless.Run(0.5);
        Assert.Equal((0f, 0f), (buy.Rect.Shift.X, tab.Rect.Shift.X));

        // Reads the sideways shift three frames after the release, while a shake is still under
        // way. Later it would be 0 again and look like no shake.
        static bool Shakes(Component button, Vector2 pixel)
        {
            Vector2 at = pixel * Screen.Width / 540f;
            InputFeed.Touch(0, TouchPhase.Began, at);
            Headless.Frames(1);
            InputFeed.Touch(0, TouchPhase.Ended, at);
            Headless.Frames(3);
            return button.Rect.Shift.X != 0f;
        }
    }

    [Fact]
    public void APopupThatIsClosedTwiceReportsItOnceAndCanBeOpenedWhileItCloses()
    {
        PopupFrame popup = PopupFrame.Create(root.Transform, "Title", 400f, 300f);
        int closed = 0;
        Assert.False(Pointers.IsUiAt(new Vector2(270f, 480f)));
        popup.Open();
        Headless.Frames(3);
        // This point is far outside the 400 by 300 frame, so it shows that an open popup takes
        // touches on the whole screen.
        Assert.True(Pointers.IsUiAt(new Vector2(5f, 5f)));
        popup.Close(() => closed++);
        // A second close while the first is running is ignored together with its callback, so the
        // count ends at 1.
        popup.Close(() => closed++);
        Headless.Run(0.5);
        Assert.Equal(1, closed);
        Assert.False(popup.Object.Active);
        popup.Open();
        popup.Close(() => closed++);
        // Opening again calls off the close begun just before. Its callback must not run, which is
        // why the count is still 1 below.
        popup.Open();
        Headless.Run(0.5);
        Assert.Equal(1, closed);
        Assert.True(popup.Object.Active);
        Assert.Equal(1f, popup.Frame.Transform.LocalScale.X, 0.001f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void PopupsThatTakeEachOthersPlaceAreThereAtOnceAndTheirBackgroundStaysDark(bool closesFirst)
    {
        PopupFrame[] chain = [.. Enumerable.Range(0, 3).Select(_ => PopupFrame.Create(root.Transform, "Title", 400f, 300f))];
        chain[0].Open();
        Headless.Run(0.5);
        for (int i = 1; i <= 3; i++)
        {
            // Goes from popup 0 to 1, to 2 and back to 0, which is opened again although it was
            // closed in the first round and no frame has run since.
            PopupFrame next = chain[i % 3];
            if (closesFirst)
                chain[i - 1].Close();
            next.Open();
            if (!closesFirst)
                chain[i - 1].Close();
            // Checked without running a frame: a popup that takes over from another has to be
            // fully visible at once, whichever of the two calls came first.
            Assert.Equal((1f, 1f), (next.Frame.Object.Need<UiGroup>().Opacity, next.Transform.Find("Backdrop")!.Object.Need<Backdrop>().Color.A));
        }
        chain[0].Close();
        Headless.Run(0.5);
        Assert.DoesNotContain(chain, static popup => popup.Object.Active);
    }

    [Fact]
    public void EveryCoinFliesToItsCounterAndHidingRemovesAll()
    {
        FxSpawner flying = MakeSpawner();
        flying.Spawn(8);
        Headless.Run(0.5);
        List<FxItem> coins = World.All<FxItem>();
        Assert.Equal(8, coins.Count);
        // Run returns true only if the condition was met within the five seconds.
        Assert.True(Headless.Run(5.0, until: () => coins.TrueForAll(static coin => !coin.isActive)));
        Assert.All(coins, coin => Assert.Equal(0f, Vector3.Distance(flying.endPos.Position, coin.Transform.Position), 0.01f));

        flying.Spawn(8);
        Headless.Run(0.2);
        flying.Hide();
        // No frame runs after Hide, so the coins have to be gone when it returns.
        Assert.DoesNotContain(coins, static coin => coin.isActive || coin.Object.ActiveInTree);
    }

    /// <summary>Cars without mythic cards need a second for each overtake. Then every burst is whole.</summary>
    [Theory]
    [InlineData(1.0, 10, 12)]
    [InlineData(0.1, 1, 1)]
    public void TheSoonerTheOvertakesFollowTheFewerCoinsFly(double gap, int ofCar, int ofTruck)
    {
        FxSpawner flying = MakeSpawner();
        int most = 0;
        for (double time = 0; time < 5; time += gap)
        {
            flying.SpawnSteadily(0);
            // The condition serves as a probe here: it notes the highest number of flying coins
            // and returns false so that the whole gap passes.
            Headless.Run(gap, () =>
            {
                most = int.Max(most, Flying());
                return false;
            });
        }
        Assert.InRange(most, ofCar, 20);

        // Hide removes the coins but not the pace learned from the calls above, so the next two
        // bursts are still sized by it: 10 + 12 = 22 after gaps of a second, 1 + 1 = 2 after gaps
        // of a tenth.
        flying.Hide();
        flying.SpawnSteadily(0);
        flying.SpawnSteadily(12);
        // Late enough for both bursts to have started and early enough that no coin has landed.
        Headless.Run(0.45);
        Assert.Equal(ofCar + ofTruck, Flying());

        static int Flying() => World.All<FxItem>().FindAll(static coin => coin.isActive).Count;
    }

    [Fact]
    public void ALockedTabLetsTapsThroughToTheRace()
    {
        TabBar bar = TabBar.Create(root.Transform);
        TabButton open = bar.Add("engine", "Upgrades", "Upgrades");
        TabButton locked = bar.Add("lightning", "Skills", "Skills");
        // A condition with text locks the tab, an empty one opens it. With two tabs in 540 the
        // middles are at 135 and 405.
        locked.Condition = "Stage 5";
        Assert.True(Pointers.IsUiAt(new Vector2(135f, 40f)));
        Assert.False(Pointers.IsUiAt(new Vector2(405f, 40f)));
        locked.Condition = "";
        Assert.True(Pointers.IsUiAt(new Vector2(405f, 40f)));
        bar.Chosen = 0;
        Assert.True(open.IsChosen);
    }

    /// <summary>
    /// The coins end at the icon of a counter, as in the game, and the template builds each coin
    /// from code.
    /// </summary>
    private FxSpawner MakeSpawner()
    {
        FxSpawner flying = SceneObject.Ui("flying", root.Transform).Add<FxSpawner>();
        flying.startPos = SceneObject.Ui("from", root.Transform).Transform;
        flying.endPos = AmountChip.Create(root.Transform, "cash", "0").Put(10f, 10f).Icon;
        flying.fxItem = new Template<FxItem>("coin", parent => SceneObject.Ui("coin", parent).Add<FxItem>());
        return flying;
    }
}
