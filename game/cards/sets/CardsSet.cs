using System;
using System.Collections.Generic;
using System.Globalization;

/// <summary>A set of cards: when each of its places is full, it rises a level and its bonus grows.</summary>
public sealed partial class CardsSet(int setId, SetReward reward, float rewardPerLvlMultiplier, int setTier, int maxLvl)
{
    public readonly int setId = setId;
    public readonly SetReward reward = reward;
    public readonly float rewardPerLvlMultiplier = rewardPerLvlMultiplier;

    /// <summary>1 to 3; how precious it looks.</summary>
    public readonly int setTier = setTier;

    /// <summary>0 for a set that rises without end.</summary>
    public readonly int maxLvl = maxLvl;

    public readonly List<CardInSet> cardsInSet = [];

    private readonly Saved<int> savedLevel = new("SetLevel_" + setId.ToString(CultureInfo.InvariantCulture), 0);

    public int level
    {
        get => savedLevel.Value;
        private set => savedLevel.Value = value;
    }

    /// <summary>The level by which the places count.</summary>
    public int GetSetLevel() => maxLvl == 0 ? level : Math.Clamp(level, 0, maxLvl);

    public bool IsMaxLvl() => maxLvl != 0 && level >= maxLvl;

    public float GetBonus() => rewardPerLvlMultiplier * level;

    public float GetNextBonus() => rewardPerLvlMultiplier * (level + 1);

    public bool CanAddLevel() => !IsMaxLvl() && cardsInSet.TrueForAll(static place => place.IsFull());

    /// <summary>Some card can be put into it.</summary>
    public bool CanAddCard() => cardsInSet.Exists(static place => place.CanAddCard());

    /// <summary>It can take a card or rise.</summary>
    public bool HasNews() => CanAddCard() || CanAddLevel();

    /// <summary>Empties the places for the next level.</summary>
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
