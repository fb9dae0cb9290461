/*
 * Runs an hour of the game and notes each change of piece on two sources, the race music and the
 * night music. The lists then show how many pieces came and how often. The last piece counts with
 * its whole length even if the hour ends within it, so the sum may exceed 3600.
 */
using System.Collections.Generic;
using System.Linq;
using Engine;
using Xunit;

namespace Game.Tests;

public sealed class MusicTests : RaceTest
{
    [Fact]
    public void AnHourOfDaysAndNightsHasNoPieceTwiceInARowAndNoneTooOften()
    {
        OpenRace();
        SoundSource[] loops = [.. World.All<SoundSource>().Where(static s => s.Playing?.Name is "sounds/music_race_loop.ogg" or "sounds/music_night_loop.ogg")];
        Assert.Equal(2, loops.Length);
        List<SoundClip>[] heard = [[loops[0].Playing!], [loops[1].Playing!]];
        for (double seconds = 0; seconds < 3600; seconds += 5)
        {
            // Ten frames of half a second make the five seconds that the loop counts.
            Headless.Frames(10, 0.5);
            for (int i = 0; i < loops.Length; i++)
            {
                if (loops[i].Playing is { } now && now != heard[i][^1])
                    heard[i].Add(now);
            }
        }
        // If a piece followed itself, these lengths would add up to less than an hour.
        Assert.All(heard, static pieces => Assert.InRange(pieces.Sum(static piece => piece.Length), 3500.0, 3800.0));
        Assert.InRange(heard[0].GroupBy(static piece => piece).Max(static times => times.Count()), 1, 10);
        Assert.Equal((6, 3), (heard[0].Distinct().Count(), heard[1].Distinct().Count()));
    }
}
