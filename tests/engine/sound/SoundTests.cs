/*
 * Plays sounds through the engine by stepping Loop.Frame by hand, and compares the recording with
 * waves that are computed or decoded separately. SoundOutput.Open makes the output write a WAV
 * into the shared memory stream, which grows with the frames. Heard closes the output and returns
 * the whole recording, so it comes after the last Run, while LevelNow and Next measure only the
 * newest piece of an open recording. Tests that open no output check the state of the source, the
 * mixing itself or the sound card.
 */
using System;
using System.Buffers.Binary;
using System.Globalization;
using System.IO;
using SDL;
using Xunit;

namespace Engine.Tests;

public sealed class SoundTests : EngineTest
{
    private const int Rate = SoundOutput.Rate;
    private const double Frame = 1.0 / 60.0;

    private readonly MemoryStream wav = new();
    private readonly SoundSource source;

    public SoundTests() => source = new SceneObject("speaker").Add<SoundSource>();

    [Fact]
    public void ALoopJoinsItsOpeningAndItselfWithoutAGap()
    {
        // The opening and the loop are cut from one long tone, which must have no jump.
        SoundOutput.Open(wav);
        // Some silence comes first, so the sound has to start in the middle of a running
        // recording.
        Run(0.1);
        SoundSource loop = source.Object.Add<SoundSource>();
        // At 100 Hz the opening has 37 whole periods and the loop 50, so the loop's end also fits
        // its own beginning.
        source.Clip = Tone(100, 0.37);
        loop.Clip = SoundClip.From("loop", Wave(100, 0.37, 0.50), Rate);
        loop.Loop = true;
        source.Play();
        // The delay is the exact length of the opening. An error of a few samples would show as a
        // jump where the two meet.
        loop.PlayDelayed(source.Clip.Length);
        Run(2.0);

        short[] heard = Heard();
        // A sine wave starts with a sample of 0, which can't be told from silence. The first
        // sample that is heard is the wave's second, hence the - 1.
        int start = Array.FindIndex(heard, static s => s != 0) - 1;
        // 1.5 seconds cover the opening (0.37), two whole rounds of the loop (to 1.37) and the
        // start of a third.
        float[] wanted = Wave(100, 0, 1.5);
        for (int i = 0; i < wanted.Length; i++)
            Assert.Equal(wanted[i] * short.MaxValue, heard[start + i], 3f);
    }

    [Fact]
    public void ALoopTakesUpANewClipWhenTheOldOneEnds()
    {
        // The clips are the two halves of one tone, which must have no jump.
        SoundOutput.Open(wav);
        // The first half ends after 50.5 periods. If it were repeated by mistake, the wave would
        // go up where it should go down.
        SoundClip[] halves = [SoundClip.From("first", Wave(100, 0, 0.505), Rate), SoundClip.From("second", Wave(100, 0.505, 0.5), Rate)];
        source.Loop = true;
        source.Clip = halves[0];
        source.Play();
        Run(0.2);
        source.Clip = halves[1];
        // The new clip only waits at this point. Playing changes when the round ends at 0.505
        // seconds, which lies between this check at 0.2 and the next one at 0.6.
        Assert.Same(halves[0], source.Playing);
        Run(0.4);
        Assert.Same(halves[1], source.Playing);
        Run(0.3);

        short[] heard = Heard();
        int start = Array.FindIndex(heard, static s => s != 0) - 1;
        float[] wanted = Wave(100, 0, 0.85);
        for (int i = 0; i < wanted.Length; i++)
            Assert.Equal(wanted[i] * short.MaxValue, heard[start + i], 3f);
    }

    [Theory]
    [InlineData(1f)]
    [InlineData(0.73f)]
    [InlineData(1.9f)]
    public void StartingLoopingBendingAndStoppingInTheMiddleOfAWaveMakesNoClick(float pitch)
    {
        SoundOutput.Open(wav);
        // 0.0025 seconds are a quarter of a period, so the clip starts at its highest value, and
        // its 25 whole periods let it loop without a jump. Unsmoothed, the start would step from 0
        // to about 16383.
        source.Clip = SoundClip.From("from the crest", Wave(100, 0.0025, 0.25), Rate);
        source.Loop = true;
        source.Pitch = pitch;
        source.Play();
        Run(0.6);
        // Pitch and volume change while the loop sounds, so these changes must be smoothed just
        // like the start and the stop.
        source.Pitch *= 1.1f;
        source.Volume = 0.2f;
        Run(0.2);
        source.Volume = 1f;
        Run(0.1);
        source.Stop();
        Run(0.1);

        short[] heard = Heard();
        // A click is a large difference between neighbouring samples. The lower limit of 100 makes
        // the test fail if nothing was recorded.
        int steepest = 0;
        for (int i = 1; i < heard.Length; i++)
            steepest = Math.Max(steepest, Math.Abs(heard[i] - heard[i - 1]));
        // The limit allows the tone's own steepest step and its rise at the start, which takes a few dozen samples.
        Assert.InRange(steepest, 100, 600);
        // The sound must have faded out completely within the 0.1 seconds after Stop.
        Assert.Equal(0, heard[^1]);
    }

    [Fact]
    public void TwentyLoudSoundsAtOnceStayBelowTheCeilingAndASingleOneStaysAsItIs()
    {
        SoundOutput.Open(wav);
        source.PlayOnce(Tone(100, 0.5));
        Run(0.6);
        // Twenty different tones at half strength could add up to ten times the full scale.
        // PlayOnce lets them sound together.
        for (int i = 0; i < 20; i++)
            source.PlayOnce(Tone(100 + (50 * i), 0.5));
        Run(1.0);

        short[] heard = Heard();
        // Only the single tone falls into the first half second. Its peak must stay near 0.5 *
        // 32767 = 16383, so the limiter may not touch it.
        short[] single = heard[..(Rate / 2)];
        Assert.InRange(Peak(single), 16300, 16400);
        Assert.InRange(Peak(heard), 28000, 31200);
    }

    [Fact]
    public void AClipThatRepeatsGetsQuieterUntilItIsForgotten()
    {
        SoundOutput.Open(wav);
        source.Clip = Tone(100, 0.1);
        // The volume falls with each quick repeat, from 1 to 0.76 and on to 0.5, where it stays. A
        // pause of 0.4 seconds is enough to bring it back to 1.
        Assert.Equal(1f, Next(), 0.02f);
        Assert.Equal(0.76f, Next(), 0.02f);
        for (int i = 0; i < 20; i++)
            Next();
        Assert.Equal(0.5f, Next(), 0.02f);
        Run(0.4);
        Assert.Equal(1f, Next(), 0.02f);
        // A longer clip, such as that of a purchase, isn't lost in the music when it repeats as quickly.
        source.Clip = Tone(100, 1.0);
        for (int i = 0; i < 20; i++)
            Next();
        Assert.Equal(0.5f, Next(), 0.02f);
        // Loops and music may start again at any time.
        source.Loop = true;
        Assert.Equal(1f, Next(), 0.02f);
        source.Loop = false;
        // A clip of 11 seconds counts as music even without Loop, and keeps its volume when it
        // starts twice in a row.
        source.Clip = Tone(100, 11.0);
        Assert.Equal(1f, Next(), 0.02f);
        Assert.Equal(1f, Next(), 0.02f);

        float Next()
        {
            source.Play();
            // Two frames pass before measuring, so that the delayed end of the last sound isn't
            // measured too. With the 0.1 seconds that follow, the clip repeats every 8 frames,
            // about 0.13 seconds.
            Run(2 * Frame);
            int length = (int)wav.Length;
            Run(0.1);
            // The buffer is fetched only after the last Run, because the stream may replace it
            // when it grows.
            return Peak(Samples(wav.GetBuffer().AsSpan(length, (int)wav.Length - length))) / (0.5f * short.MaxValue);
        }
    }

    [Fact]
    public void GroupsAddUpTheirLevelsAndSnapshotsBlendOverTheirTime()
    {
        SoundOutput.Open(wav);
        var mixer = new Mixer();
        MixerGroup world = mixer.Add("World");
        MixerGroup cars = mixer.Add("Cars", world);
        MixerSnapshot race = mixer.AddSnapshot("Race");
        // A snapshot sets the groups that it lists. Race lists none, and blending to it brings
        // world back to 0 dB.
        MixerSnapshot window = mixer.AddSnapshot("Window", (world, -20f));
        mixer.Expose("SoundVolume", world);
        source.Clip = Tone(100, 1.0);
        source.Loop = true;
        source.Group = cars;
        source.Play();

        Assert.Equal(1f, LevelNow(), 0.02f);
        // -6.02 dB is half the volume. Half from cars and half from its parent world make 0.25.
        cars.Decibels = -6.02f;
        mixer.SetLevel("SoundVolume", -6.02f);
        Assert.Equal(0.25f, LevelNow(), 0.02f);
        mixer.SetLevel("SoundVolume", -80f);
        // The tolerance leaves room for one step of a 16-bit sample, which is 1 / 16383.5 =
        // 0.00006, but not for two.
        Assert.Equal(0f, LevelNow(), 0.0001f);
        mixer.SetLevel("SoundVolume", 0f);
        cars.Decibels = 0f;

        window.BlendTo(1f);
        Run(0.5);
        // Halfway to -20 dB is -10 dB, a factor of 0.316. Blending the factors themselves would
        // give 0.55.
        Assert.Equal(0.316f, cars.Factor(), 0.02f);
        race.BlendTo(1f);
        // A new blend starts from the level reached so far, so the level must not jump when the
        // direction changes.
        Assert.Equal(0.316f, cars.Factor(), 0.02f);
        Run(1.2);
        Assert.Equal(1f, cars.Factor());
        window.BlendTo(0f);
        // A blend over no time needs one frame to take effect, and then gives -20 dB, a factor of
        // 0.1.
        Run(Frame);
        Assert.Equal(0.1f, cars.Factor(), 0.001f);
    }

    [Fact]
    public void WithoutASoundCardSoundsLastAsLongAsWithOne()
    {
        source.Clip = Tone(100, 0.5);
        // No output is open, so only the frames move the sound on. A delay of 0.5 and a length of
        // 0.5 seconds end at 1.0, between the checks at 0.9 and 1.1.
        source.PlayDelayed(0.5);
        Run(0.9);
        Assert.True(source.IsPlaying);
        Run(0.2);
        Assert.False(source.IsPlaying);

        // At twice the pitch the same clip lasts 0.25 seconds.
        source.Pitch = 2f;
        source.Play();
        Run(0.3);
        Assert.False(source.IsPlaying);

        source.Loop = true;
        source.Play();
        Run(5.0);
        Assert.True(source.IsPlaying);
        // An inactive object falls silent at once and ignores Play. With PlayOnStart, the source
        // starts by itself when the object becomes active.
        source.Object.Active = false;
        Assert.False(source.IsPlaying);
        source.Play();
        Assert.False(source.IsPlaying);

        source.PlayOnStart = true;
        source.Object.Active = true;
        Assert.True(source.IsPlaying);
    }

    [Theory]
    [InlineData("sounds/button.ogg", false)]
    [InlineData("sounds/nitro_loop.ogg", true)]
    public void AFileIsPlayedWholeAndALoopOnlyBetweenItsMarks(string name, bool loops)
    {
        using var reader = new NVorbis.VorbisReader(Assets.Open(name), closeOnDispose: true);
        // The marks are tags in the file and count samples per channel. Only the part between them
        // may be played, and the clip's length is the length of that part.
        int first = loops ? int.Parse(reader.Tags.GetTagSingle("LOOPSTART"), CultureInfo.InvariantCulture) : 0;
        int length = loops ? int.Parse(reader.Tags.GetTagSingle("LOOPLENGTH"), CultureInfo.InvariantCulture) : (int)reader.TotalSamples;
        float[] wanted = ReadAll(reader);

        SoundOutput.Open(wav);
        source.Clip = SoundClip.Load(name);
        Assert.Equal((double)length / Rate, source.Clip.Length, 1e-9);
        source.Play();
        Run(source.Clip.Length + 0.1);

        // The limiter delays the sound by one block, and the first milliseconds may be smoothed.
        short[] heard = Heard();
        // The index picks the first channel from the interleaved samples, as Heard returns the
        // left one.
        for (int i = 100; i < length; i++)
            Assert.Equal(wanted[(first + i) * reader.Channels] * short.MaxValue, heard[Voices.BlockFrames + i], 3f);
    }

    /// <summary>At half the speed, every second sample comes from the file. The others are interpolated from the nearest four of these.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void MusicThatIsUnpackedWhileItPlaysHasNoSeams(int slowness)
    {
        const string Name = "sounds/music_race_start.ogg";
        using var reader = new NVorbis.VorbisReader(Assets.Open(Name), closeOnDispose: true);
        float[] wanted = ReadAll(reader);
        int length = wanted.Length / reader.Channels;

        SoundOutput.Open(wav);
        source.Clip = SoundClip.Load(Name);
        source.Loop = true;
        source.Pitch = 1f / slowness;
        source.Play();
        // The 3 extra seconds carry the music over its end, so that the seam between the last and
        // the first sample is checked as well.
        Run((source.Clip.Length * slowness) + 3.0);

        short[] heard = Heard();
        for (int i = 100; i < (length * slowness) + Rate; i++)
        {
            int at = i / slowness;
            // Odd frames at half speed lie midway between two samples. Frame 201 takes 0.5625 of
            // samples 100 and 101 each, and subtracts 0.0625 of samples 99 and 102 each. The
            // weights add up to 1, so the volume stays the same.
            float sample = i % slowness == 0 ? Wanted(at) : ((Wanted(at) + Wanted(at + 1)) * 0.5625f) - ((Wanted(at - 1) + Wanted(at + 2)) * 0.0625f);
            if (MathF.Abs((sample * short.MaxValue) - heard[Voices.BlockFrames + i]) > 3f)
                Assert.Fail($"At frame {i} of {length * slowness} {heard[Voices.BlockFrames + i]} was heard in place of {sample * short.MaxValue}.");
        }

        // Wraps at the end of the file, as the loop does. The smallest frame asked for is 49, so
        // the index can't be negative.
        float Wanted(int frame) => wanted[frame % length * reader.Channels];
    }

    [Fact]
    public void AMissingOrForeignFileIsNamedWhenItIsLoaded()
    {
        Assert.Contains("'sounds/none.ogg'", Assert.Throws<FileNotFoundException>(() => SoundClip.Load("sounds/none.ogg")).Message);
        // This file exists but holds no sound, so it must be told apart from a name that leads
        // nowhere.
        Assert.Contains("'sounds/README.md'", Assert.Throws<InvalidDataException>(() => SoundClip.Load("sounds/README.md")).Message);
    }

    /// <summary>The second clip must not read the file in the first folder, which may be gone.</summary>
    [Fact]
    public void TheSameNameInAnotherFolderIsAnotherSound()
    {
        const string Name = "sounds/engine_small_high.ogg";
        using var folder = new TempFolder();
        // Assets.Folder is shared by everything that loads files, so it is put back even when
        // loading fails.
        string usual = Assets.Folder;
        Directory.CreateDirectory(folder["sounds"]);
        File.Copy(Path.Combine(usual, Name), folder[Name]);
        Assets.Folder = folder.Path;
        try
        {
            SoundClip.Load(Name);
            // The copy is deleted after loading. If clips were remembered by name alone, the
            // second Load would lead to a file that is gone.
            File.Delete(folder[Name]);
        }
        finally
        {
            Assets.Folder = usual;
        }
        SoundOutput.Open(wav);
        source.Clip = SoundClip.Load(Name);
        source.Play();
        Run(0.5);
        Assert.Contains(Heard(), static sample => sample != 0);
    }

    [Fact]
    public void MixingMakesNoGarbage()
    {
        var mixer = new Mixer();
        // Loop, pitch and group are all set, so that mixing also has to wrap around, interpolate
        // and apply a group's level.
        source.Clip = Tone(100, 0.1);
        source.Loop = true;
        source.Pitch = 1.2f;
        source.Group = mixer.Add("Cars");
        source.Play();
        // Two samples, left and right, for each frame of the block.
        var block = new float[Voices.BlockFrames * 2];
        // The runtime may allocate, too, while it compiles the loop anew. So the round with the least memory counts.
        long least = long.MaxValue;
        for (int round = 0; round < 3; round++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < 1000; i++)
                Voices.Mix(block);
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        Assert.Equal(0, least);
    }

    private static SoundClip Tone(int pitch, double seconds) => SoundClip.From("tone", Wave(pitch, 0, seconds), Rate);

    /// <summary>A piece of one endless sine wave at half strength.</summary>
    private static float[] Wave(int pitch, double from, double seconds)
    {
        // The phase is counted from the start of the endless wave, not of the piece. So a piece
        // from 0.37 seconds continues exactly where one of 0.37 seconds ends.
        var samples = new float[(int)Math.Round(seconds * Rate)];
        int first = (int)Math.Round(from * Rate);
        for (int i = 0; i < samples.Length; i++)
            samples[i] = 0.5f * (float)Math.Sin((first + i) * Math.Tau * pitch / Rate);
        return samples;
    }

    private static float[] ReadAll(NVorbis.VorbisReader reader)
    {
        // TotalSamples counts per channel, while ReadSamples fills and counts interleaved values.
        // It may return fewer than asked for, so the loop goes on until the array is full or
        // nothing more comes.
        var all = new float[(int)reader.TotalSamples * reader.Channels];
        for (int at = 0, count; at < all.Length && (count = reader.ReadSamples(all, at, Math.Min(8192, all.Length - at))) > 0;)
            at += count;
        return all;
    }

    private static void Run(double seconds)
    {
        // Without rounding, a quotient just above 6 would run a seventh frame.
        for (int i = 0; i < Math.Round(seconds / Frame); i++)
            Loop.Frame(Frame);
    }

    [Fact]
    public void TheSoundCardRestsWhileNothingCanBeHeard()
    {
        // SDL's dummy driver opens a device without any hardware. The hint must be set before the
        // device is opened.
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "dummy");
        SoundOutput.OpenDevice();
        Assert.True(SoundOutput.IsCardOpen);
        Loop.SetPaused(true);
        Assert.False(SoundOutput.IsCardOpen);
        // Pausing and muting each keep the card closed. Ending the pause must not open it while
        // the sound is muted.
        SoundOutput.IsMuted = true;
        Loop.SetPaused(false);
        Assert.False(SoundOutput.IsCardOpen);
        SoundOutput.IsMuted = false;
        Assert.True(SoundOutput.IsCardOpen);
        SoundOutput.Close();
        Assert.False(SoundOutput.IsCardOpen);
    }

    private static int Peak(ReadOnlySpan<short> samples)
    {
        int peak = 0;
        // The cast matters, since Math.Abs throws for the lowest short, -32768. An empty span
        // gives 0.
        foreach (short sample in samples)
            peak = Math.Max(peak, Math.Abs((int)sample));
        return peak;
    }

    /// <summary>The volume of the recording now, as a share of the clip's own volume.</summary>
    private float LevelNow()
    {
        // The first 0.1 seconds let a change of level come through the limiter and the smoothing.
        // The next 0.1 hold ten periods of a 100 Hz tone, so its peak is surely among them.
        Run(0.1);
        int length = (int)wav.Length;
        Run(0.1);
        return Peak(Samples(wav.GetBuffer().AsSpan(length, (int)wav.Length - length))) / (0.5f * short.MaxValue);
    }

    /// <summary>The left channel of everything recorded.</summary>
    private short[] Heard()
    {
        // Closing ends the recording. ToArray works even on a closed MemoryStream, and the first
        // 44 bytes are the WAV header.
        SoundOutput.Close();
        return Samples(wav.ToArray().AsSpan(44));
    }

    private static short[] Samples(ReadOnlySpan<byte> bytes)
    {
        // A frame has 4 bytes, 2 for each channel. Sample 1 of the result comes from bytes 4 and
        // 5, and bytes 6 and 7 of the right channel are skipped.
        var samples = new short[bytes.Length / 4];
        for (int i = 0; i < samples.Length; i++)
            samples[i] = BinaryPrimitives.ReadInt16LittleEndian(bytes[(i * 4)..]);
        return samples;
    }
}
