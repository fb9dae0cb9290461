using System;
using System.Collections.Generic;
using System.Globalization;

/// <summary>A set of cards. Players fill its places to raise its level and bonus.</summary>
public sealed partial class CardsSet(int setId, SetReward reward, float rewardPerLvlMultiplier, int setTier, int maxLvl)
{
    public readonly int setId = setId;
    public readonly SetReward reward = reward;
    public readonly float rewardPerLvlMultiplier = rewardPerLvlMultiplier;

    /// <summary>How precious the set looks, from 1 to 3.</summary>
    public readonly int setTier = setTier;

    /// <summary>0 for a set that rises without end; the table may also say -1.</summary>
    public readonly int maxLvl = Math.Max(maxLvl, 0);

    public readonly List<CardInSet> cardsInSet = [];

    private readonly Saved<int> savedLevel = new("SetLevel_" + setId.ToString(CultureInfo.InvariantCulture), 0);

    public int level
    {
        get => savedLevel.Value;
        private set => savedLevel.Value = value;
    }

    /// <summary>The level that is shown. It also decides how many copies the places need.</summary>
    public int GetSetLevel() => maxLvl == 0 ? level : Math.Clamp(level, 0, maxLvl);

    public bool IsMaxLvl() => maxLvl != 0 && level >= maxLvl;

    public float GetBonus() => rewardPerLvlMultiplier * level;

    public float GetNextBonus() => rewardPerLvlMultiplier * (level + 1);

    public bool CanAddLevel() => !IsMaxLvl() && cardsInSet.TrueForAll(static place => place.IsFull());

    /// <summary>Whether a card can be put into the set.</summary>
    public bool CanAddCard() => cardsInSet.Exists(static place => place.CanAddCard());

    /// <summary>Whether the set can take a card or rise by a level.</summary>
    public bool HasNews() => CanAddCard() || CanAddLevel();

    /// <summary>Raises the set by a level, if all places are full, and empties them for the next level.</summary>
    public void AddLevel()
    {
        if (!CanAddLevel())
            return;
        foreach (CardInSet place in cardsInSet)
            place.UpgradeSet();
        level++;
        if (reward is SetReward.performance or SetReward.performance_achievement)
            PlayerGearScoreController.SetGearScoreDirty();
        PlayerPrefsController.SaveAll();
    }
}
