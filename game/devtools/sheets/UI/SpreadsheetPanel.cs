using System;
using Engine;

namespace Quorvi.GoogleDriveAccess.UI;

/// <summary>Builds the spreadsheet panel: access to the document service, the list of sheets, and buttons that change all of them.</summary>
public static class SpreadsheetPanel
{
    private const int OverEverything = 890;

    private static readonly Surface ground = new() { Fill = [Palette.Well], Corner = Look.Px(16f) };

    public static SceneObject Build()
    {
        SceneObject root = SceneObject.Ui("Spreadsheets").Filling();
        root.Add<UiRoot>().SortOrder = OverEverything;
        Transform panel = Pictures.Panel(root.Transform, Surfaces.Popup, "Panel").Filling(12f, 24f, 12f, 24f).Transform;
        Texts.Add(panel, "Tables from spreadsheets", Look.PanelTitle).Strip(16f, 32f, 24f, 60f);
        Button(panel, "Close", "x", () => root.Active = false).Held(Align.TopRight, 12f, 12f, 40f, 40f);
        Control control = BuildAccess(panel);
        TSVFileItemList list = BuildList(panel);
        control.result = BuildTools(panel, list);
        return root;
    }

    private static Control BuildAccess(Transform panel)
    {
        Shape box = Pictures.Surface(panel, ground, "Access").Strip(62f, 152f, 24f, 24f);
        Control control = box.Object.Add<Control>();
        control.authStatusLabel = Texts.Add(box.Transform, "", Look.Second, align: Align.TopLeft, name: "Status").Filling(16f, 12f, 190f, 62f);
        control.authStatusLabel.Markup = false;
        control.authStatusLabel.Wraps = true;
        control.authButtonLabel = Button(box.Transform, "Auth", null, control.AuthAction, ButtonKind.Main).Held(Align.TopRight, 14f, 16f, 160f, 50f);
        control.passwordField = InputField.Create(box.Transform, "Password of the key file", name: "Password").LowerStrip(10f, 44f, 12f, 12f);
        control.passwordField.IsSecret = true;
        control.inputField = InputField.Create(panel, "Name of a sheet", name: "Sheet").LowerStrip(214f, 46f, 24f, 200f);
        Button(panel, "Test load", null, control.TestLoad).Held(Align.BottomRight, 24f, 212f, 160f, 48f);
        return control;
    }

    private static TSVFileItemList BuildList(Transform panel)
    {
        ScrollView view = ScrollList.Create(panel, side: 24f, name: "Sheets").Filling(0f, 224f, 0f, 270f);
        TSVFileItemList list = view.Object.Add<TSVFileItemList>();
        list.anchor = view.Content!;
        list.listPrefab = new Template<TSVFileItem>(nameof(TSVFileItem), TSVFileItem.Build);
        return list;
    }

    /// <summary>Returns the label at the bottom, which shows the results of "Test load" and "Update all tables".</summary>
    private static Label BuildTools(Transform panel, TSVFileItemList list)
    {
        SceneObject said = SceneObject.Ui("Said", panel);
        said.Add<LoggerUI>();
        said.Add<Mask>().LowerStrip(14f, 126f, 24f, 24f);
        // Switched off, so that the loader doesn't start the game. Only its tools for tables are needed here.
        LoaderManager loader = new SceneObject("TableTools", panel) { Active = false }.Add<LoaderManager>();
        loader.debug = Texts.Add(said.Transform, "", Look.Caption, Palette.Text2, Align.BottomLeft).Filling();
        loader.debug.AutoSize = false;
        loader.debug.Markup = false;
        Button(panel, "Update all tables", null, loader.Content, ButtonKind.Step).Held(Align.BottomLeft, 24f, 152f, 260f, 50f);
        Button(panel, "Clear cache", null, list.ClearCache, ButtonKind.Danger).Held(Align.BottomRight, 24f, 152f, 160f, 50f);
        return loader.debug;
    }

    private static ActionButton Button(Transform parent, string name, string? icon, Action action, ButtonKind kind = ButtonKind.Neutral)
    {
        ActionButton button = icon == null ? ActionButton.Create(parent, name, name, kind) : ActionButton.Square(parent, name, icon);
        button.Clicked += action;
        return button;
    }
}
