using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <summary>The nitro gauge on the screen: a half dial. The rules of the gauge are in <see cref="NitroPanel"/>.</summary>
public sealed partial class NitroGauge : Component
{
    /// <summary>The name of the animation in which the gauge jolts.</summary>
    public const string Jolt = "Nitro";

    /// <summary>The name of the animation in which a gleam runs along the ring of critical nitro.</summary>
    public const string Gleam = "Flare";

    public ArrowController arrowController = null!;
    public NitroDevidersSeter nitroDevider = null!;
    public GearAnimationController gearAnimationController = null!;
    public MythicNitroMultiplierText multiplierText = null!;
    public Animator nitroAnimation = null!;
    public Clip jolt = null!;
    public Animator flareAnimation = null!;
    public NitroFire fire = null!;
    public NitroSparks nitroParticle = null!;

    private readonly Label[] numbers = new Label[CarGear.Count];
    private NitroPlate plate = null!;
    private NitroBar nitroBar = null!;
    private NitroNeedle needle = null!;

    /// <summary>This object is turned so that the glowing point on it marks how much critical nitro is left.</summary>
    private Transform nitroValueCenter = null!;

    /// <summary>0 to 100 percent.</summary>
    public float Amount { get; set; }

    /// <summary>The gear in use, 0 to 7.</summary>
    public int Gear
    {
        get => plate.Gear;
        set
        {
            if (value > plate.Gear)
            {
                plate.Flash();
                Tween.Run(this, 0.25, t => Motion.Scale(multiplierText, 1.25f - (0.25f * t)), Ease.OutQuad);
            }
            plate.Gear = value;
            Recolor();
        }
    }

    /// <summary>What is left of critical nitro, 0 to 1. Above 0, the gauge has its hot colours.</summary>
    public float Critical
    {
        get;
        set
        {
            if (value == field)
                return;
            field = value;
            nitroBar.Fill = value * 0.5f;
            nitroValueCenter.LocalEulerAngles = new Vector3(0f, 0f, 180f - (value * 180f));
            if (plate.IsHot == value > 0f)
                return;
            plate.IsHot = needle.IsHot = value > 0f;
            nitroValueCenter.Object.Active = value > 0f;
            Recolor();
        }
    }

    public void SetGears(List<CarGear> gears)
    {
        plate.SetBorders(gears);
        nitroDevider.SetDeviers(gears);
    }

    protected override void OnStep() => arrowController.UpdateArrow(Amount);

    private void Recolor()
    {
        for (int i = 0; i < CarGear.Count; i++)
            numbers[i].Color = plate.IsHot || i < plate.Gear ? Palette.Navy : Palette.Text2;
        multiplierText.text.Color = plate.IsHot ? Palette.OnAmber : Color.White;
    }
}
