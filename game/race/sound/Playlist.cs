using System.Collections.Generic;
using Engine;

/// <summary>Plays pieces of music one after the other. The next one is a piece that wasn't heard for some time.</summary>
/// <param name="source">The source that plays the pieces. It must loop, and its clip must be the first piece.</param>
/// <param name="pieces">File names of pieces that can follow each other without a gap: see tools/sounds/music/Turn.cs.</param>
internal sealed class Playlist(SoundSource source, params string[] pieces)
{
    private readonly List<string> waiting = [.. pieces[1..]];
    private string last = pieces[0];

    /// <summary>As soon as a piece has begun, chooses the one after it.</summary>
    public void Step()
    {
        if (source.Clip == null || source.Playing != source.Clip)
            return;
        int next = Rng.Range(0, (waiting.Count + 1) / 2);
        waiting.Add(last);
        last = waiting[next];
        waiting.RemoveAt(next);
        source.Clip = Sounds.Clip(last);
    }
}
