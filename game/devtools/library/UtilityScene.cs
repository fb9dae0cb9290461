/*
 * Builds a small scene for trying the tools: a camera with tap markers, a car, the build label and
 * this component. Register ties Build to the scene's name; OnStart then writes the first messages,
 * and OnStep reports changes of the web connection.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Quorvi.Utils.DevTools;

/// <summary>Shows some tools of this folder, such as the console. Run with "--dev --scene Utilities".</summary>
internal sealed class UtilityScene : Component
{
    public const string SceneName = "Utilities";

    private EPingReturnType told;

    public static void Register() => Scenes.Register(SceneName, Build);

    protected override void OnStart()
    {
        Logger.Log("The console is there. It holds 120 entries.");
        Logger.LogWarning("Tap anywhere: a ring fades away within two seconds.");
        // Reading Instance makes the example object if there is none, so the logged name shows
        // that it worked.
        Logger.Log(CreatorExample.Instance?.Object.Name ?? "");
    }

    protected override void OnStep()
    {
        // Reading IsConnected also starts the probes. Both values begin as NotStarted, so nothing
        // is logged before the first result.
        if (Pinger.IsConnected == told)
            return;
        told = Pinger.IsConnected;
        if (told == EPingReturnType.Connected)
            Logger.Log("The web is there.");
        else
            Logger.LogError("The web is not there.");
    }

    private static IEnumerator Build(Scene scene)
    {
        Lighting.Now = Daylight.Noon;
        Camera camera = SceneObject.With<Camera>();
        camera.Transform.Position = new Vector3(5.4f, 3.6f, -13f);
        camera.Transform.LookAt(new Vector3(0f, 0.8f, 0f));
        camera.FieldOfView = 34f;
        camera.Object.Add<ShowTapsExample>().cam = camera;
        Car.Create("Car", CarModels.Get("Thunderjaw", 0));
        SceneObject.With<BuildData>();
        SceneObject.With<UtilityScene>();
        yield break;
    }
}
