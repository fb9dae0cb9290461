/*
 * Measures a value of the game, gives the player a card or a set level, and measures again. The
 * dictionary holds such an experiment under each name, and ABonusActsAtOnce prepares a race in
 * which the measured values aren't zero, then runs one of them. More and Less build the entries
 * for sets whose bonus is a factor, with Raise as their action. The expected factors and sums come
 * from the game's own tables. Another test checks that the strength from cards survives a restart.
 */
using System;
using System.Collections.Generic;
using Engine;
using Quorvi.PlayFabPhotonPlugin;
using Xunit;

namespace Game.Tests;

/// <summary>Cards and sets take effect as soon as the player has them.</summary>
public class CardEffectTests : RaceTest
{
    /// <summary>For each bonus: after Give, Read must return its earlier value * Factor + Sum.</summary>
    private static readonly Dictionary<string, (Action Give, Func<double> Read, double Factor, double Sum)> cases = new()
    {
        ["Common card: strength of its part"] = (() => Album.AddNormalCard(BasicUpgradeType.Engine, 1), Parts, 1 + Card(CardType.Normal), 0),
        ["Rare card: price of its part"] = (() => Album.AddRareCard(BasicUpgradeType.Engine, 1), PartPrice, 1 - Card(CardType.Rare), 0),
        ["Epic card: level of its crew"] = (() => Album.AddEpicCard(AscendType.BossTime, 2), () => AscendManager.LevelWithCard((int)AscendType.BossTime), 1, 1),
        ["Legendary card: level of its skill"] = (() => Album.AddLegendaryCard(SkillID.Skill_2, 1), () => SkillsManager.GetSkillLv(1), 1, Card(CardType.Legendary)),
        ["Mythic card: prizes"] = (() => Album.AddMythicCard(MythicBonus.tournament_add_reward, 1), () => MythicCardsData.currentTournamentBonus.additionalBlueprints, 1, TournamentCardData.GetReward(1).additionalBlueprints),
        ["Mythic card: time for opponents"] = (() => Album.AddMythicCard(MythicBonus.enemy_time, 1), () => PlayerGearScoreController.GetTotalGearScoreClamped(1).GetValue(), 1 + MythicCardsData.GetMythicBonus(MythicBonus.enemy_time, 1), 0),
        ["Mythic card: nitro"] = (() => Album.AddMythicCard(MythicBonus.tap_gear_bonus, 1), Strength, 1 + MythicCardsData.GetMythicBonus(MythicBonus.tap_gear_bonus, 1), 0),
        ["performance"] = More(SetReward.performance, Strength),
        ["offline_cash"] = More(SetReward.offline_cash, () => AddSoftFromOff.GetOfflineSoft().GetValue()),
        ["cash_reward"] = More(SetReward.cash_reward, () => GameManager.WithCashBonuses(1000).GetValue()),
        ["part_upgrade_cost"] = Less(SetReward.part_upgrade_cost, PartPrice),
        ["skill_upgrade_cost"] = Less(SetReward.skill_upgrade_cost, () => SkillsManager.GetSkillUpgradeCost(0).GetValue()),
        ["ascend_multiplier"] = More(SetReward.ascend_multiplier, () => AscendManager.CalculateAscendRewardByStages(60).GetValue()),
        ["performance_achievement"] = More(SetReward.performance_achievement, Strength),
        ["cashtruck_chance"] = (() => Raise(SetReward.cashtruck_chance), () => StartParametersManager.ChanceForGoldForOpponentMultiplier(), 1, 100 * PerLevel(SetReward.cashtruck_chance)),
        ["cashtruck_reward"] = More(SetReward.cashtruck_reward, TruckReward),
        ["cashtruck_reward, once it is paid"] = More(SetReward.cashtruck_reward, TruckPay),
        ["boss_time"] = More(SetReward.boss_time, BossTime),
        ["cooldown_all"] = Less(SetReward.cooldown_all, () => Race.skills[0].GetMaxCooldownTime()),
        ["guild_coins"] = More(SetReward.guild_coins, GuildCoins),
        ["crew_upgrade_cost"] = Less(SetReward.crew_upgrade_cost, () => AscendUpgradeContainer.Instance.GetUpgradeCost((int)AscendType.BossTime, 20)),
        ["crew_fire_cost"] = Less(SetReward.crew_fire_cost, () => AscendParametersDataContainer.Instance.GetRerollAscendPremiumCost(3).GetValue()),
        ["crew_hire_cost"] = Less(SetReward.crew_hire_cost, () => AscendParametersDataContainer.Instance.GetNewAscendCost(3).GetValue()),
    };

    /// <summary>
    /// The theory receives names, and looks the delegates up by them. Reading the names initialises
    /// the dictionary, so its factors and sums are calculated before a race is open, while Give and
    /// Read wait for the test.
    /// </summary>
    public static TheoryData<string> Names => new(cases.Keys);

    private static CardManager Album => CardManager.Instance;

    [Theory]
    [MemberData(nameof(Names))]
    public void ABonusActsAtOnce(string name)
    {
        OpenRace();
        // The level must be one below the 41 in PartPrice, which asks for the price of the next
        // level.
        BasicUpgradeParametersManager.SetUpgradeLv(BasicUpgradeType.Engine, 40);
        BasicUpgradeParametersManager.UpdateTotalGearScoreFromUpgrades();
        // The crew member and the two skills must be there first, since some cases read their
        // levels, costs or cooldown.
        AscendManager.AddAscend(AscendType.BossTime);
        SkillsManager.SetSkillLv(0, 1);
        SkillsManager.SetSkillLv(1, 1);
        SkillsManager.LoadOwnedSkills();
        // Two hours of absence give the offline cash something to multiply.
        new AwayRecord(ServerClock.Now.AddHours(-2), 100, 500).Save();
        Headless.Run(1);
        var (give, read, factor, sum) = cases[name];
        double before = read();
        // A value of 0 times any factor is 0, so such a case would pass even if the card did
        // nothing. With a sum it is still a real test.
        Assert.True(before > 0 || sum > 0, "The value is 0 without the card, so a factor can't be tested.");

        give();

        // The tolerance is 0.4 percent of the earlier value: 200 with a factor of 1.1 must become
        // 220, give or take 0.8. A bonus must therefore be clearly larger than that to be noticed.
        // If the earlier value was 0, the sum must be met exactly.
        Assert.Equal((before * factor) + sum, read(), before * 0.004);
    }

    [Fact]
    public void CardsStillActAfterARestart()
    {
        OpenRace();
        BasicUpgradeParametersManager.SetUpgradeLv(BasicUpgradeType.Engine, 40);
        Album.AddNormalCard(BasicUpgradeType.Engine, 1);
        Album.AddMythicCard(MythicBonus.tap_gear_bonus, 1);
        // Read after both cards were added, so losing either of them in the restart would lower
        // the second reading.
        double strength = Strength();

        RestartApp();

        Assert.Equal(strength, Strength(), strength * 0.001);
    }

    /// <summary>The bonus of a card's first level, from the table.</summary>
    private static double Card(CardType type) => CardParameterContainer.Instance.GetBonus(type, 1);

    /// <summary>
    /// The share that one level of the set adds, such as 0.1 for a tenth.
    /// </summary>
    private static double PerLevel(SetReward reward) => CardSetsData.GetCardSet(reward)!.rewardPerLvlMultiplier;

    /// <summary>
    /// One level is added to a set that had none, so a share of 0.1 gives the factor 1.1.
    /// </summary>
    private static (Action, Func<double>, double, double) More(SetReward reward, Func<double> read) => (() => Raise(reward), read, 1 + PerLevel(reward), 0);

    /// <summary>
    /// For prices and waiting times, where the same share of 0.1 gives 0.9.
    /// </summary>
    private static (Action, Func<double>, double, double) Less(SetReward reward, Func<double> read) => (() => Raise(reward), read, 1 - PerLevel(reward), 0);

    private static void Raise(SetReward reward)
    {
        CardsSet set = CardSetsData.GetCardSet(reward)!;
        // The counts must be filled before AddLevel, because the number that is needed refers to
        // the level that comes next.
        foreach (CardInSet place in set.cardsInSet)
            place.cardsCount = place.GetCardsCountToNextLevel();
        set.AddLevel();
    }

    private static double Strength() => PlayerGearScoreController.GetTotalGearScore().GetValue();

    private static double Parts() => BasicUpgradeParametersManager.GetTotalGearScoreFromUpgrades().GetValue();

    /// <summary>
    /// The first parameter belongs to the engine's present level and the second to level 41, so
    /// this is the price of a single step from 40.
    /// </summary>
    private static double PartPrice() => UpgradePrice.Of(
        BasicUpgradeParametersDataController.GetBasicUpgradeParameter(BasicUpgradeType.Engine),
        BasicUpgradeParametersDataController.GetBasicUpgradeParameter(BasicUpgradeType.Engine, 41)).GetValue();

    private static double TruckReward()
    {
        // Marks the opponent anew at each reading, and InitReward then calculates the reward
        // again; a reward from before the card would not contain the bonus.
        Queue[0].opponent.bonusOpponent = true;
        Race.InitReward(1);
        return Race.reward.GetValue();
    }

    /// <summary>
    /// Unlike TruckReward, this follows the money to the player's account. The first reading has
    /// already paid once, so the difference is returned and not the balance.
    /// </summary>
    private static double TruckPay()
    {
        Queue[0].opponent.bonusOpponent = true;
        double before = PlayerAmountController.Instance.SoftAmount.GetValue();
        GameManager.OpponentDefeted(Queue[0].opponent);
        return PlayerAmountController.Instance.SoftAmount.GetValue() - before;
    }

    private static double BossTime()
    {
        // Each reading spawns a new boss with the same 30 seconds, so a difference between two
        // readings can come from the bonus alone. The race must be open, as the position is taken
        // from the player's car.
        var boss = new Opponent(InFront) { type = OpponentType.Boss, timeLimit = 30f };
        return OpponentsController.Instance.SpawnCar(boss, Race.playerCar!.Transform)._timeLimit;
    }

    private static double GuildCoins()
    {
        // Puts the player into a guild with a fixed multiplier, so that both readings begin from
        // the same settings. The 10 cancels out, because the test compares the two payments.
        GuildManager.GetAllGuildDataSuccess(new AllGuildData
        {
            guildSettings = new GuildSettings { guildParameters = new GuildParameters { opponentRewardMultiplier = 10f } },
            myGuildData = new MyGuildData { guildData = new GuildData() },
        });
        double before = PlayerAmountController.Instance.GuildAmount.GetValue();
        OpponentController.PayGuild();
        // The account keeps the coins of the first reading, so only the increase is the payment.
        return PlayerAmountController.Instance.GuildAmount.GetValue() - before;
    }
}
