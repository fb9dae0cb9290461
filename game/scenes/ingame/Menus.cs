/*
 * Fills the interface root with the menu panel, then with layers for windows, popups and shows,
 * and keeps the results in the GUIController and the shared IngameParts. Build needs parts.Gui and
 * parts.Game to be set before it starts. It pauses twice, so the scene loads it in three steps.
 */
using System.Collections;
using Engine;

/// <summary>Builds the bottom menu, the options and the popups, from the lowest layer to the highest.</summary>
internal static class Menus
{
    public static IEnumerator Build(IngameParts parts)
    {
        GUIController gui = parts.Gui;
        Transform root = gui.Transform;
        MenuPanel panel = parts.Menu = MenuPanel.Build(root);
        panel.BuildTabs(root);
        panel.menuGearScore = MenuGearScore.Build(root);
        panel.basicUpgrades.Need<BasicUpgradeItemsController>().amounts = PremiumTopBar.Build(root);
        AddPartsBadge(parts);
        yield return null;

        // The blend is created after Windows and before Popups, so it lies over the windows and
        // under the popups.
        parts.Windows = parts.Layer("Windows");
        gui.blend = Backdrop.Create(root, "Blend").Object;
        gui.blend.Active = false;
        Transform popups = parts.Popups = parts.Layer("Popups");
        parts.Shows = parts.Layer("Shows");
        gui.optionsPane = OptionsPane.Build(parts.Windows, popups);
        parts.Game.nicknameText = gui.optionsPane.nicknameText;
        yield return null;

        gui.upgradeInfo = UpgradeInfoPopup.Build(popups);
        gui.failPopup = FailPopup.Build(popups);
        gui.yesNoPopup = YesNoPopup.Build(popups);
        gui.infoPopup = InfoPopup.Build(popups);
        gui.noInternetPopup = NoInternetPopup.Build(popups);
        gui.locationPermissionPopup = GenericPopup.Build(popups, "popup_location_title", "popup_location_text");
        gui.exitPopup = ExitPopup.Build(popups);
        gui.thanksPopup = ThanksPopup.Build(popups).Object;
        // Only the recipe is stored here; ReloadBlend.Build runs when an instance is made, and the
        // parent passed in is ignored.
        gui.loaderBlendTemplate = new Template<ReloadBlend>(nameof(ReloadBlend), _ => ReloadBlend.Build());
    }

    private static void AddPartsBadge(IngameParts parts)
    {
        var badge = parts.AddBadge<BasicUpgradeNotificationController>(MenuPanelEnum.BasicUpgrades);
        // The tag becomes a sibling of the notification icon, which must therefore already have a
        // parent.
        badge.TapRewardBonusIndicator = Pictures.Icon(badge.notificationIcon!.Transform.Parent!, "tag", Palette.MintText, "Cheaper").Held(Align.TopLeft, -17f, -7f, 20f, 20f).Object;
        badge.TapRewardBonusIndicator.Active = false;
    }
}
