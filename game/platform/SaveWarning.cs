/*
 * Watches the settings store for as long as the game runs and shows a toast while the store
 * reports a problem. Create builds the toast under a root of its own that sorts above other
 * screens, and the start routine then does the checking.
 */
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;

/// <summary>Tells the player, over every screen, that the game can't save; again and again until it can.</summary>
public sealed class SaveWarning : Component
{
    private const int overEverything = 1000;
    private const float repeatSeconds = 20f;

    public Toast toast = null!;

    public static SaveWarning Create() => World.Build(() =>
    {
        SceneObject root = SceneObject.Ui(nameof(SaveWarning));
        root.Survive();
        root.Rect.Fill();
        root.Add<UiRoot>().SortOrder = overEverything;
        SaveWarning warning = root.Add<SaveWarning>();
        warning.toast = Toast.Create(root.Transform);
        return warning;
    });

    protected override IEnumerator<Wait> OnStartRoutine()
    {
        while (true)
        {
            bool isSaving = Settings.Store.Problem == null;
            if (!isSaving)
            {
                toast.Show("cloud-warning", TileColor.Coral,
                    LocalizationManager.GetText("save_problem_title"), LocalizationManager.GetText("save_problem_text"));
            }
            // A healthy store is checked each second, so a new problem shows quickly. During a
            // problem the wait is 20 seconds, which also paces the repeated toast.
            yield return new WaitForSeconds(isSaving ? 1f : repeatSeconds);
        }
    }
}
