using System;
using System.IO;
using System.Threading;
using NVorbis;

namespace Engine;

/// <summary>
/// Unpacks a long clip while it plays, always a piece ahead: all of a piece of music at once would take twenty megabytes.
/// It keeps the first piece, so that the clip can begin at any time; in the middle there is one listener at a time.
/// </summary>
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

    /// <summary>The frames around the border at which the reader stands: they belong to the pieces on both sides.</summary>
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

    /// <summary>Makes sure that the clip can begin; what follows comes in time.</summary>
    public void Prepare() => Unpack(0);

    /// <summary>
    /// The unpacked piece that holds a frame, with its margins, and where it begins and ends. Null if it isn't there yet.
    /// </summary>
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

    /// <summary>Neighbours never share a place.</summary>
    private Piece Place(int index) => index == 0 ? first : others[index % 2];

    /// <summary>Has a piece unpacked in the background, if that has not begun.</summary>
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

    /// <summary>Behind the last frame stands the first, and before the first the last.</summary>
    private void CloseSeam(Piece last, int frames)
    {
        int margin = Margin * head.Channels;
        int end = frames * head.Channels;
        first.Samples.AsSpan(margin, margin).CopyTo(last.Samples.AsSpan(end + margin));
        last.Samples.AsSpan(end, margin).CopyTo(first.Samples);
        reader?.Dispose();
        reader = null;
    }

    /// <summary>Begins anew and passes over all that stands before a piece; files can't be entered in the middle to the frame.</summary>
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
                // A file cut off at its end is silent there.
                into.Clear();
                return;
            }
            SoundClip.Convert(buffer.AsSpan(0, read), into);
            into = into[read..];
        }
    }

    /// <summary>Samples with their margins, and the number of the piece that they are now.</summary>
    private sealed class Piece(int room)
    {
        private volatile int index = -1;
        private short[]? samples;

        /// <summary>Their room is taken when the first of them are unpacked: most pieces of music wait for their turn.</summary>
        public short[] Samples => samples ??= new short[room];

        public int Index
        {
            get => index;
            set => index = value;
        }
    }
}
