/*
 * Feeds touches, taps and mouse moves into the engine and checks which element answers. Press,
 * MoveTo and Release each hand over one event and run a frame, so a Tap takes two frames. Handlers
 * write words into Lines; Read joins them with spaces and empties the list, so a later Read shows
 * only what happened since. Several tests depend on the time between taps: a button that has just
 * appeared or changed under the pointer must not receive a click meant for its predecessor.
 */
using System.Numerics;
using Xunit;

namespace Engine.Tests;

public class PointerTests : UiTest
{
    [Fact]
    public void AClickNeedsPressAndReleaseOnTheSameElement()
    {
        Button button = Box<Button>(Root.Transform, 100, 100, 200, 80);
        int clicks = 0;
        button.Clicked += () => clicks++;
        button.StateChanged += state => Lines.Add(state.ToString());
        Press(150, 140);
        Assert.Equal(ButtonState.Pressed, button.State);
        Release(160, 145);
        Assert.Equal(1, clicks);
        // First the release misses the button, then the press does, so neither pair is a click.
        // The press outside does not touch the button's state, which is why three presses leave
        // only two pairs of states.
        Press(150, 140);
        Release(500, 500);
        Press(500, 500);
        Release(150, 140);
        Assert.Equal(1, clicks);
        Assert.Equal("Pressed Normal Pressed Normal", Read());
        InputFeed.Tap(new Vector2(150, 140));
        Headless.Frames(2);
        Assert.Equal(2, clicks);
    }

    /// <summary>Even if each frame takes as long as a tap, taps must not wait in a queue.</summary>
    [Fact]
    public void AfterManyQuickTapsTheNextButtonAnswersAtOnce()
    {
        int taps = 0;
        Box<Button>(Root.Transform, 0, 0, 200, 80).Clicked += () => taps++;
        Box<Button>(Root.Transform, 0, 500, 200, 80).Clicked += () => Lines.Add("next");
        // Every tap gets a single frame of 0.125 seconds. If a tap used up two frames, half of the
        // 60 would still be waiting when the other button is tapped, and two more frames would not
        // be enough to reach "next".
        for (int i = 0; i < 60; i++)
        {
            InputFeed.Tap(new Vector2(100, 40));
            Headless.Frames(1, 0.125);
        }
        InputFeed.Tap(new Vector2(100, 540));
        Headless.Frames(2, 0.125);
        Assert.Equal((60, "next"), (taps, Read()));
    }

    /// <summary>
    /// Both buttons lie at the same place, and the click on the first swaps them. The tap that
    /// follows is ignored after six short frames (about 0.1 seconds) and also after one frame of
    /// half a second: a single long frame does not give the player time to see the new button.
    /// </summary>
    [Theory]
    [InlineData(6, 0.016)]
    [InlineData(1, 0.5)]
    public void TheSecondClickOfADoubleClickDoesNotPressAButtonThatReplacedTheFirst(int frames, double seconds)
    {
        Button boss = Box<Button>(Root.Transform, 0, 0, 200, 80, "boss");
        Button quit = Box<Button>(Root.Transform, 0, 0, 200, 80, "quit");
        quit.Object.Active = false;
        boss.Clicked += () => (boss.Object.Active, quit.Object.Active) = (false, true);
        quit.Clicked += () => Lines.Add("quit");
        Tap(100, 40);
        Headless.Frames(frames, seconds);
        Tap(100, 40);
        Assert.Equal("", Read());
        Headless.Run(0.3);
        Tap(100, 40);
        // Two quick clicks on a button that stays in place both count, so it is the replacement
        // that blocks a click, not the speed.
        Tap(100, 40);
        Assert.Equal("quit quit", Read());
    }

    /// <summary>The player goes on clicking at the place of a button that has scrolled away.</summary>
    [Fact]
    public void AClickDoesNotPressAButtonThatAListHasJustScrolledThere()
    {
        ScrollView list = Box<ScrollView>(Root.Transform, 0, 0, 200, 200);
        SceneObject content = SceneObject.Ui("content", list.Transform);
        content.Rect.Place(new Vector2(0, 1), new Vector2(0, 1), default, new Vector2(200, 600));
        list.Content = content.Rect;
        for (int i = 0; i < 6; i++)
        {
            // The handler captures this variable, which is new in each round. Capturing i would
            // make all rows report its final value, 6.
            string name = "row" + i;
            SceneObject row = SceneObject.Ui(name, content.Transform);
            row.Rect.Place(new Vector2(0, 1), new Vector2(0, 1), new Vector2(0, -100 * i), new Vector2(200, 100));
            row.Add<Button>().Clicked += () => Lines.Add(name);
        }
        Headless.Run(2);
        Tap(100, 50);
        Tap(100, 50);
        // The list shows 200 of 600 units. At position 1 the place (100, 50) belongs to row1, at 0
        // the content is 400 higher and row5 lies there.
        list.VerticalPosition = 0f;
        // A slow double click.
        Headless.Run(0.45);
        Tap(100, 50);
        Assert.Equal("row1 row1", Read());
        Headless.Run(1);
        // The list moves away and back, so the same row ends up at the same place. That still
        // counts as scrolling: a tap 0.3 seconds later is ignored, although the last one was more
        // than a second ago.
        list.VerticalPosition = 0.1f;
        list.VerticalPosition = 0f;
        Headless.Run(0.3);
        Tap(100, 50);
        Assert.Equal("", Read());
        // After a moment the player has seen the new button, so the click counts. A click at another place counts at once.
        Headless.Run(0.1);
        Tap(100, 50);
        list.VerticalPosition = 1f;
        Tap(100, 150);
        Assert.Equal("row5 row0", Read());
    }

    [Fact]
    public void TheSecondClickOfADoubleClickIsIgnoredIfTheButtonOffersSomethingElse()
    {
        Button free = Box<Button>(Root.Transform, 0, 0, 200, 80, "free");
        free.Clicked += () =>
        {
            Lines.Add("click");
            // The button itself stays, so the handler has to report that it now stands for
            // something else. From then on it is treated like a new button, until the pause of 0.4
            // seconds has passed.
            Pointers.Replaced(free.Object);
        };
        Tap(100, 40);
        Tap(100, 40);
        Assert.Equal("click", Read());
        Headless.Run(0.4);
        Tap(100, 40);
        Assert.Equal("click", Read());
    }

    [Fact]
    public void TheTopmostElementIsAskedFirstThenItsParents()
    {
        Watcher lower = Box<Watcher>(Root.Transform, 0, 0, 400, 400, "lower");
        Watcher upper = Box<Watcher>(Root.Transform, 0, 0, 300, 300, "upper");
        Watcher picture = Box<Watcher>(upper.Transform, 0, 0, 200, 200, "picture");
        // The picture is on top and its image catches the tap, but its own Watcher is off, so the
        // events go up to its parent. The lower element also covers (100, 100) and hears nothing,
        // since it is a sibling and no parent.
        picture.Enabled = false;
        picture.Object.Add<Image>().CatchesTaps = true;
        lower.Said = upper.Said = picture.Said = Lines.Add;
        Tap(100, 100);
        Assert.Equal("upper down upper up upper click", Read());
        Lines.Clear();
        Tap(350, 350);
        Assert.Equal("lower down lower up lower click", Read());
    }

    [Fact]
    public void PanelsKeepTapsFromTheGameButPlainImagesAndLockedButtonsDoNot()
    {
        Box<Image>(Root.Transform, 0, 0, 100, 100);
        Box<Image>(Root.Transform, 100, 0, 100, 100).CatchesTaps = true;
        Button locked = Box<Button>(Root.Transform, 200, 0, 100, 100);
        locked.Interactable = false;
        Button open = Box<Button>(Root.Transform, 300, 0, 100, 100);
        bool[] taken = new bool[4];
        for (int i = 0; i < taken.Length; i++)
        {
            Press(50 + (i * 100), 50);
            taken[i] = Pointers.IsOverUi(0);
            Release(50 + (i * 100), 50);
            // The answer must still hold in the frame of the release, or the game would take the
            // end of a tap on a panel for its own. It is dropped one frame later.
            Assert.Equal(taken[i], Pointers.IsOverUi(0));
        }
        Assert.Equal([false, true, false, true], taken);
        Headless.Frames(1);
        Assert.False(Pointers.IsOverUi(0));
        Assert.True(Pointers.IsUiAt(new Vector2(350, 50)));
        open.Interactable = false;
        Assert.False(Pointers.IsUiAt(new Vector2(350, 50)));
    }

    /// <summary>In a wide window, hidden elements wait beside the game.</summary>
    [Fact]
    public void NothingBesideTheGameIsPressed()
    {
        Screen.Resize(308, 547);
        Box<Button>(Root.Transform, -200, 0, 1200, 3000).Clicked += () => Lines.Add("click");
        // Touches are in pixels, and 768 / 308 makes a pixel about 2.5 units. The place at x = 313
        // is thus near 780, still on the button, which reaches 1000: it is the edge of the window
        // that keeps the tap out.
        foreach ((float x, float y) in ((float, float)[])[(-5, 100), (313, 100), (100, -5), (100, 552)])
            Tap(x, y);
        Assert.Equal("", Read());
        // The topmost row of pixels counts, although rounding may place it just above the game.
        Tap(0, 547);
        Assert.Equal("click", Read());
    }

    [Theory]
    [InlineData("group off", 0)]
    [InlineData("group lets through", 0)]
    [InlineData("group invisible", 0)]
    [InlineData("raycaster off", 0)]
    [InlineData("waiting", 0)]
    [InlineData("hidden", 0)]
    [InlineData("own group", 1)]
    [InlineData("nothing", 1)]
    public void GroupsAndSwitchesAboveAButtonDecideWhetherItIsClicked(string what, int clicksWanted)
    {
        SceneObject panel = SceneObject.Ui("panel", Root.Transform);
        panel.Rect.Fill();
        var group = panel.Add<UiGroup>();
        var raycaster = panel.Add<Raycaster>();
        SceneObject inner = SceneObject.Ui("inner", panel.Transform);
        inner.Rect.Fill();
        Button button = Box<Button>(inner.Transform, 0, 0, 100, 100);
        int clicks = 0;
        button.Clicked += () => clicks++;
        // In the case "own group" the panel's group is switched off as well, but the inner group
        // ignores its parents, so the button can still be clicked.
        group.Interactable = what is not ("group off" or "own group");
        group.BlocksInput = what != "group lets through";
        group.Opacity = what == "group invisible" ? 0f : 1f;
        raycaster.Enabled = what != "raycaster off";
        button.IsWaiting = what == "waiting";
        inner.Active = what != "hidden";
        if (what == "own group")
            inner.Add<UiGroup>().IgnoresParents = true;
        Tap(50, 50);
        Assert.Equal(clicksWanted, clicks);
    }

    [Fact]
    public void AScriptFindsAButtonByNameAndClicksLikeAFinger()
    {
        Button hidden = Box<Button>(Root.Transform, 0, 0, 10, 10, "Buy");
        hidden.Object.Active = false;
        Button shown = Box<Button>(Root.Transform, 0, 50, 10, 10, "Buy");
        int clicks = 0;
        shown.Clicked += () => clicks++;
        // The hidden button has the same name and was made first, so Find has to pass over
        // inactive ones. Click reports whether the button took it, and a hidden or locked button
        // refuses.
        Assert.Same(shown, Button.Find("Buy"));
        Assert.True(Button.Find("Buy")!.Click());
        Assert.False(hidden.Click());
        shown.Interactable = false;
        Assert.False(shown.Click());
        Assert.Equal(1, clicks);
        Assert.Null(Button.Find("Sell"));
    }

    [Fact]
    public void AMaskHidesButtonsFromTapsAndAScrolledOneIsHitWhereItIsSeen()
    {
        ScrollView view = Box<ScrollView>(Root.Transform, 100, 100, 200, 300);
        view.Object.Add<Mask>();
        SceneObject content = SceneObject.Ui("content", view.Transform);
        content.Rect.Place(new Vector2(0, 1), new Vector2(0, 1), default, new Vector2(200, 1000));
        view.Content = content.Rect;
        view.Inertia = false;
        for (int i = 0; i < 10; i++)
        {
            string name = "row" + i;
            SceneObject row = SceneObject.Ui(name, content.Transform);
            row.Rect.Place(new Vector2(0, 1), new Vector2(0, 1), new Vector2(0, -100 * i), new Vector2(200, 100));
            row.Add<Button>().Clicked += () => Lines.Add(name);
        }
        // The view spans y from 100 to 400, with row0 at its top. Unmasked, row3 would lie at y =
        // 50, so only the mask keeps that tap from it.
        Tap(150, 350);
        Tap(150, 50);
        Tap(150, 450);
        // The content is 1000 high and the view 300, so position 0 lifts it by 700 and brings row7
        // to where row0 was.
        view.VerticalPosition = 0f;
        Tap(150, 350);
        Assert.Equal("row0 row7", Read());
        view.VerticalPosition = 1f;
        Lines.Clear();
        // A drag that begins on a button belongs to the list.
        Press(150, 150);
        MoveTo(150, 250);
        MoveTo(150, 350);
        Release(150, 350);
        Assert.Equal("", Read());
        // The finger moved 200 units up out of the 700 that can be scrolled. Without inertia the
        // list stays where it was let go.
        Assert.Equal(1f - (200f / 700f), view.VerticalPosition, 0.02f);
    }

    [Fact]
    public void AHandlerThatDestroysItsElementEndsThePress()
    {
        Watcher watcher = Box<Watcher>(Root.Transform, 0, 0, 100, 100, "w");
        watcher.Said = line =>
        {
            Lines.Add(line);
            // The element is gone while the finger is still down, so neither the release nor the
            // click may reach it.
            watcher.Object.Destroy();
        };
        Tap(50, 50);
        Assert.Equal("w down", Read());
    }

    [Fact]
    public void TheMouseEntersAndLeavesElementsWithTheirParents()
    {
        Watcher panel = Box<Watcher>(Root.Transform, 0, 0, 200, 200, "panel");
        Watcher inner = Box<Watcher>(panel.Transform, 0, 0, 100, 100, "inner");
        panel.Said = inner.Said = Lines.Add;
        // The first place is on both elements, the second on the panel only, the third on neither.
        // Moving from the inner element to its parent's free area is no exit for the panel, so the
        // panel enters and leaves just once.
        foreach (Vector2 at in new Vector2[] { new(50, 50), new(150, 150), new(500, 500) })
        {
            InputFeed.Pointer(at);
            Headless.Frames(1);
        }
        Assert.Equal("inner enter panel enter inner exit panel exit", Read());
    }

    /// <summary>
    /// Reports each pointer event as the object's name and a word. Until Said is set, the events
    /// are swallowed.
    /// </summary>
    private sealed class Watcher : Component, IPointerDown, IPointerUp, IPointerClick, IPointerEnter, IPointerExit
    {
        public System.Action<string> Said { get; set; } = static _ => { };

        public void OnPointerDown(PointerEvent e) => Said(Object.Name + " down");

        public void OnPointerUp(PointerEvent e) => Said(Object.Name + " up");

        public void OnPointerClick(PointerEvent e) => Said(Object.Name + " click");

        public void OnPointerEnter(PointerEvent e) => Said(Object.Name + " enter");

        public void OnPointerExit(PointerEvent e) => Said(Object.Name + " exit");
    }
}
