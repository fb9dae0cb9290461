using System;
using System.Collections.Generic;

/// <summary>Chooses the scenery of each new piece of road, so that the player never sees the border between two sceneries.</summary>
public sealed class SceneryPlan(IReadOnlyList<string> sceneries)
{
    /// <summary>The number of pieces in a tunnel.</summary>
    public const int TunnelLength = 3;

    /// <summary>A tunnel to another scenery comes only after this many pieces, however fast the stages pass.</summary>
    private const int LeastPieces = 9;

    /// <summary>After this many pieces there is a tunnel even if the scenery stays the same.</summary>
    private const int MostPieces = 40;

    /// <summary>After <see cref="Arrive"/>, at least this many pieces come before a tunnel, unless the stage changes again.</summary>
    private const int FirstPieces = 10;

    private string? current;
    private string? next;
    private int sameFor;
    private int tunnelLeft;

    /// <summary>The scenery of a stage; stages count from 1.</summary>
    public string Of(int stage) => sceneries[Math.Max(stage - 1, 0) % sceneries.Count];

    /// <summary>Changes to a stage's scenery without a tunnel. Returns false if it is already the present one, or isn't built yet.</summary>
    public bool Arrive(int stage, Func<string, bool> isReady)
    {
        string wanted = Of(stage);
        if (wanted == (current ?? wanted) || !isReady(wanted))
            return false;
        (current, next, tunnelLeft) = (wanted, null, 0);
        sameFor = Math.Min(sameFor, MostPieces - FirstPieces);
        return true;
    }

    /// <summary>The scenery of the next piece, and the piece's number within a tunnel: 0 at the entrance, -1 outside.</summary>
    /// <param name="isReady">Returns whether the named scenery is built.</param>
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
