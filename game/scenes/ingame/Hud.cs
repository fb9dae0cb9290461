using System.Collections;
using Engine;

/// <summary>Builds the display over the race.</summary>
internal static class Hud
{
    public static IEnumerator Build(IngameParts parts)
    {
        parts.Gui = SceneObject.Ui(nameof(GUIController)).Add<GUIController>();
        SceneObject.Ui(nameof(ProgressBarController), parts.Gui.Transform).Add<ProgressBarController>();
        SceneObject.Ui(nameof(NitroPanel), parts.Gui.Transform).Add<NitroPanel>();
        yield break;
    }
}
