using System;
using System.IO;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Where the mixed sound goes: to the sound card, into a file, or nowhere.</summary>
public static unsafe class SoundOutput
{
    /// <summary>Frames a second, each with a sample for left and right.</summary>
    public const int Rate = 48000;

    private static readonly float[] block = new float[Voices.BlockFrames * 2];
    private static SDL_AudioStream* device;
    private static bool usesCard;
    private static bool isPaused;
    private static bool isMuted;
    private static WavFile? file;
    private static double owed;

    /// <summary>Whether the player has turned all sound off. Turning it on again takes up to a tenth of a second.</summary>
    public static bool IsMuted
    {
        get => isMuted;
        set
        {
            if (value == isMuted)
                return;
            isMuted = value;
            OpenOrClose();
        }
    }

    /// <summary>Whether sound may be played or recorded; if not, clips needn't be decoded.</summary>
    internal static bool IsAudible => usesCard || file != null;

    /// <summary>Whether the sound card asks for sound right now.</summary>
    internal static bool IsCardOpen => device != null;

    /// <summary>Whether the sound is recorded to a file, in step with the frames of the game.</summary>
    internal static bool IsByHand => file != null;

    /// <summary>Opens the usual sound card. Without one the game runs on, silently.</summary>
    public static void OpenDevice()
    {
        Close();
        usesCard = true;
        OpenOrClose();
    }

    /// <summary>Records the sound into a file, in step with the frames of the game, however fast they run.</summary>
    public static void OpenFile(string path) => Open(new FileStream(path, FileMode.Create));

    public static void Close()
    {
        usesCard = false;
        OpenOrClose();
        file?.Dispose();
        file = null;
        owed = 0.0;
    }

    internal static void Open(Stream wav)
    {
        Close();
        file = new WavFile(wav);
    }

    /// <summary>Advances all sounds by the length of a frame, if no sound card does it.</summary>
    internal static void Frame(double seconds)
    {
        if (device != null)
            return;
        owed += seconds * Rate;
        if (file == null)
        {
            int frames = (int)owed;
            Voices.Skip(frames);
            owed -= frames;
            return;
        }
        for (; owed >= Voices.BlockFrames; owed -= Voices.BlockFrames)
        {
            Voices.Mix(block);
            file.Write(block);
        }
    }

    internal static void SetPaused(bool paused)
    {
        isPaused = paused;
        OpenOrClose();
    }

    /// <summary>Stops all sounds when the engine is reset. The sound card stays in use.</summary>
    internal static void Reset()
    {
        if (IsByHand)
            Close();
        isPaused = isMuted = false;
        OpenOrClose();
        owed = 0.0;
        Voices.Reset();
        SoundSource.Reset();
    }

    /// <summary>Opens the sound card only while sound may be heard: an open card wakes the processor hundreds of times a second.</summary>
    private static void OpenOrClose()
    {
        bool wanted = usesCard && !isPaused && !isMuted;
        if (wanted == (device != null))
            return;
        if (wanted)
        {
            var format = new SDL_AudioSpec { freq = Rate, channels = 2, format = SDL_AudioFormat.SDL_AUDIO_F32LE };
            if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
                device = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, IntPtr.Zero);
            if (device != null && SDL_ResumeAudioStreamDevice(device))
                return;
            Log.Info("No sound: " + SDL_GetError());
        }
        SDL_DestroyAudioStream(device);
        device = null;
        // Closing the stream isn't enough: the system's sound library keeps threads in this process until SDL's audio ends.
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(IntPtr userdata, SDL_AudioStream* stream, int more, int total)
    {
        for (; more > 0; more -= block.Length * sizeof(float))
        {
            Voices.Mix(block);
            fixed (float* samples = block)
                SDL_PutAudioStreamData(stream, (IntPtr)samples, block.Length * sizeof(float));
        }
    }
}
