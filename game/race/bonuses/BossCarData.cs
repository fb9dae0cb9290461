/// <summary>How the boss of a stage looks.</summary>
public readonly record struct BossCarData(int modelIndex, int decalIndex, int colorIndex);
