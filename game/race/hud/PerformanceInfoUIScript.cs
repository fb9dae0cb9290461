using System.Numerics;
using Engine;

/// <summary>The label of a car: the player's strength, or an opponent's place or icon.</summary>
public sealed class PerformanceInfoUIScript : Component
{
    private const float Gap = 0.45f;

    /// <summary>The width at the right edge that the button for the boss fight needs, in the units of Look.Px.</summary>
    private const float BossRoom = 136f;

    /// <summary>The width at the left edge that the icons of the cash boosts need.</summary>
    private const float BoostRoom = 150f;

    private static readonly float pillSide = Look.Px(13f);
    private static readonly float pillLeast = Look.Px(84f);

    private RoadLabel label = null!;
    private Label tm = null!;
    private Image icon = null!;
    private BigNumberAnimator numberAnimator = null!;
    private OpponentController? opponent;
    private bool isPill;

    /// <summary>The parent of the labels. The race's display is drawn over it.</summary>
    public static Transform? Layer { get; set; }

    public RectTransform Place => label.Rect;

    public static PerformanceInfoUIScript Over(OpponentController car)
    {
        PerformanceInfoUIScript info = Make(car, Look.Name);
        info.opponent = car;
        info.label.yields = true;
        return info;
    }

    public static PerformanceInfoUIScript Behind(PlayerCarController car)
    {
        PerformanceInfoUIScript info = Make(car, Look.Body);
        Shape pill = Pictures.Surface(info.label.Transform, Surfaces.AmberPill, "Pill").Filling();
        pill.Transform.SetAsFirstSibling();
        info.label.Rect.Size = Look.Px(112f, 27f);
        info.label.offset = new Vector3(0f, -0.15f, -2.6f);
        info.label.shrinks = false;
        info.tm.Outline = 0f;
        info.tm.AutoSize = false;
        info.isPill = true;
        return info;
    }

    public void SetText(string newText)
    {
        tm.Object.Active = true;
        icon.Object.Active = false;
        tm.Text = newText;
        Lift();
    }

    public void SetPrefix(string prefix) => numberAnimator.prefix = "<icon=speedometer> " + prefix;

    public void SetIcon()
    {
        icon.Object.Active = true;
        tm.Object.Active = false;
        Lift();
    }

    public void SetDesiredNumber(BigNumber number) => numberAnimator.SetDesiredNumber(number);

    /// <summary>Makes the player's label as wide as its number, and keeps it above the nitro gauge and the buttons.</summary>
    protected override void OnStep()
    {
        if (!isPill)
            return;
        label.Rect.Width = float.Max(tm.TextSize.X + (2f * pillSide), pillLeast);
        float half = label.Rect.Width / 2f;
        float below = float.Max(
            label.Transform.Position.X + half - (Screen.UiWidth - Look.Px(BossRoom)),
            Look.Px(BoostRoom) - (label.Transform.Position.X - half));
        label.lowest = Look.Px(TabBar.Height + 142f + (18f * float.Clamp(below / Look.Px(20f), 0f, 1f)));
    }

    protected override void OnEnabled()
    {
        label?.Object.Active = true;
        // Behind the menu, the number stood still. It must not run now from the strength before a purchase.
        if (numberAnimator is not { } number || !number.IsAnimating())
            return;
        number.StopAnimation();
        number.SetText();
    }

    protected override void OnDisabled()
    {
        if (Life.Alive(label))
            label.Object.Active = false;
    }

    protected override void OnDestroyed()
    {
        if (Life.Alive(label))
            label.Object.Destroy();
    }

    private static PerformanceInfoUIScript Make(CarController car, float size)
    {
        SceneObject o = SceneObject.Ui("Label", Layer);
        o.Rect.Size = Look.Px(90f, 26f);
        var info = new SceneObject("Label", car.Transform).Add<PerformanceInfoUIScript>();
        info.label = o.Add<RoadLabel>();
        info.label.group = o.Add<UiGroup>();
        info.label.group.BlocksInput = false;
        info.label.group.Opacity = 0f;
        info.label.target = car.carParent;
        info.tm = Texts.OnRoad(o.Transform, "", size).Filling();
        info.icon = Pictures.Icon(o.Transform, "cash").Held(Align.Center, 0f, 0f, 26f, 26f);
        info.icon.Object.Active = false;
        info.numberAnimator = o.Add<BigNumberAnimator>();
        info.numberAnimator.text = info.tm;
        return info;
    }

    /// <summary>Places the label above the roof, as the height of the models differs.</summary>
    private void Lift()
    {
        if (opponent is { carData: { } model })
            label.offset = new Vector3(0f, model.Height + Gap, 0f);
    }
}
