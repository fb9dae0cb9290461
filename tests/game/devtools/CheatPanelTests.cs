/*
 * Drives the developers' cheat panel over a running race and checks that it is absent without
 * developer mode. OpenForDevelopers turns on DevGui, opens the race and then the panel, which F6
 * brings up. ButtonsOf makes sure the panel is open, switches it to a page and collects that
 * page's buttons, so tests can call it again after a reload. Panel is looked up in the world at
 * each use and is null while there is none.
 */
using System.Collections.Generic;
using System.Linq;
using Engine;
using Xunit;

namespace Game.Tests;

public sealed class CheatPanelTests : RaceTest
{
    private static PlayerAmountController Wallet => PlayerAmountController.Instance;

    private static DebugButtonsController? Panel => World.One<DebugButtonsController>();

    /// <summary>Presses each button of each page while the race runs, and closes the windows that open.</summary>
    [Fact]
    public void EveryButtonCanBePressedOnARunningRace()
    {
        OpenForDevelopers();
        int pages = World.All<CheatPage>().Count;
        for (int page = 0; page < pages; page++)
        {
            // Names are kept instead of buttons, because a press can close the panel or reload the
            // race. Each button is then looked up afresh.
            List<string> names = [.. ButtonsOf(page).Select(static button => button.Object.Name)];
            Assert.NotEmpty(names);
            // With two equal names, the lookup by name would press the first button twice and
            // never reach the second.
            Assert.Equal(names.Count, names.Distinct().Count());
            foreach (string name in names)
            {
                Assert.True(ButtonsOf(page).First(button => button.Object.Name == name).Click(), $"'{name}' can't be pressed.");
                Headless.Run(2.2);
                // A press may restart the race, so the next one waits until the controller exists
                // and has finished its setup.
                RunUntil(static () => World.One<GameController>() != null && GameManager.initDone, 10);
                GUIController.instance.CloseAllWindows();
                Headless.Run(0.5);
                // Checking after each press lets the message name the button that caused the
                // error.
                Assert.True(Log.Errors == 0, $"'{name}': {Log.LastError}");
            }
        }
    }

    [Fact]
    public void PlayersHaveNoCheats()
    {
        OpenRace();
        InputFeed.Press(Key.F6);
        Headless.Frames(3);
        Assert.Null(Panel);
        // The race itself must be there, or the missing panel would prove nothing.
        Assert.True(Life.Alive(World.One<GUIController>()));
        SceneObject hidden = new("Hidden");
        // Even when added by hand, the controller destroys its whole object if developer mode is
        // off.
        hidden.Add<GlobalDebugController>();
        Headless.Frames(2);
        Assert.True(hidden.IsDestroyed);
    }

    [Fact]
    public void CashGrowsElevenfoldOnceThereIsSome()
    {
        OpenForDevelopers();
        Wallet.SoftAmount = 0;
        double[] seen = new double[3];
        for (int i = 0; i < seen.Length; i++)
        {
            Panel!.AddSoft();
            seen[i] = Wallet.SoftAmount.GetValue();
        }
        // From zero, a press gives a flat 1e5. After that it adds ten times the balance: 1e5 + 1e6
        // = 1.1e6, then 1.1e6 + 1.1e7 = 1.21e7.
        Assert.Equal([1e5, 1.1e6, 1.21e7], seen);
        // A text that is no number adds nothing, so the balance stays at 0.
        Panel!.soft = "much";
        Wallet.SoftAmount = 0;
        Panel.AddSoft();
        Assert.Equal(0.0, Wallet.SoftAmount.GetValue());
    }

    [Theory]
    [InlineData("starter_car_1", true)]
    [InlineData("nothing_such", false)]
    [InlineData("", false)]
    public void AnOfferOpensByItsProductAndAnUnknownOneDoesNot(string id, bool opens)
    {
        OpenForDevelopers();
        Panel!.packIdInput.Text = id;
        Panel.ShowPackWithId();
        Headless.Run(1);
        Assert.Equal(opens, World.All<Popup>().Exists(static popup => popup.isActive));
        Assert.Equal("", Log.LastError);
    }

    [Fact]
    public void TheRaceBeginsAtAChosenStageButNeverBelowTheFirst()
    {
        OpenForDevelopers();
        // Called only to bring up the page that holds DebugSetStage; the list of buttons isn't
        // needed.
        _ = ButtonsOf(4);
        DebugSetStage chosen = DebugSetStage.instance!;
        // The number is added to the current stage: 1 + 36 = 37.
        chosen.AddStageNumber(36);
        // The stage is chosen during a warm-up before a boss fight.
        GameManager.gameModeEnum = GameModeEnum.Farming;
        chosen.SetStage();
        Assert.NotNull(World.One<ReloadBlend>());
        Headless.Run(2);
        // Besides the stage, the reload resets the place within it to 1 and the mode from Farming
        // to Normal.
        Assert.Equal((37, 1, GameModeEnum.Normal), (StageNumber, InFront.numberInStage, GameManager.gameModeEnum));
        // The race was reloaded, so the page is opened again and the instance fetched anew.
        _ = ButtonsOf(4);
        chosen = DebugSetStage.instance!;
        Assert.Equal(37, chosen.Stage);
        // 37 - 100 would be -63, so the choice is held at stage 1.
        chosen.SubStageNumber(100);
        chosen.SetStage();
        Headless.Run(2);
        Assert.Equal((1, 1), (StageNumber, InFront.numberInStage));
    }

    [Fact]
    public void MetersAreFoundAndSwitchedOneByOne()
    {
        OpenForDevelopers();
        DebugDisabler chooser = new SceneObject("Chooser").Add<DebugDisabler>();
        chooser.FindAll();
        // The order matters, because the meters are picked by index below.
        Assert.Equal(["Fps", "Timer", "Costs"], chooser.debugs.Select(static one => one.Object.Name));
        GlobalDebugController all = World.One<GlobalDebugController>()!;
        Assert.DoesNotContain(chooser.debugs, static one => one.Object.Active);
        InputFeed.Press(Key.D);
        // The meters need a moment to measure: the frame rate is read after a little more than a
        // second.
        Headless.Run(1.1);
        Assert.True(all.active);
        Assert.Equal("60 fps", chooser.debugs[0].Object.Need<Label>().Text);
        Assert.Matches(@"OnStep \d.*\n\w+ \d", chooser.debugs[2].Object.Need<Label>().Text);
        chooser.debugs[2].Change();
        Assert.Equal([true, true, false], chooser.debugs.Select(static one => one.Object.Active));
        // Switching off the costs meter also removes Loop.Costs, while the other two meters stay
        // on.
        Assert.Null(Loop.Costs);
    }

    private static void OpenForDevelopers()
    {
        DevGui.Enabled = true;
        OpenRace();
        OpenPanel();
    }

    private static void OpenPanel()
    {
        // A missing panel doesn't match this pattern either, so F6 is pressed both when it is
        // closed and when it doesn't exist yet.
        if (Panel is { Object.Active: true })
            return;
        InputFeed.Press(Key.F6);
        Headless.Frames(3);
        Assert.True(Panel is { Object.Active: true });
    }

    private static List<ActionButton> ButtonsOf(int page)
    {
        OpenPanel();
        Panel!.Object.GetInChildren<Segments>()!.Choose(page);
        Headless.Frames(2);
        List<ActionButton> buttons = [];
        // Single fails unless exactly one page is active, so the page left behind must already be
        // hidden. The two frames above give the switch time.
        World.All<CheatPage>(includeInactive: false).Single().Object.CollectInChildren(buttons);
        return buttons;
    }
}
