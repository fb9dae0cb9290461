/// <summary>How often the trophy comes, from a moment of the session on; all in seconds.</summary>
public readonly record struct TrophyShowData(float sessionTime, float minTime, float maxTime);
