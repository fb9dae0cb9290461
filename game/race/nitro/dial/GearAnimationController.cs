using System.Collections.Generic;
using Engine;

/// <summary>Animates the number and the border of the gear in use, and stops those of all other gears.</summary>
public sealed class GearAnimationController : Component
{
    /// <summary>The highest gear that taps can reach. Critical nitro is beyond it, and sets the whole gauge on fire.</summary>
    private const int Highest = 6;

    public void Animation(List<CarGear> carGears, float multiplier, NitroDevidersSeter nitroDevider)
    {
        foreach (CarGear gear in carGears)
        {
            bool inUse = gear.nitroMultiplier == multiplier;
            if (gear.gear < Highest)
            {
                Set(nitroDevider.gearDividers[gear.gear], inUse);
                Set(nitroDevider.gearNumbers[gear.gear], inUse);
            }
            else if (gear.gear == Highest)
            {
                Set(nitroDevider.GetNitroNumber(), inUse);
                // Don't stop the border here: the gear below shares it and may be in use.
                if (inUse)
                    Set(nitroDevider.gearDividers[Highest - 1], true);
            }
        }
        NitroScoreOne(multiplier, nitroDevider);
    }

    private static void NitroScoreOne(float multiplier, NitroDevidersSeter nitroDevider)
    {
        Set(nitroDevider.gearDividers[0], multiplier == 1f);
        Set(nitroDevider.gearNumbers[0], multiplier == 1f);
    }

    private static void Set(DialAnimData mark, bool moves)
    {
        if (!moves)
        {
            mark.animation.Finish();
            mark.Hide();
        }
        else if (!mark.animation.IsPlaying)
        {
            mark.animation.Play(DialAnimData.InUse);
            mark.Show();
        }
    }
}
