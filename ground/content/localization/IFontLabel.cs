using Engine;

namespace Quorvi.Localization;

/// <summary>A component that is refreshed when the player changes the language.</summary>
public interface IFontLabel
{
    void Refresh();

    Transform GetTransform();
}
