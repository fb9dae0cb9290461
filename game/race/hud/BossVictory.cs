using System;
using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>The party for a beaten boss: over the fade to the next stage it shows who fell and what that paid.</summary>
public sealed class BossVictory : Component
{
    private const double InSeconds = 0.3;
    private const double StaySeconds = 1.15;
    private const double OutSeconds = 0.3;

    private UiGroup group = null!;
    private Label boss = null!;
    private Label headline = null!;
    private Label pay = null!;
    private Confetti confetti = null!;
    private Tween? motion;

    public static BossVictory instance => World.Need<BossVictory>();

    public static BossVictory Build(Transform parent)
    {
        SceneObject o = SceneObject.Ui(nameof(BossVictory), parent);
        o.Rect.Fill();
        var party = o.Add<BossVictory>();
        party.group = o.Add<UiGroup>();
        party.group.BlocksInput = false;
        Rays.Create(o.Transform, Palette.AmberText.Fade(0.5f)).Held(Align.Center, 0f, 190f, 640f, 640f);
        party.boss = Texts.OnRoad(o.Transform, "", Look.PanelTitle, Palette.CoralText, "Boss").Held(Align.Center, 0f, 258f, 480f, 34f);
        party.headline = Texts.OnRoad(o.Transform, "", Look.Px(50f), Color.Hex(0xFFE27A), "Headline").Held(Align.Center, 0f, 208f, 500f, 64f);
        party.headline.Outline = Look.Px(9f);
        party.headline.OutlineColor = Color.Hex(0x4A1238);
        party.headline.Localize("race_boss_beaten");
        party.pay = Texts.OnRoad(o.Transform, "", Look.Px(34f), name: "Pay").Held(Align.Center, 0f, 146f, 500f, 46f);
        party.confetti = Confetti.Create(o.Transform).Held(Align.Center, 0f, 190f, 10f, 10f);
        o.Active = false;
        return party;
    }

    /// <param name="name">The car of the boss.</param>
    /// <param name="cash">What he paid in cash.</param>
    /// <param name="tickets">The collect points that came with it.</param>
    public void Show(string name, BigNumber cash, float tickets)
    {
        motion?.Stop();
        boss.Text = name.ToUpper(CultureInfo.CurrentCulture);
        pay.Text = $"<sprite=0> +{cash.GetAmount()}   <sprite=1> +{tickets.ToString(CultureInfo.CurrentCulture)}";
        Object.Active = true;
        confetti.Burst();
        Motion.Pop(headline, (float)InSeconds);
        Motion.Pop(pay, (float)InSeconds * 1.6f);
        motion = Tween.Run(this, InSeconds, t => group.Opacity = MathF.Min(1f, t * 2f), done: Leave);
    }

    /// <summary>The picture of the race returns: now the cash flies to its counter.</summary>
    private void Leave() => motion = Tween.Run(
        this, OutSeconds, t => group.Opacity = 1f - t, delay: StaySeconds,
        done: () =>
        {
            Object.Active = false;
            ProgressBarController.instance.WinFrom(null);
            ProgressBarController.instance.PlayCashAnimation(0);
        });
}
