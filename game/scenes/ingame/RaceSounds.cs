using System;
using System.Collections;
using Engine;

/// <summary>Builds the music, the sounds of the player's engine and of passed cars, and the sounds that many screens share.</summary>
internal static class RaceSounds
{
    private const float MusicVolume = 0.8f;

    public static IEnumerator Build(IngameParts parts)
    {
        GameMixer mixer = GameMixer.Instance;
        GameController game = parts.Game;
        game.masterMixer = mixer.Master;
        game.carMixerGroup = mixer.Cars;
        Transform sounds = new SceneObject("Sounds").Transform;

        var shared = new SceneObject("Shared", sounds).Add<SharedSounds>();
        shared.open = Sounds.Add(shared.Object, "popup_open", mixer.Interface);
        shared.close = Sounds.Add(shared.Object, "popup_close", mixer.Interface);
        shared.refused = Sounds.Add(shared.Object, "refused", mixer.Interface);
        game.globalButtonSource = shared.pressed = Sounds.Add(shared.Object, "button", mixer.Interface);

        // PlayerCarController sets the mixer group of the engine's sound, and chooses the sound that fits the car.
        var engine = new SceneObject("Engine", parts.Player.Transform).Add<CarEngineController>();
        engine.player = engine.Object.Add<EngineSoundPlayer>();

        var passing = new SceneObject("Passing", sounds).Add<PassingSounds>();
        passing.source = passing.Object.Add<SoundSource>();
        passing.source.Group = mixer.Cars;
        passing.cars = Array.ConvertAll(["whoosh_1", "whoosh_2", "whoosh_3"], Sounds.Clip);
        passing.truck = Sounds.Clip("whoosh_truck");
        passing.horns = Array.ConvertAll(["horn_1", "horn_2"], Sounds.Clip);
        // The game can draw a frame here, before it reads the large files of the music.
        yield return null;

        var music = new SceneObject("Music", sounds).Add<MusicController>();
        music.mixer = mixer.Music;
        music.volume = MusicVolume;
        music.startClip = Sounds.Clip("music_race_start");
        music.loopClip = Sounds.Clip("music_race_loop");
        var mix = music.Object.Add<MusicMix>();
        mix.music = music;
        mix.night = Sounds.Clip("music_night_loop");
        mix.boss = Sounds.Clip("music_boss_loop");
        mix.garage = Sounds.Clip("music_garage_loop");
    }
}
