using Engine;
using Quorvi.Localization;

/// <summary>One picture for English, another for all other languages.</summary>
public sealed class LocalizedGeometryImage : Component
{
    public Picture? enSprite;
    public Picture? globalSprite;
    public Image geometryImage = null!;

    protected override void OnEnabled() => geometryImage.Picture = LocalizationManager.CurrentLangId == "en" ? enSprite : globalSprite;
}
