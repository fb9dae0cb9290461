using System;
using System.IO;
using System.IO.Compression;
using System.Text;

namespace Backend;

/// <summary>Compresses saved texts for the database. They repeat the same names, so they need a quarter of the space.</summary>
internal static class Packed
{
    private const int Quality = 3;
    private const int Window = 18;

    /// <summary>The most bytes that one <see cref="char"/> takes in UTF-8.</summary>
    private const int BytesOfCharacter = 3;

    public static byte[] Of(string text)
    {
        byte[] plain = Encoding.UTF8.GetBytes(text);
        byte[] packed = new byte[BrotliEncoder.GetMaxCompressedLength(plain.Length)];
        return BrotliEncoder.TryCompress(plain, packed, out int length, Quality, Window) ? packed[..length] : throw new InvalidOperationException("A text can't be packed");
    }

    /// <param name="characters">The length of the text.</param>
    public static string Text(byte[] packed, int characters)
    {
        byte[] plain = new byte[characters * BytesOfCharacter];
        return BrotliDecoder.TryDecompress(packed, plain, out int length) ? Encoding.UTF8.GetString(plain, 0, length) : throw new InvalidDataException("A saved text is damaged");
    }
}
