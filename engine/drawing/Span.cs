namespace Engine;

/// <summary>A smallest and a largest value; each particle gets a random one between them.</summary>
public readonly record struct Span(float Min, float Max)
{
    public static implicit operator Span(float value) => new(value, value);
}
