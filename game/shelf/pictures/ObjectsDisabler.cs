using Engine;
using Quorvi.Localization;

/// <summary>Shows some objects in English and Polish only, and others in all other languages.</summary>
public sealed class ObjectsDisabler : Component
{
    public SceneObject[] ObjectEn = [];
    public SceneObject[] ObjectOtherLangs = [];

    protected override void OnCreated()
    {
        bool english = LocalizationManager.CurrentLangId is "en" or "pl";
        foreach (SceneObject shown in ObjectEn)
            shown.Active = english;
        foreach (SceneObject shown in ObjectOtherLangs)
            shown.Active = !english;
    }
}
