using System.Collections;
using System.Numerics;
using Engine;

/// <summary>Shows the parts of the UI in two columns, which are side by side if the window is wide.</summary>
internal static class GalleryScene
{
    public const string Name = "Gallery";

    /// <summary>The height of a column, in the units of the design (see <see cref="Look.Px(float)"/>).</summary>
    public const float ColumnHeight = 2370f;

    // Above this ratio of the window's width to its height, the columns are side by side.
    private const float WidePage = 0.5f;

    public static IEnumerator Build(Scene scene)
    {
        SceneObject root = SceneObject.Ui("Gallery").Filling();
        root.Add<UiRoot>();
        Pictures.Surface(root.Transform, Surfaces.Screen, "Background").Filling();
        bool wide = Engine.Screen.Aspect > WidePage;
        Transform page = wide ? WidePageIn(root.Transform) : ScrollIn(root.Transform);
        Transform left = Column(page, "Left", 0f, 0f);
        Transform right = Column(page, "Right", wide ? 540f : 0f, wide ? 0f : ColumnHeight);
        GalleryBasics.Build(left);
        yield return null;
        GalleryParts.Build(right);
        yield return null;
        GalleryScreens.BuildRace(left, 1560f);
        GalleryScreens.BuildPictures(right, 1560f);
        GalleryScreens.BuildPrizes(right, 2066f);
    }

    private static Transform WidePageIn(Transform root)
    {
        SceneObject page = SceneObject.Ui("Page", root);
        page.Rect.Place(new Vector2(0f, 1f), new Vector2(0f, 1f), default, Look.Px(1080f, ColumnHeight));
        page.Transform.LocalScale = new Vector3(0.5f, 0.5f, 1f);
        return page.Transform;
    }

    private static Transform ScrollIn(Transform root)
    {
        SceneObject view = SceneObject.Ui("View", root).Filling();
        view.Add<Mask>();
        SceneObject page = SceneObject.Ui("Page", view.Transform);
        page.Rect.Place(new Vector2(0f, 1f), new Vector2(0f, 1f), default, Look.Px(540f, ColumnHeight * 2f));
        view.Add<ScrollView>().Content = page.Rect;
        return page.Transform;
    }

    private static Transform Column(Transform page, string name, float x, float y)
    {
        SceneObject column = SceneObject.Ui(name, page);
        column.Rect.Place(new Vector2(0f, 1f), new Vector2(0f, 1f), Look.Px(x, -y), Look.Px(540f, ColumnHeight));
        return column.Transform;
    }
}
