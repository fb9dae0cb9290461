/// <summary>How strongly the world bends at one graphics quality.</summary>
public readonly record struct BendSettings(Quality quality, float xMod, float yMod);
