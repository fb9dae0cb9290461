using Engine;
using Quorvi.Localization;

public abstract partial class StarterPackWindowController
{
    protected const float Width = 516f;

    /// <summary>Where the content begins below the top of the window, on a screen 540 pixels wide. The scene is above it.</summary>
    private const float ContentTop = OfferScene.Height + 44f;

    /// <summary>Makes a closed window with room for content of this height.</summary>
    protected static T MakeWindow<T>(Transform parent, float contentHeight)
        where T : StarterPackWindowController, new()
    {
        var window = Make<T>(parent, "shop_offer", Width, ContentTop + contentHeight + 134f);
        Transform inside = window.frame.Frame.Transform;
        // The frame's own title is hidden, because the offer's title is drawn over the scene.
        window.frame.HideTitle();
        window.scene = OfferScene.Create(inside);
        window.title = Texts.Add(inside, "", Look.WindowTitle, name: "Title").At(22f, 16f, 400f, 38f);
        window.subtitle = Texts.Add(inside, "", Look.Body, name: "Subtitle").At(22f, 52f, 400f, 22f);
        window.title.ShadowColor = window.subtitle.ShadowColor = Palette.Navy.Fade(0.6f);
        Chip timer = Chip.Create(inside, "", Surfaces.AmberPill, 34f, "Left").Put(20f, 82f);
        window.time = Countdown.On(timer);
        window.time.IsClock = true;
        window.AddCross();
        window.frame.Cross.Held(Align.TopRight, 14f, 16f, 44f, 44f);
        window.frame.Cross.Transform.SetAsLastSibling();
        Texts.Section(inside, "Inside").At(22f, OfferScene.Height + 8f, 300f, 28f).Localize("shop_inside");
        SceneObject content = SceneObject.Ui("Content", inside);
        window.content = content.Transform;
        content.Add<UiGroup>().Strip(ContentTop, contentHeight, 16f, 16f);
        window.buy = ActionButton.Create(inside, typeof(T).Name + "Buy", "", ButtonKind.Main, Look.PanelTitle).LowerStrip(46f, 64f, 18f, 18f);
        window.buy.Clicked += window.Buy;
        window.worthPriceText = Texts.Add(inside, "", Look.Second, Palette.Text2, Align.Center, "Worth").LowerStrip(16f, 22f, 18f, 18f);
        return window;
    }
}
