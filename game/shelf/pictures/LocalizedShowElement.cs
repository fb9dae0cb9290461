using Engine;
using Quorvi.Localization;

/// <summary>Shows one object in English and another in all other languages.</summary>
public sealed class LocalizedShowElement : Component
{
    public SceneObject? enObject;
    public SceneObject? globalObject;

    protected override void OnEnabled()
    {
        bool english = LocalizationManager.CurrentLangId == "en";
        enObject?.Active = english;
        globalObject?.Active = !english;
    }
}
