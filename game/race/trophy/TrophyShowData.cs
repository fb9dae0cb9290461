/// <summary>The shortest and the longest wait for the trophy, valid from sessionTime on. All times are in seconds.</summary>
public readonly record struct TrophyShowData(float sessionTime, float minTime, float maxTime);
