using System.Collections;
using Engine;

/// <summary>Builds the popups that pay the player outside the race itself: the welcome after an absence, and the offers of videos.</summary>
internal static class Rewards
{
    public static IEnumerator Build(IngameParts parts)
    {
        SceneObject.With<AwayClock>();
        GUIController gui = parts.Gui;
        gui.adPopup = AdPopup.Build(parts.Popups);
        yield return null;

        gui.adOffPopup = AdOffPopup.Build(parts.Popups);
        gui.adPopup.adNotLoadedPopup = gui.adOffPopup.adNotLoadedPopup = AdNotLoadedPopup.Build(parts.Popups);
        gui.adPopup.adRewardPopup = gui.adOffPopup.adRewardPopup = AdRewardPopup.Build(parts.Popups);
    }
}
