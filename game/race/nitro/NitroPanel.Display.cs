using System;
using Engine;
using Quorvi.Localization;

/// <summary>The animations and sounds of the gauge.</summary>
public sealed partial class NitroPanel
{
    private const float HideDelay = 0.5f;

    public NitroGauge gauge = null!;
    public UiGroup group = null!;
    public AudioFade nitroSound = null!;
    public SoundSource gearSound = null!;

    /// <summary>True while a window or the menu covers the race. Flames, jolts and glowing edges are then off.</summary>
    public bool animationBlock;

    private bool soundActive;

    /// <summary>The last multiplier that the gauge showed; 0 before the first.</summary>
    private float shownMultiplier;
    private Routine? hide;

    public static NitroPanel Build(Transform parent)
    {
        NitroGauge gauge = NitroGauge.Create(parent, nameof(NitroPanel));
        gauge.Rect.Place(new(0.5f, 0f), new(0.5f, 0f), Look.Px(0f, TabBar.Height), Look.Px(290f, 150f));
        var panel = gauge.Object.Add<NitroPanel>();
        panel.gauge = gauge;
        gauge.jolt.Event(0f, panel.PlayeFlareAnimation);
        panel.group = gauge.Object.Add<UiGroup>();
        panel.group.BlocksInput = false;
        panel.gearSound = Sounds.Add(gauge.Object, "gear_up", GameMixer.Instance.Interface);
        panel.nitroSound = gauge.Object.Add<AudioFade>();
        panel.nitroSound.startClip = Sounds.Clip("nitro_start");
        panel.nitroSound.loopClip = Sounds.Clip("nitro_loop");
        panel.nitroSound.endClip = Sounds.Clip("nitro_end");
        panel.nitroSound.endFadeTimeOffset = (float)panel.nitroSound.loopClip.Length - 0.05f;
        panel.nitroSound.mixer = GameMixer.Instance.Race;
        return panel;
    }

    public void OnShow()
    {
        hide?.Stop();
        group.Opacity = 1f;
    }

    /// <summary>Hides the gauge once the menu has slid over it.</summary>
    public void OnHide()
    {
        hide?.Stop();
        hide = CallLater(Hide, HideDelay);
    }

    public void Hide() => group.Opacity = 0f;

    /// <summary>Switches the embers over the gauge on or off.</summary>
    public void ChangeNitroParticleState(bool state) => gauge.nitroParticle.Object.Active = state;

    /// <summary>To be called when the bonus of the mythic cards has changed.</summary>
    public void RefreshMultipliers() => gauge.multiplierText.SetText();

    /// <summary>Lets a gleam run along the ring of critical nitro if the ring is full.</summary>
    public void PlayeFlareAnimation()
    {
        if (nitroCritAmount >= MostCritical)
            gauge.flareAnimation.Play(NitroGauge.Gleam);
    }

    /// <param name="critical">How much critical nitro is left, as a share of the most there can be.</param>
    private void ShowGauge(float critical)
    {
        if (gauge == null)
            return;
        gauge.Amount = nitroAmount;
        gauge.Critical = Math.Clamp(critical, 0f, 1f);
        gauge.fire.Burns = nitroCritAmount > 0f && !animationBlock;
        if (nitroCritAmount > 0f == soundActive)
            return;
        soundActive = !soundActive;
        if (soundActive)
            nitroSound.StartPlay();
        else
            nitroSound.EndPlay();
    }

    private static void ShowCritical(float gain)
    {
        string text = LocalizationManager.GetText("tap_nitrous", NumberText.Of(gain, "G7"));
        GUIController.instance.CreateTapText(text, TapTextType.Nitrous);
    }

    private void PlayNitroAnimation()
    {
        if (gauge != null && !gauge.nitroAnimation.IsPlaying && !animationBlock)
            gauge.nitroAnimation.Play(NitroGauge.Jolt);
    }

    private void AnimateGear()
    {
        float multiplier = GetNitroGrearScoreMultiplier();
        if (multiplier == shownMultiplier || gauge == null)
            return;
        shownMultiplier = multiplier;
        gauge.gearAnimationController.Animation(carGears, multiplier, gauge.nitroDevider);
        gauge.multiplierText.baseValue = multiplier;
        RefreshMultipliers();
        int gear = 0;
        foreach (CarGear reached in carGears)
        {
            if (nitroAmount >= reached.percentRequire)
                gear = reached.gear;
        }
        if (gear > gauge.Gear && gear > 1)
        {
            // Higher gears have a higher pitch.
            gearSound.Pitch = 0.9f + (0.06f * gear);
            Sounds.PlayInView(gearSound);
        }
        gauge.Gear = gear;
    }
}
