using System;
using System.Collections.Generic;

namespace Backend;

/// <summary>Fifty invented drivers of a tournament. Their scores are computed from the time.</summary>
/// <remarks>The constants are chosen so that a player who plays steadily ends on places 5 to 20.</remarks>
internal sealed class Rivals(Faces faces)
{
    private const int Count = 50;
    private const double Skill = 22.0;
    private const double AverageSkill = -6.0;

    /// <summary>How many levels a driver gains by playing 2.7 times as long.</summary>
    public const double LevelsOfTime = 15.0;

    private const double LatestJoin = 0.2;

    /// <summary>Keeps drivers with a high level from reaching most of it in the first minutes.</summary>
    private const double Sprint = 40.0;

    /// <summary>The part of the average pace that a driver loses at night.</summary>
    private const double Sleep = 0.9;

    public List<Rival> At(ulong seed, string goal, double level, double share, double days)
    {
        List<Rival> rivals = new(Count);
        double wave = 2.0 * Math.PI * Math.Max(1.0, Math.Round(days));
        for (int i = 0; i < Count; i++)
        {
            ulong own = Luck.Mix(seed, i);
            double skill = AverageSkill + (Skill * (Luck.Of(own, 1) + Luck.Of(own, 2) + Luck.Of(own, 3) - 1.5));
            double late = LatestJoin * Luck.Of(own, 4);
            double phase = 2.0 * Math.PI * Luck.Of(own, 5);
            double time = Math.Clamp((share - late) / (1.0 - late), 0.0, 1.0);
            double played = time - (Sleep / wave * (Math.Sin((wave * time) + phase) - Math.Sin(phase)));
            double reached = played <= 0.0 ? double.NegativeInfinity : Math.Min(level + skill + (LevelsOfTime * Math.Log(played)), played * Sprint * level);
            rivals.Add(new Rival(faces.Of(seed, i), Scale.Value(goal, reached)));
        }
        return rivals;
    }
}

internal sealed record Rival(Face Face, double Value);
