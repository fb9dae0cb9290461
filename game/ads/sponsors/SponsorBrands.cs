using System;
using System.Collections.Generic;
using Engine;

namespace Quorvi.Sponsors;

/// <summary>The table of sponsors, and whose turn it is.</summary>
public sealed class SponsorBrands : ContentContainer
{
    private static SponsorBrands? instance;

    private readonly List<SponsorBrand> brands = [];
    private int turn = -1;

    private SponsorBrands() => contentName = "sponsors";

    public static SponsorBrands Instance => Loaded(instance ??= new SponsorBrands());

    /// <summary>The sponsors take turns, and a random one begins. Null if the table is empty.</summary>
    public SponsorBrand? Next(SponsorRequest request)
    {
        if (brands.Count == 0)
            return null;
        turn = turn < 0 ? Rng.Range(0, brands.Count) : turn + 1;
        return brands[turn % brands.Count];
    }

    protected override void ReadRow(Cells row) => brands.Add(new SponsorBrand(
        row.Text(0), row.Text(1), row.Text(2), row.Text(3), row.Int(4), row.Text(5),
        Array.ConvertAll(row.Text(6).Split(' '), Color.Parse), Color.Parse(row.Text(7)), Color.Parse(row.Text(8))));
}
