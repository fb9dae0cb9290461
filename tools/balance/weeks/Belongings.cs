using System;
using System.Linq;

namespace Balance;

/// <summary>What a player has that outlasts a run.</summary>
/// <param name="Mythic">Levels of the mythic cards.</param>
/// <param name="Strength">What car, cards and cups make of the strength of any part.</param>
/// <param name="CarsInStage">How many are to be overtaken in each stage, the boss among them.</param>
public readonly record struct Belongings(
    int Ascends, int BestStage, int Cars, int Stars, int Crew, int Cards, int Mythic, int Sets, int SetLevels, int Garage, double Strength, int CarsInStage)
{
    /// <summary>All there are to win.</summary>
    public static (int Cars, int Crew, int Cards, int Mythic) Most =>
        (CarContainer.Instance.GetCarsCount(), AscendManager.GetCrewSize(), CardManager.AlbumSize, Enum.GetValues<MythicBonus>().Length * TournamentCardData.GetMaxLvl());

    /// <summary>Five stages each.</summary>
    public int Divisions => (BestStage - 1) / 5;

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
        int mythic = 0;
        foreach (MythicBonus id in Enum.GetValues<MythicBonus>())
            mythic += CardManager.Instance.GetLevel(CardType.Mythic, (int)id);
        return new Belongings(
            PlayerDataController.AscendsCount, LeagueController.BestStage, cars.GetUnlockCarsCount() + 1, stars,
            AscendManager.GetOwnedAscendsCount(), CardManager.Instance.GetUniqueCardsCount(), mythic, CardSetsData.GetSetsUnlockedCount(), levels,
            GarageManager.Instance.GetLevel(), StrengthForGood(), StagesManager.LoadCurrentStage().opponents.Count);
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
