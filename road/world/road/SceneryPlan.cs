using System;
using System.Collections.Generic;

/// <summary>
/// Decides what each new piece of road wears. Every stage has its own surroundings: they are there when the fade between
/// two stages lifts, or else behind the next tunnel, so that nobody sees where one ends and the other begins.
/// </summary>
public sealed class SceneryPlan(IReadOnlyList<string> sceneries)
{
    /// <summary>Pieces of a tunnel.</summary>
    public const int TunnelLength = 3;

    /// <summary>However fast the stages pass, this many pieces stay alike.</summary>
    private const int LeastPieces = 9;

    /// <summary>After so many a tunnel comes for its own sake, but never in the first ones of a new stage: those lie around the player.</summary>
    private const int MostPieces = 40;
    private const int FirstPieces = 10;

    private string? current;
    private string? next;
    private int sameFor;
    private int tunnelLeft;

    /// <summary>The surroundings of a stage, counted from 1.</summary>
    public string Of(int stage) => sceneries[Math.Max(stage - 1, 0) % sceneries.Count];

    /// <summary>Goes on with a stage's surroundings at once; false where they are there already, or not built yet.</summary>
    public bool Arrive(int stage, Func<string, bool> isReady)
    {
        string wanted = Of(stage);
        if (wanted == (current ?? wanted) || !isReady(wanted))
            return false;
        (current, next, tunnelLeft) = (wanted, null, 0);
        sameFor = Math.Min(sameFor, MostPieces - FirstPieces);
        return true;
    }

    /// <summary>What the next piece wears, and its number within a tunnel (0 is the way in; -1 in the open).</summary>
    /// <param name="stage">The stage that is driven now.</param>
    /// <param name="isReady">Whether the surroundings of that name are built.</param>
    public (string Scenery, int InTunnel) Next(int stage, Func<string, bool> isReady)
    {
        current ??= Of(stage);
        if (tunnelLeft > 0)
        {
            tunnelLeft--;
            int place = TunnelLength - 1 - tunnelLeft;
            if (tunnelLeft == 0)
                (current, next, sameFor) = (next!, null, 0);
            return (Scenery.Tunnel, place);
        }
        string wanted = Of(stage);
        if (sameFor >= (wanted == current ? MostPieces : LeastPieces) && isReady(wanted) && isReady(Scenery.Tunnel))
        {
            next = wanted;
            tunnelLeft = TunnelLength - 1;
            return (Scenery.Tunnel, 0);
        }
        sameFor++;
        return (current, -1);
    }
}
