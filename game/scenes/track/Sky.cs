/*
 * Sets up the distant landscape, the quality levels, the shared materials, the sunlight and the
 * weather. Build must run after Road.Build, which stores the road whose sun the light follows. The
 * panorama comes first because the weather later takes its material as the background.
 */
using System;
using System.Collections;
using Engine;

/// <summary>Builds what is around and above the road: the landscape in the distance, the light, and the weather.</summary>
internal static class Sky
{
    private const float RainVolume = 0.5f;

    /// <summary>Day, dusk, night and dawn, in seconds.</summary>
    private static readonly float[] hours = [170f, 35f, 85f, 35f];

    public static IEnumerator Build(TrackParts parts)
    {
        Panorama panorama = Panorama.Create();
        yield return null;

        ShaderGlobalVariableSetter quality = new SceneObject("Quality").Add<ShaderGlobalVariableSetter>();
        quality.availableQualities = Array.ConvertAll(
            new[] { Quality.High, Quality.Mid, Quality.Low }, static q => new ShaderGlobalVariableSetter.GraphicSettings { quality = q });

        GlobalMaterials materials = quality.Object.Add<GlobalMaterials>();
        materials.atlasMat = [Material.World];
        materials.roads = [RoadMaterials.Asphalt];

        SkyLight light = SceneObject.With<SkyLight>();
        light.sun = parts.Road.sun!.Transform;
        // Asked anew at each call: the answer is false outside a boss fight, while the game is
        // stopped, or when there is no GameController.
        light.isBossFight = static () => GameController.IsBossFight && World.One<GameController>() is { GameStop: false };

        Weather weather = SceneObject.With<Weather>();
        // One full round takes 170 + 35 + 85 + 35 = 325 seconds.
        weather.timeOfEachState = hours;
        weather.rainDuration = 28f;
        weather.buildingsMat = [new WeatherMaterial()];
        weather.backgroundMat = panorama.Light;
        weather.rain = RainEffect.Create(weather.Transform).Object;
        weather.drops = RainEffect.CreateSplashes(weather.Transform).Object;
        weather.rainAudio = Sound(weather, "rain_loop");
        weather.rainAudio.Loop = true;
        weather.rainAudio.Volume = RainVolume;
        weather.lightningAudio = Sound(weather, "thunder_1");
        weather.thunder = [Sounds.Clip("thunder_1"), Sounds.Clip("thunder_2")];
        LightningBolt.Create(weather.Transform);
    }

    /// <summary>
    /// Each sound gets its own child object, named after its clip, so the loop and volume set for
    /// the rain leave the thunder alone.
    /// </summary>
    private static SoundSource Sound(Weather weather, string clip) =>
        Sounds.Add(new SceneObject(clip, weather.Transform), clip, GameMixer.Instance.Race);
}
