/*
 * Plays scripts of events against one skill and checks its state, run time and cooldown after each
 * step. Begin opens a race with fixed times and buys the skill, Act carries out one step, and
 * State turns the skill's three flags into a word. Reopen loads the track again, as if the game
 * had been closed for some time. The remaining tests cover what a run does elsewhere: the car's
 * flame, the critical nitro chance, the pay per tap and the saved cooldown.
 */
using System;
using System.Globalization;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>Everything that can begin, interrupt and end the run of a skill.</summary>
public class SkillRunTests : RaceTest
{
    /// <summary>
    /// The number serves both as the index in GameController's skills and as the id that
    /// SkillsManager and the data table take.
    /// </summary>
    private const int Fuel = (int)SkillID.Skill_1;

    /// <summary>
    /// Looked up on each access, because Reopen loads the scene again and a stored skill would
    /// belong to the old one.
    /// </summary>
    private static SkillBase Skill => GameController.Instance.skills[Fuel];

    /// <summary>
    /// At most one flag may be set. Any two together give "broken", which no script expects, so the
    /// step fails.
    /// </summary>
    private static string State => (Skill.isActive, Skill.adActive, Skill.canRun) switch
    {
        (true, false, false) => "runs",
        (false, true, false) => "video",
        (false, false, true) => "ready",
        (false, false, false) => "cools",
        _ => "broken",
    };

    /// <summary>
    /// Each step is a letter for <see cref="Act"/> or a number of seconds to wait. After the colon come the expected state and the seconds left
    /// of run and cooldown.
    /// </summary>
    [Theory]
    [InlineData("P:runs 20 300, P:runs 20 300, 5:runs 15 300, 16:cools 0 299, P:cools 0 299, 300:ready 0 0")]
    [InlineData("P:runs 20 300, S:runs 20 300, 9:runs 20 300, G:runs 20 300, 21:cools 0 299")]
    [InlineData("V:video 20 0, P:video 20 0, 21:ready 0 0")]
    [InlineData("P:runs 20 300, 5:runs 15 300, V:video 20 300, 10:video 10 290, 11:cools 0 279")]
    [InlineData("P:runs 20 300, 21:cools 0 299, V:video 20 299, S:video 20 299, 21:cools 0 278")]
    [InlineData("C:runs 10 0, P:runs 10 0, 11:ready 0 0")]
    [InlineData("P:runs 20 300, 21:cools 0 299, C:runs 10 299, 11:cools 0 298")]
    [InlineData("V:video 20 0, 5:video 15 0, C:runs 15 0, V:video 20 0, C:runs 20 0, 21:ready 0 0")]
    [InlineData("P:runs 20 300, 21:cools 0 299, R:ready 0 0, Z:ready 0 0, P:runs 20 300")]
    [InlineData("P:runs 20 300, R:runs 20 0, 21:ready 0 0")]
    [InlineData("P:runs 20 300, 5:runs 15 300, Z:runs 15 300, 16:cools 0 299, Z:cools 0 238")]
    [InlineData("P:runs 20 300, 21:cools 0 299, V:video 20 299, 5:video 15 294, Z:video 15 233, 16:cools 0 217")]
    [InlineData("D:ready 0 0, P:runs 20 300, 21:cools 0 299, O:cools 0 297, V:video 20 297, 5:video 15 292, Z:video 15 231")]
    [InlineData("C:runs 10 0, 5:runs 5 0, F:runs 20 300, 21:cools 0 299, 50:cools 0 249, F:cools 20 300, Z:cools 20 239, V:video 20 239")]
    public void OneRunEndsBeforeTheNextBegins(string steps)
    {
        // The cooldown stands still during a normal run: after 5 and 16 seconds, the 20 seconds of
        // the run are over and one second of 300 has passed, hence "cools 0 299". During a run
        // from a video it goes on, so 10 seconds turn "video 20 300" into "video 10 290".
        Begin();
        foreach (string step in steps.Split(", "))
        {
            string[] parts = step.Split(':');
            Act(parts[0]);
            // The step is rebuilt from the real state and compared as a whole, so a failure shows
            // both texts. Rounding hides the fractions that single frames add.
            Assert.Equal($"{step}", $"{parts[0]}:{State} {Math.Round(Skill.duration)} {Math.Round(Skill.cooldown)}");
            // SkillsManager, which other code asks, must give the same state.
            Assert.Equal((Skill.isActive, Skill.adActive), (SkillsManager.GetSkillActive(Fuel), SkillsManager.GetSkillAdActive(Fuel)));
            // Begin sets the strength to 0.001, so dividing by it leaves the skill's factor: 1.3
            // during either kind of run, otherwise 1.
            Assert.Equal(Skill.IsRunning ? 1.3 : 1.0, PlayerGearScoreController.GetTotalGearScore().GetValue() / 0.001, 3);
        }
    }

    [Fact]
    public void AnotherCarShowsTheSkillsFlameAsLongAsTheSkillRuns()
    {
        Begin();
        // A function rather than a variable, since SpawnCar changes which car is driven.
        Car Driven() => PlayerCarController.instance.car;
        Skill.Run();
        PlayerCarController.instance.SpawnCar(Color.White, 1);
        Assert.True(Driven().nitroPipe[0].Active);
        Assert.NotNull(Driven().nitroPipe[0].GetInChildren<MeshRenderer>()!.Mesh);
        // One second more than the longest run, so the skill has ended before the third car
        // appears.
        Headless.Run(Skill.GetMaxDurationTime() + 1);
        PlayerCarController.instance.SpawnCar(Color.White, 2);
        Assert.False(Driven().nitroPipe[0].Active);
    }

    [Fact]
    public void ARunFromAVideoGivesTheSameBonus()
    {
        OpenRace();
        SkillLevelData level = SkillsDataContainer.Instance.GetLevel((int)SkillID.Skill_3, 0);
        PlayerAmountController.Instance.SoftAmount = level.cost;
        float chance = StartParametersManager.GetCriticalNitroChance();
        Assert.True(SkillsManager.UpgradeSkill((int)SkillID.Skill_3));
        // Owning the skill leaves the chance as it was. The bonus is added while the skill runs.
        Assert.Equal(chance, StartParametersManager.GetCriticalNitroChance());
        Race.ActivateSkillFromAd((int)SkillID.Skill_3);
        Assert.Equal(chance + level.bonus, StartParametersManager.GetCriticalNitroChance());
    }

    [Fact]
    public void EachTapPaysWhileSponsorCashRuns()
    {
        OpenRace();
        // The car is so weak that the tap should not beat the opponent, whose reward would
        // otherwise mix with the pay for the tap.
        SetStrength(1e-6);
        SkillLevelData level = SkillsDataContainer.Instance.GetLevel((int)SkillID.Skill_5, 0);
        PlayerAmountController.Instance.SoftAmount = level.cost;
        Assert.True(SkillsManager.UpgradeSkill((int)SkillID.Skill_5));
        Race.ActivateSkillFromAd((int)SkillID.Skill_5);
        BigNumber before = PlayerAmountController.Instance.SoftAmount;
        Finger.TapRoad();
        // A tap pays the reward for the opponent in front times the skill's bonus, rounded down.
        BigNumber pay = GameManager.RewardForOpponent(InFront) * level.bonus;
        Assert.Equal(before + pay.FloorRoundedValue(), PlayerAmountController.Instance.SoftAmount);
    }

    [Fact]
    public void TheCooldownGoesOnWhileTheGameIsClosedAndAWrongClockDoesNotLockTheSkill()
    {
        Begin();
        Act("P");
        Act("21");
        // About 299 seconds were left, and 100 pass while the game is closed. The range leaves
        // room for the frames that loading takes.
        Reopen(seconds: 100);
        Assert.Equal("cools", State);
        Assert.InRange(Skill.cooldown, 195f, 199f);
        // A saved time far off must not lead to a wait longer than one full cooldown of 300
        // seconds. A text that is no time at all leaves the skill ready.
        PlayerPrefsController.SetString("skill_Cooldown_0", "01/01/2090 00:00:00|False");
        Reopen(seconds: 0);
        Assert.Equal("cools", State);
        Assert.InRange(Skill.cooldown, 295f, 300f);
        PlayerPrefsController.SetString("skill_Cooldown_0", "yesterday|True");
        Reopen(seconds: 0);
        Assert.Equal("ready", State);
    }

    private void Begin()
    {
        OpenRace();
        SetStrength(0.001);
        // The tests expect these times. They are set here, so that the table can change.
        SkillsDataContainer.Instance.GetData()[Fuel].skillData[0] = new SkillLevelData(cost: 1500, bonus: 1.3f, duration: 20f, cooldown: 300f);
        // Exactly the cost set above, so that the purchase succeeds. The frame after it lets the
        // skill notice its level before State is read.
        PlayerAmountController.Instance.SoftAmount = 1500;
        Assert.True(SkillsManager.UpgradeSkill(Fuel));
        Headless.Frames(1);
        Assert.Equal("ready", State);
    }

    /// <summary>
    /// Carries out one step of a script. A new letter needs a case here, because the default branch
    /// reads anything else as whole seconds.
    /// </summary>
    private static void Act(string step)
    {
        switch (step)
        {
            case "P":
                Skill.Run();
                break;
            case "V":
                Skill.AdRun();
                break;
            case "C":
                Skill.TapRewardRun();
                break;
            case "R":
                Skill.ResetCooldown();
                break;
            case "F":
                Skill.SetSkill();
                break;
            case "S":
                GameController.Instance.StopGame();
                break;
            case "G":
                GameController.Instance.StartGame();
                break;
            case "O":
                // The strength is set again after loading, since the score is compared with 0.001
                // after this step too.
                Reopen(seconds: 0);
                SetStrength(0.001);
                break;
            case "D":
                // German number and date formats show whether the cooldown is saved and read
                // independently of the player's language.
                CultureInfo.CurrentCulture = new CultureInfo("de-DE");
                break;
            case "Z":
                // The clock moves a minute while the loop is paused. The cooldown loses that
                // minute, but the time of a run does not: "video 15 294" becomes "video 15 233".
                Loop.SetPaused(true);
                Clock.SetDate(Clock.Now.AddMinutes(1));
                Loop.SetPaused(false);
                break;
            default:
                Headless.Run(int.Parse(step, CultureInfo.InvariantCulture));
                break;
        }
    }

    /// <summary>
    /// The clock is moved before the scene loads, so that the loaded skill finds the time already
    /// passed.
    /// </summary>
    private static void Reopen(double seconds)
    {
        Clock.SetDate(Clock.Now.AddSeconds(seconds));
        Scenes.Load(SceneNames.Track);
        Headless.Frames(1);
        // The controller's skills are tested first, because Skill indexes that array and would
        // fail while it is empty.
        RunUntil(static () => World.One<GameController>() is { skills.Length: > 0, Object.Active: true } && Skill.ActiveAndEnabled, 5);
        Headless.Frames(2);
    }
}
