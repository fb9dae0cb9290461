/*
 * Shows a preview of up to six parts below the rows of the upgrades list. Build creates the places
 * once, and Show refills them whenever the controller has counted its visible rows. That count is
 * also the number of the next part, because parts are numbered from 0 in row order.
 */
using Engine;
using Quorvi.Localization;

/// <summary>The end of the list of upgrades: the parts that come next, and how to get them.</summary>
public sealed class PartsToCome : Component
{
    private const int Shown = 6;
    private const float Step = 80f;
    private const float TileSize = 54f;

    private readonly (IconTile Tile, Label Name)[] places = new (IconTile, Label)[Shown];
    private Label title = null!;

    public static PartsToCome Build(Transform list)
    {
        PartsToCome end = Pictures.Panel(list, Surfaces.LockedRow, nameof(PartsToCome)).Object.Add<PartsToCome>().Sized(514f, 146f);
        end.title = Texts.Add(end.Transform, "", Look.Body).At(17f, 10f, 480f, 20f);
        Texts.Add(end.Transform, "", Look.Second, Palette.Text2).At(17f, 30f, 480f, 18f).Localize("basicupgrades_to_come_hint");
        for (int i = 0; i < Shown; i++)
        {
            Transform place = SceneObject.Ui("Part", end.Transform).Transform;
            // The last place starts at 17 + 5 * 80 = 417 and ends at 497, within the panel's width
            // of 514.
            place.Object.Rect.Place(new(0f, 1f), new(0f, 1f), Look.Px(17f + (i * Step), -58f), Look.Px(Step, 80f));
            IconTile tile = IconTile.Create(place, "part-engine", TileColor.Dim).Held(Align.Top, 0f, 0f, TileSize, TileSize);
            tile.Object.Add<UiGroup>().Opacity = 0.6f;
            end.places[i] = (tile, Texts.Add(place, "", Look.Caption, Palette.Text2, Align.Center, "Name").LowerStrip(2f, 18f, 2f, 2f).Localize("").Object.Need<Label>());
        }
        return end;
    }

    /// <summary>Shows the parts after the last row of the list.</summary>
    /// <param name="first">The number of the next part.</param>
    public void Show(int first)
    {
        // The title counts all remaining parts, even beyond the six places. With 4 left, places 0
        // to 3 are shown and 4 and 5 are hidden.
        int left = PartKind.Count - first;
        Object.Active = left > 0;
        title.Text = LocalizationManager.GetText("basicupgrades_to_come", NumberText.Of(left));
        for (int i = 0; i < Shown; i++)
        {
            (IconTile tile, Label name) = places[i];
            // The parent holds both the tile and the name, so they disappear together.
            tile.Transform.Parent!.Object.Active = i < left;
            // Past the last part, first + i is no longer the number of a part, so the icon and
            // name aren't looked up.
            if (i >= left)
                continue;
            tile.SetIcon(SpriteHolder.instance.GetBasicUpgradeIcon(first + i));
            name.Text = LocalizationManager.GetText(UpgradeTexts.TitleId((BasicUpgradeType)(first + i)));
        }
    }
}
