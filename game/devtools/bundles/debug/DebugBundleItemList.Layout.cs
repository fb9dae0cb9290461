/*
 * Builds the object tree of the list: a UI root, a head with two labels and a toggle button, and a
 * column for the rows. Build also fills the fields that the steps and event handlers use, so a
 * list has to be made through it. The column starts empty, and rows come from the bundleItem
 * template as downloads are requested.
 */
using Engine;

namespace Quorvi.AssetBundles;

/// <summary>Builds the list.</summary>
public sealed partial class DebugBundleItemList
{
    /// <summary>
    /// Ten more than the cheat panel's order of 890.
    /// </summary>
    private const int OverEverything = 900;

    public static SceneObject Build()
    {
        var top = new SceneObject(nameof(DebugBundleItemList));
        DebugBundleItemList list = top.Add<DebugBundleItemList>();
        SceneObject root = SceneObject.Ui("List", top.Transform).Filling();
        root.Add<UiRoot>().SortOrder = OverEverything;

        Shape head = Pictures.Panel(root.Transform, Surfaces.Row, "Head").At(132f, 12f, 396f, 44f);
        list.readyDisplay = Texts.Add(head.Transform, "", Look.Body, Palette.MintText).At(14f, 10f, 96f, 24f);
        list.spaceDisplay = Texts.Add(head.Transform, "", Look.Body).At(116f, 10f, 220f, 24f);
        ActionButton toggle = ActionButton.Square(head.Transform, "Toggle rows", "eye").Held(Align.Right, 6f, 0f, 34f, 34f);
        toggle.Clicked += list.ToggleAction;

        Column rows = SceneObject.Ui("Rows", root.Transform).Add<Column>().At(132f, 62f, 396f, 10f);
        rows.Spacing = Look.Px(6f);
        rows.FitsContent = true;
        list.tf = rows.Transform;
        list.bundleItem = new Template<DebugBundleItem>(nameof(DebugBundleItem), DebugBundleItem.Build);
        return top;
    }
}
