using System;
using System.Linq;

namespace Balance;

/// <summary>The belongings that a player keeps when a new run begins.</summary>
/// <param name="Mythic">Levels of the mythic cards.</param>
/// <param name="Strength">The factor by which car, awards, card sets and cards raise the strength of the parts.</param>
/// <param name="CarsInStage">How many opponents each stage has, including the boss.</param>
public readonly record struct Belongings(
    int Ascends, int BestStage, int Cars, int Stars, int Crew, int Cards, int Mythic, int Sets, int SetLevels, int Garage, double Strength, int CarsInStage)
{
    /// <summary>The most that a player can have of each.</summary>
    public static (int Cars, int Crew, int Cards, int Mythic) Most =>
        (CarContainer.Instance.GetCarsCount(), AscendManager.GetCrewSize(), CardManager.AlbumSize, Enum.GetValues<MythicBonus>().Length * TournamentCardData.GetMaxLvl());

    /// <summary>How many divisions were won. Each has five stages.</summary>
    public int Divisions => (BestStage - 1) / 5;

    /// <summary>Cars and crew members: what players look forward to for days.</summary>
    public int Great => Cars + Crew;

    /// <summary>Everything that is an event for the player when it comes. Parts and stages don't count, since they come every minute.</summary>
    public int Moments => Cars + Stars + Crew + Cards + SetLevels + Garage;

    /// <summary>The belongings of the player in the running game.</summary>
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
