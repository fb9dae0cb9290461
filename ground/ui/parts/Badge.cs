using System.Globalization;
using Engine;

/// <summary>A mark at the corner of a button: a red counter for prizes that wait, or a small dot for news.</summary>
public sealed class Badge : Component
{
    /// <summary>The <see cref="Count"/> of a badge that is only a dot.</summary>
    public const int Dot = -1;

    private static readonly Surface disc = new()
    {
        Fill = [Palette.Badge],
        Corner = Surface.Round,
        Line = Color.White,
        LineWidth = Look.Px(2f),
    };

    private static readonly Surface dotDisc = disc with { Fill = [Palette.Mint] };

    private Shape face = null!;
    private SceneObject dot = null!;
    private Label label = null!;
    private int count;

    /// <summary>The number to show, at most 99, or <see cref="Dot"/>. At 0 the badge is hidden.</summary>
    public int Count
    {
        get => count;
        set
        {
            Object.Active = value != 0;
            if (count == value)
                return;
            count = value;
            face.Surface = value > 0 ? disc : null;
            dot.Active = value <= 0;
            label.Text = value > 0 ? int.Min(value, 99).ToString(CultureInfo.InvariantCulture) : "";
        }
    }

    /// <summary>Creates a badge on the upper right corner of its parent.</summary>
    public static Badge Create(Transform parent, int count = Dot, string name = "Badge")
    {
        Shape face = Pictures.Surface(parent, disc, name).Held(Align.TopRight, -8f, -8f, 22f, 22f);
        Badge badge = face.Object.Add<Badge>();
        badge.face = face;
        badge.dot = Pictures.Surface(face.Transform, dotDisc, "Dot").Held(Align.Center, 0f, 0f, 13f, 13f).Object;
        badge.label = Texts.Add(face.Transform, "", Look.Caption, Color.White, Align.Center);
        badge.label.AutoSize = false;
        badge.label.Bold = true;
        badge.label.Rect.Fill();
        badge.Count = count;
        return badge;
    }
}
