/// <summary>The league and the division of a stage. A league has ten divisions, and a division has five stages.</summary>
/// <param name="Index">The league, from 0.</param>
/// <param name="Division">The division in its league, from 0.</param>
/// <param name="StageInDivision">From 0.</param>
public readonly record struct League(int Index, int Division, int StageInDivision)
{
    public const int Count = 20;

    private const int Stages = 5;
    private const int Divisions = 10;
    private const int LeaguesOfMetal = 5;

    private static readonly string[] medals = ["medal-bronze", "medal-silver", "medal-gold", "medal-diamond"];
    private static readonly string[] numerals = ["V", "IV", "III", "II", "I"];

    /// <summary>The icon of the league's metal: bronze, silver, gold or diamond.</summary>
    public string Medal => medals[int.Min(Index / LeaguesOfMetal, medals.Length - 1)];

    /// <summary>The league's number within its metal. The lowest league is V, the highest is I.</summary>
    public string Numeral => numerals[Index % LeaguesOfMetal];

    /// <summary>The text id of its name.</summary>
    public string TitleId => $"main_league{int.Min(Index, Count - 1) + 1}_title";

    /// <summary>Leagues count from 0, stages from 1.</summary>
    public static int FirstStageOf(int league) => (league * Stages * Divisions) + 1;

    /// <summary>Stages count from 1. A 0, for example when no stage is won yet, counts as 1.</summary>
    public static League Of(int stage)
    {
        int done = int.Max(stage, 1) - 1;
        return new League(done / (Stages * Divisions), done / Stages % Divisions, done % Stages);
    }
}
