using System;
using System.Numerics;
using Engine;

/// <summary>A white bubble that explains what it points at.</summary>
public sealed class Tooltip : Component
{
    private Label title = null!;
    private Label text = null!;

    public static Tooltip Create(Transform parent, string title, string text, float width = 236f, string name = "Tip")
    {
        Shape face = Pictures.Surface(parent, Surfaces.Tip, name);
        Tooltip tip = face.Object.Add<Tooltip>();
        Shape nose = Pictures.Surface(face.Transform, Surfaces.Tip with { Corner = Look.Px(1f), ShadowBlur = 0f, Shadow = Color.Clear }, "Nose").Held(Align.Bottom, 0f, 0f, 17f, 17f);
        nose.Transform.LocalEulerAngles = new Vector3(0f, 0f, 45f);
        nose.Rect.Pivot = new Vector2(0.5f);
        nose.Rect.AnchoredPosition = Vector2.Zero;
        tip.title = Texts.Add(face.Transform, title, Look.Body, Palette.Navy, name: "Title").At(13f, 9f, width - 26f, 19f);
        tip.title.Bold = true;
        tip.text = Texts.Paragraph(face.Transform, text, Look.Second, Palette.Panel).At(13f, 28f, width - 26f, 20f);
        face.Rect.Size = Look.Px(width, 60f);
        tip.SetText(title, text);
        return tip;
    }

    public void SetText(string titleText, string body)
    {
        title.Text = titleText;
        text.Text = body;
        Rect.Height = Look.Px(28f + 10f) + MathF.Ceiling(text.TextSize.Y);
    }
}
