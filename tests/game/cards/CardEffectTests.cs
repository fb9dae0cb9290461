using System;
using System.Collections.Generic;
using Engine;
using Quorvi.PlayFabPhotonPlugin;
using Xunit;

namespace Game.Tests;

/// <summary>Every kind of card and every set acts where it should, from the moment in which the player has it.</summary>
public class CardEffectTests : RaceTest
{
    /// <summary>What brings the bonus, where it acts, and by which factor or sum the value there changes.</summary>
    private static readonly Dictionary<string, (Action Give, Func<double> Read, double Factor, double Sum)> cases = new()
    {
        ["Common card: strength of its part"] = (() => Album.AddNormalCard(BasicUpgradeType.Engine, 1), Parts, 1.05, 0),
        ["Rare card: price of its part"] = (() => Album.AddRareCard(BasicUpgradeType.Engine, 1), PartPrice, 1 - 0.0455, 0),
        ["Epic card: level of its crew"] = (() => Album.AddEpicCard(AscendType.BossTime, 2), () => AscendManager.LevelWithCard((int)AscendType.BossTime), 1, 1),
        ["Legendary card: level of its skill"] = (() => Album.AddLegendaryCard(SkillID.Skill_2, 1), () => SkillsManager.GetSkillLv(1), 1, 1),
        ["Mythic card: prizes"] = (() => Album.AddMythicCard(MythicBonus.tournament_add_reward, 1), () => MythicCardsData.currentTournamentBonus.additionalBlueprints, 1, 1),
        ["Mythic card: time for opponents"] = (() => Album.AddMythicCard(MythicBonus.enemy_time, 1), () => PlayerGearScoreController.GetTotalGearScoreClamped(1).GetValue(), 1 + MythicCardsData.GetMythicBonus(MythicBonus.enemy_time, 1), 0),
        ["Mythic card: nitro"] = (() => Album.AddMythicCard(MythicBonus.tap_gear_bonus, 1), Strength, 1.08, 0),
        ["performance"] = (() => Raise(SetReward.performance), Strength, 1.2, 0),
        ["offline_cash"] = (() => Raise(SetReward.offline_cash), () => AddSoftFromOff.GetOfflineSoft().GetValue(), 1.1, 0),
        ["cash_reward"] = (() => Raise(SetReward.cash_reward), () => GameManager.WithCashBonuses(1000).GetValue(), 1.05, 0),
        ["part_upgrade_cost"] = (() => Raise(SetReward.part_upgrade_cost), PartPrice, 0.98, 0),
        ["skill_upgrade_cost"] = (() => Raise(SetReward.skill_upgrade_cost), () => SkillsManager.GetSkillUpgradeCost(0).GetValue(), 0.95, 0),
        ["ascend_multiplier"] = (() => Raise(SetReward.ascend_multiplier), () => AscendManager.CalculateAscendRewardByStages(60).GetValue(), 1.05, 0),
        ["performance_achievement"] = (() => Raise(SetReward.performance_achievement), Strength, 1.08, 0),
        ["cashtruck_chance"] = (() => Raise(SetReward.cashtruck_chance), () => StartParametersManager.ChanceForGoldForOpponentMultiplier(), 1, 1),
        ["cashtruck_reward"] = (() => Raise(SetReward.cashtruck_reward), TruckReward, 1.2, 0),
        ["boss_time"] = (() => Raise(SetReward.boss_time), BossTime, 1.05, 0),
        ["cooldown_all"] = (() => Raise(SetReward.cooldown_all), () => Race.skills[0].GetMaxCooldownTime(), 0.97, 0),
        ["guild_coins"] = (() => Raise(SetReward.guild_coins), GuildCoins, 1.1, 0),
        ["crew_upgrade_cost"] = (() => Raise(SetReward.crew_upgrade_cost), () => AscendUpgradeContainer.Instance.GetUpgradeCost((int)AscendType.BossTime, 20), 0.97, 0),
        ["crew_fire_cost"] = (() => Raise(SetReward.crew_fire_cost), () => AscendParametersDataContainer.Instance.GetRerollAscendPremiumCost(3).GetValue(), 0.95, 0),
        ["crew_hire_cost"] = (() => Raise(SetReward.crew_hire_cost), () => AscendParametersDataContainer.Instance.GetNewAscendCost(3).GetValue(), 0.97, 0),
    };

    public static TheoryData<string> Names => new(cases.Keys);

    private static CardManager Album => CardManager.Instance;

    [Theory]
    [MemberData(nameof(Names))]
    public void ActsAtOnce(string name)
    {
        OpenRace();
        BasicUpgradeParametersManager.SetUpgradeLv(BasicUpgradeType.Engine, 40);
        BasicUpgradeParametersManager.UpdateTotalGearScoreFromUpgrades();
        AscendManager.AddAscend(AscendType.BossTime);
        SkillsManager.SetSkillLv(0, 1);
        SkillsManager.SetSkillLv(1, 1);
        SkillsManager.LoadOwnedSkills();
        new AwayRecord(ServerClock.Now.AddHours(-2), 100, 500).Save();
        Headless.Run(1);
        var (give, read, factor, sum) = cases[name];
        double before = read();
        Assert.True(before > 0 || sum > 0, "There is nothing to change.");

        give();

        Assert.Equal((before * factor) + sum, read(), before * 0.004);
    }

    [Fact]
    public void ActsAgainAfterARestart()
    {
        OpenRace();
        BasicUpgradeParametersManager.SetUpgradeLv(BasicUpgradeType.Engine, 40);
        Album.AddNormalCard(BasicUpgradeType.Engine, 1);
        Album.AddMythicCard(MythicBonus.tap_gear_bonus, 1);
        double strength = Strength();

        RestartApp();

        Assert.Equal(strength, Strength(), strength * 0.001);
    }

    private static void Raise(SetReward reward)
    {
        CardsSet set = CardSetsData.GetCardSet(reward)!;
        foreach (CardInSet place in set.cardsInSet)
            place.cardsCount = place.GetCardsCountToNextLevel();
        set.AddLevel();
    }

    private static double Strength() => PlayerGearScoreController.GetTotalGearScore().GetValue();

    private static double Parts() => BasicUpgradeParametersManager.GetTotalGearScoreFromUpgrades().GetValue();

    private static double PartPrice() => UpgradePrice.Of(
        BasicUpgradeParametersDataController.GetBasicUpgradeParameter(BasicUpgradeType.Engine),
        BasicUpgradeParametersDataController.GetBasicUpgradeParameter(BasicUpgradeType.Engine, 41)).GetValue();

    private static double TruckReward()
    {
        Queue[0].opponent.bonusOpponent = true;
        Race.InitReward(1);
        return Race.reward.GetValue();
    }

    private static double BossTime()
    {
        var boss = new Opponent(InFront) { type = OpponentType.Boss, timeLimit = 30f };
        return OpponentsController.Instance.SpawnCar(boss, Race.playerCar!.Transform)._timeLimit;
    }

    private static double GuildCoins()
    {
        GuildManager.GetAllGuildDataSuccess(new AllGuildData
        {
            guildSettings = new GuildSettings { guildParameters = new GuildParameters { opponentRewardMultiplier = 10f } },
            myGuildData = new MyGuildData { guildData = new GuildData() },
        });
        double before = PlayerAmountController.Instance.GuildAmount.GetValue();
        OpponentController.PayGuild();
        return PlayerAmountController.Instance.GuildAmount.GetValue() - before;
    }
}
