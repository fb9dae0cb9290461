using Engine;

/// <summary>The state of a row in a list.</summary>
public enum RowState
{
    Normal,

    /// <summary>Something in it can be claimed: mint edge.</summary>
    Ready,

    /// <summary>A milestone is due: amber edge.</summary>
    Milestone,

    /// <summary>Not open yet: dashed edge.</summary>
    Locked,

    /// <summary>The player's own row.</summary>
    Own,
}

/// <summary>A row of a list: a tile, a name with a text below it, and room for a button.</summary>
public sealed class ListRow : Component
{
    private Shape face = null!;
    private float height;

    public IconTile Tile { get; private set; } = null!;

    public Label Name { get; private set; } = null!;

    /// <summary>The line below the name.</summary>
    public Label Line { get; private set; } = null!;

    /// <summary>The button on the right; null until <see cref="AddAction"/> is called.</summary>
    public ActionButton? Action { get; private set; }

    public RowState State
    {
        get;
        set
        {
            field = value;
            face.Surface = value switch
            {
                RowState.Ready => Surfaces.ReadyRow,
                RowState.Milestone => Surfaces.MilestoneRow,
                RowState.Locked => Surfaces.LockedRow,
                RowState.Own => Surfaces.OwnRow,
                _ => Surfaces.Row,
            };
            Tile.IsLocked = value == RowState.Locked;
            Name.Color = value == RowState.Own ? Palette.OnAmber : Palette.Text;
            Line.Color = value == RowState.Own ? Palette.OnAmber : Palette.Text2;
        }
    }

    /// <param name="height">In the units of the design. 64 has room for two lines of text, 84 for three.</param>
    public static ListRow Create(Transform parent, string icon, TileColor color, string name, string line, float height = 64f)
    {
        Shape face = Pictures.Panel(parent, Surfaces.Row, "Row");
        face.Rect.Size = Look.Px(516f, height);
        ListRow row = face.Object.Add<ListRow>();
        row.face = face;
        row.height = height;
        float tile = float.Min(60f, height - 24f);
        row.Tile = IconTile.Create(face.Transform, icon, color).Held(Align.Left, 12f, 0f, tile, tile);
        float left = tile + 24f;
        row.Name = Texts.Add(face.Transform, name, Look.Name, name: "Name").At(left, (height - 39f) / 2f, 220f, 21f);
        row.Line = Texts.Add(face.Transform, line, Look.Second, Palette.Text2, name: "Line").At(left, ((height - 39f) / 2f) + 20f, 250f, 18f);
        return row;
    }

    public ActionButton AddAction(string text, ButtonKind kind = ButtonKind.Step, float width = 116f, string name = "Action")
    {
        Action = ActionButton.Create(Transform, name, text, kind).Held(Align.Right, 12f, 0f, width, float.Min(56f, height - 26f));
        Action.Rect.AnchoredPosition += Look.Px(0f, 2f);
        return Action;
    }
}
