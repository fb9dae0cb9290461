/*
 * Checks how taps, critical nitro and the tapping skill fill the gauge, and how the amount selects
 * a gear with its multiplier. The constructor first replaces gears 1 to 7 with fixed values, on
 * which the expected multipliers and dial marks rest. The tests then open a race, write amounts
 * straight into the shared NitroPanel and run frames where the effect needs time. Some stop the
 * race to hold back changes that would come with time.
 */
using System.Collections.Generic;
using System.Linq;
using Engine;
using Quorvi;
using Xunit;

namespace Game.Tests;

public class NitroTests : RaceTest
{
    /// <summary>Sets fixed gears, so that the tests don't depend on the game's table.</summary>
    public NitroTests()
    {
        // Entries are replaced by index, so the table must already reach index 7. Entry 0 stays as
        // it is.
        List<CarGearsData> gears = CarGearsContainer.GetInstance().carGears;
        foreach ((int gear, float from, float factor) in new[] { (1, 0f, 1f), (2, 20f, 1.1f), (3, 40f, 1.25f), (4, 60f, 1.4f), (5, 75f, 1.6f), (6, 90f, 1.9f), (7, 100f, 3f) })
            gears[gear] = new CarGearsData(gear, gear, factor, from);
    }

    [Fact]
    public void TapsRaiseTheGearsAndOnlyACriticalOneReachesTheLast()
    {
        OpenRace();
        NitroPanel nitro = NitroPanel.instance;
        int changes = 0;
        NitroPanel.OnNitroMultChanged += () => changes++;
        int critical = 0;
        for (int tap = 0; tap < 5000; tap++)
        {
            // Without a reserve from an earlier tap, the check below proves that this very tap has
            // filled it.
            nitro.nitroCritAmount = 0f;
            // The amounts run from 0 to 199, so critical taps are also tried on a gauge that is
            // already full.
            nitro.nitroAmount = tap % 200;
            float before = nitro.nitroAmount;
            if (nitro.NitroTapAction())
            {
                critical++;
                Assert.True(nitro.nitroAmount == 100f && nitro.nitroCritAmount > 0f);
            }
            else if (before < 100f)
            {
                // An ordinary tap never lowers the amount and stops at 99.9, just short of gear 7,
                // which begins at 100.
                Assert.InRange(nitro.nitroAmount, before, 99.9f);
            }
        }
        // The table has the chance in percent.
        float expected = 5000f * StartParametersContainer.GetInstance().CriticalNitroChance() / 100f;
        // With a chance of 2 percent, 100 critical taps would be expected and 60 to 150 accepted.
        Assert.InRange(critical, expected * 0.6f, expected * 1.5f);

        nitro.nitroAmount = nitro.nitroCritAmount = 0f;
        // This call brings the cached multiplier to 1, so that the count below starts from a known
        // gear.
        nitro.GetNitroGrearScoreMultiplier();
        changes = 0;
        foreach ((float amount, float multiplier) in new[] { (0f, 1f), (19.9f, 1f), (20f, 1.1f), (60f, 1.4f), (99.9f, 1.9f), (100f, 3f), (95f, 1.9f) })
        {
            nitro.nitroAmount = amount;
            // This call must come before the next one, because it works out the multiplier that
            // GetCachedMult then returns.
            Assert.Equal(multiplier, nitro.GetNitroGrearScoreMultiplier());
            Assert.Equal(multiplier, nitro.GetCachedMult());
        }
        // Only a new multiplier counts: 1 to 1.1, 1.4, 1.9, 3 and back to 1.9 make five changes.
        // The step from 0 to 19.9 stays in gear 1.
        Assert.Equal(5, changes);
    }

    [Fact]
    public void TheTappingSkillFillsTheGaugeAndDoesNotCountAsThePlayersTaps()
    {
        OpenRace();
        // The player gets exactly the price of the first level, so the upgrade succeeds.
        PlayerAmountController.Instance.SoftAmount = SkillsDataContainer.Instance.GetSkillCost((int)SkillID.Skill_2, 0);
        Assert.True(SkillsManager.UpgradeSkill((int)SkillID.Skill_2));
        Headless.Run(1);
        // Owning the skill isn't enough: the gauge stays empty until the skill is activated.
        Assert.Equal(0f, NitroPanel.instance.nitroAmount);
        Race.ActivateSkill((int)SkillID.Skill_2);
        Headless.Run(1);
        Assert.True(NitroPanel.instance.nitroAmount > 0f);
        Assert.Equal(0, PlayerDataController.tapCount.Value);
    }

    [Theory]
    [InlineData(1, 60)]
    [InlineData(2, 60)]
    [InlineData(30, 60)]
    [InlineData(30, 30)]
    [InlineData(30, 144)]
    [InlineData(35, 20)]
    public void TheTappingSkillTapsAsOftenAsItSaysButDoesNotCatchUp(int level, int framesPerSecond)
    {
        SkillsManager.SetSkillLv((int)SkillID.Skill_2, level);
        OpenRace();
        // The skill's run doesn't end while the race stands still.
        Race.StopGame();
        Race.ActivateSkill((int)SkillID.Skill_2);
        float promised = SkillsManager.GetSkillBonus(SkillID.Skill_2);
        // The bonus is the number of taps per second. One tap more or less is allowed, because a
        // tap may fall just outside the measured time.
        Assert.InRange(Taps(20), (promised * 20) - 1, (promised * 20) + 1);
        TimeSmoother.instance.Waits = true;
        Assert.Equal(0, Taps(3));
        TimeSmoother.instance.Waits = false;
        // The three seconds of waiting must not be made up for with a burst of taps.
        Assert.InRange(Taps(1), promised - 1, promised + 1);
        // One frame of three seconds stands for a long hitch. Afterwards, too, the skill taps at
        // its usual rate.
        Headless.Frames(1, seconds: 3);
        Assert.InRange(Taps(1), promised - 1, promised + 1);

        int Taps(int seconds)
        {
            int taps = 0;
            for (int frame = 0; frame < seconds * framesPerSecond; frame++)
            {
                // The gauge is emptied before each frame, so any amount after it means a tap.
                // Several taps in one frame would count as one.
                NitroPanel.instance.nitroAmount = 0f;
                Headless.Frames(1, 1.0 / framesPerSecond);
                taps += NitroPanel.instance.nitroAmount > 0f ? 1 : 0;
            }
            return taps;
        }
    }

    [Fact]
    public void CriticalNitroHoldsTheGaugeAtTheTopWhileItLasts()
    {
        OpenRace();
        SetStrength(0.001);
        NitroPanel nitro = NitroPanel.instance;
        // Floats of this size are 0.0625 apart. Single frames of about 0.017 seconds would vanish
        // if they were added to such a float one by one, but the last check requires them to add
        // up.
        const float Week = 604_800f;
        PlayerDataController.NitroTimeCount = Week;
        // The reserve lasts three seconds, so it is still there after 2.9. The score is then the
        // strength of 0.001 times 3, the factor of gear 7.
        nitro.nitroCritAmount = 3f * StartParametersManager.GetCriticalNitroValueLossPerSecond();
        Headless.Run(2.9);
        Assert.Equal((100f, 0.003), (nitro.nitroAmount, PlayerGearScoreController.GetTotalGearScore().GetValue()));
        Race.StopGame();
        Headless.Run(10);
        // Only about 0.1 seconds of the reserve are left. Ten seconds in a stopped race must not
        // use them up.
        Assert.Equal(100f, nitro.nitroAmount);
        Race.StartGame();
        Headless.Run(30);
        Assert.Equal((0f, 1f), (nitro.nitroAmount, nitro.GetCachedMult()));
        // The counter grows by about the three seconds of critical nitro. The limit leaves no room
        // for the ten seconds of standstill.
        Assert.InRange(PlayerDataController.NitroTimeCount - Week, 2f, 3.1f);
    }

    [Fact]
    public void TheDialMarksTheGearInUse()
    {
        OpenRace();
        Race.StopGame();
        NitroPanel nitro = NitroPanel.instance;
        NitroDevidersSeter dial = nitro.gauge.nitroDevider;
        // The digits are the indices of the lit marks, so "01" means the borders 0 and 1. Gear 7
        // lights none. The factor is shown with one decimal: 1.25 becomes x1.3. The last row goes
        // back down from the top, so the marks must light up again.
        foreach ((float amount, string numbers, string borders, string factor) in new[]
        {
            (0f, "1", "01", "x1"), (45f, "3", "3", "x1.3"), (80f, "5", "5", "x1.6"), (95f, "6", "5", "x1.9"), (100f, "", "", "x3"), (20f, "2", "2", "x1.1"),
        })
        {
            nitro.nitroAmount = amount;
            Headless.Frames(2);
            Assert.Equal((numbers, borders, factor), (Lit(dial.gearNumbers), Lit(dial.gearDividers), nitro.gauge.multiplierText.text.Text));
        }

        // The numbers stand upright, each near the middle of its gear.
        Assert.All(dial.gearNumbers, static n => Assert.Equal(0f, n.animation.Transform.EulerAngles.Z, 0.01f));
        // A number and the border with the same index belong together. The number stands 5 to 16
        // degrees further round.
        for (int i = 1; i < dial.gearDividers.Length; i++)
            Assert.InRange(dial.gearNumbers[i].tr.EulerAngles.Z - dial.gearDividers[i].tr.EulerAngles.Z, 5f, 16f);

        // A mark counts as lit if at least one of its lights is active.
        static string Lit(DialAnimData[] marks) =>
            string.Concat(marks.Select(static (mark, i) => mark.hideAim.Any(static light => light.Object.Active) ? $"{i}" : ""));
    }

    [Fact]
    public void TheGaugeFlaresOnlyWithAFullReserve()
    {
        OpenRace();
        NitroPanel nitro = NitroPanel.instance;
        nitro.NitroTapForce();
        Headless.Frames(3);
        Assert.True(nitro.gauge.nitroAnimation.IsPlaying);
        Assert.False(nitro.gauge.flareAnimation.IsPlaying);
        Headless.Run(1);
        // The reserve is set by hand, so the flare doesn't depend on the luck of a critical tap.
        nitro.nitroCritAmount = 1000f;
        nitro.NitroTapForce();
        Headless.Frames(3);
        Assert.True(nitro.gauge.flareAnimation.IsPlaying);
        // There may be more nitro than the ring can show, because a member of the crew who made room for it has left.
        Assert.Equal(1f, nitro.gauge.Critical);
    }
}
