using System.Collections.Generic;
using Engine;

/// <summary>The road; it has no pieces yet and only brings up the race's interface.</summary>
public sealed class ModuleTrackController : Component
{
    public static ModuleTrackController? instance => World.One<ModuleTrackController>();

    public void Init(SceneObject realPlayer, GameController controller)
    {
    }

    protected override IEnumerator<Wait>? OnStartRoutine()
    {
        yield return new WaitForSeconds(0.4f);
        yield return Scenes.Add("IngameGUI", background: true);
    }
}
