using System.Numerics;
using System;
using Engine;
using Quorvi.Localization;

/// <summary>The box with the text of a lesson. It covers neither the hand nor the hole in the <see cref="TutorialFade"/>.</summary>
public sealed class TutorialBox : Component
{
    private const float Width = 500f;
    private const float Height = 126f;
    private const float Edge = 12f;
    private const float HandRoom = 92f;
    private const float Gap = 14f;

    /// <summary>How far the box moves up and down all the time, in UI units.</summary>
    private const float MoveRange = 3f;
    private const double MoveSeconds = 2.0;

    private float wanted;
    private TutorialFade? fade;
    private FingerMover? finger;

    public TMProLocalizedLabel text = null!;
    public TextManager textManager = null!;
    public Button button = null!;

    /// <summary>The place just below the box at which the hand points.</summary>
    public RectTransform popupTarget = null!;

    public static TutorialBox Build(Transform parent, TutorialFade? fade = null, FingerMover? finger = null)
    {
        Shape face = Pictures.Panel(parent, Surfaces.Popup, "TutorialPopup").Held(Align.Center, 0f, 0f, Width, Height);
        var box = face.Object.Add<TutorialBox>();
        (box.fade, box.finger) = (fade, finger);
        Shape portrait = Pictures.Surface(face.Transform, TileSurfaces.Of(TileColor.Amber), "Portrait").Held(Align.Left, 15f, 0f, 96f, 96f);
        Pictures.Icon(portrait.Transform, "crew-1").Filling(3f, 3f, 3f, 3f);
        Label label = Texts.Add(face.Transform, "", Look.Section, align: Align.Left).Filling(127f, 10f, 16f, 12f).Wrapped();
        box.text = label.Localize("");
        box.textManager = label.Object.Add<TextManager>();
        box.textManager.localize = box.text;
        box.button = face.Object.Add<Button>();
        box.popupTarget = SceneObject.Ui("PopupTarget", face.Transform).Rect;
        box.popupTarget.Place(new Vector2(0.5f), new Vector2(0.5f), new Vector2(100f, -100f), new Vector2(10f));
        face.Object.Active = false;
        return box;
    }

    /// <summary>Sets the wanted height above the middle of the screen, in UI units. A hole or an open menu may move the box.</summary>
    public void PlaceAt(float y) => wanted = y;

    public void Show()
    {
        if (!Object.Active)
        {
            Motion.Pop(this);
            Sounds.Play("hint");
        }
        Object.Active = true;
        KeepClear();
    }

    public void Hide() => Object.Active = false;

    protected override void OnAfterStep()
    {
        KeepClear();
        Rect.Shift = new Vector2(0f, MoveRange * MathF.Sin((float)(Clock.UnscaledTimeAsDouble % MoveSeconds / MoveSeconds) * MathF.Tau));
    }

    /// <summary>Places the box. If the hole or the hand would be covered, the box moves to the nearer free side of the hole.</summary>
    private void KeepClear()
    {
        float half = Rect.Height / 2f;
        float screen = ((RectTransform)Transform.Parent!).Height;
        float most = (screen / 2f) - half - Look.Px(Edge);
        float y = Math.Clamp(World.One<MenuPanel>() is { IsInFront: true } menu ? Above(menu.rectTransform) : wanted, -most, most);
        if (fade?.Hole is { } hole)
        {
            float middle = hole.AnchoredPosition.Y - (screen / 2f);
            // Leave room for the hand, which is above or below the hole, or below the text.
            bool isOnHole = finger is { IsOnText: false };
            float above = middle + (hole.Height / 2f) + half + Look.Px(isOnHole && !finger!.IsAbove ? Gap : HandRoom);
            float below = middle - (hole.Height / 2f) - half - Look.Px(isOnHole && !finger!.IsAbove ? HandRoom : Gap);
            if (y < above && y > below)
                y = below < -most || (above <= most && above - y <= y - below) ? above : below;
        }
        Rect.Place(new Vector2(0.5f), new Vector2(0.5f), new Vector2(0f, Math.Clamp(y, -most, most)), Rect.Size);

        // Place the box above the menu, so that it doesn't cover the menu's title.
        float Above(RectTransform panel) =>
            Transform.Parent!.ToLocal(panel.ToWorld(new Vector3(0f, panel.Max.Y, 0f))).Y + half + MoveRange;
    }
}
