/*
 * Drives sliders, scroll views and text fields with simulated touches and keys, and checks what
 * they report and show. Events are collected in Lines, and Read joins them into one text, so an
 * expected string also fixes their order and number. Keys and text go through InputFeed and take
 * effect when Headless runs a frame. Pointer positions use the same upward axis as the boxes.
 */
using System.Numerics;
using Xunit;

namespace Engine.Tests;

public class ControlTests : UiTest
{
    [Fact]
    public void ASliderFollowsTheFingerAndKeepsToItsRange()
    {
        Slider slider = Box<Slider>(Root.Transform, 100, 100, 200, 40);
        slider.Max = 10f;
        slider.WholeNumbers = true;
        slider.Changed += value => Lines.Add(value.ToString(System.Globalization.CultureInfo.InvariantCulture));
        // The slider is 200 wide for 10 steps, so a step takes 20 units. 201 lies 5.05 steps from
        // the left edge and gives 5, and 242 gives 7 although the finger has left the slider
        // vertically.
        Press(201, 120);
        MoveTo(242, 300);
        // Beyond the edges the value stops at 10 and at 0, and the release still counts as a move.
        MoveTo(900, 120);
        Release(0, 120);
        slider.SetQuietly(3f);
        // SetQuietly reported nothing, but the lower maximum pushes 3 down to 2, and that change
        // is reported.
        slider.Max = 2f;
        Assert.Equal("5 7 10 0 2", Read());
    }

    [Fact]
    public void AListStaysWithinItsEndsGlidesOnAndKeepsItsPlaceWhenItGrows()
    {
        ScrollView view = Box<ScrollView>(Root.Transform, 0, 0, 200, 300);
        SceneObject content = SceneObject.Ui("content", view.Transform);
        // 900 units of content in a view of 300 leave 600 to scroll. Position 1 is the top and 0
        // the bottom.
        content.Rect.Place(new Vector2(0, 1), new Vector2(0, 1), default, new Vector2(200, 900));
        view.Content = content.Rect;
        Assert.Equal(new Vector2(0, 1), view.Position);
        Press(100, 200);
        // Pulls down although the list is at its top, so it must be at 1 after the release.
        MoveTo(100, 100);
        Release(100, 100);
        Assert.Equal(1f, view.VerticalPosition, 0.01f);
        Press(100, 100);
        for (int y = 120; y <= 200; y += 20)
            MoveTo(100, y);
        Release(100, 200);
        float released = view.VerticalPosition;
        Headless.Run(3.0);
        // The list has to glide on by at least 0.02 of its range, which is 12 units, and come to a
        // full stop within three seconds.
        Assert.InRange(view.VerticalPosition, 0f, released - 0.02f);
        Assert.Equal(Vector2.Zero, view.Velocity);
        view.VerticalPosition = 0.5f;
        float top = content.Rect.LocalPosition.Y;
        // The range grows from 600 to 900. The content must not jump, so its distance from the top
        // is kept and not the fraction of 0.5.
        content.Rect.Height = 1200f;
        Assert.Equal(top, content.Rect.LocalPosition.Y, 0.01f);
        // Content shorter than the view has nothing to scroll and rests at the top edge, which is
        // at 300.
        content.Rect.Height = 100f;
        Assert.Equal(1f, view.VerticalPosition);
        Assert.Equal(300f, content.Rect.LocalPosition.Y, 0.01f);
    }

    [Fact]
    public void AnUnfinishedWordDisappearsWhenThePlayerCancelsIt()
    {
        TextField field = Box<TextField>(Root.Transform, 0, 0, 300, 60);
        field.Label = Box<Label>(field.Transform, 10, 0, 280, 60);
        Tap(100, 30);
        InputFeed.Text("Max ");
        // The label shows the unfinished word behind the typed text. An empty composition takes it
        // away again, and Text ends up without it.
        InputFeed.Composition("にほ");
        Headless.Frames(2);
        Assert.Equal("Max にほ", field.Label.Text);
        InputFeed.Composition("");
        Headless.Frames(1);
        Assert.Equal("Max ", field.Label.Text);
        Assert.Equal("Max ", field.Text);
    }

    [Fact]
    public void TypingGoesToTheFieldThatWasTapped()
    {
        TextField field = Box<TextField>(Root.Transform, 0, 0, 300, 60);
        field.Label = Box<Label>(field.Transform, 10, 0, 280, 60);
        field.MaxLength = 6;
        field.Submitted += text => Lines.Add("sent " + text);
        field.Ended += text => Lines.Add("left " + text);
        // No field has the focus in this frame. The text must be dropped and not saved up for the
        // field tapped next.
        InputFeed.Text("nobody listens");
        Headless.Frames(1);
        Tap(100, 30);
        // The tag and the name use up the limit of 6. Markup is off in the label, so the tag
        // appears as typed.
        InputFeed.Text("<b>Zoë👩‍🚀");
        Headless.Frames(1);
        // There is no room for the emoji, and it isn't cut in two.
        Assert.Equal("<b>Zoë", field.Text);
        Assert.False(field.Label.Markup);
        // Backspace takes the last letter, Home and Delete the first, which leaves "b>Zo". The
        // line break in the next text is dropped, so "ab" goes in front and fills the field again.
        InputFeed.Press(Key.Backspace);
        InputFeed.Press(Key.Home);
        InputFeed.Press(Key.Delete);
        Headless.Frames(1);
        InputFeed.Text("a\nb");
        Headless.Frames(2);
        Assert.Equal("abb>Zo", field.Text);
        // Select all, cut and paste restore the text. The second paste finds no room and changes
        // nothing.
        InputFeed.KeyDown(new KeyPress(Key.A, Shift: false, Command: true, IsRepeat: false));
        InputFeed.KeyDown(new KeyPress(Key.X, Shift: false, Command: true, IsRepeat: false));
        InputFeed.KeyDown(new KeyPress(Key.V, Shift: false, Command: true, IsRepeat: false));
        InputFeed.KeyDown(new KeyPress(Key.V, Shift: false, Command: true, IsRepeat: false));
        Headless.Frames(1);
        Assert.Equal("abb>Zo", field.Text);
        InputFeed.Press(Key.Enter);
        Headless.Frames(1);
        Assert.False(field.IsFocused);
        Tap(100, 30);
        // A tap elsewhere ends the typing without submitting, so "left" is reported and "sent" is
        // not.
        Tap(500, 500);
        Assert.Equal("sent abb>Zo left abb>Zo left abb>Zo", Read());
        Tap(100, 30);
        // With text in the tapped field, Back ends the typing and is used up by that. Below, the
        // field is empty and focused by code, and the game sees the key too.
        InputFeed.Press(Key.Back);
        Headless.Frames(1);
        Assert.False(Input.BackPressed);
        Assert.Null(TextField.Focused);
        field.Text = "";
        field.Focus();
        InputFeed.Press(Key.Back);
        Headless.Frames(1);
        Assert.True(Input.BackPressed);
        Assert.Null(TextField.Focused);
    }

    [Fact]
    public void TypingReplacesASelectedSuggestionAlsoAfterATapBesideOrIntoIt()
    {
        TextField field = Box<TextField>(Root.Transform, 0, 0, 600, 60);
        field.Label = Box<Label>(field.Transform, 0, 0, 600, 60);
        foreach (bool into in (bool[])[false, true])
        {
            field.Text = "Player30334";
            field.Focus();
            field.SelectAll();
            Tap(30, into ? 30 : 500);
            // The selection has to survive the tap and the renewed focus. After "Anna" has
            // replaced it, the caret stands at the end, so "bel" is appended.
            field.Focus();
            field.Type("Anna");
            Assert.Equal("Anna", field.Text);
            Tap(500, 500);
            field.Focus();
            field.Type("bel");
            Assert.Equal("Annabel", field.Text);
        }
    }

    /// <summary>The system opens its own windows for typing, such as a list of words, beside the caret.</summary>
    [Fact]
    public void TheCaretsPlaceIsWhereTheNextLetterGoes()
    {
        // Half the size of the 768 by 1366 layout, so places are halved: the label starts at 100 +
        // 10, which gives 55 on the screen.
        Screen.Resize(384, 683);
        TextField field = Box<TextField>(Root.Transform, 100, 200, 300, 60);
        field.Label = Box<Label>(field.Transform, 10, 0, 280, 60);
        field.Focus();
        Assert.Equal((new Vector2(55, 100), new Vector2(55, 130)), field.CaretPlace);
        field.Type("word");
        Assert.Equal(55f + (field.Label.Typed.CaretAt(4) / 2f), field.CaretPlace.Lower.X, 0.01f);
        // A text that is too long scrolls, and the caret stays inside the field.
        field.Type(new string('w', 100));
        // The label's right edge is at 390, or 195 on the screen.
        Assert.InRange(field.CaretPlace.Lower.X, 150f, 195f);
    }

    /// <summary>The key press that leads to the next field must not reach that field as well.</summary>
    [Fact]
    public void ReturnAndTabLeadFromFieldToField()
    {
        TextField name = Box<TextField>(Root.Transform, 0, 0, 300, 60);
        TextField password = Box<TextField>(Root.Transform, 0, 100, 300, 60);
        (name.NextField, password.NextField) = (password, name);
        // Focus changes while Enter is being handled. If password received the same key, it would
        // submit as well and add an empty entry to Lines.
        name.Submitted += _ => password.Focus();
        password.Submitted += Lines.Add;
        name.Focus();
        foreach (Key key in (Key[])[Key.Tab, Key.Tab, Key.Enter])
        {
            InputFeed.Press(key);
            Headless.Frames(1);
            Lines.Add(name.IsFocused ? "name" : password.IsFocused ? "password" : "nowhere");
        }
        Assert.Equal("password name password", Read());
    }

    [Fact]
    public void WholeWordsCanBeDeletedAndTheOlderClipboardKeysWork()
    {
        TextField field = Box<TextField>(Root.Transform, 0, 0, 600, 60);
        field.Label = Box<Label>(field.Transform, 0, 0, 600, 60);
        field.Text = "one two, three";
        field.Focus();
        Assert.Equal("one two, ", After(new KeyPress(Key.Backspace, Command: true)));
        Assert.Equal("one ", After(new KeyPress(Key.Backspace, Command: true)));
        // The caret jumps to the start of the text, so the next deletion takes "one" and leaves
        // the space.
        Assert.Equal("one ", After(new KeyPress(Key.Left, Command: true)));
        Assert.Equal(" ", After(new KeyPress(Key.Delete, Command: true)));
        field.Text = "fast car";
        // Between the "c" and the "a". Two quick taps there select the whole word, which Shift and
        // Delete then cut.
        float car = field.Label.Typed.CaretAt(6);
        Tap(car, 30);
        Tap(car, 30);
        Assert.Equal("fast ", After(new KeyPress(Key.Delete, Shift: true)));
        Assert.Equal("fast carcar", After(new KeyPress(Key.Insert, Shift: true), new KeyPress(Key.Insert, Shift: true)));
        // Two slow clicks only move the caret.
        Headless.Run(1);
        Tap(car, 30);
        Headless.Run(1);
        Tap(car, 30);
        Assert.Equal("fast ccararcar", After(new KeyPress(Key.Insert, Shift: true)));

        // Feeds the presses before a single frame, so they must be handled in their order within
        // that frame.
        string After(params KeyPress[] presses)
        {
            foreach (KeyPress press in presses)
                InputFeed.KeyDown(press);
            Headless.Frames(1);
            return field.Text;
        }
    }
}
