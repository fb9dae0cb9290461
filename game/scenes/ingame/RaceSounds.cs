using System;
using System.Collections;
using Engine;

/// <summary>Builds the mixer, the music, the engine of the player's car and the sounds that many screens share.</summary>
internal static class RaceSounds
{
    private const float musicVolume = 0.8f;

    public static IEnumerator Build(IngameParts parts)
    {
        GameMixer mixer = parts.Mixer;
        GameController game = parts.Game;
        game.masterMixer = mixer.Master;
        game.carMixerGroup = mixer.Cars;
        game.gameSnapshot = mixer.InRace;
        game.fullScreenWindowSnapshot = mixer.BehindWindow;
        Transform sounds = new SceneObject("Sounds").Transform;

        game.globalButtonSource = new SceneObject("Button", sounds).Add<SoundSource>();
        game.globalButtonSource.Group = mixer.Interface;
        game.globalButtonSource.Clip = Clip("button");

        var engine = new SceneObject("Engine", sounds).Add<CarEngineController>();
        engine.eventName = EngineSound.NameOfCar(CarManager.Instance.GetCurrentCarID());
        engine.player = engine.Object.Add<EngineSoundPlayer>();
        engine.player.Group = mixer.Cars;

        var passing = new SceneObject("Passing", sounds).Add<PassingSounds>();
        passing.source = passing.Object.Add<SoundSource>();
        passing.source.Group = mixer.Cars;
        passing.cars = Array.ConvertAll(["whoosh_1", "whoosh_2", "whoosh_3"], Clip);
        passing.truck = Clip("whoosh_truck");
        passing.horns = Array.ConvertAll(["horn_1", "horn_2"], Clip);
        yield return null;

        var music = new SceneObject("Music", sounds).Add<MusicController>();
        music.mixer = mixer.Music;
        music.volume = musicVolume;
        music.startClip = Clip("music_race_start");
        music.loopClip = Clip("music_race_loop");
    }

    private static SoundClip Clip(string name) => SoundClip.Load($"sounds/{name}.ogg");
}
