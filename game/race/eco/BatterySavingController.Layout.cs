/*
 * Builds the note that GoSleep shows and WakeUp hides, and gives the controller its object and the
 * group whose opacity HideBlend lowers.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class BatterySavingController
{
    public static BatterySavingController Build(Transform parent)
    {
        // The controller isn't put on the note, because its OnStep must count idle seconds while
        // the note is inactive.
        var eco = SceneObject.With<BatterySavingController>();
        Shape note = Pictures.Surface(parent, Surfaces.Glass, "EcoMode").Held(Align.Top, 0f, 206f, 330f, 66f);
        eco.ecoModePopup = note.Object;
        eco.canvasGroup = note.Object.Add<UiGroup>();
        eco.canvasGroup.BlocksInput = false;
        IconTile.Create(note.Transform, "bonus-away", TileColor.Violet).At(12f, 11f, 44f, 44f);
        Texts.Add(note.Transform, "", Look.Name).At(70f, 9f, 246f, 24f).Localize("eco_title");
        Texts.Add(note.Transform, "", Look.Second, Palette.Text2).At(70f, 33f, 246f, 22f).Localize("eco_text");
        // Hidden until GoSleep, after 120 idle seconds.
        note.Object.Active = false;
        return eco;
    }
}
