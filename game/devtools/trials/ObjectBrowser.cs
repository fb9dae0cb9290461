/*
 * Lets a developer walk through live objects, one level at a time. Open puts an object on the path
 * and Leave takes it off; both end in Show, which replaces the rows with new ones for the top of
 * the path. ObjectParts finds the values and methods by reflection. Each value row leaves an
 * action in the live list, and Refresh runs these on a timer, so the texts follow the objects.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using Engine;

/// <summary>Shows the fields and properties of components. Developers can change some fields and call some methods.</summary>
public sealed class ObjectBrowser : Component
{
    private const float EverySeconds = 0.2f;
    private const int InPage = 40;

    /// <summary>
    /// The way from the first list to the one on the screen. From keeps the start of a page, so
    /// that going back from a later page shows the earlier one.
    /// </summary>
    private readonly Stack<(object Shown, string Title, int From)> path = [];
    private readonly List<Action> live = [];
    private ScrollView list = null!;
    private Label title = null!;
    private ActionButton back = null!;
    private Transform? buttons;

    private Transform Rows => list.Content!;

    /// <param name="parent">The object that the browser fills.</param>
    /// <param name="name">Written above the list.</param>
    /// <param name="components">The components that the first list shows.</param>
    public static ObjectBrowser Create(Transform parent, string name, params Component[] components)
    {
        Shape panel = Pictures.Panel(parent, Surfaces.Screen, nameof(ObjectBrowser)).Filling();
        ObjectBrowser browser = panel.Object.Add<ObjectBrowser>();
        browser.title = Texts.Add(panel.Transform, name, Look.PanelTitle, name: "Title").Strip(12f, 40f, 76f, 16f);
        browser.back = ActionButton.Square(panel.Transform, "Back", "caret-left").At(14f, 10f, 46f, 44f);
        browser.back.Clicked += browser.Leave;
        browser.list = ScrollList.Create(panel.Transform).Filling(0f, 64f, 0f, 0f);
        // Show uses the title, the back button and the list, so they are set before this call.
        browser.Open(components, name);
        return browser;
    }

    public void Open(object shown, string name, int from = 0)
    {
        path.Push((shown, name, from));
        Show();
    }

    protected override void OnStart() => CallEvery(EverySeconds, Refresh);

    /// <summary>
    /// Needs at least two entries, as Show peeks at what is left. Show hides the back button while
    /// there is only one.
    /// </summary>
    private void Leave()
    {
        path.Pop();
        Show();
    }

    private void Show()
    {
        (object shown, string name, int from) = path.Peek();
        title.Text = name;
        back.Object.Active = path.Count > 1;
        live.Clear();
        // The old grid is removed with the rows, so the next button has to make a new one.
        buttons = null;
        list.Position = new(0f, 1f);
        while (Rows.ChildCount > 0)
        {
            SceneObject row = Rows.GetChild(0).Object;
            // Detaching the row lowers ChildCount, so the loop ends no matter when Destroy takes
            // effect.
            row.Transform.SetParent(null);
            row.Destroy();
        }
        if (shown is IList many)
            ShowList(many, name, from);
        else
            ShowObject(shown);
        Refresh();
    }

    /// <summary>
    /// Shows a page of up to 40 entries. With 100 entries the pages start at 0, 40 and 80; the last
    /// has no Next button, as 80 + 40 is not below 100.
    /// </summary>
    private void ShowList(IList many, string name, int from)
    {
        for (int i = from; i < Math.Min(many.Count, from + InPage); i++)
        {
            // The closures would share the loop's i, so each row gets its own copy. The list may
            // shrink later, so the index is checked at each read.
            int at = i;
            string caption = many[i] is Component component ? component.GetType().Name : ObjectParts.NameOf(many[i], i);
            AddValue(caption, () => at < many.Count ? many[at] : null);
        }
        if (from + InPage < many.Count)
            AddButton("Next " + InPage, () => Open(many, name, from + InPage));
    }

    private void ShowObject(object shown)
    {
        foreach (ObjectParts.Value value in ObjectParts.ValuesOf(shown))
        {
            if (value.Write == null)
                AddValue(value.Name, value.Read);
            else
                AddField(value);
        }
        foreach ((string name, Action call) in ObjectParts.ActionsOf(shown))
        {
            AddButton(name, () =>
            {
                call();
                // The call may have changed which values can be opened, so the rows are built
                // again.
                Show();
            });
        }
    }

    /// <summary>Adds a row for a value. If the value has parts of its own, a tap opens it.</summary>
    private void AddValue(string name, Func<object?> read)
    {
        Shape row = Pictures.Surface(Rows, Surfaces.Row, name).Sized(400f, 46f);
        Texts.Add(row.Transform, name, Look.Body, Palette.Text2, name: "Name").Filling(14f, 0f, 290f, 0f).Markup = false;
        Label label = Texts.Add(row.Transform, "", Look.Body, align: Align.Right, name: "Value").Filling(220f, 0f, 14f, 0f);
        label.Markup = false;
        live.Add(() => label.Text = ObjectParts.Describe(read()));
        // Decided once for each row: a value that is null now cannot be opened until Show runs
        // again.
        if (ObjectParts.IsPlain(read()))
            return;
        label.Color = Palette.Ice;
        row.Object.Add<Button>().Clicked += () =>
        {
            if (read() is { } part)
                Open(part, name);
        };
    }

    /// <summary>
    /// Needs a value with a writer. A text that the writer cannot parse changes nothing, and
    /// Refresh then puts the present value back.
    /// </summary>
    private void AddField(ObjectParts.Value value)
    {
        SceneObject row = SceneObject.Ui(value.Name, Rows);
        row.Rect.Size = Look.Px(400f, 46f);
        Texts.Add(row.Transform, value.Name, Look.Body, Palette.Text2, name: "Name").Filling(14f, 0f, 290f, 0f).Markup = false;
        TextField field = InputField.Create(row.Transform, "", name: "Field " + value.Name).Filling(230f, 0f, 0f, 0f);
        field.Ended += value.Write;
        live.Add(() =>
        {
            // Without this check the timer would overwrite a text while it is being typed.
            if (!field.IsFocused)
                field.Text = ObjectParts.Describe(value.Read());
        });
    }

    private void AddButton(string name, Action press)
    {
        if (buttons == null)
        {
            Grid grid = SceneObject.Ui("Buttons", Rows).Add<Grid>();
            grid.Columns = 2;
            grid.CellSize = Look.Px(200f, 50f);
            grid.Spacing = Look.Px(8f, 8f);
            grid.StretchesCells = true;
            grid.FitsContent = true;
            buttons = grid.Transform;
        }
        ActionButton.Create(buttons, name, name, ButtonKind.Step, Look.Body).Clicked += press;
    }

    private void Refresh()
    {
        foreach (Action show in live)
            show();
    }
}
