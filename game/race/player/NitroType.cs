/// <summary>What the flames behind a car come from.</summary>
public enum NitroType
{
    criticalNitro,
    skillNitro,
}
