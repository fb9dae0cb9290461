using Engine;
using Quorvi.Localization;

public sealed partial class ProgressBarController
{
    /// <summary>The distance from the upper edge of the screen to the end of the panel with the button that gives up a boss fight.</summary>
    public const float BossBottom = Top + BossHeight;

    private const float Top = 66f;
    private const float Height = 94f;
    private const float BossHeight = 122f;

    /// <summary>The least distance from the left edge to the dashes that show the stage's progress.</summary>
    private const float TitleRoom = 102f;

    /// <summary>The distance of the boss button and the cash boosts from the lower edge.</summary>
    private const float AboveSkills = 170f;

    private static readonly Surface glowSurface = new()
    {
        Corner = Look.Px(18f),
        Line = Palette.AmberText,
        LineWidth = Look.Px(2.5f),
        Glow = Palette.Amber.Fade(0.9f),
        GlowBlur = Look.Px(18f),
    };

    public static ProgressBarController Build(Transform parent)
    {
        SceneObject o = SceneObject.Ui(nameof(ProgressBarController), parent).Filling();
        var bar = o.Add<ProgressBarController>();
        bar.face = Pictures.Surface(o.Transform, Surfaces.Glass, "Opponent").Strip(Top, Height, 12f, 12f);
        Transform inside = bar.face.Transform;
        bar.glow = Pictures.Surface(inside, glowSurface, "Glow").Filling();
        bar.glow.Color = Color.Clear;

        bar.stageText = Texts.Add(inside, "", Look.Name).At(16f, 8f, 196f, 24f);
        bar.stageProgress = StageProgress.Create(inside).Strip(13f, 14f, TitleRoom, 112f);
        bar.stageIcon = Pictures.Icon(inside, "skull", Palette.Text2).Held(Align.TopRight, 84f, 10f, 20f, 20f);
        bar.enemyInStage = Texts.Add(inside, "", Look.Name, align: Align.Right).Held(Align.TopRight, 14f, 8f, 66f, 24f);

        bar.opponentTile = IconTile.Create(inside, "goal-rival").At(15f, 40f, 42f, 42f);
        bar.progressBar = Bar.Create(inside, BarFill.Coral).Strip(46f, 30f, 68f, 14f);

        SceneObject time = SceneObject.Ui("Time", inside).Filling();
        bar.progressBarTimeBackground = time;
        Pictures.Icon(time.Transform, "timer", Palette.AmberText).At(27f, 89f, 21f, 21f);
        bar.progressBarTime = Bar.Create(time.Transform, BarFill.Amber).Strip(93f, 14f, 57f, 196f);
        bar.timeText = Texts.Add(time.Transform, "", Look.Name, align: Align.Right).Held(Align.TopRight, 125f, 88f, 66f, 24f);
        bar.timeText.AutoSize = false;
        // The button is in a place where players don't tap the road, so that it isn't pressed by accident.
        ActionButton quit = ActionButton.Create(time.Transform, "QuitBoss", "", size: Look.Body).Held(Align.TopRight, 14f, 82f, 104f, 34f);
        quit.Label.Localize("race_quit_button");
        quit.Clicked += bar.QuitBossBattle;
        bar.quitBossBattleButton = quit.Object;
        bar.quitBossBattleButton.Active = false;

        bar.reward = Chip.Create(bar.face.Transform, "", Surfaces.AmberPill, 32f, "Reward");
        bar.reward.Rect.Place(new(0.5f, 0f), new(0.5f), new(0f, Look.Px(-3f)), Look.Px(110f, 32f));
        bar.reward.Label.Color = Palette.AmberText;

        // To the left of the nitro gauge.
        bar.doubleCash = Boost(o.Transform, "x2");
        bar.fourfoldCash = Boost(o.Transform, "x4");
        return bar;
    }

    /// <summary>Places the boss button to the right of the nitro gauge.</summary>
    /// <param name="parent">A layer that still takes taps while the menu is open, unlike the race's other buttons.</param>
    public void BuildBossButton(Transform parent)
    {
        ActionButton boss = ActionButton.Create(parent, "BossBattle", "").Held(Align.BottomRight, 12f, AboveSkills, 116f, 54f);
        boss.Label.Localize("race_boss_button");
        boss.Clicked += CallBoss;
        boss.Object.Add<BossCall>();
        boss.Object.Add<BossButtonPlace>();
        bossBattleButton = boss.Object;
        bossBattleButton.Active = false;
    }

    private static BoostChip Boost(Transform parent, string factor)
    {
        BoostChip chip = BoostChip.Create(parent, "cash", factor, "", "Cash_" + factor).Held(Align.BottomLeft, 84f, AboveSkills, 58f, 58f);
        chip.Object.Active = false;
        return chip;
    }
}
