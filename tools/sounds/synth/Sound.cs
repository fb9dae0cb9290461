using System;
using System.Buffers.Binary;
using System.IO;

namespace Sounds;

/// <summary>A stereo sound, built from voices, other sounds and filters.</summary>
internal sealed class Sound
{
    public const int Rate = 48000;

    public Sound(double seconds)
    {
        int frames = (int)Math.Round(seconds * Rate);
        Left = new float[frames];
        Right = new float[frames];
    }

    private Sound(float[] left, float[] right)
    {
        Left = left;
        Right = right;
    }

    public float[] Left { get; private set; }

    public float[] Right { get; private set; }

    public int Frames => Left.Length;

    public double Seconds => (double)Frames / Rate;

    /// <summary>Adds a voice: a function that gets the seconds since its start and returns a sample. A pan of -1 is left, 1 is right.</summary>
    public Sound Add(double at, double seconds, Func<double, double> voice, double volume = 1.0, double pan = 0.0)
    {
        (double left, double right) = Sides(pan);
        int first = (int)Math.Round(at * Rate);
        int count = Math.Min((int)(seconds * Rate), Frames - first);
        for (int i = 0; i < count; i++)
        {
            double sample = voice((double)i / Rate) * volume;
            Left[first + i] += (float)(sample * left);
            Right[first + i] += (float)(sample * right);
        }
        return this;
    }

    /// <summary>Mixes another sound into this one. What goes beyond the end is cut off.</summary>
    public Sound Add(double at, Sound other, double volume = 1.0, double pan = 0.0)
    {
        (double left, double right) = Sides(pan);
        int first = (int)Math.Round(at * Rate);
        for (int i = 0; i < other.Frames && first + i < Frames; i++)
        {
            Left[first + i] += (float)(other.Left[i] * left * volume);
            Right[first + i] += (float)(other.Right[i] * right * volume);
        }
        return this;
    }

    /// <summary>Runs both sides through a filter. Filters have a state, so each side gets its own.</summary>
    public Sound Through(Func<Func<double, double>> filter)
    {
        foreach (float[] side in new[] { Left, Right })
        {
            Func<double, double> run = filter();
            for (int i = 0; i < side.Length; i++)
                side[i] = (float)run(side[i]);
        }
        return this;
    }

    /// <summary>Like <see cref="Through"/>, for a loop. A first run prepares the filter, so that the loop's start fits its end.</summary>
    public Sound Around(Func<Func<double, double>> filter)
    {
        foreach (float[] side in new[] { Left, Right })
        {
            Func<double, double> run = filter();
            foreach (float sample in side)
                run(sample);
            for (int i = 0; i < side.Length; i++)
                side[i] = (float)run(side[i]);
        }
        return this;
    }

    /// <summary>Distorts loud samples, which adds warmth and keeps peaks low.</summary>
    public Sound Drive(double amount) => Map(x => Math.Tanh(x * amount) / Math.Tanh(amount));

    public Sound Volume(double factor) => Map(x => x * factor);

    /// <summary>Changes the volume over time. The function gets the seconds since the start and returns a factor.</summary>
    public Sound Shape(Func<double, double> volume)
    {
        for (int i = 0; i < Frames; i++)
        {
            float factor = (float)volume((double)i / Rate);
            Left[i] *= factor;
            Right[i] *= factor;
        }
        return this;
    }

    /// <summary>Fades the sound in and out, so that it doesn't begin or end with a click.</summary>
    public Sound Ends(double fadeIn = 0.0005, double fadeOut = 0.02) =>
        Shape(t => Math.Min(1.0, Math.Min(t / fadeIn, (Seconds - t) / fadeOut)));

    public Sound Part(int first, int frames) =>
        new(Left.AsSpan(first, frames).ToArray(), Right.AsSpan(first, frames).ToArray());

    /// <summary>The loop, with its last frames repeated before it and its first frames repeated after it.</summary>
    public Sound Wrapped(int margin)
    {
        float[] Wrap(float[] side)
        {
            var longer = new float[Frames + (2 * margin)];
            for (int i = 0; i < longer.Length; i++)
                longer[i] = side[(((i - margin) % Frames) + Frames) % Frames];
            return longer;
        }
        return new Sound(Wrap(Left), Wrap(Right));
    }

    public void Save(string path, bool stereo)
    {
        int channels = stereo ? 2 : 1;
        byte[] file = new byte[44 + (Frames * channels * 2)];
        "RIFF"u8.CopyTo(file);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(4), file.Length - 8);
        "WAVEfmt "u8.CopyTo(file.AsSpan(8));
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(16), 16);
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(20), 1);
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(22), (short)channels);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(24), Rate);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(28), Rate * channels * 2);
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(32), (short)(channels * 2));
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(34), 16);
        "data"u8.CopyTo(file.AsSpan(36));
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(40), file.Length - 44);
        for (int i = 0; i < Frames; i++)
        {
            if (stereo)
            {
                Write(file, 44 + (i * 4), Left[i]);
                Write(file, 46 + (i * 4), Right[i]);
            }
            else
            {
                Write(file, 44 + (i * 2), (Left[i] + Right[i]) / 2f);
            }
        }
        File.WriteAllBytes(path, file);
    }

    /// <summary>Reads a 16-bit stereo file of the usual rate.</summary>
    public static Sound Load(string path)
    {
        byte[] file = File.ReadAllBytes(path);
        int at = 12;
        while (!file.AsSpan(at).StartsWith("data"u8))
            at += 8 + BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(at + 4));
        int length = Math.Min(BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(at + 4)), file.Length - at - 8);
        var sound = new Sound((double)(length / 4) / Rate);
        for (int i = 0; i < sound.Frames; i++)
        {
            sound.Left[i] = BinaryPrimitives.ReadInt16LittleEndian(file.AsSpan(at + 8 + (i * 4))) / 32768f;
            sound.Right[i] = BinaryPrimitives.ReadInt16LittleEndian(file.AsSpan(at + 10 + (i * 4))) / 32768f;
        }
        return sound;
    }

    private static void Write(byte[] file, int at, float sample) =>
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(at), (short)Math.Round(Math.Clamp(sample, -1f, 1f) * short.MaxValue));

    /// <summary>The volume of each side. A sound is equally strong at every pan.</summary>
    private static (double Left, double Right) Sides(double pan)
    {
        double angle = (pan + 1.0) * Math.PI / 4.0;
        return (Math.Cos(angle) * Math.Sqrt(2.0), Math.Sin(angle) * Math.Sqrt(2.0));
    }

    private Sound Map(Func<double, double> change)
    {
        for (int i = 0; i < Frames; i++)
        {
            Left[i] = (float)change(Left[i]);
            Right[i] = (float)change(Right[i]);
        }
        return this;
    }
}
