using Engine;

namespace Quorvi.Localization.Support;

/// <summary>Holds the font of the rich-text labels.</summary>
public sealed class TMProFontKeeper : CustomFontKeeper
{
    public const string NameKey = "tmpro";

    public override string Name => NameKey;

    /// <summary>While this is null, the labels keep the font that they have.</summary>
    public Font? Font { get; private set; }

    public override void LoadFont(string path) => Font = Engine.Font.Of(path);

    public override void UnloadAllFonts() => Font = null;
}
