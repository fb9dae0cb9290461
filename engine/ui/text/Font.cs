namespace Engine;

/// <summary>A typeface with others behind it for the letters that it lacks.</summary>
public sealed class Font
{
    internal Font(string name) => Name = name;

    public string Name { get; }
}
