namespace Quorvi.Localization.Support;

/// <summary>Holds the current language's font for one kind of labels.</summary>
public abstract class CustomFontKeeper
{
    /// <summary>The key under which labels find this keeper.</summary>
    public abstract string Name { get; }

    public abstract void LoadFont(string path);

    public abstract void UnloadAllFonts();

    /// <summary>Creates a font keeper by its class name in the settings; null if there is no such class.</summary>
    internal static CustomFontKeeper? Create(string className) => className switch
    {
        "Quorvi.Localization.Support.TMProFontKeeper" or nameof(TMProFontKeeper) => new TMProFontKeeper(),
        _ => null,
    };
}
