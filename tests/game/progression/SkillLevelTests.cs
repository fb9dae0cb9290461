/*
 * Checks the levels, prices and bonuses of skills, and the stock of boosts. Skills go through
 * SkillsManager, which takes its numbers from SkillsDataContainer and its money from
 * PlayerAmountController. Calling SkillsManager.Init again stands for a restart, because it reads
 * the saved levels anew. The boosts get their own small table in a temporary folder and are then
 * counted by PerkManager.
 */
using System.Collections.Generic;
using System.Linq;
using Engine;
using Engine.Tests;
using Xunit;

namespace Game.Tests;

public class SkillLevelTests : GameTest
{
    public SkillLevelTests() => SkillsManager.Init();

    private static double Soft
    {
        get => PlayerAmountController.Instance.SoftAmount.GetValue();
        set => PlayerAmountController.Instance.SoftAmount = value;
    }

    [Fact]
    public void ASkillIsLockedUntilItIsBoughtAndAnAscendTakesItAgain()
    {
        // The first two rows are overwritten with known numbers. They differ only in the bonus, so
        // the step from level 1 to 2 must be 1.4 - 1.3 = 0.1.
        List<SkillLevelData> levels = SkillsDataContainer.Instance.GetData()[0].skillData;
        levels[0] = new SkillLevelData(cost: 1500, bonus: 1.3f, duration: 20f, cooldown: 300f);
        levels[1] = levels[0] with { bonus = 1.4f };
        Assert.Equal((0, 0f, 1500.0), (SkillsManager.GetSkillLv(0), SkillsManager.GetSkillBonus(0), SkillsManager.GetSkillUpgradeCost(0).GetValue()));
        // One hundredth too little is refused. With 1600 the purchase takes 1500, leaves 100 and
        // raises UpgradeAction once.
        Soft = 1499.99;
        Assert.False(SkillsManager.UpgradeSkill(0));
        Soft = 1600;
        int told = 0;
        SkillsManager.UpgradeAction += () => told++;
        Assert.True(SkillsManager.UpgradeSkill(0));
        Assert.Equal((1, 100.0, 1, 1.3f), (told, Soft, SkillsManager.GetSkillLv(0), SkillsManager.GetSkillBonus(0)));
        Assert.Equal(0.1f, SkillsManager.Skill_BoostValueUpgradeIncrease(0), 1e-6f);
        SkillsManager.Init();
        Assert.Equal(1, SkillsManager.GetSkillLv(0));

        // ResetSkills clears what is saved but leaves the level in memory at 1. The loss shows
        // after the next Init.
        SkillsManager.ResetSkills();
        Assert.Equal(1, SkillsManager.GetSkillLv(0));
        SkillsManager.Init();
        Assert.Equal(0, SkillsManager.GetSkillLv(0));
    }

    [Fact]
    public void EveryLevelOfASkillHasAPrice()
    {
        int last = SkillsDataContainer.Instance.GetMaxUpgradeLv();
        BigNumber cheapest = SkillsDataContainer.Instance.GetSkillCost(0, 0);
        Assert.True(cheapest > 0);
        for (int id = 0; id < 5; id++)
        {
            Assert.Equal(last, SkillsDataContainer.Instance.GetData()[id].maxLevel);
            // The money is filled up for each skill, so that a refusal after the last level can
            // come from the level limit alone.
            Soft = 1e60;
            for (int level = 0; level < last; level++)
            {
                Assert.True(SkillsManager.GetSkillUpgradeCost(id) >= cheapest);
                Assert.True(SkillsManager.UpgradeSkill(id));
            }
            Assert.False(SkillsManager.UpgradeSkill(id));
            Assert.Equal(last, SkillsManager.GetSkillLv(id));
            Assert.True(SkillsManager.Skill_BoostValueUpgradeIncrease(id) > 0f);
            // Cards add up to 15 levels. The table must have them as well, or the skill's bonus would be 0.
            Assert.True(SkillsManager.GetSkillBonus(id, last + 15) > SkillsManager.GetSkillBonus(id));
        }
        // Ids outside 0 to 4 are answered with level 0, bonus 0 or a refused purchase, not with an
        // exception.
        Assert.Equal((0, 0f), (SkillsManager.GetSkillLv(5), SkillsManager.GetSkillBonus(-1)));
        Assert.False(SkillsManager.UpgradeSkill(5));
    }

    [Fact]
    public void BoostsAreKeptAndSpentOneByOne()
    {
        using var folder = new TempFolder();
        DataFolder.Open(folder.Path);
        // The columns after the type are amount and cost, so the soft row reads as 300 and 30.
        Tables.Download("perks", "titles\n0\tcash\tsoft\t300\t30\n1\tnitro\tcriticalNitro\t1\t20\n2\tblueprint\trandomBlueprint\t6\t150\n3\tkey\tcarChange\t1\t30");
        Assert.Equal((300f, 30f), (PerkContainer.Instance.GetAmount(PerkType.Soft), PerkContainer.Instance.GetCost(PerkType.Soft)));
        PerkManager perks = PerkManager.Instance;
        int told = 0;
        perks.AddPerkAction += () => told++;
        perks.Add(PerkType.CarChange, 2);
        // A random blueprint is not kept as a boost: its count stays 0, it has no entry in Perks,
        // and the two calls of Add raise the action once in total.
        perks.Add(PerkType.RandomBlueprint, 1);
        perks.Use(PerkType.CarChange);
        // Using a boost that the player doesn't own changes nothing that is checked below.
        perks.Use(PerkType.CriticalNitro);
        Assert.Equal((1, 1, 0), (told, perks.GetCount(PerkType.CarChange), perks.GetCount(PerkType.RandomBlueprint)));
        Assert.Equal(1, PlayerPrefsController.GetInt("PerkCarChange", 0));
        Assert.Equal([PerkType.Soft, PerkType.CriticalNitro, PerkType.CarChange], perks.Perks.Keys.ToArray());
    }
}
