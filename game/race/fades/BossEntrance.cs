using System;
using System.Numerics;
using Engine;

/// <summary>Announces a boss: the picture darkens, and a banner with the name of the boss's car moves across it.</summary>
public sealed class BossEntrance : Component
{
    public const string Clip = "Boss";

    /// <summary>Where the middle of the banner is, as a share of the screen from below.</summary>
    public const float Height = 0.715f;

    private const float Length = 2.1f;
    private const double AwaySeconds = 0.2;

    // The banner's size in the units of Look.Px.
    private const float Width = 760f;
    private const float Thickness = 118f;

    // Over the open menu, the banner has this share of its size, and moves up by so many units of Look.Px.
    private const float SmallScale = 0.5f;
    private const float Rise = 30f;

    /// <summary>How fast the banner changes its size if the menu opens or closes meanwhile.</summary>
    private const float GlideRate = 14f;

    private UiGroup group = null!;
    private Animator animator = null!;
    private RectTransform banner = null!;
    private Label name = null!;
    private Tween? leaving;

    /// <summary>How dark the last boss's entrance has left the screen, if the next boss comes before it has faded.</summary>
    private float rest;

    /// <summary>From 0 for the open road to 1 for the open menu.</summary>
    private float inMenu;

    public static Animator Create(Transform parent)
    {
        SceneObject root = SceneObject.Ui("BossEntrance", parent).Filling();
        BossEntrance entrance = root.Add<BossEntrance>();
        entrance.group = root.Add<UiGroup>();
        entrance.group.BlocksInput = false;

        Image dusk = SceneObject.Ui("Dusk", root.Transform).Add<Image>().Filling();
        dusk.Picture = new Surface { Run = FillRun.Out, Fill = [Color.Hex(0x2a0614, 0f), Color.Hex(0x2a0614, 0.35f), Color.Hex(0x12020a, 0.85f)] };
        dusk.KeepAspect = false;

        SceneObject banner = SceneObject.Ui("Banner", root.Transform);
        entrance.banner = banner.Rect;
        banner.Rect.Place(new Vector2(0.5f, Height), new Vector2(0.5f, 0.5f), default, Look.Px(Width, Thickness));
        banner.Transform.LocalEulerAngles = new Vector3(0f, 0f, 6f);
        Pictures.Surface(banner.Transform, new Surface
        {
            Run = FillRun.Right,
            Fill = [Color.Hex(0x7a0f28), Color.Hex(0xe02f4a), Color.Hex(0x7a0f28)],
            Line = Color.Hex(0xffc24a),
            LineWidth = Look.Px(3f),
            Shadow = Color.Hex(0x000000, 0.5f),
            ShadowBlur = Look.Px(18f),
            ShadowDrop = Look.Px(8f),
        }).Filling();
        entrance.name = Texts.Add(banner.Transform, "", Look.Px(58f), Color.Hex(0xfff4dc), Align.Center, "Name").Held(Align.Center, 0f, 0f, 520f, Thickness);
        entrance.name.Outline = Look.Px(8f);
        entrance.name.OutlineColor = Color.Hex(0x3a0616);

        SoundSource horn = Sounds.Add(root, "boss_start", GameMixer.Instance.Interface);
        Animator animator = entrance.animator = root.Add<Animator>();
        animator.Unscaled = true;
        var slide = new Curve(0f, -1f, 0.22f, -0.03f, 1.6f, 0.03f, 1.85f, 1f);
        var shade = new Curve(0f, 0f, 0.15f, 1f, 1.55f, 1f, Length, 0f);
        animator.Add(new Clip(Clip, Length) { Entered = () => entrance.Announce(horn) }
            .Track(slide, x => banner.Rect.AnchoredPosition = Look.Px(x * Width, 0f))
            .Track(shade, entrance.Darken)
            .Event(Length - 0.01f, () => root.Active = false));
        root.Active = false;
        return animator;
    }

    /// <summary>Fades out before the end, because the fight is over.</summary>
    public void Leave()
    {
        if (!Object.Active || leaving is { IsDone: false })
            return;
        animator.Stop();
        float from = group.Opacity;
        leaving = Tween.Run(this, AwaySeconds, t => group.Opacity = from * (1f - t), done: () => Object.Active = false);
    }

    protected override void OnAfterStep() => Fit(MathF.Min(Time.unscaledDeltaTime * GlideRate, 1f));

    /// <summary>The open menu leaves only a strip of the road, so the banner is small there.</summary>
    /// <param name="share">How much of the way to its new size the banner goes now.</param>
    private void Fit(float share)
    {
        float goal = MenuPanel.instance.isShow ? 1f : 0f;
        inMenu = MathF.Abs(goal - inMenu) < 0.01f ? goal : inMenu + ((goal - inMenu) * share);
        float scale = 1f - ((1f - SmallScale) * inMenu);
        banner.LocalScale = new Vector3(scale, scale, 1f);
        // It still reaches from side to side.
        banner.Size = Look.Px(Width / scale, Thickness);
        banner.Shift = Look.Px(0f, Rise * inMenu);
    }

    private void Darken(float opacity)
    {
        rest = opacity < rest ? rest : 0f;
        group.Opacity = MathF.Max(opacity, rest);
    }

    private void Announce(SoundSource horn)
    {
        rest = leaving is { IsDone: false } ? group.Opacity : 0f;
        leaving?.Stop();
        Fit(1f);
        horn.Play();
        if (GameController.Instance.currentOpponent?.carData.Model is { } boss)
            name.Text = boss.Shape.Name.ToUpperInvariant();
    }
}
