/*
 * Switches the given lights off before its camera culls and on again after it has drawn, so that
 * cameras drawn outside that span still see them. The track hands over its lights through
 * SetLights, which SceneInitializer calls.
 */
using Engine;

/// <summary>Keeps the track's own lights out of one camera's picture.</summary>
public sealed class LightsCamera : Component
{
    public SceneObject[] lights = [];

    /// <summary>The number of lights that are switched off for this camera.</summary>
    public int lenght;
    /// <summary>
    /// Change this only between draws: cleared after SwitchOff, it makes SwitchOn return early and
    /// the lights stay off.
    /// </summary>
    public bool lightCullEnable = true;

    private Camera? ownCamera;

    public void SetLights(SceneObject[] l)
    {
        lights = l;
        lenght = l.Length;
    }

    protected override void OnEnabled()
    {
        ownCamera = Get<Camera>();
        if (ownCamera == null)
            return;
        ownCamera.BeforeCull += SwitchOff;
        ownCamera.AfterDraw += SwitchOn;
    }

    protected override void OnDisabled()
    {
        if (ownCamera == null)
            return;
        ownCamera.BeforeCull -= SwitchOff;
        ownCamera.AfterDraw -= SwitchOn;
    }

    private void SwitchOff(Camera drawn) => Switch(false);

    private void SwitchOn(Camera drawn) => Switch(true);

    private void Switch(bool on)
    {
        if (!lightCullEnable)
            return;
        for (int i = 0; i < lenght; i++)
            lights[i].Active = on;
    }
}
