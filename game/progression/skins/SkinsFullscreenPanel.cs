/*
 * Runs the full-screen preview, in which arrows or pictures change the paint that is tried on. The
 * window scope decides whether Show and Close take effect, and SkinsController.SetFullscreen hides
 * or restores what surrounds the car. The shown paint is kept in SkinsController, so it stays the
 * same on entering and leaving.
 */
using Engine;

/// <summary>Shows the car on the whole screen, with the list of its paints.</summary>
public sealed class SkinsFullscreenPanel : Component, IClose
{
    private SkinsController skins = null!;
    private WindowScope scope = null!;
    private SkinsPanel panel = null!;

    public bool isOpen => scope is { IsOpen: true };

    public static SkinsFullscreenPanel Build(Transform parent, SkinsController skins)
    {
        SceneObject o = SceneObject.Ui(nameof(SkinsFullscreenPanel), parent).Filling();
        var full = o.Add<SkinsFullscreenPanel>();
        full.skins = skins;
        full.scope = new WindowScope(full, WindowHolds.BackKey);
        SceneObject list = SceneObject.Ui("List", o.Transform);
        list.Rect.Place(new(0f, 0f), new(0f, 0f), Look.Px(0f, 18f), Look.Px(540f, 92f));
        list.Rect.AnchorMax = new(1f, 0f);
        list.Rect.SizeDelta = Look.Px(0f, 92f);
        full.panel = SkinsPanel.Create(list.Transform, skins, withButtons: false);
        ActionButton.Square(o.Transform, "PreviousSkin", "caret-left").Held(Align.Left, 12f, 0f, 48f, 60f).Clicked += full.panel.PreviousSkin;
        ActionButton.Square(o.Transform, "NextSkin", "caret-right").Held(Align.Right, 12f, 0f, 48f, 60f).Clicked += full.panel.NextSkin;
        o.Active = false;
        return full;
    }

    public void Show()
    {
        if (!scope.Open())
            return;
        Object.Active = true;
        skins.SetFullscreen(true);
        // The tiles are kept for an unchanged car, since a purchase doesn't change which paints
        // are listed: owned and buyable ones both are.
        panel.RefreshCarId(skins.CarId, forceDelete: false);
        panel.RefreshSelectedSkin(skins.ShownSkin);
    }

    public void Close()
    {
        // SkinsController also calls this while the preview is closed. SetFullscreen would then
        // move the car for a list that may not be open.
        if (!scope.Close())
            return;
        Object.Active = false;
        skins.SetFullscreen(false);
    }

    public void RefreshSelectedSkin(int skinId) => panel.RefreshSelectedSkin(skinId);
}
