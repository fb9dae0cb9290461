/// <summary>The levels of graphics quality. The number is the <see cref="ShaderGlobals.MaximumDetail"/> at that level.</summary>
public enum Quality
{
    Low = 300,
    Mid = 400,
    High = 500,
}
