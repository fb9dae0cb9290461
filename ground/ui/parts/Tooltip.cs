/*
 * Builds a bubble from a face, a nose, a title and a paragraph. Create fixes the width and leaves
 * the height to SetText, which measures the paragraph. Over starts from Create, then fits the
 * bubble to its title alone and places it above a target, within the sides of the screen.
 */
using System;
using System.Numerics;
using Engine;

/// <summary>A white bubble that explains what it points at.</summary>
public sealed class Tooltip : Component
{
    private const float LineHeight = 37f;
    private const float Widest = 400f;

    private Shape nose = null!;
    private Label title = null!;
    private Label text = null!;

    public static Tooltip Create(Transform parent, string title, string text, float width = 236f)
    {
        Shape face = Pictures.Surface(parent, Surfaces.Tip, "Tip");
        Tooltip tip = face.Object.Add<Tooltip>();
        tip.nose = Pictures.Surface(face.Transform, Surfaces.Tip with { Corner = Look.Px(1f), ShadowBlur = 0f, Shadow = Color.Clear }, "Nose").Held(Align.Bottom, 0f, 0f, 17f, 17f);
        // The lower half of the turned square sticks out as a tip of about 12 units (17 × √2 / 2),
        // which is the gap that Over leaves above its target.
        tip.nose.Transform.LocalEulerAngles = new Vector3(0f, 0f, 45f);
        tip.nose.Rect.Pivot = new Vector2(0.5f);
        tip.nose.Rect.AnchoredPosition = Vector2.Zero;
        tip.title = Texts.Add(face.Transform, title, Look.Body, Palette.Navy, name: "Title").At(13f, 9f, width - 26f, 19f).Heavy();
        tip.text = Texts.Paragraph(face.Transform, text, Look.Second, Palette.Panel).At(13f, 28f, width - 26f, 20f);
        face.Rect.Size = Look.Px(width, 60f);
        tip.SetText(title, text);
        return tip;
    }

    /// <summary>Creates a tooltip above an element, with a single line of text.</summary>
    /// <param name="screen">The parent of the tooltip. Children that are added later cover the tooltip.</param>
    /// <param name="name">The text of the tooltip.</param>
    public static Tooltip Over(RectTransform target, Transform screen, string name)
    {
        // Starts at the widest size, so that the title has room when it is measured below. The 26
        // added there are its margins of 13 on both sides.
        Tooltip tip = Create(screen, name, "", Widest);
        tip.Object.Add<UiGroup>().BlocksInput = false;
        float width = tip.title.TextSize.X + Look.Px(26f);
        RectTransform all = screen.Object.Rect;
        Vector3 at = screen.ToLocal(target.ToWorld(new Vector3((target.Min.X + target.Max.X) / 2f, target.Max.Y, 0f)));
        float room = (width / 2f) + Look.Px(8f);
        // On a screen narrower than the bubble and its margins, the inner Max keeps the upper
        // limit from falling below the lower one, for which Clamp would throw.
        float x = Math.Clamp(at.X, all.Min.X + room, MathF.Max(all.Max.X - room, all.Min.X + room));
        tip.Rect.Place(default, new Vector2(0.5f, 0f), new Vector2(x - all.Min.X, at.Y - all.Min.Y + Look.Px(12f)), new Vector2(width, Look.Px(LineHeight)));
        // Moves the nose back by as much as the bubble was pushed aside. At a scale of 1, a bubble
        // 100 wide on a screen from 0 to 400 stops at 342; for a target at 390 the nose moves 48
        // to the right.
        tip.nose.Rect.AnchoredPosition = new Vector2(at.X - x, 0f);
        return tip;
    }

    public void SetText(string titleText, string body)
    {
        title.Text = titleText;
        text.Text = body;
        // Measured only after the new text is set. The paragraph begins 28 units down and keeps 10
        // below it; the width stays as it is.
        Rect.Height = Look.Px(28f + 10f) + MathF.Ceiling(text.TextSize.Y);
    }
}
