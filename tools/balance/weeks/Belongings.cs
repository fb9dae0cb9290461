using System;
using System.Linq;

namespace Balance;

/// <summary>What a player has that outlasts a run.</summary>
/// <param name="Strength">What car, cards and cups make of the strength of any part.</param>
public readonly record struct Belongings(int Ascends, int BestStage, int Cars, int Stars, int Crew, int Cards, int SetLevels, int Garage, double Strength)
{
    /// <summary>A car or somebody for the crew: what a player looks forward to for days.</summary>
    public int Great => Cars + Crew;

    /// <summary>All that is a moment of its own; parts and stages come with every minute.</summary>
    public int Moments => Cars + Stars + Crew + Cards + SetLevels + Garage;

    /// <summary>As things stand in the running game.</summary>
    public static Belongings Now()
    {
        CarManager cars = CarManager.Instance;
        int stars = 0;
        for (int id = 0; id < CarContainer.Instance.GetCarsCount(); id++)
            stars += cars.StarsUnlocked(id);
        int levels = 0;
        foreach (CardsSet set in CardSetsData.GetSets())
            levels += set.GetSetLevel();
        return new Belongings(
            PlayerDataController.AscendsCount, LeagueController.BestStage, cars.GetUnlockCarsCount() + 1, stars,
            AscendManager.GetOwnedAscendsCount(), CardManager.Instance.GetUniqueCardsCount(), levels, GarageManager.Instance.GetLevel(), StrengthForGood());
    }

    private static double StrengthForGood()
    {
        BasicUpgradeType[] parts = Enum.GetValues<BasicUpgradeType>();
        return PlayerGearScoreController.CarAndGuild(CarManager.Instance.GetBonus(CarBonusType.Performance), 0)
            * (1 + (StartParametersContainer.GetInstance().AchievementPreformancebonus() * AchievmentManager.Instance.GetLevelsSum()))
            * (1 + CardSetsData.GetSetBonus(SetReward.performance))
            * (1 + CardSetsData.GetSetBonus(SetReward.performance_achievement))
            * parts.Average(static part => 1 + CardManager.Instance.GetBonus(CardType.Normal, (int)part));
    }
}
