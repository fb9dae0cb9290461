using System;
using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>The visible and audible half of the gauge.</summary>
public sealed partial class NitroPanel
{
    private const float HideDelay = 0.5f;

    public NitroGauge gauge = null!;
    public UiGroup group = null!;
    public AudioFade nitroSound = null!;
    public SoundSource gearSound = null!;

    /// <summary>Held by windows that cover the race: the screen's edges stop glowing.</summary>
    public bool animationBlock;

    private bool soundActive;
    private float shownFactor = -1f;
    private int shownGear;
    private Routine? hide;

    public static NitroPanel Build(Transform parent)
    {
        NitroGauge gauge = NitroGauge.Create(parent, nameof(NitroPanel));
        gauge.Rect.Place(new(0.5f, 0f), new(0.5f, 0f), Look.Px(0f, TabBar.Height), Look.Px(290f, 150f));
        var panel = gauge.Object.Add<NitroPanel>();
        panel.gauge = gauge;
        panel.group = gauge.Object.Add<UiGroup>();
        panel.group.BlocksInput = false;
        panel.gearSound = Sounds.Add(gauge.Object, "gear_up", GameMixer.Instance.Interface);
        panel.nitroSound = gauge.Object.Add<AudioFade>();
        panel.nitroSound.startClip = Sounds.Clip("nitro_start");
        panel.nitroSound.loopClip = Sounds.Clip("nitro_loop");
        panel.nitroSound.endClip = Sounds.Clip("nitro_end");
        panel.nitroSound.mixer = GameMixer.Instance.Race;
        return panel;
    }

    public void OnShow()
    {
        hide?.Stop();
        group.Opacity = 1f;
    }

    /// <summary>The menu slides over the gauge; when it is there, the gauge is gone.</summary>
    public void OnHide()
    {
        hide?.Stop();
        hide = CallLater(Hide, HideDelay);
    }

    public void Hide() => group.Opacity = 0f;

    /// <summary>Windows that cover the race put the fire out.</summary>
    public void ChangeNitroParticleState(bool state) => gauge.HasFlames = state;

    /// <summary>The borders of the gears on the dial.</summary>
    private void LayOutGears()
    {
        Span<float> borders = stackalloc float[Gears];
        for (int i = 0; i < carGears.Count; i++)
            borders[i] = carGears[i].percentRequire;
        gauge.SetBorders(borders);
    }

    /// <param name="critical">How much critical nitro is left, as a share of the most there can be.</param>
    private void ShowGauge(float critical)
    {
        if (gauge == null)
            return;
        gauge.Amount = nitroAmount;
        gauge.Critical = MathF.Max(critical, 0f);
        ShowGear();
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
        string text = LocalizationManager.GetText("tap_nitrous", [gain.ToString("G7", CultureInfo.CurrentCulture)]);
        GUIController.instance.CreateTapText(text, TapTextType.Nitrous);
    }

    private void ShowGear()
    {
        float factor = lastMultiplier * MythicCardsData.nitroMultiplierBonus;
        if (factor == shownFactor)
            return;
        shownFactor = factor;
        int gear = 0;
        for (int i = 0; i < carGears.Count; i++)
        {
            if (nitroAmount >= carGears[i].percentRequire)
                gear = carGears[i].gear;
        }
        if (gear > shownGear && gear > 1)
        {
            // Each gear sounds a little higher than the last.
            gearSound.Pitch = 0.9f + (0.06f * gear);
            gearSound.Play();
        }
        shownGear = gear;
        gauge.Gear = gear;
        gauge.Factor = "x" + factor.ToString("0.0#", CultureInfo.CurrentCulture);
    }
}
