/*
 * Offers one shared table: Instance creates it on first use and passes it through Loaded, and
 * ReadRow adds an icon and price per row.
 */
using System.Collections.Generic;

/// <summary>The table of snacks and what they cost.</summary>
public sealed class SnackMenu : ContentContainer
{
    private static SnackMenu? instance;

    private SnackMenu() => contentName = "snacks";

    public static SnackMenu Instance => Loaded(instance ??= new SnackMenu());

    public List<(string Icon, BigNumber Price)> Snacks { get; } = [];

    protected override void ReadRow(Cells row) => Snacks.Add((row.Text(0), row.Big(1)));
}
