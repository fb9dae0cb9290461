using System.Collections.Generic;
using Engine;

/// <summary>Gives a loop another piece for each round: never the same twice, and first those that were not heard for long.</summary>
/// <param name="source">It plays the first of the pieces.</param>
/// <param name="pieces">Their sounds. Each begins where any of them ends: see tools/sounds/music/Turn.cs.</param>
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
