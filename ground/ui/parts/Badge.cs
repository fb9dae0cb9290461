using System.Globalization;
using Engine;

/// <summary>A round counter at the corner of something that has news.</summary>
public sealed class Badge : Component
{
    private static readonly Surface disc = new()
    {
        Fill = [Palette.Badge],
        Corner = Surface.Round,
        Line = Color.White,
        LineWidth = Look.Px(2f),
    };

    private Label label = null!;
    private int count = -1;

    /// <summary>The number to show, at most 99. Below 0 the badge shows "!", and at 0 it is hidden.</summary>
    public int Count
    {
        get => count;
        set
        {
            Object.Active = value != 0;
            if (count == value)
                return;
            count = value;
            label.Text = value < 0 ? "!" : value > 99 ? "99" : value.ToString(CultureInfo.InvariantCulture);
        }
    }

    /// <summary>Creates a badge on the upper right corner of its parent.</summary>
    public static Badge Create(Transform parent, int count = -1, string name = "Badge")
    {
        Shape face = Pictures.Surface(parent, disc, name).Held(Align.TopRight, -8f, -8f, 22f, 22f);
        Badge badge = face.Object.Add<Badge>();
        badge.label = Texts.Add(face.Transform, "!", Look.Caption, Color.White, Align.Center);
        badge.label.AutoSize = false;
        badge.label.Bold = true;
        badge.label.Rect.Fill();
        badge.Count = count;
        return badge;
    }
}
