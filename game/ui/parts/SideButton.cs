/*
 * Makes a round glass button out of a surface that carries the button, its sound, an icon, a
 * caption and a badge. Create wires these together and is what fills the fields, so a button added
 * in another way has none of them. Changes of state then act on the face alone, and SetIcon swaps
 * the picture later.
 */
using Engine;

/// <summary>A round button at the side of the race, with its caption below and a badge for news.</summary>
public sealed class SideButton : Button
{
    private static readonly Surface disc = Surfaces.Glass with { Corner = Surface.Round, Light = Color.Clear };

    private Image icon = null!;

    public Badge Badge { get; private set; } = null!;

    public Label Caption { get; private set; } = null!;

    public static SideButton Create(Transform parent, string iconName, Color color, string caption, string name)
    {
        Shape face = Pictures.Surface(parent, disc, name);
        face.Rect.Size = Look.Px(50f, 50f);
        SideButton button = face.Object.Add<SideButton>();
        face.Object.Add<GlobalButtonSound>();
        button.icon = Pictures.Icon(face.Transform, iconName, color).Held(Align.Center, 0f, 0f, 28f, 28f);
        // The negative offset puts the caption outside the disc: 19 high and 20 down, it ends 1
        // below the lower edge.
        button.Caption = Texts.OnRoad(face.Transform, caption, Look.Caption, name: "Caption").Held(Align.Bottom, 0f, -20f, 78f, 19f);
        button.Badge = Badge.Create(face.Transform, 0).Held(Align.TopRight, -5f, -4f, 22f, 22f);
        // Pressed is not Hovered, so a press takes the brightness back to 1 while the button
        // shrinks to 0.94, from 50 to 47 across.
        button.StateChanged += state =>
        {
            face.Brightness = state == ButtonState.Hovered ? 1.15f : 1f;
            Motion.Scale(button, state == ButtonState.Pressed ? 0.94f : 1f);
        };
        return button;
    }

    public void SetIcon(string iconName, Color color)
    {
        icon.Picture = Icons.Get(iconName);
        icon.Color = color;
    }
}
