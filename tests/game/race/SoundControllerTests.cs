/*
 * Checks volumes, fades, music and the engine's pitch without listening to anything. Most tests
 * build just the sound objects they need, from silent clips of known length, let time pass with
 * Headless.Run and then read IsPlaying, Volume or Pitch. The times add up within a test, so a
 * changed or inserted wait shifts the values expected after it. MakeFade and MakeMix at the end
 * set the clip lengths from which many of these values follow.
 */
using System.Collections.Generic;
using Engine;
using Xunit;

namespace Game.Tests;

public sealed class SoundControllerTests : GameTest
{
    private const int Rate = 48000;

    [Fact]
    public void VolumesStartFullAreSavedAndSetTheMixerByTheirRoot()
    {
        var mixer = new GameMixer();
        AudioController.Instance.Init(mixer.Master);
        Assert.Equal((0f, 0f), (mixer.Music.Decibels, mixer.Sound.Decibels));

        AudioController.Instance.MusicVolume = 0f;
        AudioController.Instance.SoundVolume = 0.25f;

        // The decibels follow 80 * (root of the volume - 1). A volume of 0.25 has the root 0.5 and
        // gives -40, 0 gives -80, and the full volume of 1 gives 0.
        Assert.Equal((-80f, -40f), (mixer.Music.Decibels, mixer.Sound.Decibels));
        // The default of 1 differs from both values set above, so a volume that wasn't saved would
        // be noticed.
        Assert.Equal(0f, PlayerPrefsController.GetFloat("MusicVolume", 1f));
        Assert.Equal(0.25f, PlayerPrefsController.GetFloat("SoundVolume", 1f));
    }

    [Fact]
    public void AFadeBlendsFromTheStartToTheLoopAndFromTheLoopToTheEnd()
    {
        AudioFade fade = MakeFade();
        fade.StartPlay();
        // After 0.4 s the blend hasn't begun, so the loop must not play yet.
        Headless.Run(0.4);
        Assert.Equal((true, false), (fade.firstSource.IsPlaying, fade.loopSource.IsPlaying));
        Headless.Run(0.5);
        // The blend lasts from 0.5 s to 1.5 s. So far 0.9 s have passed.
        Assert.Equal(0.6f, fade.firstSource.Volume, 0.05f);
        Assert.Equal(0.4f, fade.loopSource.Volume, 0.05f);
        Headless.Run(1.0);
        Assert.Equal((false, true), (fade.firstSource.IsPlaying, fade.loopSource.IsPlaying));

        // The loop stops at once, and the source that played the start is used again for the end,
        // from volume 0. The end clip lasts 2 s, so its volume is 0.5 after 1 s.
        fade.EndPlay();
        Assert.False(fade.loopSource.IsPlaying);
        Assert.Equal(0f, fade.firstSource.Volume);
        Headless.Run(1.0);
        Assert.Equal(0.5f, fade.firstSource.Volume, 0.05f);
        Headless.Run(1.5);
        Assert.Equal(1f, fade.firstSource.Volume);
    }

    /// <summary>When critical nitro ends, a sound fades in within 0.05 s. In eco mode a frame takes longer than that.</summary>
    [Fact]
    public void AFadeThatIsShorterThanAFrameReachesItsFullVolume()
    {
        AudioFade fade = MakeFade();
        // The end clip lasts 2 s, so only 2 - 1.99 = 0.01 s is left for the fade. The volume must
        // still arrive at exactly 1.
        fade.endFadeTimeOffset = 1.99f;
        fade.EndPlay();
        Headless.Frames(3);
        Assert.Equal(1f, fade.firstSource.Volume);
    }

    /// <summary>
    /// After 0.1 s the loop is still waiting for its blend, and after 0.8 s it is already blending
    /// in. Ending the sound must stop it in both cases.
    /// </summary>
    [Theory]
    [InlineData(0.1)]
    [InlineData(0.8)]
    public void ASoundEndedWhileItBeginsStaysSilent(double after)
    {
        AudioFade fade = MakeFade();
        fade.StartPlay();
        Headless.Run(after);
        fade.EndPlay();
        // Run returns whether the condition came true. The 3 s are longer than the start clip, so
        // a loop that was still due to begin would show up here.
        Assert.False(Headless.Run(3.0, () => fade.loopSource.IsPlaying));
    }

    [Fact]
    public void ASoundBegunAgainWhileItEndsGoesOn()
    {
        AudioFade fade = MakeFade();
        fade.StartPlay();
        Headless.Run(2.0);
        fade.EndPlay();
        Headless.Run(0.5);
        fade.StartPlay();
        // By now the interrupted ending would have run out as well. It must not take the loop of
        // the new start with it.
        Headless.Run(4.0);
        Assert.True(fade.loopSource.IsPlaying);
        Assert.Equal(1f, fade.loopSource.Volume, 0.05f);
    }

    [Fact]
    public void ALongLoopSinksAndTheNextOneBeginsLoudAgain()
    {
        AudioFade fade = MakeFade();
        fade.StartPlay();
        Headless.Run(4.4);
        Assert.Equal(1f, fade.loopSource.Volume);
        // This makes 4.4 + 5.1 = 9.5 s since the start. The volume is then halfway from 1 to 0.4,
        // the value it keeps for the rest of a long loop.
        Headless.Run(5.1);
        Assert.Equal(0.7f, fade.loopSource.Volume, 0.01f);
        Headless.Run(20.0);
        Assert.Equal(0.4f, fade.loopSource.Volume, 0.01f);
        fade.EndPlay();
        fade.StartPlay();
        Headless.Run(3.0);
        Assert.Equal(1f, fade.loopSource.Volume);
        // A video can begin a skill again while it still runs.
        Headless.Run(4.0);
        // This start comes without an EndPlay and must also begin the count anew. Otherwise 3 + 4
        // + 3 = 10 s would have passed and the loop would have sunk to about 0.7.
        fade.StartPlay();
        Headless.Run(3.0);
        Assert.Equal(1f, fade.loopSource.Volume);
    }

    [Fact]
    public void TheStartTuneLastsItsLengthInRealTimeAndThroughAChangeOfScene()
    {
        StartMusicController tune = World.Build(() =>
        {
            var holder = new SceneObject("StartMusic");
            StartMusicController controller = holder.Add<StartMusicController>();
            controller.music = holder.Add<SoundSource>();
            controller.music.Clip = Silence(4.5);
            return controller;
        });
        // The scene is empty. Loading it only serves to show that the tune outlives the change.
        Scenes.Register("Race", static _ => new List<Wait>().GetEnumerator());
        Headless.Frames(1);
        Scenes.Load("Race");
        // Game time stands still from here, so the tune can only end by real time: it lives at 4.4
        // s and is gone at 4.6 s, around its length of 4.5 s.
        Time.timeScale = 0f;

        Headless.Run(4.4);
        Assert.True(Life.Alive(tune));
        Headless.Run(0.2);
        Assert.False(Life.Alive(tune));
    }

    [Fact]
    public void TheStartTuneFollowsTheSliderLikeTheMusicOfTheRace()
    {
        AudioController.Instance.MusicVolume = 0.25f;
        GameScenes.Open(null);
        Headless.Frames(3);
        SoundSource tune = World.Need<StartMusicController>().music;
        // The slider acts on the mixer's group alone, and the tune's own volume stays 1. That is
        // why moving the slider also reaches a tune that is already playing.
        Assert.Equal((GameMixer.Instance.Music, 1f, -40f), (tune.Group, tune.Volume, GameMixer.Instance.Music.Decibels));
        AudioController.Instance.MusicVolume = 0f;
        Assert.Equal(-80f, GameMixer.Instance.Music.Decibels);
    }

    [Fact]
    public void TheMusicLoopFollowsItsOpening()
    {
        MusicController music = World.Build(() =>
        {
            MusicController controller = new SceneObject("Music").Add<MusicController>();
            controller.startClip = Silence(2.0);
            controller.loopClip = Silence(3.0);
            controller.volume = 0.7f;
            return controller;
        });
        Headless.Run(1.9);
        Assert.True(music.musicSource.IsPlaying);
        Headless.Run(0.2);
        Assert.Equal((false, true), (music.musicSource.IsPlaying, music.loopSource.IsPlaying));
        // The loop lasts 3 s, so it has to repeat several times to be still playing after these 10
        // s.
        Headless.Run(10.0);
        Assert.True(music.loopSource.IsPlaying);
        Assert.Equal((0.7f, 0.7f), (music.musicSource.Volume, music.loopSource.Volume));
    }

    /// <summary>The boss's music replaces the music for the time of day. A fanfare makes all music quieter, unless it repeats or can't be heard.</summary>
    [Fact]
    public void PiecesOfMusicBlendIntoEachOtherWithoutStartingAgain()
    {
        MusicMix mix = MakeMix();
        Headless.Run(2.0);
        // The values are the volumes of the looped sources in the order they are found. The first
        // belongs to the time of day, the third to the boss.
        Assert.Equal([1f, 0f, 0f, 0f], Volumes());
        GameController.isBossBattle = true;
        Headless.Run(0.6);
        Assert.Equal([0f, 0f, 1f, 0f], Volumes());
        Sounds.Play("purchase");
        Headless.Run(0.3);
        Assert.InRange(Volumes()[2], 0.5f, 0.6f);
        GameController.isBossBattle = false;
        Headless.Run(4.0);
        Assert.Equal([1f, 0f, 0f, 0f], Volumes());
        // The same fanfare was already played above, so this time the music must keep its full
        // volume.
        Sounds.Play("purchase");
        Headless.Run(0.3);
        Assert.Equal([1f, 0f, 0f, 0f], Volumes());
        AudioController.Instance.SoundVolume = 0f;
        // This fanfare is new here, so only the muted sound can be the reason that the music stays
        // loud.
        Sounds.Play("podium");
        Headless.Run(0.3);
        Assert.Equal([1f, 0f, 0f, 0f], Volumes());

        float[] Volumes()
        {
            var loops = new System.Collections.Generic.List<SoundSource>();
            mix.Object.CollectInChildren(loops);
            loops.RemoveAll(static s => !s.Loop);
            // A piece at volume 0 must keep playing as well. That is how it can come back without
            // starting again.
            Assert.All(loops, static s => Assert.True(s.IsPlaying));
            return [.. loops.ConvertAll(static s => System.MathF.Round(s.Volume, 3))];
        }
    }

    /// <summary>The lamp of the stage and the fanfare of the division follow while the fanfare for the boss still plays.</summary>
    [Theory]
    [InlineData("unlock", true)]
    [InlineData("division_done", true)]
    [InlineData("trophy", false)]
    public void OnlyAnotherFanfareEndsTheOneForABoss(string next, bool goesOn)
    {
        MakeMix();
        SoundSource fanfare = Sounds.Play("boss_win");
        Headless.Run(1.0);
        Sounds.Play(next);
        // This makes 3 s since the fanfare began. The rows with true show that it lasts longer
        // than that, so silence in the last row means it was cut off.
        Headless.Run(2.0);
        Assert.Equal(goesOn, fanfare.IsPlaying);
    }

    [Fact]
    public void TheEngineFollowsItsCurveTheNitroGaugeAndTheTaps()
    {
        CarEngineController engine = new SceneObject("Engine").Add<CarEngineController>();
        engine.player = engine.Object.Add<EngineSoundPlayer>();
        engine.eventName = "engine_big";
        engine.soundCurve = Curve.Linear(0f, 1f);
        engine.minRPM = 1500f;
        engine.maxRPM = 3000f;
        engine.soundFadeTime = 2f;
        engine.tapAdd = [300f, 200f];
        engine.maxTapRPM = 600f;
        engine.tapTime = 0.5f;
        Headless.Run(1.0);
        SoundSource low = engine.Object.GetInChildren<SoundSource>()!;
        // Half of the fade time of 2 s has passed, so the straight curve is at 2250 RPM, halfway
        // from 1500 to 3000. 2250 / 1500 is a pitch of 1.5.
        Assert.Equal(1.5f, low.Pitch, 0.02f);

        // The third tap would add 200 again, but 600 is the limit.
        engine.TapAction();
        engine.TapAction();
        Assert.Equal(500f, engine.tapRPM);
        engine.TapAction();
        Assert.Equal(600f, engine.tapRPM);
        // This is longer than the tap time of 0.5 s, so the taps no longer count. After 1.6 of 2 s
        // the curve is at 2700 RPM, which gives 2700 / 1500 = 1.8.
        Headless.Run(0.6);
        Assert.Equal(0f, engine.tapRPM);
        Assert.Equal(1.8f, low.Pitch, 0.02f);

        // After a pause, the first tap adds 300 again.
        Headless.Run(0.2);
        engine.TapAction();
        Assert.Equal(300f, engine.tapRPM);

        Headless.Run(1.0);
        // With equal limits the curve is flat at 1500 RPM, and the last tap has worn off. The
        // other 600 of the expected 2100 can only come from the nitro.
        engine.maxRPM = 1500f;
        new SceneObject("Nitro").Add<NitroPanel>().nitroAmount = 60f;
        Headless.Frames(1);
        Assert.Equal(2100f / 1500f, low.Pitch, 0.01f);
        // NitroPanel creates a GameController, which logs an error if there is no GUIController.
        Assert.Contains("GUIController", Log.TakeError());
    }

    /// <summary>
    /// The array holds nothing but zeros, and its size sets the length: 1.5 s at 48000 samples a
    /// second makes 72000 samples.
    /// </summary>
    private static SoundClip Silence(double seconds) => SoundClip.From("silence", new float[(int)(seconds * Rate)], Rate);

    private static MusicMix MakeMix() => World.Build(() =>
    {
        MusicController music = new SceneObject("Music").Add<MusicController>();
        music.startClip = Silence(1.0);
        music.loopClip = Silence(3.0);
        // The mix sits on the same object as the music, so a search from it finds the loops of
        // both.
        MusicMix made = music.Object.Add<MusicMix>();
        made.music = music;
        (made.night, made.boss, made.garage) = (Silence(2.0), Silence(2.0), Silence(2.0));
        return made;
    });

    /// <summary>
    /// The start clip of 1.5 s and the offset of 0.5 s leave 1 s for the blend into the loop. A
    /// change here moves the times and volumes that the tests of the fade expect.
    /// </summary>
    private static AudioFade MakeFade() => World.Build(() =>
    {
        AudioFade fade = new SceneObject("Nitro").Add<AudioFade>();
        fade.startClip = Silence(1.5);
        fade.loopClip = Silence(2.0);
        fade.endClip = Silence(2.0);
        fade.startFadeTimeOffset = 0.5f;
        return fade;
    });
}
