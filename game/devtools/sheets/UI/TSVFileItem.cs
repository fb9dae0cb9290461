using System.Globalization;
using Engine;

namespace Quorvi.GoogleDriveAccess.UI;

/// <summary>A row of the panel: one sheet, when it was last fetched, and the button that fetches it.</summary>
public sealed class TSVFileItem : Component
{
    public TSVFileItemList? parent;
    public string internalName = "";
    public Label nameDisplay = null!;
    public Label internalNameDisplay = null!;
    public Label lastModifiedDateDisplay = null!;
    public Image statusIndicator = null!;

    public enum UpdateStatus
    {
        Ready = 0,
        Working = 1,
        Error = 2,
    }

    public static TSVFileItem Build(Transform? parent)
    {
        Shape face = Pictures.Surface(parent!, Surfaces.Row, "Sheet").Sized(468f, 56f);
        var item = face.Object.Add<TSVFileItem>();
        item.statusIndicator = Pictures.Icon(face.Transform, "disc", Palette.Mint, "Status").Held(Align.Left, 12f, 0f, 20f, 20f);
        item.nameDisplay = Texts.Add(face.Transform, "", Look.Name).At(44f, 8f, 210f, 22f);
        item.internalNameDisplay = Texts.Add(face.Transform, "", Look.Caption, Palette.Text2).At(44f, 31f, 210f, 16f);
        item.nameDisplay.Markup = item.internalNameDisplay.Markup = false;
        item.lastModifiedDateDisplay = Texts.Add(face.Transform, "", Look.Caption, align: Align.Right).Held(Align.Right, 70f, 0f, 110f, 40f);
        ActionButton.Square(face.Transform, "Refresh", "arrows-clockwise").Held(Align.Right, 10f, 0f, 42f, 42f).Clicked += item.RefreshAction;
        return item;
    }

    public void Setup(TSVFileItemList parent) => this.parent = parent;

    public void Set(TSVFile file)
    {
        internalName = file.internalName;
        nameDisplay.Text = file.displayName;
        internalNameDisplay.Text = internalName;
        lastModifiedDateDisplay.Text = file.modifiedDate?.ToString("yyyy'/'MM'/'dd\nHH':'mm':'ss", CultureInfo.InvariantCulture) ?? "Never";
    }

    public void SetStatus(UpdateStatus status) => statusIndicator.Color = status switch
    {
        UpdateStatus.Error => Palette.Coral,
        UpdateStatus.Working => Palette.Amber,
        _ => Palette.Mint,
    };

    public void RefreshAction()
    {
        SetStatus(UpdateStatus.Working);
        parent?.TSVRefreshRequestFor(internalName);
    }
}
