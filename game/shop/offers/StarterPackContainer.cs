/*
 * Turns the rows of the offer table into a list whose positions serve as offer numbers elsewhere,
 * for instance in the saved number of the last offer. Access goes through Instance, which passes
 * the single object to Loaded each time. ReadRow appends one offer per row and notes where the
 * mythic block begins and how long it is, so StarterPackManager can try that block first.
 */
using System;
using System.Collections.Generic;

/// <summary>The offers and their conditions. An offer is known by its row, counted from 0.</summary>
public sealed class StarterPackContainer : ContentContainer
{
    private const string Mythical = "mythical";
    private const string FirstMythical = "mythical_pack_0";
    private const int Minute = 60;

    private static StarterPackContainer? instance;

    public List<StarterPackData> starterPacks = [];

    private int mythicStart = -1;
    private int mythicCount;

    private StarterPackContainer() => contentName = "starterpack_conditions";

    public static StarterPackContainer Instance => Loaded(instance ??= new StarterPackContainer());

    public int GetStarterPacksCount() => starterPacks.Count;

    /// <summary>
    /// An index outside the list gives null, so the -1 saved before the first offer needs no check
    /// by the caller.
    /// </summary>
    public StarterPackData? GetStarterPack(int index) => index >= 0 && index < starterPacks.Count ? starterPacks[index] : null;

    public int GetStarterPackIndex(string productId) => starterPacks.FindIndex(pack => pack.iapID == productId);

    /// <summary>The row of the first mythic offer, or -1. The other mythic offers follow it directly.</summary>
    public int GetMythicPackStartIndex() => mythicStart;

    public int GetMythicPacksCount() => mythicCount;

    protected override void ReadRow(Cells row)
    {
        StarterPackData offer = Read(row);
        // Runs before the offer is added, while Count still equals the row this offer is about to
        // take.
        if (offer.iapID == FirstMythical)
            mythicStart = starterPacks.Count;
        if (offer.iapID.Contains(Mythical, StringComparison.Ordinal))
            mythicCount++;
        starterPacks.Add(offer);
    }

    /// <summary>
    /// Columns are read by position. Those multiplied by Minute become seconds: a cell of 30 gives
    /// 1800.
    /// </summary>
    private static StarterPackData Read(Cells row) => new()
    {
        id = row.Int(0),
        iapID = row.Text(1),
        activeTime = row.Int(2) * Minute,
        sessionNumber = row.Int(3),
        sessionTime = row.Int(4) * Minute,
        ascendNumber = row.Int(5),
        ascendTime = row.Int(6) * Minute,
        premiumTreshold = row.Int(7),
        collectTreshold = row.Int(8),
        lastTimePremium = row.Int(9),
        lastTimeCollect = row.Int(10),
        timeAfterPurchase = row.Int(11) * Minute,
        timeAfterPurchaseStarterPack = row.Int(12) * Minute,
        timeAfterShowStarterPack = row.Int(13) * Minute,
        missingCardsMythic = row.Int(14),
    };
}
