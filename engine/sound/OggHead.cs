/*
 * Reads rate, channels and the range of frames to play straight from the bytes, so that a clip's
 * length is known before decoding; a FormatException's message continues a sentence that
 * SoundClip.Load begins.
 */
using System;
using System.Buffers.Binary;
using System.Globalization;

namespace Engine;

/// <summary>The properties of an Ogg Vorbis file, read without decoding its sound.</summary>
internal readonly record struct OggHead(int Rate, int Channels, int First, int Frames)
{
    // In the file of a loop, these tags say which frame is played first, and how many frames are played.
    private const string StartTag = "LOOPSTART=";
    private const string LengthTag = "LOOPLENGTH=";

    /// <summary>
    /// The first page's head is 27 bytes and a one-entry size table; its packet begins with a type
    /// byte, then "vorbis".
    /// </summary>
    private const int PageHead = 28;

    public static OggHead Read(ReadOnlySpan<byte> file)
    {
        if (!file.StartsWith("OggS"u8) || file.Length < 64 || !file[(PageHead + 1)..].StartsWith("vorbis"u8))
            throw new FormatException("is no Ogg Vorbis file");
        int channels = file[PageHead + 11];
        int rate = BinaryPrimitives.ReadInt32LittleEndian(file[(PageHead + 12)..]);
        int lastPage = file.LastIndexOf("OggS"u8);
        // The last page's head holds, from byte 6, the number of frames up to its end.
        long frames = lastPage + 14 <= file.Length ? BinaryPrimitives.ReadInt64LittleEndian(file[(lastPage + 6)..]) : 0;
        int first = Tag(file, StartTag) ?? 0;
        // Without a length, the loop runs to the end: 48000 frames from 8000 on give 40000.
        long count = Tag(file, LengthTag) ?? (frames - first);
        // Halving the limit keeps frames times two channels within an int.
        if (channels is < 1 or > 2 || rate < 8000 || first < 0 || count < 1 || first + count > frames || frames > int.MaxValue / 2)
            throw new FormatException($"can't be played: {channels} channels, {rate} Hz, {frames} frames");
        return new OggHead(rate, channels, first, (int)count);
    }

    private static int? Tag(ReadOnlySpan<byte> file, string name)
    {
        ReadOnlySpan<byte> head = file[..Math.Min(file.Length, 4096)];
        Span<byte> wanted = stackalloc byte[name.Length];
        System.Text.Encoding.ASCII.GetBytes(name, wanted);
        int at = head.IndexOf(wanted);
        if (at < 0)
            return null;
        ReadOnlySpan<byte> digits = head[(at + name.Length)..];
        int end = 0;
        while (end < digits.Length && digits[end] is >= (byte)'0' and <= (byte)'9')
            end++;
        // No digits, or a number too large for an int, counts as a missing tag.
        return int.TryParse(digits[..end], NumberStyles.None, CultureInfo.InvariantCulture, out int value) ? value : null;
    }
}
