using System.Collections;
using Engine;

/// <summary>Builds the popup that welcomes the player back, and the trophy's popup, which offers a reward for a video.</summary>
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
