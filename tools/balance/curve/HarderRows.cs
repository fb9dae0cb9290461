using System;
using System.Collections.Generic;

namespace Balance;

/// <summary>Finds opponents that new tables make harder. There should be none, since players repeat stages that they have won.</summary>
public static class HarderRows
{
    /// <summary>The files hold seven digits of each number.</summary>
    private const double Rounding = 1e-5;

    /// <summary>One line for each opponent that got harder, stage by stage.</summary>
    public static IEnumerable<string> Of(StagesSO before, StagesSO after)
    {
        foreach (Stage stage in after.stages)
        {
            // The last stage repeats for ever.
            Stage old = before.stages[Math.Min(stage.stageNumber, before.stages.Count) - 1];
            for (int i = 0; i < stage.opponents.Count; i++)
            {
                double harder = Compare(old.opponents[i], stage.opponents[i]);
                if (harder > 1 + Rounding)
                    yield return $"stage {stage.stageNumber}, {(stage.opponents[i].IsBoss ? "boss" : "car " + (i + 1))}: x{harder:0.###}";
            }
        }
    }

    /// <summary>How many times as hard an opponent is now. Less time to beat a boss raises this number, but more time doesn't lower it.</summary>
    private static double Compare(Opponent old, Opponent now)
    {
        double strength = (now.gearScore / old.gearScore).GetValue();
        // If the crew adds many seconds to the fight, the boss's own time hardly matters, only its strength.
        return now.IsBoss ? Math.Max(strength, strength * old.timeLimit / now.timeLimit) : strength;
    }
}
