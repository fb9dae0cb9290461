using System.Collections.Generic;

/// <summary>The contents of an offer at the top of the shop. Rewards that it doesn't have are 0.</summary>
public sealed class WelcomePack
{
    public int id;
    public string iapId = "";

    /// <summary>The tier of its box of blueprints.</summary>
    public int blueprintBoxId;

    public int crewMember;

    /// <summary>The number of a skill, plus 1.</summary>
    public int booster;

    public BigNumber premium;
    public BigNumber collect;
    public int perk;

    /// <summary>The price in US dollars. The play budget pays this price; another store may have its own.</summary>
    public float priceDollars;

    public string bundleId = "";
    public List<Reward> rewards = [];

    public enum RewardType
    {
        blueprintBox = 0,
        crewMember = 1,
        booster = 2,
        premium = 3,
        collect = 4,
        perk = 5,
    }

    /// <summary>Fills the list of rewards, in the order in which the screen shows them.</summary>
    public void Init()
    {
        Add(RewardType.blueprintBox, blueprintBoxId, blueprintBoxId);
        Add(RewardType.crewMember, crewMember, crewMember - 1);
        Add(RewardType.booster, booster, booster - 1);
        Add(RewardType.premium, (int)premium.GetValue(), (int)premium.GetValue());
        Add(RewardType.collect, (int)collect.GetValue(), (int)collect.GetValue());
        Add(RewardType.perk, perk, perk - 1);

        void Add(RewardType type, int set, int number)
        {
            if (set > 0)
                rewards.Add(new Reward(type, number));
        }
    }

    public void AddReward()
    {
        if (blueprintBoxId > 0)
            BlueprintBox.Add(WelcomePackConditions.blueprintsInPack, blueprintBoxId, blueprintBoxId);
        if (crewMember > 0)
        {
            var member = (AscendType)crewMember;
            if (!AscendManager.HasAscendMember(member))
                AscendManager.AddAscend(member);
            CardManager.Instance.AddEpicCard(member, WelcomePackConditions.cardsInPack);
        }
        if (booster > 0)
            CardManager.Instance.AddLegendaryCard((SkillID)(booster - 1), WelcomePackConditions.cardsInPack);
        if (premium > 0)
            PlayerAmountController.Instance.PremiumAmount += premium;
        if (collect > 0)
            PlayerAmountController.Instance.CollectAmount += collect;
        if (perk >= 1)
            IAPData.AddPerk((PerkType)perk, 1, look: 0);
        SpecialBoostController.instance?.Refresh();
    }

    /// <summary>One reward of the offer. The numbers of crew members, skills and boosts begin at 0 here.</summary>
    public sealed record Reward(RewardType rewardType, int number);
}
