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
    private static WavFile? file;
    private static double owed;

    /// <summary>Whether clips need to be unpacked at all.</summary>
    internal static bool IsAudible => device != null || file != null;

    /// <summary>Whether the frames of the game drive the sound; otherwise the sound card does.</summary>
    internal static bool IsByHand => file != null;

    /// <summary>Opens the usual sound card. Without one the game runs on, silently.</summary>
    public static void OpenDevice()
    {
        Close();
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "512"u8);
        var format = new SDL_AudioSpec { freq = Rate, channels = 2, format = SDL_AudioFormat.SDL_AUDIO_F32LE };
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            device = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, IntPtr.Zero);
        if (device == null || !SDL_ResumeAudioStreamDevice(device))
            Log.Info("No sound: " + SDL_GetError());
    }

    /// <summary>Records what would be heard, frame by frame of the game, however fast these run.</summary>
    public static void OpenFile(string path) => Open(new FileStream(path, FileMode.Create));

    public static void Close()
    {
        if (device != null)
            SDL_DestroyAudioStream(device);
        device = null;
        file?.Dispose();
        file = null;
        owed = 0.0;
    }

    internal static void Open(Stream wav)
    {
        Close();
        file = new WavFile(wav);
    }

    /// <summary>Without a sound card the frames of the game move all sounds on.</summary>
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
        if (device == null)
            return;
        if (paused)
            SDL_PauseAudioStreamDevice(device);
        else
            SDL_ResumeAudioStreamDevice(device);
    }

    /// <summary>Silence for the next game; the sound card stays open.</summary>
    internal static void Reset()
    {
        if (IsByHand)
            Close();
        owed = 0.0;
        Voices.Reset();
        SoundSource.Reset();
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
