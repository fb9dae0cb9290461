using System.Numerics;
using Engine;

/// <summary>Announces a boss: the picture darkens, and a banner with the name of the boss's car moves across it.</summary>
public sealed class BossEntrance : Component
{
    public const string Clip = "Boss";

    /// <summary>Where the middle of the banner is, as a share of the screen from below.</summary>
    public const float Height = 0.715f;

    private const float Length = 2.1f;

    private Label name = null!;

    public static Animator Create(Transform parent)
    {
        SceneObject root = SceneObject.Ui("BossEntrance", parent).Filling();
        BossEntrance entrance = root.Add<BossEntrance>();
        UiGroup group = root.Add<UiGroup>();
        group.BlocksInput = false;

        Image dusk = SceneObject.Ui("Dusk", root.Transform).Add<Image>().Filling();
        dusk.Picture = new Surface { Run = FillRun.Out, Fill = [Color.Hex(0x2a0614, 0f), Color.Hex(0x2a0614, 0.35f), Color.Hex(0x12020a, 0.85f)] };
        dusk.KeepAspect = false;

        SceneObject banner = SceneObject.Ui("Banner", root.Transform);
        banner.Rect.Place(new Vector2(0.5f, Height), new Vector2(0.5f, 0.5f), default, Look.Px(760f, 118f));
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
        entrance.name = Texts.Add(banner.Transform, "", Look.Px(58f), Color.Hex(0xfff4dc), Align.Center, "Name").Filling(left: 120f, right: 120f);
        entrance.name.Outline = Look.Px(8f);
        entrance.name.OutlineColor = Color.Hex(0x3a0616);

        SoundSource horn = Sounds.Add(root, "boss_start", GameMixer.Instance.Interface);
        Animator animator = root.Add<Animator>();
        animator.Unscaled = true;
        var slide = new Curve(0f, -1f, 0.22f, -0.03f, 1.6f, 0.03f, 1.85f, 1f);
        var shade = new Curve(0f, 0f, 0.15f, 1f, 1.55f, 1f, Length, 0f);
        animator.Add(new Clip(Clip, Length) { Entered = () => entrance.Announce(horn) }
            .Track(slide, x => banner.Rect.AnchoredPosition = Look.Px(x * 760f, 0f))
            .Track(shade, a => group.Opacity = a)
            .Event(Length - 0.01f, () => root.Active = false));
        root.Active = false;
        return animator;
    }

    private void Announce(SoundSource horn)
    {
        horn.Play();
        if (GameController.Instance.currentOpponent?.carData.Model is { } boss)
            name.Text = boss.Shape.Name.ToUpperInvariant();
    }
}
