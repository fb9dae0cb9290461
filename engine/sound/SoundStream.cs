using System;
using System.IO;
using System.Threading;
using NVorbis;

namespace Engine;

/// <summary>Decodes a long clip in pieces while it plays, to save memory. If two sources play it at the same time, parts can be silent.</summary>
internal sealed class SoundStream : IThreadPoolWorkItem
{
    private const int PieceSeconds = 2;
    private const int Margin = SoundClip.Margin;

    private readonly string name;
    private readonly string file;
    private readonly OggHead head;
    private readonly int pieceFrames;
    private readonly int count;
    private readonly Lock gate = new();
    private readonly Piece first;
    private readonly Piece[] others;

    /// <summary>The frames around the border between two pieces: both pieces need them as margins.</summary>
    private readonly short[] border;
    private readonly float[] buffer;
    private VorbisReader? reader;
    private int readerAt;
    private bool isDamaged;
    private volatile int wanted;

    public SoundStream(string name, OggHead head, string file)
    {
        this.name = name;
        this.file = file;
        this.head = head;
        count = Math.Max(3, head.Frames / (PieceSeconds * head.Rate));
        pieceFrames = (head.Frames + count - 1) / count;
        int room = (pieceFrames + (2 * Margin)) * head.Channels;
        first = new Piece(room);
        others = [new Piece(room), new Piece(room)];
        border = new short[2 * Margin * head.Channels];
        buffer = new float[2048 * head.Channels];
    }

    /// <summary>Decodes the first piece, so that the clip can begin. The background decodes the following ones in time.</summary>
    public void Prepare() => Unpack(0);

    /// <summary>Returns the piece that contains a frame, with margins, or null if that piece isn't decoded yet.</summary>
    public short[]? PieceAt(int frame, out int from, out int to)
    {
        int index = frame / pieceFrames;
        from = index * pieceFrames;
        to = Math.Min(from + pieceFrames, head.Frames);
        if (SoundOutput.IsByHand)
            Unpack(index);
        bool isThere = Place(index).Index == index;
        Want(isThere ? (index + 1) % count : index);
        return isThere ? Place(index).Samples : null;
    }

    void IThreadPoolWorkItem.Execute() => Unpack(wanted);

    /// <summary>
    /// The buffer for a piece. Two pieces that follow each other never share one. The first piece keeps its own, so that the clip can start again
    /// at once.
    /// </summary>
    private Piece Place(int index) => index == 0 ? first : others[index % 2];

    /// <summary>Starts decoding a piece in the background, unless that has already begun.</summary>
    private void Want(int index)
    {
        if (wanted == index || Place(index).Index == index)
            return;
        wanted = index;
        ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
    }

    private void Unpack(int index)
    {
        lock (gate)
        {
            Piece piece = Place(index);
            if (piece.Index == index || isDamaged)
                return;
            piece.Index = -1;
            try
            {
                if (reader == null || readerAt != index)
                    GoTo(index);
                border.CopyTo(piece.Samples, 0);
                int frames = Math.Min(pieceFrames, head.Frames - (index * pieceFrames));
                Read(piece.Samples.AsSpan(border.Length, (frames * head.Channels) - (index == count - 1 ? border.Length / 2 : 0)));
                piece.Samples.AsSpan(frames * head.Channels, border.Length).CopyTo(border);
                readerAt = index + 1;
                if (index == count - 1)
                    CloseSeam(piece, frames);
            }
            catch (Exception e) when (e is InvalidDataException or InvalidOperationException or IOException or IndexOutOfRangeException or ArgumentException)
            {
                Log.Error($"The sound '{name}' is damaged", e);
                isDamaged = true;
                return;
            }
            piece.Index = index;
        }
    }

    /// <summary>Fills the margins at the clip's ends with frames from the other end, for a loop.</summary>
    private void CloseSeam(Piece last, int frames)
    {
        int margin = Margin * head.Channels;
        int end = frames * head.Channels;
        first.Samples.AsSpan(margin, margin).CopyTo(last.Samples.AsSpan(end + margin));
        last.Samples.AsSpan(end, margin).CopyTo(first.Samples);
        reader?.Dispose();
        reader = null;
    }

    /// <summary>Opens the file again and decodes everything before a piece, because the decoder can't jump to an exact frame.</summary>
    private void GoTo(int index)
    {
        reader?.Dispose();
        reader = new VorbisReader(Assets.OpenFile(file), closeOnDispose: true);
        int margin = Margin * head.Channels;
        int left = (head.First + (index * pieceFrames)) * head.Channels;
        if (index > 0)
            left -= margin;
        while (left > 0)
        {
            int read = reader.ReadSamples(buffer, 0, Math.Min(buffer.Length, left));
            if (read <= 0)
                break;
            left -= read;
        }
        Array.Clear(border);
        Read(index > 0 ? border : border.AsSpan(margin));
    }

    private void Read(Span<short> into)
    {
        while (!into.IsEmpty)
        {
            int read = reader!.ReadSamples(buffer, 0, Math.Min(buffer.Length, into.Length));
            if (read <= 0)
            {
                // The file is cut off: its missing end is silent.
                into.Clear();
                return;
            }
            SoundClip.Convert(buffer.AsSpan(0, read), into);
            into = into[read..];
        }
    }

    /// <summary>A buffer of samples with their margins, and the number of the piece that it holds now.</summary>
    private sealed class Piece(int room)
    {
        private volatile int index = -1;
        private short[]? samples;

        /// <summary>Allocated on first use, so that a clip that is loaded but not played takes less memory.</summary>
        public short[] Samples => samples ??= new short[room];

        public int Index
        {
            get => index;
            set => index = value;
        }
    }
}
