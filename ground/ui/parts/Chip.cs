using System;
using Engine;

/// <summary>A small pill with a few words: a level, a time left, "Popular". As wide as its text.</summary>
public sealed class Chip : Component
{
    private Label label = null!;

    /// <summary>May begin with an icon: "&lt;icon=timer&gt; 5h 12m".</summary>
    public string Text
    {
        get => label.Text;
        set
        {
            if (label.Text == value)
                return;
            label.Text = value;
            Widen();
        }
    }

    public Label Label => label;

    public static Chip Create(Transform parent, string text, Surface? surface = null, float height = 22f, string name = "Chip")
    {
        Shape face = Pictures.Surface(parent, surface ?? TileSurfaces.LevelPill, name);
        face.Rect.Size = Look.Px(40f, height);
        Chip chip = face.Object.Add<Chip>();
        chip.label = Texts.Add(face.Transform, text, height < 30f ? Look.Caption : Look.Body, surface == Surfaces.Ribbon ? Palette.OnAmber : null, Align.Center);
        chip.label.AutoSize = false;
        chip.label.Bold = true;
        chip.label.Rect.Fill();
        chip.Widen();
        return chip;
    }

    protected override void OnResized() => Widen();

    private void Widen() => Rect.Width = MathF.Ceiling(label.TextSize.X + (Rect.Size.Y * 0.8f));
}
