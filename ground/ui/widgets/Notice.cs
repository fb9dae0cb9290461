/*
 * Shows a toast on a UI root of its own, which the first call of Show builds and later calls use
 * again.
 */
using Engine;
using Quorvi.Localization;

/// <summary>Short news that lies over every screen, also over the loader.</summary>
public static class Notice
{
    private const int OverEverything = 1000;

    private static Toast? toast;

    public static void Show(string icon, TileColor color, string titleId, string lineId)
    {
        // The static field can outlive the object, so a toast that is no longer alive is replaced.
        if (!Life.Alive(toast))
            toast = World.Build(Make);
        toast.Show(icon, color, LocalizationManager.GetText(titleId), LocalizationManager.GetText(lineId));
    }

    private static Toast Make()
    {
        SceneObject root = SceneObject.Ui(nameof(Notice));
        root.Survive();
        root.Rect.Fill();
        root.Add<UiRoot>().SortOrder = OverEverything;
        return Toast.Create(root.Transform);
    }
}
