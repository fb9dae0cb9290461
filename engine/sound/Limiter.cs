using System;

namespace Engine;

/// <summary>Lowers the volume of blocks that are too loud. To begin in time, it returns each block one call late.</summary>
internal sealed class Limiter(int blockLength)
{
    private const float Ceiling = 0.95f;

    /// <summary>After a loud block, each block of 5 ms undoes this share of the reduction.</summary>
    private const float Recovery = 0.03f;

    private float[] held = new float[blockLength];
    private float[] free = new float[blockLength];
    private float gain = 1f;

    /// <summary>Takes the next block, and replaces its content with the previous block.</summary>
    public void Run(Span<float> block)
    {
        float end = MathF.Min(gain + ((1f - gain) * Recovery), MathF.Min(Allowed(held), Allowed(block)));
        if (end > 0.9999f)
            end = 1f;
        float rise = (end - gain) / (blockLength / 2);
        block.CopyTo(free);
        for (int i = 0; i < blockLength; i += 2)
        {
            gain += rise;
            block[i] = held[i] * gain;
            block[i + 1] = held[i + 1] * gain;
        }
        gain = end;
        (held, free) = (free, held);
    }

    private static float Allowed(ReadOnlySpan<float> block)
    {
        float peak = 0f;
        foreach (float sample in block)
            peak = MathF.Max(peak, MathF.Abs(sample));
        return peak <= Ceiling ? 1f : Ceiling / peak;
    }
}
