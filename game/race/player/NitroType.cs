/// <summary>The cause of the flames behind a car.</summary>
public enum NitroType
{
    criticalNitro,
    skillNitro,
}
