/*
 * Runs the drawer with the paints that can be bought or worn. Show and Close act only when the
 * window scope lets them, and swap the garage's own objects for the list and back. SkinsController
 * sets ShownSkin before it calls Show, which marks that paint's tile.
 */
using Engine;
using Quorvi.Localization;

/// <summary>The list of paints, shown instead of the car's details.</summary>
public sealed class SkinsMainPanel : Component, IClose
{
    /// <summary>In the units of <see cref="Look.Px(float)"/>.</summary>
    public const float Height = 262f;

    private SkinsController skins = null!;
    private WindowScope scope = null!;

    public SkinsPanel panel { get; private set; } = null!;

    public bool isOpen => scope is { IsOpen: true };

    public static SkinsMainPanel Build(Transform parent, SkinsController skins)
    {
        Shape face = Pictures.Panel(parent, Surfaces.Drawer, nameof(SkinsMainPanel)).LowerStrip(0f, Height);
        var main = face.Object.Add<SkinsMainPanel>();
        main.skins = skins;
        main.scope = new WindowScope(main, WindowHolds.BackKey);
        Texts.Add(face.Transform, "", Look.PanelTitle).At(20f, 16f, 200f, 34f).Localize("skins_title");
        Texts.Add(face.Transform, "", Look.Second, Palette.Text2, Align.Right).Held(Align.TopRight, 20f, 22f, 280f, 24f).Localize("skins_hint");
        SceneObject list = SceneObject.Ui("List", face.Transform).Filling(top: 62f);
        main.panel = SkinsPanel.Create(list.Transform, skins, withButtons: true);
        face.Object.Active = false;
        return main;
    }

    public void Show()
    {
        if (!scope.Open())
            return;
        Object.Active = true;
        // The shift runs from -262 units at t = 0 to 0 at t = 1, so the drawer slides into its
        // place.
        Tween.Run(this, 0.3, t => Rect.Shift = Look.Px(0f, (t - 1f) * Height), Ease.OutCubic);
        skins.SetGarageObjects(false);
        // New tiles start unselected, so the selection has to come after this call.
        panel.RefreshCarId(skins.CarId, forceDelete: true);
        panel.RefreshSelectedSkin(skins.ShownSkin);
    }

    /// <summary>Closes the list. A paint that was only tried on is taken off again.</summary>
    public void Close()
    {
        if (!scope.Close())
            return;
        Object.Active = false;
        // This reads the saved paint, so one that was bought or put on meanwhile stays on the car.
        skins.RefreshCurrentModelSkin();
        skins.SetGarageObjects(true);
    }
}
