using Engine;
using Quorvi.Localization;

/// <content>The pieces of which most screens are made.</content>
public abstract partial class Pane
{
    /// <summary>The distance from the top of the pane to its content, in the units of the design.</summary>
    protected const float HeaderHeight = 78f;

    /// <summary>The sunset behind the title of a full screen; null for other panes.</summary>
    protected SunsetHeader? Sunset { get; private set; }

    protected Label Title { get; private set; } = null!;

    protected ActionButton Cross { get; private set; } = null!;

    /// <summary>Makes a closed screen that comes up from below and covers everything, with a sunset behind its title.</summary>
    protected static T Make<T>(Transform parent, string titleId)
        where T : Pane, new()
    {
        T pane = MakePane<T>(parent);
        Shape face = Pictures.Panel(pane.Transform, Surfaces.Screen, "Window").Filling();
        face.Object.Add<Cover>();
        pane.Sunset = SunsetHeader.Create(face.Transform);
        pane.AddHead(face, titleId, 12f, 12f);
        pane.Title.ShadowColor = Palette.Navy.Fade(0.6f);
        return pane;
    }

    /// <summary>Makes a closed window that comes down from the top over the blurred race. The height is as drawn on a screen 540 pixels wide.</summary>
    protected static T MakeBlind<T>(Transform parent, string titleId, float height)
        where T : Pane, new()
    {
        T pane = MakePane<T>(parent);
        pane.side = 1;
        pane.backdrop = Backdrop.Create(pane.Transform);
        pane.backdrop.Color = Color.Clear;
        pane.AddHead(Pictures.Panel(pane.Transform, Surfaces.Blind, "Window").Strip(0f, height), titleId, 14f, 16f);
        return pane;
    }

    /// <summary>Adds a second line below the title.</summary>
    protected Label AddLine(string textId = "")
    {
        Label line = Texts.Add(window, "", Look.Second, name: "Line").At(18f, 49f, 340f, 20f);
        line.ShadowColor = Palette.Navy.Fade(0.6f);
        if (textId.Length > 0)
            line.Localize(textId);
        return line;
    }

    /// <summary>Adds the number of the player's diamonds, beside the cross.</summary>
    protected AmountChip AddDiamonds()
    {
        AmountChip chip = AmountChip.Create(window, "diamond", "", name: "Diamonds").Held(Align.TopRight, 66f, 14f, 126f, 42f);
        chip.Object.Add<PremiumValue>().amount = chip.Label;
        chip.IsCounter = true;
        return chip;
    }

    /// <summary>Adds a scrolling list that reaches from the title to the lower edge. Put its rows into its <c>Content</c>.</summary>
    protected ScrollView AddList(float top = HeaderHeight) => ScrollList.Create(window).Filling(0f, top);

    private static T MakePane<T>(Transform parent)
        where T : Pane, new()
    {
        SceneObject o = SceneObject.Ui(typeof(T).Name, parent).Filling();
        var pane = o.Add<T>();
        pane.canvasParent = o.Add<Raycaster>();
        pane.group = o.Add<UiGroup>();
        return pane;
    }

    private void AddHead(Shape face, string titleId, float side, float top)
    {
        window = face.Rect;
        Title = Texts.Add(window, "", Look.WindowTitle, name: "Title").At(side + 6f, top + 1f, 330f, 42f);
        Title.Localize(titleId);
        Cross = ActionButton.Square(window, Object.Name + "Close", "x").Held(Align.TopRight, side, top, 44f, 44f);
        Cross.Clicked += Close;
        SetInput(false);
        window.Object.Active = false;
    }
}
