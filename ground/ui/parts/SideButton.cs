using Engine;

/// <summary>A round button at the side of the race, with its caption below and a badge for news.</summary>
public sealed class SideButton : Button
{
    /// <summary>In the units of the design; <see cref="Look"/> converts them.</summary>
    public const float Size = 50f;

    private const float LockedOpacity = 0.45f;

    /// <summary>The caption is wider than the button, but still leaves a little room to the edge of the screen.</summary>
    private const float CaptionWidth = 68f;

    private static readonly Surface disc = Surfaces.Glass with { Corner = Surface.Round, Light = Color.Clear };

    private Headshake headshake = null!;
    private SceneObject padlock = null!;

    public Image Icon { get; private set; } = null!;

    public Badge Badge { get; private set; } = null!;

    public Label Caption { get; private set; } = null!;

    public string Text
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    } = "";

    /// <summary>The text of a locked button, such as "Stage 12"; else empty. A locked button still raises <see cref="Button.Clicked"/>.</summary>
    public string Condition
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    } = "";

    public static SideButton Create(Transform parent, string iconName, string caption, string name)
    {
        Shape face = Pictures.Surface(parent, disc, name);
        face.Rect.Size = Look.Px(Size, Size);
        SideButton button = face.Object.Add<SideButton>();
        face.Object.Add<GlobalButtonSound>();
        button.headshake = face.Object.Add<Headshake>();
        button.Icon = Pictures.Icon(face.Transform, iconName).Held(Align.Center, 0f, 0f, 36f, 36f);
        Shape lockDisc = Pictures.Surface(face.Transform, TileSurfaces.LockDisc, "Locked").Held(Align.BottomRight, -4f, -2f, 22f, 22f);
        Pictures.Icon(lockDisc.Transform, "lock-simple").Held(Align.Center, 0f, 0f, 13f, 13f);
        button.padlock = lockDisc.Object;
        button.Caption = Texts.OnRoad(face.Transform, caption, Look.Caption, name: "Caption").Held(Align.Bottom, 0f, -20f, CaptionWidth, 19f);
        button.Caption.CatchesTaps = true;
        button.Badge = Badge.Create(face.Transform, 0).Held(Align.TopRight, -5f, -4f, 22f, 22f);
        button.StateChanged += state =>
        {
            face.Brightness = state == ButtonState.Hovered ? 1.15f : 1f;
            Motion.Scale(button, state == ButtonState.Pressed ? 0.94f : 1f);
        };
        button.Text = caption;
        return button;
    }

    protected override void OnClick() => headshake.Answer(Condition.Length > 0);

    private void Refresh()
    {
        bool locked = Condition.Length > 0;
        Icon.Color = Color.White.Fade(locked ? LockedOpacity : 1f);
        padlock.Active = locked;
        Caption.Text = locked ? Condition : Text;
    }
}
