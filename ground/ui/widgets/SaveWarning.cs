using System.Collections.Generic;
using Engine;

/// <summary>Tells the player that the game can't save; again and again until it can.</summary>
public sealed class SaveWarning : Component
{
    private const float RepeatSeconds = 20f;

    public static void Create() => SceneObject.Surviving<SaveWarning>();

    protected override IEnumerator<Wait> OnStartRoutine()
    {
        while (true)
        {
            // If the game couldn't save when it started, telling the player is the loader's task.
            bool isSaving = Settings.Store.Problem == null || DataFolder.IsClosed;
            if (!isSaving)
                Notice.Show("cloud-warning", TileColor.Coral, "save_problem_title", "save_problem_text");
            yield return new WaitForSeconds(isSaving ? 1f : RepeatSeconds);
        }
    }
}
