/*
 * Builds the fixed frame of the upgrades tab: titles, the multiplier button, the hills, the
 * scrolling list and its closing panel. It creates no rows, only the template from which Init
 * makes them later.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class BasicUpgradeItemsController
{
    public static BasicUpgradeItemsController Build(Transform panel)
    {
        SceneObject o = SceneObject.Ui("Upgrades", panel).Filling();
        BasicUpgradeItemsController pane = Make<BasicUpgradeItemsController>(o);

        Texts.Add(o.Transform, "", Look.PanelTitle).At(18f, 18f, 330f, 32f).Localize("basicupgrades_title");
        Texts.Add(o.Transform, "", Look.Second, Palette.Text2).At(18f, 49f, 350f, 20f).Localize("basicupgrades_hint");
        ActionButton multiplier = ActionButton.Create(o.Transform, "Multiplier", "").Held(Align.TopRight, 68f, 20f, 84f, 44f);
        multiplier.Clicked += pane.SwitchUpgradeMultiplier;
        // This text has to match the multiplier that the pane starts with, x1.
        // SwitchUpgradeMultiplier replaces it.
        pane.UpgradeMultiplierInfo = multiplier.Label.Filling(6f, 2f, 26f, 2f).Localize("basicupgrades_multiplier_x1");
        Pictures.Icon(multiplier.Label.Transform, "caret-up-down").Held(Align.Right, -18f, 0f, 18f, 18f);

        pane.hills = NightHills.Create(o.Transform).LowerStrip(TabBar.Height - 4f, 165f).Object;
        pane.scrollRect = ScrollList.Create(o.Transform, side: 13f).Filling(top: 76f, bottom: TabBar.Height - 4f);
        pane.verticalLayoutGroup = pane.scrollRect.Content!;
        // The closing panel enters the list before any row, so Init moves it to the end after
        // adding the rows.
        pane.toCome = PartsToCome.Build(pane.verticalLayoutGroup);
        pane.itemTemplate = new Template<BasicUpgradeItem>("Upgrade", BasicUpgradeItem.Build);
        return pane;
    }
}
