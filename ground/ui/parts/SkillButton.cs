/*
 * Builds the button from stacked parts and restyles them together whenever the phase of the skill
 * changes. Create makes the parts once, keeps references to them and calls Show for the starting
 * phase. After that, setting Phase calls Show again, which switches parts on or off, recolours
 * them and sets their sizes. Share and Text only pass through to the progress ring and the label,
 * so the caller has to keep feeding them while the skill runs or cools.
 */
using Engine;

/// <summary>The state of a skill, as its button shows it.</summary>
public enum SkillLook
{
    /// <summary>White ring: can be started.</summary>
    Ready,

    /// <summary>Mint ring that runs out.</summary>
    Running,

    /// <summary>White arc that closes, dim icon.</summary>
    Cooling,
}

/// <summary>The round button of a race skill.</summary>
public sealed class SkillButton : Button
{
    private static readonly Surface readyRing = new()
    {
        Fill = [Color.White],
        Corner = Surface.Round,
        Glow = Color.White.Fade(0.4f),
        GlowBlur = Look.Px(12f),
    };

    private static readonly Surface coolingFace = new() { Fill = [Color.Hex(0x222C62)], Corner = Surface.Round };

    private Shape ring = null!;
    private ProgressRing progress = null!;
    private Shape face = null!;
    private Image icon = null!;
    private Label label = null!;
    private Surface colored = null!;

    /// <summary>How much of the ring is drawn: from 1 to 0 while the skill runs, from 0 to 1 while it cools.</summary>
    public float Share
    {
        get => progress.Value;
        set => progress.Value = value;
    }

    /// <summary>The time left.</summary>
    public string Text
    {
        get => label.Text;
        set => label.Text = value;
    }

    public SkillLook Phase
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    public static SkillButton Create(Transform parent, string iconName, TileColor color, string name)
    {
        SceneObject o = SceneObject.Ui(name, parent);
        o.Rect.Size = Look.Px(64f, 64f);
        SkillButton button = o.Add<SkillButton>();
        button.ring = Pictures.Surface(o.Transform, readyRing, "Ring").Filling();
        button.progress = ProgressRing.Create(o.Transform, Palette.MintText).Filling();
        // The with expression makes a copy, so the tile's own surface keeps its lip. Show puts
        // this copy back on the face after cooling.
        button.colored = TileSurfaces.Of(color) with { Corner = Surface.Round, LipHeight = 0f, Lip = Color.Clear };
        button.face = Pictures.Surface(o.Transform, button.colored, "Face");
        button.icon = Pictures.Icon(button.face.Transform, iconName);
        button.label = Texts.Add(o.Transform, "", Look.Second, align: Align.Center).Heavy();
        button.label.AutoSize = false;
        button.label.Outline = Look.BarOutline;
        button.label.Held(Align.Center, 0f, -11f, 60f, 20f);
        button.StateChanged += state => Motion.Scale(button, state == ButtonState.Pressed ? 0.94f : 1f);
        // Phase still has its default, Ready, the first value of the enum. Its setter hasn't run
        // yet, so the parts need this call to match it.
        button.Show();
        return button;
    }

    private void Show()
    {
        bool ready = Phase == SkillLook.Ready;
        ring.Object.Active = ready;
        progress.Object.Active = !ready;
        label.Object.Active = !ready;
        progress.Color = Phase == SkillLook.Running ? Palette.MintText : Color.White;
        label.Color = Phase == SkillLook.Running ? Palette.MintText : Color.White;
        face.Surface = Phase == SkillLook.Cooling ? coolingFace : colored;
        // The margin around the face grows from 3 to 5.5, so the face shrinks from 58 to 53 of the
        // 64 units and bares more of the progress ring.
        float edge = ready ? 3f : 5.5f;
        face.Filling(edge, edge, edge, edge);
        icon.Color = Color.White.Fade(Phase == SkillLook.Cooling ? 0.6f : 1f);
        float size = ready ? 43f : 24f;
        icon.Held(Align.Center, 0f, 0f, size, size);
        // Held has just centred the icon, so this shift has to come after it. On the way back to
        // Ready, Held alone undoes the shift.
        if (!ready)
            icon.Rect.AnchoredPosition = Look.Px(0f, 8f);
    }
}
