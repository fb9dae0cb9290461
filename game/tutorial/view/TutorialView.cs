using Engine;
using Quorvi.Localization;

/// <summary>The parts of the screen that all lessons use: the dark layer with its hole, the text and the hand.</summary>
public sealed class TutorialView
{
    private readonly RectTransform road;
    private readonly Label tap;

    public TutorialView(Transform layer)
    {
        menuFade = MenuBlock.Build(layer).Object;
        fade = TutorialFade.Build(layer);
        tap = Texts.OnRoad(layer, "", Look.PanelTitle, name: "TapHint").Held(Align.Center, 0f, 6f, 240f, 34f);
        tap.Localize("race_tap_hint");
        tap.Object.Active = false;
        road = SceneObject.Ui("Road", layer).Rect;
        road.Place(new(0.5f), new(0.5f), Look.Px(0f, 104f), Look.Px(10f, 10f));
        var box = SceneObject.Ui("Finger", layer).Filling();
        fingerMover = FingerMover.Build(box.Transform);
        infoPopup = TutorialBox.Build(layer, fade, fingerMover);
        box.Transform.SetAsLastSibling();
        typewriter = box.Add<Typewriter>();
        typewriter.tutorialNextButton = [fade.hole, infoPopup.button];
        typewriter.fade = fade;
        fingerMover.text = typewriter;
    }

    public TutorialFade fade { get; }

    /// <summary>Covers the menu, so that the player can only tap on the road.</summary>
    public SceneObject menuFade { get; }

    public FingerMover fingerMover { get; }

    public TutorialBox infoPopup { get; }

    public Typewriter typewriter { get; }

    /// <summary>Whether the player has already tapped where the next text would ask them to. That text is then skipped.</summary>
    public bool IsAhead { get; set; }

    /// <summary>Lets the hand show that the player should tap on the road.</summary>
    public void PointAtRoad()
    {
        fingerMover.clicked = true;
        if (!RemoteConfig.GetBoolean("tutorialFingerOn"))
            return;
        tap.Object.Active = true;
        fingerMover.setTarget(road);
    }

    public void Hide()
    {
        tap.Object.Active = false;
        fingerMover.clicked = true;
        fade.Hide();
        menuFade.Active = false;
    }
}
