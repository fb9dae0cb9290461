using System;
using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>Shows the result of a boss fight: a victory with its reward, or a defeat with advice.</summary>
public sealed class BossResult : Component
{
    private const double InSeconds = 0.3;
    private const double StaySeconds = 1.15;
    private const double OutSeconds = 0.3;

    /// <summary>How long a victory stays visible if it isn't celebrated. The race goes on meanwhile.</summary>
    private const double GlanceSeconds = 0.35;

    /// <summary>A victory shows only the reward if the last victory was less than this many seconds ago.</summary>
    private const double RushSeconds = 3.0;

    /// <summary>Advice takes longer to read than a cheer.</summary>
    private const double AdviceSeconds = 3.0;

    /// <summary>In the units of Look.Px. It fits between the buttons at the sides.</summary>
    private const float Width = 404f;

    private UiGroup group = null!;
    private Label boss = null!;
    private Label headline = null!;
    private Rays rays = null!;
    private SoundSource lost = null!;
    private Label pay = null!;
    private Confetti confetti = null!;
    private Tween? motion;
    private bool isWin;
    private bool isBest;
    private bool isLate;
    private double lastWin = double.NegativeInfinity;

    /// <summary>Whether a victory is being shown.</summary>
    public bool IsWin => Object.Active && isWin;

    /// <summary>
    /// Whether it is a victory that isn't celebrated, because the boss was beaten before or falls in a rush. It is shown briefly, and the road
    /// stays visible.
    /// </summary>
    public bool IsGlance => IsWin && !rays.Object.Active;

    /// <summary>Whether it shows the headline, and not only the reward. Then it takes most of the room in the sky.</summary>
    public bool IsSpeaking => Object.Active && headline.Object.Active;

    /// <summary>Whether the player has just lost the fight, or won it for the first time. Windows may then open by themselves.</summary>
    public bool IsPause => Object.Active && !isLate && (!isWin || isBest);

    /// <summary>Whether the last victory was only a moment ago, so that another one now shows only its reward.</summary>
    public bool IsRush => Clock.UnscaledTimeAsDouble - lastWin < RushSeconds;

    public static BossResult instance => World.Need<BossResult>();

    public static BossResult Build(Transform parent)
    {
        SceneObject o = SceneObject.Ui(nameof(BossResult), parent).Filling();
        var party = o.Add<BossResult>();
        party.group = o.Add<UiGroup>();
        party.group.BlocksInput = false;
        party.rays = Rays.Create(o.Transform, Palette.AmberText.Fade(0.5f)).Held(Align.Center, 0f, 190f, 640f, 640f);
        party.boss = Texts.OnRoad(o.Transform, "", Look.PanelTitle, Palette.CoralText, "Boss").Held(Align.Center, 0f, 258f, Width, 34f);
        party.headline = Texts.OnRoad(o.Transform, "", Look.Px(50f), name: "Headline").Held(Align.Center, 0f, 208f, Width, 64f);
        party.headline.Outline = Look.Px(9f);
        party.headline.OutlineColor = Color.Hex(0x4A1238);
        party.pay = Texts.OnRoad(o.Transform, "", Look.Px(34f), name: "Pay").Held(Align.Center, 0f, 146f, Width, 46f);
        party.lost = Sounds.Add(new SceneObject("Lost"), "boss_lose", GameMixer.Instance.Interface);
        party.confetti = Confetti.Create(o.Transform).Held(Align.Center, 0f, 190f, 10f, 10f);
        o.Active = false;
        return party;
    }

    /// <summary>Shows a victory. <see cref="ProgressBarController"/> plays the sound.</summary>
    /// <param name="name">The car of the boss.</param>
    /// <param name="cash">The cash that the player gets.</param>
    /// <param name="tickets">The tickets that the player gets.</param>
    /// <param name="isFirst">Whether the player has never come so far before.</param>
    public void ShowWin(string name, BigNumber cash, BigNumber tickets, bool isFirst)
    {
        string text = $"<icon=cash> +{cash.GetAmount()}   <icon=ticket> +{tickets.GetAmount()}";
        bool isRush = IsRush;
        bool isFeast = isFirst && !isRush;
        lastWin = Clock.UnscaledTimeAsDouble;
        isBest = isFirst;
        Show(won: true, name, LocalizationManager.GetText("race_boss_beaten"), text, isFeast ? StaySeconds : GlanceSeconds);
        boss.Object.Active = headline.Object.Active = !isRush;
        rays.Object.Active = isFeast;
        if (isFeast)
            confetti.Burst();
    }

    /// <summary>Shows a defeat: the player didn't beat the boss in time.</summary>
    /// <param name="name">The car of the boss.</param>
    /// <param name="isLate">Whether the fight ended some time ago, while a window covered the road.</param>
    public void ShowLoss(string name, bool isLate)
    {
        Show(won: false, name, LocalizationManager.GetText("race_boss_lost"), LocalizationManager.GetText("race_boss_lost_hint"), AdviceSeconds);
        this.isLate = isLate;
        lost.Play();
    }

    /// <summary>Hides the advice after a defeat. Called when the player starts the next fight, because they don't need it any more.</summary>
    public void EndAdvice()
    {
        if (!Object.Active || isWin)
            return;
        motion?.Stop();
        Leave(0.0);
    }

    private void Show(bool won, string name, string title, string text, double seconds)
    {
        motion?.Stop();
        isWin = won;
        isLate = false;
        GameController.Instance.blend?.HideBossAnim();
        TapCounterController.instance.textAnimation.Hush();
        rays.Object.Active = false;
        boss.Object.Active = headline.Object.Active = true;
        boss.Text = name.ToUpper(CultureInfo.CurrentCulture);
        headline.Text = title;
        headline.Color = won ? Color.Hex(0xFFE27A) : Palette.CoralText;
        pay.Text = text;
        pay.FontSize = won ? Look.Px(34f) : Look.Name;
        Object.Active = true;
        // The open menu leaves only a strip of the road, so make the text smaller and move it up.
        bool inMenu = MenuPanel.instance.isShow;
        Motion.Scale(this, inMenu ? 0.62f : 1f);
        Rect.Shift = inMenu ? Look.Px(0f, 124f) : default;
        Motion.Pop(headline, (float)InSeconds);
        Motion.Pop(pay, (float)InSeconds * 1.6f);
        motion = Tween.Run(this, InSeconds, t => group.Opacity = MathF.Min(1f, t * 2f), done: () => Leave(seconds));
    }

    /// <summary>Fades the result out. After a victory, the cash then flies to its counter.</summary>
    private void Leave(double seconds) => motion = Tween.Run(
        this, OutSeconds, t => group.Opacity = 1f - t, delay: seconds,
        done: () =>
        {
            Object.Active = false;
            if (!isWin)
                return;
            ProgressBarController.instance.WinFrom(null);
            ProgressBarController.instance.PlayCashAnimation(0);
        });
}
