/// <summary>The player's choice of graphics quality. The number is the highest level of detail of a shader at that quality.</summary>
public enum Quality
{
    Low = 300,
    Mid = 400,
    High = 500,
}
