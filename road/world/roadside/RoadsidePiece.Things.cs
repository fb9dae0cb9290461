/*
 * Turns the name of a roadside thing into geometry. A static table maps each name to a small
 * function, and Add looks the name up and runs that function on the current piece. The random
 * generator is handed through to the builders that vary their work, so what they draw from it
 * moves the caller's sequence on.
 */
using System;
using System.Collections.Generic;

/// <content>Everything that can stand beside a road, by the name that the table of sceneries uses.</content>
public sealed partial class RoadsidePiece
{
    /// <summary>
    /// The lambdas are static and capture nothing, so one table serves all pieces and the piece
    /// comes in as an argument. Names match exactly, including case. A key written twice would not
    /// fail: with this initializer the later entry silently replaces the earlier one.
    /// </summary>
    private static readonly Dictionary<string, Action<RoadsidePiece, Random>> things = new()
    {
        // On and along the road.
        ["rails"] = static (piece, _) => piece.AddRails(),
        ["rail-or-fence"] = static (piece, own) => piece.AddRailOrFence(own),
        ["lamps"] = static (piece, _) => piece.AddLamps(),
        ["gantry"] = static (piece, own) => piece.AddGantry(own),
        ["overpass"] = static (piece, own) => piece.AddOverpass(own),
        ["billboard"] = static (piece, own) => piece.AddBillboard(own),
        ["road-sign"] = static (piece, own) => piece.AddRoadSign(own),

        // In the country.
        ["windmill"] = static (piece, own) => piece.AddWindmill(own),
        ["house"] = static (piece, own) => piece.AddHouse(own, 0xf2ece0, 0xd8603c),
        ["barn"] = static (piece, own) => piece.AddHouse(own, 0xb8402c, 0x6a4a3c),
        ["cabin"] = static (piece, own) => piece.AddHouse(own, 0x8a5c38, 0x4c5a3c),
        ["sheep"] = static (piece, own) => piece.AddSheep(own),
        ["logs"] = static (piece, own) => piece.AddLogs(own),

        // By the sea and in the desert.
        ["sea"] = static (piece, _) => piece.AddSea(),
        ["umbrellas"] = static (piece, own) => piece.AddUmbrellas(own),
        ["sails"] = static (piece, own) => piece.AddSails(own),
        ["lighthouse"] = static (piece, own) => piece.AddLighthouse(own),
        ["hut"] = static (piece, own) => piece.AddHouse(own, 0xf4f0e4, 0x2f9fb8),
        ["mesas"] = static (piece, own) => piece.AddMesas(own),
        ["arch"] = static (piece, own) => piece.AddRockArch(own),

        // In town, and in the tunnel.
        ["pavement"] = static (piece, _) => piece.AddPavement(),
        ["towers"] = static (piece, own) => piece.AddTowers(own),
        ["people"] = static (piece, own) => piece.AddPeople(own),
        ["neon"] = static (piece, own) => piece.AddNeonSigns(own),
        ["tube"] = static (piece, _) => piece.AddTunnel(),
    };

    /// <summary>
    /// Only the name of the thing is used here. An unknown name throws and names the scenery too,
    /// so a typing error in its table is easy to trace.
    /// </summary>
    private void Add(NamedNumbers thing, Random own)
    {
        if (!things.TryGetValue(thing.Name, out Action<RoadsidePiece, Random>? add))
            throw new ArgumentException($"'{scenery.Name}' asks for '{thing.Name}', which nothing builds.");
        add(this, own);
    }
}
