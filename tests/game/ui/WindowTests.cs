/*
 * Opens and closes windows of the race scene and checks what they leave behind: the back queue,
 * the counts of blurring and full-screen windows, the holds on effects, padlocks and camera, and
 * the time scale. A test opens the race first and then acts through GUIController, MenuPanel or
 * simulated input. Frames have to run in between wherever a fade or an input must take effect.
 * Counts() gathers the shared numbers in one string, so that two moments can be compared.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>Windows of the real race scene, opened and closed as a player would.</summary>
public sealed class WindowTests : RaceTest
{
    private static GUIController Gui => GUIController.instance;

    [Fact]
    public void AllCountsAreTheSameAfterWindowsWereOpenedAndClosedInAnyOrder()
    {
        OpenRace();
        Headless.Run(1);
        // The fixed seed gives the same thousand steps in every run, so a failure can be repeated.
        Rng.Seed(4711);
        string before = Counts();
        List<Action> openers =
        [
            Gui.BasicUpgradesButton, Gui.ShowOptions, Gui.ShowGarage, Gui.garageInfo.Show, () => SkinsController.instance!.ShowMainPanel(), Gui.ShowThanksPopup, Gui.ShowRater, Gui.ShowBlend, Gui.noInternetPopup.Show, Gui.yesNoPopup.Show,
            Gui.exitPopup.Show, Gui.optionsPane.ShowHelp, () => Gui.ShowUpgradeInfo(3), () => Gui.ShowInfoPopup("popup_exit_text"),
            () => Gui.failPopup.Show("text", "OK"), () => Gui.ShowLocationPermissionPopup(null, null, null),
        ];
        // BackAction stands here three times to be drawn more often, in 3 of 14 picks.
        List<Action> closers =
        [
            Gui.BackAction, Gui.BackAction, Gui.BackAction, Gui.CloseThanksPopup, Gui.HideBlend, Gui.garage.Close, Gui.garage.CloseTop, Gui.optionsPane.Close, Gui.upgradeInfo.Close,
            Gui.yesNoPopup.YesButtonAction, Gui.locationPermissionPopup.ButtonAccept, MenuPanel.instance.Close, MenuPanel.instance.ForceClose, Gui.CloseAllWindows,
        ];
        for (int step = 0; step < 1000; step++)
        {
            List<Action> actions = Rng.Value < 0.5f ? openers : closers;
            actions[Rng.Range(0, actions.Count)]();
            // The wait is 0 to 39 frames, so an action often meets windows that are still opening
            // or fading, or follows the last one in the same frame.
            Headless.Frames(Rng.Range(0, 40));
        }
        Gui.CloseAllWindows();
        Gui.HideBlend();
        // Fades that are still under way hold some of the counts, so they get two seconds to end
        // before the comparison.
        Headless.Run(2);
        Assert.Equal(before, Counts());
        Assert.Equal("", Log.LastError);
    }

    [Fact]
    public void WhenTheServiceHasAnsweredTheRaceGetsTapsWhileThePictureOfTheWaitFades()
    {
        OpenRace();
        Gui.ShowBlend();
        Headless.Run(0.1);
        Assert.Equal((false, 1), (ReachesRoad(), WindowCounts.Blurring));
        Gui.HideBlend();
        // The tap comes right after HideBlend, while the picture still fades. Tuples are evaluated
        // from left to right, so the blur count is read after the three frames of the tap.
        Assert.Equal((true, 0), (ReachesRoad(), WindowCounts.Blurring));
        // Shown again during its own fade, the picture must count once. A count of 2 here would
        // mean that showing and hiding don't balance.
        Gui.ShowBlend();
        Headless.Run(0.5);
        Assert.Equal((false, 1), (ReachesRoad(), WindowCounts.Blurring));
        Gui.HideBlend();
        Headless.Run(0.3);
        Assert.False(Gui.blend.Active);

        // Judges by the effect: a tap that gets through to the road raises the nitro amount. Such
        // a tap therefore changes the race, too.
        static bool ReachesRoad()
        {
            float before = NitroPanel.instance.nitroAmount;
            Finger.TapRoad();
            return NitroPanel.instance.nitroAmount > before;
        }
    }

    [Fact]
    public void IfAnOlderWindowClosesTheBackKeyStillClosesTheNewerOne()
    {
        OpenRace();
        Gui.ShowOptions();
        Gui.noInternetPopup.Show();
        Gui.optionsPane.Close();
        // Closing the older window must take its own entry out of the queue, not the newest one,
        // or the back key would have nothing left to close here.
        Assert.Equal([Gui.noInternetPopup.Object], Gui.GetBackQueue());
        Gui.BackAction();
        Assert.False(Gui.noInternetPopup.isActive);
        // The queue is empty now, so the back key asks whether to leave the game.
        Gui.BackAction();
        Assert.True(Gui.exitPopup.isActive);
    }

    /// <summary>The shop is behind the question if the player is asked before their first doubled cash.</summary>
    [Theory]
    [InlineData("NameFromGames", false)]
    [InlineData("NameFromFriends", true)]
    public void InFrontOfTheQuestionForTheNameTheBackKeyClosesTheSignInAndNothingElse(string button, bool isInShop)
    {
        OpenRace();
        PremiumShopController shop = PremiumShopController.instance!;
        // The shop has to be opened before the question to lie behind it in the queue.
        if (isInShop)
            shop.Show();
        TutorialGUIControllsr.instance.ShowNicknamePopup(null);
        Headless.Run(1);
        Finger.TapOn(button);
        Headless.Run(1);
        Assert.Equal((true, true, isInShop), Open());
        // The first press closes the sign-in. The other two must change nothing: the question
        // stays, the shop behind it stays, and the game doesn't ask whether to leave.
        for (int press = 0; press < 3; press++)
        {
            InputFeed.Press(Key.Back);
            Headless.Frames(1);
            Assert.Equal((false, true, isInShop), Open());
            Assert.False(Gui.exitPopup.isActive);
        }

        (bool SignIn, bool Question, bool Shop) Open() => (Gui.signInPopup!.isActive, TutorialGUIControllsr.instance.entry.IsOpen, Gui.GetBackQueue().Contains(shop.Object));
    }

    [Fact]
    public void PadlocksAreShownAgainAfterAWindowWasClosed()
    {
        OpenRace();
        Gui.ShowOptions();
        Headless.Run(0.2);
        Gui.optionsPane.Close();
        Headless.Run(1);
        Assert.True(MenuPanel.instance.lockerController.GetLockerState(2));
    }

    [Fact]
    public void ATapOnAPadlockIsATapOnTheRaceBeforeTheMenuWasEverOpen()
    {
        OpenRace();
        RectTransform tab = MenuPanel.instance.lockerController.bar.Tabs[2].Rect;
        // The point lies in the middle of the screen's width, at a fifth of the tab's height.
        // Sizes of a RectTransform are in units, so PixelsPerUnit turns them into the pixels that
        // a tap needs.
        InputFeed.Tap(new Vector2(Screen.Width / 2f, tab.Size.Y * 0.2f * Screen.PixelsPerUnit));
        Headless.Frames(2);
        Assert.Equal(1, PlayerDataController.tapCount.Value);
    }

    [Theory]
    [InlineData(768, 1024, 540, 960)]
    [InlineData(540, 960, 768, 1024)]
    public void TheRacesBarsComeBackIfTheGamesWindowChangesItsShapeUnderTheMenu(int width, int height, int thenWidth, int thenHeight)
    {
        Screen.Resize(width, height);
        OpenRace();
        ProgressBarController bar = ProgressBarController.instance;
        Gui.BasicUpgradesButton();
        // On the narrow window (540 by 960) the bar stays visible beside the menu, on the wide one
        // (768 by 1024) the menu hides it. The two cases change the shape in both directions.
        Assert.Equal(width == 540, bar.face.Object.Active);
        Screen.Resize(thenWidth, thenHeight);
        Headless.Frames(2);
        Assert.Equal(thenWidth == 540, bar.face.Object.Active);
        MenuPanel.instance.ForceClose();
        // Without the menu the bar must be there in either shape, whatever the resize did to it
        // meanwhile.
        Assert.True(bar.face.Object.Active && Gui.menuButtonsGroup.Interactable);
        Assert.False(bar.quitBossBattleButton.Active);
    }

    [Fact]
    public void ANoticeThatOpensWhenAnotherOneClosesHasItsOwnCallback()
    {
        OpenRace();
        int answers = 0;
        FailPopup notice = Gui.failPopup;
        // The second notice is opened from inside the first one's Close. Its callback must survive
        // the rest of that call, and the window must stay open.
        notice.Show("one", "OK", () => notice.Show("two", "OK", () => answers++));
        notice.Close();
        Assert.True(notice.isActive);
        notice.Close();
        // The notice is closed already, so this call must not answer a second time. The count
        // stays at 1.
        notice.Close();
        Assert.Equal(1, answers);
    }

    [Fact]
    public void ForANewPlayerTheRaceStandsWhileTheGameAsksWhetherToLeave()
    {
        OpenRace();
        Gui.BackAction();
        Assert.Equal(0f, Time.timeScale);
        Gui.BackAction();
        Assert.Equal(1f, Time.timeScale);
    }

    [Fact]
    public void ARaceThatIsLoadedDuringTheQuestionWhetherToLeaveRuns()
    {
        OpenRace();
        GameManager.gameModeEnum = GameModeEnum.Farming;
        Gui.BackAction();
        GameController before = Race;
        Scenes.Load(SceneNames.Track);
        // Loading takes some frames. The wait ends when the old controller is gone and a new one
        // exists, so the time scale is that of the new race.
        RunUntil(() => !Life.Alive(before) && World.One<GameController>() != null, 20);
        Assert.Equal(1f, Time.timeScale);
    }

    /// <summary>An ad counts as a full-screen window, and it can begin in one race and end in the next.</summary>
    [Fact]
    public void AWindowFromAnEarlierRaceDoesNotChangeTheCountsOfThisOne()
    {
        OpenRace();
        WindowCounts.AddFullScreen();
        GameController before = Race;
        Scenes.Load(SceneNames.Track);
        RunUntil(() => !Life.Alive(before) && World.One<GameController>() != null, 20);
        // This belongs to the AddFullScreen of the earlier race. If it were counted in a race that
        // begins at 0, the next line would lead to 0 - 1 + 1 = 0 instead of 1.
        WindowCounts.RemoveFullScreen();
        WindowCounts.AddFullScreen();
        Assert.Equal(1, WindowCounts.FullScreen);
    }

    private static string Counts() =>
        $"queue {Gui.GetBackQueue().Count}, blur {WindowCounts.Blurring}, full {WindowCounts.FullScreen}, "
        + $"effects {Gui.EffectHolds}, padlocks {Gui.PadlockHolds}, camera {Gui.CameraHolds}, scale {Time.timeScale}";
}
