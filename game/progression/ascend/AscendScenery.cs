using System.Numerics;
using Engine;

/// <summary>The picture of the player's car on its way into the sun, which the ascend's screens share.</summary>
internal static class AscendScenery
{
    /// <summary>How far the window's round corners reach.</summary>
    private const float Corner = 27f;

    /// <summary>The shade behind the title.</summary>
    private static readonly Surface shade = new() { Fill = [Color.Hex(0x2B2A72, 0.62f), Color.Hex(0x6A3F97, 0f)] };

    private static readonly Surface fade = new() { Fill = [Color.Hex(0x19224B, 0f), Color.Hex(0x19224B)] };

    /// <summary>Puts the picture into the upper part of a window.</summary>
    /// <param name="above">How far above the window's lower edge the picture ends.</param>
    public static RenderPicture Create(Transform window, float above)
    {
        // Only the upper corners shall be round, so the rounded part reaches further down than the picture.
        SceneObject rounded = SceneObject.Ui("View", window).Filling(2f, 2f, 2f, above - Corner);
        rounded.Transform.SiblingIndex = 0;
        rounded.Add<Mask>().Corner = Look.Px(25f);
        SceneObject view = SceneObject.Ui("Picture", rounded.Transform).Filling(bottom: Corner);
        view.Add<Mask>();
        RenderPicture picture = SceneObject.Ui("Road", view.Transform).Add<RenderPicture>().Held(Align.Bottom, 0f, -8f, 0f, 0f);
        Pictures.Surface(view.Transform, shade, "Shade").Strip(0f, 120f);
        Pictures.Surface(view.Transform, fade, "Fade").LowerStrip(-1f, 80f);
        return picture;
    }

    /// <summary>Opens the showcase and shows it in the picture.</summary>
    public static void Show(MenuAnimPrefabAscendScript showcase, RenderPicture picture)
    {
        showcase.Show();
        picture.Target = GlobalRenderTexture.instance?.renderTextures[0].rt;
        Fit(picture);
    }

    /// <summary>Makes the picture, which is square, large enough to fill its view. The view cuts off the rest.</summary>
    public static void Fit(RenderPicture picture)
    {
        RectTransform view = picture.Transform.Parent!.Object.Rect;
        picture.Rect.Size = new Vector2(float.Max(view.Width, view.Height + Look.Px(8f)));
    }
}
