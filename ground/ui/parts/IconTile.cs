using System.Numerics;
using Engine;

/// <summary>The colour of an icon tile.</summary>
public enum TileColor
{
    Blue,
    Amber,
    Coral,
    Violet,
    Mint,
    Ice,
    Silver,

    /// <summary>For something that the player doesn't have yet.</summary>
    Dim,
}

/// <summary>A painted object or a white icon on a coloured tile. The tile can also show a level and a padlock.</summary>
public sealed class IconTile : Component
{
    // A painted object fills its tile. A white icon leaves more room around it.
    private const float PaintedShare = 0.84f;
    private const float FlatShare = 0.62f;

    /// <summary>How far a painted object moves up, so that the pill doesn't cover its feet.</summary>
    private const float PillLift = 3.5f;

    private Shape face = null!;
    private Image icon = null!;
    private Image shade = null!;
    private Label? level;
    private Shape? pill;
    private SceneObject? padlock;

    public TileColor Color
    {
        get;
        set
        {
            field = value;
            face.Surface = TileSurfaces.Of(value);
        }
    }

    /// <summary>Text of the pill on the lower edge, such as a level; empty for none.</summary>
    public string Level
    {
        get => level?.Text ?? "";
        set => SetLevel(value);
    }

    public bool IsLocked
    {
        get => padlock is { Active: true };
        set
        {
            if (value && padlock == null)
                padlock = MakePadlock();
            if (padlock != null)
                padlock.Active = value;
        }
    }

    public static IconTile Create(Transform parent, string iconName, TileColor color = TileColor.Blue)
    {
        SceneObject o = SceneObject.Ui("Tile", parent);
        Shape face = o.Add<Shape>();
        IconTile tile = o.Add<IconTile>();
        tile.face = face;
        // The hard shadow of a white icon. A painted object has none.
        tile.shade = Pictures.Icon(o.Transform, iconName, Engine.Color.Hex(0x0A0E2A, 0.32f), "Shade");
        tile.icon = Pictures.Icon(o.Transform, iconName);
        tile.SetIcon(iconName);
        tile.Color = color;
        return tile;
    }

    public void SetIcon(string iconName) => SetIcon(Icons.Get(iconName));

    public void SetIcon(Picture picture)
    {
        icon.Picture = picture;
        shade.Picture = picture;
        shade.Object.Active = picture is Icon { IsFlat: true };
        Fit();
    }

    protected override void OnResized() => WidenPill();

    private static void Fit(RectTransform rect, float share, float lift)
    {
        rect.AnchorMin = new Vector2((1f - share) / 2f);
        rect.AnchorMax = new Vector2((1f + share) / 2f);
        rect.SizeDelta = Vector2.Zero;
        rect.AnchoredPosition = new Vector2(0f, Look.Px(lift));
    }

    private void Fit()
    {
        bool isFlat = shade.Object.Active;
        float share = isFlat ? FlatShare : PaintedShare;
        Fit(icon.Rect, share, isFlat || Level.Length == 0 ? 0f : PillLift);
        Fit(shade.Rect, share, -2f);
    }

    private void SetLevel(string text)
    {
        if (text == Level)
            return;
        if (level == null)
        {
            pill = Pictures.Surface(Transform, TileSurfaces.LevelPill, "Level").Held(Align.Bottom, 0f, -8f, 40f, 20f);
            level = Texts.Add(pill.Transform, "", Look.Caption, align: Align.Center);
            level.AutoSize = false;
            level.Bold = true;
            level.Rect.Fill();
        }
        level.Text = text;
        pill!.Object.Active = text.Length > 0;
        WidenPill();
        Fit();
    }

    private void WidenPill()
    {
        if (level != null)
            pill!.Rect.Width = System.MathF.Max(Look.Px(32f), level.TextSize.X + Look.Px(16f));
    }

    private SceneObject MakePadlock()
    {
        Shape disc = Pictures.Surface(Transform, TileSurfaces.LockDisc, "Locked").Held(Align.BottomRight, -7f, -5f, 24f, 24f);
        Pictures.Icon(disc.Transform, "lock-simple").Held(Align.Center, 0f, 0f, 14f, 14f);
        return disc.Object;
    }
}
