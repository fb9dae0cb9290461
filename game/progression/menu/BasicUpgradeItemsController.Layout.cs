using System.Numerics;
using Engine;
using Quorvi.Localization;

public sealed partial class BasicUpgradeItemsController
{
    public static BasicUpgradeItemsController Build(Transform panel)
    {
        SceneObject o = SceneObject.Ui("Upgrades", panel);
        o.Rect.Fill();
        var pane = o.Add<BasicUpgradeItemsController>();
        pane.groupObject = o.Add<UiGroup>();
        pane.groupObject.FadesAsOne = false;
        pane.raycaster = o.Add<Raycaster>();

        Texts.Add(o.Transform, "", Look.PanelTitle).At(18f, 18f, 330f, 32f).Localize("basicupgrades_title");
        Texts.Add(o.Transform, "", Look.Second, Palette.Text2).At(18f, 49f, 350f, 20f).Localize("basicupgrades_hint");
        ActionButton multiplier = ActionButton.Create(o.Transform, "Multiplier", "").Held(Align.TopRight, 68f, 20f, 84f, 44f);
        multiplier.Clicked += pane.SwitchUpgradeMultiplier;
        pane.UpgradeMultiplierInfo = multiplier.Label.Localize("basicupgrades_multiplier_x1");

        SceneObject view = SceneObject.Ui("List", o.Transform);
        view.Rect.Fill(0f, Look.Px(TabBar.Height - 4f), 0f, Look.Px(76f));
        view.Add<Mask>();
        pane.scrollRect = view.Add<ScrollView>();
        SceneObject rows = SceneObject.Ui("Rows", view.Transform);
        rows.Rect.AnchorMin = new Vector2(0f, 1f);
        rows.Rect.AnchorMax = Vector2.One;
        rows.Rect.Pivot = new Vector2(0.5f, 1f);
        rows.Rect.SizeDelta = Vector2.Zero;
        Column column = rows.Add<Column>();
        column.Spacing = Look.Px(8f);
        column.PaddingTop = Look.Px(4f);
        column.PaddingBottom = Look.Px(16f);
        column.PaddingLeft = column.PaddingRight = Look.Px(13f);
        column.StretchesAcross = true;
        column.FitsContent = true;
        pane.scrollRect.Content = rows.Rect;
        pane.verticalLayoutGroup = rows.Rect;
        pane.itemTemplate = new Template<BasicUpgradeItem>("Upgrade", BasicUpgradeItem.Build);
        return pane;
    }
}
