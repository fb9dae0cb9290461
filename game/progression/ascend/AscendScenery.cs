using System.Numerics;
using Engine;

/// <summary>The picture of the player's car on its way into the sun, which the ascend's screens share.</summary>
internal sealed class AscendScenery : Component
{
    /// <summary>How far the window's round corners reach.</summary>
    private const float Corner = 27f;

    /// <summary>The shade behind the title.</summary>
    private static readonly Surface shade = new() { Fill = [Color.Hex(0x2B2A72, 0.62f), Color.Hex(0x6A3F97, 0f)] };

    private static readonly Surface fade = new() { Fill = [Color.Hex(0x19224B, 0f), Color.Hex(0x19224B)] };

    private RenderPicture picture = null!;
    private MenuAnimPrefabAscendScript showcase = null!;

    /// <summary>Puts the picture into the upper part of a window.</summary>
    /// <param name="window">The window's frame.</param>
    /// <param name="showcase">The scene that the picture shows.</param>
    /// <param name="above">How far above the window's lower edge the picture ends.</param>
    public static AscendScenery Create(Transform window, MenuAnimPrefabAscendScript showcase, float above)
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
        var scenery = picture.Object.Add<AscendScenery>();
        (scenery.picture, scenery.showcase) = (picture, showcase);
        return scenery;
    }

    /// <summary>Opens the showcase. It closes by itself when the window is out of sight.</summary>
    public void Show()
    {
        showcase.Show();
        picture.Target = GlobalRenderTexture.instance?.renderTextures[0].rt;
        Fit();
    }

    protected override void OnResized() => Fit();

    protected override void OnDisabled()
    {
        // The other window may show the same picture.
        if (World.All<AscendScenery>(includeInactive: false).Count == 0)
            showcase.Close();
    }

    /// <summary>Makes the picture, which is square, large enough to fill its view. The view cuts off the rest.</summary>
    private void Fit()
    {
        RectTransform view = Transform.Parent!.Object.Rect;
        Rect.Size = new Vector2(float.Max(view.Width, view.Height + Look.Px(8f)));
    }
}
