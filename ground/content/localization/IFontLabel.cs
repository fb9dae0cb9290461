using Engine;

namespace Quorvi.Localization;

/// <summary>A label that takes the font of the current language.</summary>
public interface IFontLabel
{
    void Refresh();

    Transform GetTransform();
}
