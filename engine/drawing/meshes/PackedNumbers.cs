using System;
using System.IO;
using System.IO.Compression;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A table of numbers, compressed without loss.</summary>
internal sealed class PackedNumbers
{
    private const int Chunk = 1024;

    private readonly int columns;
    private readonly byte[] packed;

    /// <param name="table">Row after row.</param>
    /// <param name="columns">Numbers in one row.</param>
    public PackedNumbers(ReadOnlySpan<uint> table, int columns)
    {
        this.columns = columns;
        using var into = new MemoryStream(table.Length);
        using (var packer = new DeflateStream(into, CompressionLevel.Optimal))
        {
            Span<uint> chunk = stackalloc uint[Chunk];
            int filled = 0;
            // Column by column: similar numbers stand side by side, which halves the packed size.
            for (int column = 0; column < columns; column++)
            {
                for (int i = column; i < table.Length; i += columns)
                {
                    chunk[filled++] = table[i];
                    if (filled < Chunk)
                        continue;
                    packer.Write(MemoryMarshal.AsBytes(chunk));
                    filled = 0;
                }
            }
            packer.Write(MemoryMarshal.AsBytes(chunk[..filled]));
        }
        packed = into.ToArray();
    }

    /// <summary>Writes the numbers into a table, which must have the size of the packed one.</summary>
    public void Unpack(Span<uint> table)
    {
        using var unpacker = new DeflateStream(new MemoryStream(packed), CompressionMode.Decompress);
        Span<uint> chunk = stackalloc uint[Chunk];
        int left = table.Length;
        int at = Chunk;
        for (int column = 0; column < columns; column++)
        {
            for (int i = column; i < table.Length; i += columns)
            {
                if (at == Chunk)
                {
                    unpacker.ReadExactly(MemoryMarshal.AsBytes(chunk[..Math.Min(Chunk, left)]));
                    left -= Chunk;
                    at = 0;
                }
                table[i] = chunk[at++];
            }
        }
    }
}
