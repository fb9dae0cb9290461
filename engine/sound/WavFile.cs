/*
 * Converts float samples to 16-bit PCM and streams them behind a 44-byte header. The constructor
 * writes that header with a length of 0, Write appends blocks and counts their bytes, and Dispose
 * goes back to put in the final sizes. So the stream must be seekable, and it is closed together
 * with this object.
 */
using System;
using System.Buffers.Binary;
using System.IO;

namespace Engine;

/// <summary>Writes stereo sound as a 16-bit WAV file.</summary>
internal sealed class WavFile : IDisposable
{
    private const int HeadLength = 44;

    private readonly Stream stream;
    /// <summary>
    /// Two channels of 2 bytes make 4 bytes a frame, so 256 frames need 1024 bytes. A block of more
    /// than 512 samples throws.
    /// </summary>
    private readonly byte[] packed = new byte[Voices.BlockFrames * 4];
    private int length;

    public WavFile(Stream stream)
    {
        this.stream = stream;
        WriteHead();
    }

    /// <summary>Adds one block of samples, left and right in turn.</summary>
    public void Write(ReadOnlySpan<float> block)
    {
        // Clamping keeps the product within a short: 1.5 becomes 32767, and -1 becomes -32767.
        for (int i = 0; i < block.Length; i++)
            BinaryPrimitives.WriteInt16LittleEndian(packed.AsSpan(i * 2), (short)MathF.Round(Math.Clamp(block[i], -1f, 1f) * short.MaxValue));
        stream.Write(packed, 0, block.Length * 2);
        length += block.Length * 2;
    }

    /// <summary>Writes the header again, because only now the length is known.</summary>
    public void Dispose()
    {
        stream.Position = 0;
        WriteHead();
        stream.Dispose();
    }

    private void WriteHead()
    {
        Span<byte> head = stackalloc byte[HeadLength];
        "RIFF"u8.CopyTo(head);
        // This size leaves out the first 8 bytes, so it is 36 plus the samples' bytes.
        BinaryPrimitives.WriteInt32LittleEndian(head[4..], HeadLength - 8 + length);
        "WAVEfmt "u8.CopyTo(head[8..]);
        BinaryPrimitives.WriteInt32LittleEndian(head[16..], 16);
        BinaryPrimitives.WriteInt16LittleEndian(head[20..], 1);
        BinaryPrimitives.WriteInt16LittleEndian(head[22..], 2);
        BinaryPrimitives.WriteInt32LittleEndian(head[24..], SoundOutput.Rate);
        BinaryPrimitives.WriteInt32LittleEndian(head[28..], SoundOutput.Rate * 4);
        BinaryPrimitives.WriteInt16LittleEndian(head[32..], 4);
        BinaryPrimitives.WriteInt16LittleEndian(head[34..], 16);
        "data"u8.CopyTo(head[36..]);
        BinaryPrimitives.WriteInt32LittleEndian(head[40..], length);
        stream.Write(head);
    }
}
