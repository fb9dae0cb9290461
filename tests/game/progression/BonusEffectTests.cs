/*
 * Reads a value of the running game, adds one bonus, reads the value again and compares it with a
 * formula. The two dictionaries hold the pairs of reading and formula, and the theories take their
 * cases from the game's own lists of members and milestones. The helpers at the end turn each
 * effect into one number and keep all other inputs fixed. The tests overwrite rows of the loaded
 * tables, and must do so before the bonus is bought or added.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Xunit;

namespace Game.Tests;

/// <summary>Each crew member and each kind of milestone changes the right values by the right amount.</summary>
public class BonusEffectTests : RaceTest
{
    /// <summary>For each crew member: how to read the changed values, and how to calculate them with the bonus.</summary>
    private static readonly Dictionary<AscendType, (Func<double> Read, Func<double, double, double> With)[]> crew = new()
    {
        [AscendType.Skill1Cooldown] = [(() => Cooldown(0), Sum)],
        [AscendType.Skill1Duration] = [(() => Duration(0), Sum)],
        [AscendType.Skill2Cooldown] = [(() => Cooldown(1), Sum)],
        [AscendType.Skill2Duration] = [(() => Duration(1), Sum)],
        [AscendType.Skill3Cooldown] = [(() => Cooldown(2), Sum)],
        [AscendType.Skill3Duration] = [(() => Duration(2), Sum)],
        [AscendType.Skill4Cooldown] = [(() => Cooldown(3), Sum)],
        [AscendType.Skill4Duration] = [(() => Duration(3), Sum)],
        [AscendType.Skill5Cooldown] = [(() => Cooldown(4), Sum)],
        [AscendType.Skill5Duration] = [(() => Duration(4), Sum)],
        [AscendType.SoftForOpponent] = [(() => Reward(Loaded(isBoss: false)), More), (() => Pay(isBoss: false), More)],
        [AscendType.SoftForOpponentMultiplier] = [(() => CashTruck.Load, static (_, bonus) => bonus)],
        [AscendType.SoftForBoss] = [(() => Reward(Loaded(isBoss: true)), More), (() => Pay(isBoss: true), More)],
        [AscendType.LessUpgradeCost] = [(PartPrice, static (before, bonus) => before * (1 - bonus))],
        [AscendType.CritChance] = [(CriticalChance, static (before, bonus) => before + (100 * bonus))],
        [AscendType.SlowerCritNitroLoss] = [(() => StartParametersManager.GetCriticalNitroValueLossPerSecond(), static (before, bonus) => before - bonus)],
        [AscendType.MoreAscendResource] = [(() => AscendManager.CalculateAscendRewardByStages(60).GetValue(), More)],
        [AscendType.BossTime] = [(() => Loaded(isBoss: true).timeLimit, Sum), (BossOnTheRoad, Sum)],
        [AscendType.FasterGearChange] = [(() => StartParametersManager.GetGearChangeUpPerTap(), static (before, bonus) => before + (100 * bonus))],
        [AscendType.LongerGearDowngrade] = [(() => StartParametersManager.GetGearChangeDownPerSecond(), static (before, bonus) => before - bonus)],
        [AscendType.BonusWhenIdle] = [(Away, More)],
        [AscendType.maxCritNitro] = [(FullNitro, Sum)],
    };

    /// <summary>
    /// Performance raises the engine's share alone: with a total of 300, of which the engine gives
    /// 100, a bonus of 0.25 leads to 325, and AllPerformance to 375. CriticalNitroChance is added
    /// as it is, whereas the crew's CritChance is a share that is multiplied by 100 first.
    /// </summary>
    private static readonly Dictionary<BasicUpgradeSkillBonusType, (Func<double> Read, Func<double, double, double> With)> milestones = new()
    {
        [BasicUpgradeSkillBonusType.Performance] = (Strength, static (before, bonus) => before + (Engine.gearScore.GetValue() * bonus)),
        [BasicUpgradeSkillBonusType.AllPerformance] = (Strength, More),
        [BasicUpgradeSkillBonusType.GoldDropped] = (() => Pay(isBoss: false), More),
        [BasicUpgradeSkillBonusType.CriticalNitroChance] = (CriticalChance, Sum),
        [BasicUpgradeSkillBonusType.CriticalNitroBonus] = (CriticalTap, Sum),
    };

    /// <summary>
    /// Looked up on each use, because the engine's level changes during a test.
    /// </summary>
    private static BasicUpgradeParameter Engine => BasicUpgradeParametersDataController.GetBasicUpgradeParameter(BasicUpgradeType.Engine);

    /// <summary>The member who shortens stages has tests of their own: <see cref="CrewAtWorkTests"/>.</summary>
    public static TheoryData<AscendType> Crew => new(Enum.GetValues<AscendType>().Where(static member => member != AscendType.LessStages));

    /// <summary>
    /// A kind that the game lists but milestones lacks fails with a missing key, so a new kind
    /// needs an entry there. The same holds for Crew and the dictionary crew.
    /// </summary>
    public static TheoryData<BasicUpgradeSkillBonusType> Milestones => new(MilestoneKind.All.Select(static kind => kind.Type));

    [Theory]
    [MemberData(nameof(Crew))]
    public void AMemberActsAtOnce(AscendType member)
    {
        OpenRace();
        for (int skill = 0; skill < Race.skills.Length; skill++)
            SkillsManager.SetSkillLv(skill, 1);
        // Comes after the loop, so that every skill is loaded with level 1 and has a cooldown and
        // a duration to read.
        SkillsManager.LoadOwnedSkills();
        // Each member also brings more cash. Switch that off, so that only their own bonus counts.
        List<AscendUpgradeLevelData> levels = AscendUpgradeContainer.Instance.GetUpgrades()[(int)member - 1].levelData;
        // Members are numbered from 1 but the list starts at 0, hence the - 1 above. levels[0] is
        // level 1, which a new member has. The copy keeps its bonusValue, which the formulas need.
        levels[0] = levels[0] with { bonusGold = 0f };
        // Must be read before the member joins, because the formulas start from the values without
        // the bonus.
        double[] before = Read();

        AscendManager.AddAscend(member);

        // Zip pairs by position: both readings go through the places of crew[member] in the same
        // order. A member with two places, such as BossTime, must change both.
        double[] expected = [.. crew[member].Zip(before, (place, value) => place.With(value, levels[0].bonusValue))];
        // The tolerance is relative, one part in 100000, since the bonuses are floats and the
        // values differ widely in size.
        Assert.All(expected.Zip(Read()), static pair => Assert.Equal(pair.First, pair.Second, pair.First * 1e-5));

        double[] Read() => [.. crew[member].Select(static place => place.Read())];
    }

    [Fact]
    public void EveryMemberBringsCashOnTheRoadAndAway()
    {
        OpenRace();
        double[] before = Read();

        AscendManager.AddAscend(AscendType.BossTime);

        // BossTime serves as the example because its own bonus, more seconds against bosses,
        // changes neither of the two values. What remains is the cash that it brings as a member:
        // a share of 0.1 turns 1000 into 1100.
        float share = AscendUpgradeContainer.Instance.GetUpgradeBonusGold((int)AscendType.BossTime, 1);
        Assert.All(before.Zip(Read()), pair => Assert.Equal(pair.First * (1 + share), pair.Second, pair.First * 1e-5));

        static double[] Read() => [Pay(isBoss: false), Away()];
    }

    [Theory]
    [MemberData(nameof(Milestones))]
    public void AMilestoneActsAtOnce(BasicUpgradeSkillBonusType kind)
    {
        const float Bonus = 0.25f;
        OpenRace();
        BasicUpgradeParametersManager.SetUpgradeLv(BasicUpgradeType.Engine, 40);
        // The brakes get a high level too, so that a bonus for the engine alone and one for all
        // parts lead to clearly different totals.
        BasicUpgradeParametersManager.SetUpgradeLv(BasicUpgradeType.Brakes, 40);
        // The engine's first milestone is replaced by a free one that level 1 already allows. So
        // the purchase below can't fail for lack of cash or levels, whatever the kind.
        BasicUpgradeSkillsContainer.Instance.skills[(int)BasicUpgradeType.Engine].skills[0] = new BasicUpgradeSkillData(reqLevel: 1, cost: 0, Bonus, kind);
        (Func<double> read, Func<double, double, double> with) = milestones[kind];
        double before = read();

        Assert.True(BasicUpgradeSkillsManager.BuyBasicUpgradeSkill((int)BasicUpgradeType.Engine));

        // The formula runs after the purchase, but with the value from before it. For Performance
        // it also reads the engine's gear score at this moment.
        double expected = with(before, Bonus);
        Assert.Equal(expected, read(), expected * 1e-5);
    }

    private static double Sum(double before, double bonus) => before + bonus;

    private static double More(double before, double bonus) => before * (1 + bonus);

    private static double Cooldown(int skill) => Race.skills[skill].GetMaxCooldownTime();

    private static double Duration(int skill) => Race.skills[skill].GetMaxDurationTime();

    /// <summary>
    /// The last place in a stage is the boss's, and place 2 belongs to an ordinary opponent. Each
    /// call loads the opponent anew, so bonuses that are applied while loading show up.
    /// </summary>
    private static Opponent Loaded(bool isBoss) => StagesDataController.LoadOpponent(isBoss ? Stage.Size : 2);

    /// <summary>The reward without the extra cash of a cash truck, because an ordinary opponent may be a truck by chance.</summary>
    private static double Reward(Opponent opponent) => CashTruck.WithoutLoad(opponent, opponent.rewardSoft).GetValue();

    /// <summary>
    /// Works on a new opponent with a fixed reward of 1000, so that just the bonuses can change the
    /// result and the car in the race keeps its values.
    /// </summary>
    private static double Pay(bool isBoss) =>
        GameManager.RewardForOpponent(new Opponent(InFront) { type = isBoss ? OpponentType.Boss : OpponentType.Normal, rewardSoft = 1000 }).GetValue();

    /// <summary>
    /// The arguments are the same in both readings, so a difference can come from the crew alone.
    /// </summary>
    private static double Away() => AddSoftFromOff.GetBonusCash(time: 1000, timeToBeat: 1, opponentReward: 100).GetValue();

    private static double BossOnTheRoad()
    {
        var boss = new Opponent(InFront) { type = OpponentType.Boss, timeLimit = 30f };
        // Spawning adds the crew's seconds to the opponent that is passed in, so the limit is read
        // from that same object afterwards: 30 plus the bonus.
        OpponentsController.Instance.SpawnCar(boss, Race.playerCar!.Transform);
        return boss.timeLimit;
    }

    /// <summary>
    /// The price of the way from the engine's current level to level 41. A new member changes
    /// neither end, so the discount alone moves it.
    /// </summary>
    private static double PartPrice() =>
        UpgradePrice.Of(Engine, BasicUpgradeParametersDataController.GetBasicUpgradeParameter(BasicUpgradeType.Engine, 41)).GetValue();

    private static double Strength()
    {
        // The total is calculated anew first; otherwise the getter could return the sum from
        // before the milestone.
        BasicUpgradeParametersManager.UpdateTotalGearScoreFromUpgrades();
        return BasicUpgradeParametersManager.GetTotalGearScoreFromUpgrades().GetValue();
    }

    private static double CriticalChance() => NitroPanel.instance.GetCriticNitroChance();

    private static double CriticalTap()
    {
        // Starting from zero, the amount after one forced tap is exactly what one critical tap
        // adds.
        NitroPanel.instance.nitroCritAmount = 0f;
        NitroPanel.instance.NitroTapForce();
        return NitroPanel.instance.nitroCritAmount;
    }

    private static double FullNitro()
    {
        // Filling up stops at the limit, which makes the limit readable as the amount.
        NitroPanel.instance.FillUp();
        return NitroPanel.instance.nitroCritAmount;
    }
}
