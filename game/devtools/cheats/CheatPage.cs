using System;
using Engine;

/// <summary>One page of the cheat panel: sections with three buttons in a row.</summary>
public sealed class CheatPage : Component
{
    private const float Side = 12f;
    private const float ButtonHeight = 52f;

    private Transform rows = null!;
    private Transform? grid;
    private SceneObject panel = null!;

    /// <param name="parent">Where the page lies.</param>
    /// <param name="title">The page's name.</param>
    /// <param name="panel">The whole panel, which closes when a button opens a window.</param>
    public static CheatPage Create(Transform parent, string title, SceneObject panel)
    {
        ScrollView view = ScrollList.Create(parent, side: Side, name: title + "Page");
        CheatPage page = view.Object.Add<CheatPage>();
        page.rows = view.Content!;
        page.panel = panel;
        return page;
    }

    public void Section(string title)
    {
        grid = null;
        Texts.Add(rows, title, Look.Body, Palette.Text2, name: title).Sized(400f, 24f);
    }

    /// <summary>A line of text across the page.</summary>
    public Label Line(string name)
    {
        grid = null;
        return Texts.Add(rows, "", Look.Name, name: name).Sized(400f, 26f);
    }

    public TextField Field(string placeholder, string name)
    {
        grid = null;
        return InputField.Create(rows, placeholder, name: name).Sized(400f, 46f);
    }

    public ActionButton Add(string caption, Action press)
    {
        grid ??= AddGrid();
        string name = "Cheat " + caption.Replace('\n', ' ');
        ActionButton button = ActionButton.Create(grid, name, caption, size: Look.Body);
        button.Clicked += press;
        return button;
    }

    /// <summary>Adds a button that opens a window. It also closes the panel, which would cover the window.</summary>
    public void Open(string caption, Action press) => Add(caption, () =>
    {
        panel.Active = false;
        press();
    });

    private Transform AddGrid()
    {
        Grid added = SceneObject.Ui("Buttons", rows).Add<Grid>();
        added.Columns = 3;
        added.CellSize = Look.Px(150f, ButtonHeight);
        added.Spacing = Look.Px(8f, 8f);
        added.StretchesCells = true;
        added.FitsContent = true;
        return added.Transform;
    }
}
