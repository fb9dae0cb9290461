using Engine;

/// <summary>Connects the race scene with the track, which is a scene of its own.</summary>
public sealed class SceneInitializer : Component
{
    public LightsCamera[] lightsCamera = [];
    public Camera[] allCamera = [];
    public CurvedWorld? worldController;

    public static SceneInitializer? instance => World.One<SceneInitializer>();

    public void SetLights(SceneObject[] lights)
    {
        foreach (LightsCamera camera in lightsCamera)
            camera.SetLights(lights);
    }

    protected override void OnCreated()
    {
        if (ModuleTrackController.instance is { } road)
            road.worldController = worldController;
    }
}
