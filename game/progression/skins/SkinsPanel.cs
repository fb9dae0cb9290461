/*
 * Fills a scrolling row with the tiles of one car's paints and steps through them. RefreshCarId
 * builds the tiles and RefreshSelectedSkin then marks one, so they must run in this order. The
 * shown paint is not stored here but read from SkinsController, and a step makes the same call as
 * a tap on a tile.
 */
using System;
using System.Collections.Generic;
using Engine;

/// <summary>The paints of one car side by side.</summary>
public sealed class SkinsPanel : Component
{
    private readonly List<SkinIcon> icons = [];
    private SkinsController skins = null!;
    private Transform rows = null!;
    private bool withButtons;
    /// <summary>
    /// Differs from car 0, so that the first RefreshCarId builds the tiles even without
    /// forceDelete.
    /// </summary>
    private int carId = -1;

    public static SkinsPanel Create(Transform parent, SkinsController skins, bool withButtons)
    {
        SceneObject view = SceneObject.Ui(nameof(SkinsPanel), parent).Filling();
        view.Add<Mask>();
        SceneObject content = SceneObject.Ui("Icons", view.Transform);
        content.Rect.Place(new(0f, 1f), new(0f, 1f), default, Look.Px(540f, SkinIcon.Height));
        Row row = content.Add<Row>();
        row.Spacing = Look.Px(10f);
        row.PaddingLeft = row.PaddingRight = Look.Px(18f);
        row.FitsContent = true;
        ScrollView scroll = view.Add<ScrollView>();
        scroll.Content = content.Rect;
        scroll.Horizontal = true;
        scroll.Vertical = false;
        SkinsPanel panel = view.Add<SkinsPanel>();
        panel.skins = skins;
        panel.rows = content.Transform;
        panel.withButtons = withButtons;
        return panel;
    }

    /// <summary>Lists the paints that the player has or could buy.</summary>
    public void RefreshCarId(int car, bool forceDelete)
    {
        if (car == carId && !forceDelete)
            return;
        carId = car;
        foreach (SkinIcon icon in icons)
            icon.Object.Destroy();
        icons.Clear();
        for (int skin = 0; skin < SkinsSO.Instance.GetSkinsCount(car); skin++)
        {
            if (!SkinsManager.IsSkinUnlocked(car, skin) && SkinsManager.GetSkinPrice(car, skin) < 0)
                continue;
            SkinIcon icon = SkinIcon.Create(rows, skins, withButtons);
            icon.Init(car, skin);
            icons.Add(icon);
        }
    }

    public void RefreshSelectedSkin(int skinId)
    {
        foreach (SkinIcon icon in icons)
        {
            icon.IsSelected = icon.skinId == skinId;
            icon.RefreshButton();
        }
    }

    public void NextSkin() => Step(1);

    public void PreviousSkin() => Step(-1);

    private void Step(int by)
    {
        // List positions differ from skin numbers where a paint is left out: with skins 0, 1 and 3
        // listed, a step forward from skin 1 goes from position 1 to 2, which is skin 3. At either
        // end the clamp picks the same tile again.
        int at = icons.FindIndex(icon => icon.skinId == skins.ShownSkin) + by;
        icons[Math.Clamp(at, 0, icons.Count - 1)].SelectSkinButtonAction();
    }
}
