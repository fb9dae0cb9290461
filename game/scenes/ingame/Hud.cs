using System.Collections;
using Engine;

/// <summary>Builds the root of the interface and the display over the race.</summary>
internal static class Hud
{
    public static IEnumerator Build(IngameParts parts)
    {
        SceneObject root = SceneObject.Ui(nameof(GUIController));
        root.Rect.Fill();
        root.Add<UiRoot>();
        parts.Gui = root.Add<GUIController>();
        new SceneObject(nameof(SpriteHolder)).Add<SpriteHolder>();

        SceneObject display = SceneObject.Ui("RaceDisplay", root.Transform);
        display.Rect.Fill();
        parts.Gui.menuButtonsGroup = display.Add<UiGroup>();
        parts.Gui.menuButtonsGroup.FadesAsOne = false;
        SceneObject.Ui(nameof(ProgressBarController), display.Transform).Add<ProgressBarController>();
        SceneObject.Ui(nameof(NitroPanel), display.Transform).Add<NitroPanel>();
        parts.Gui.cashBarController = CashBarController.Build(display.Transform);
        ActionButton options = ActionButton.Square(display.Transform, "Options", "gear-six").Held(Align.TopRight, 12f, 12f, 44f, 44f);
        options.Clicked += parts.Gui.ShowOptions;
        yield break;
    }
}
