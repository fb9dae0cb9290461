namespace Engine;

/// <summary>A smallest and largest value; each particle draws its own.</summary>
public readonly record struct Span(float Min, float Max)
{
    public static implicit operator Span(float value) => new(value, value);
}
