using System;
using Engine;
using Quorvi.Localization;

/// <summary>A prize as every screen shows it: a picture, a name and an amount.</summary>
/// <remarks>Only for showing: each feature pays out its own prizes.</remarks>
public sealed record ShownPrize(string Icon, string Name, string Amount = "")
{
    private const int MostPieces = 14;

    /// <summary>A picture of its own, such as a car's, in place of the icon.</summary>
    public Picture? Portrait { get; init; }

    /// <summary>The name needs two lines below the amount.</summary>
    public bool IsLong { get; init; }

    public Picture Face => Portrait ?? Icons.Get(Icon);

    /// <summary>How many pictures fly to the counter.</summary>
    public int Pieces { get; init; } = 1;

    /// <summary>Picture and amount, for a button or a line of text.</summary>
    public string Line => Amount.Length == 0 ? $"<icon={Icon}>" : $"<icon={Icon}> {Amount}";

    /// <summary>An amount of one of the currencies.</summary>
    public static ShownPrize Of(UnitType unit, BigNumber amount)
    {
        (string icon, string name) = unit switch
        {
            UnitType.Soft => ("cash", "prize_cash"),
            UnitType.Premium => ("diamond", "prize_diamonds"),
            UnitType.Collect => ("ticket", "prize_tickets"),
            UnitType.Ascend => ("ascend", "prize_ascend"),
            UnitType.Guild => ("guild", "prize_guild"),
            _ => throw new ArgumentOutOfRangeException(nameof(unit), unit, "No prize is paid in this unit."),
        };
        // The counters show whole points only. But "0" would look like no prize.
        BigNumber shown = unit is UnitType.Ascend or UnitType.Guild && amount >= 1 ? amount.Whole() : amount;
        return new ShownPrize(icon, LocalizationManager.GetText(name), shown.GetAmount())
        {
            Pieces = unit == UnitType.Soft ? MostPieces : (int)Math.Clamp(amount.GetValue(), 1.0, MostPieces),
        };
    }

    /// <summary>A number of things. If there are several, the id of their text ends with "_many".</summary>
    public static ShownPrize Things(string icon, string textId, int amount) =>
        new(icon, LocalizationManager.GetText(amount == 1 ? textId : textId + "_many"), Times(amount));

    /// <summary>Blueprints of one car, or of any car if none is given.</summary>
    public static ShownPrize Blueprints(int amount, string? car = null)
    {
        ShownPrize prize = Things("blueprint", "prize_blueprint", amount) with { Pieces = Math.Clamp(amount, 1, 6) };
        return car == null ? prize : prize with { Name = car };
    }

    /// <summary>Blueprints for the stars of a car that the player has.</summary>
    public static ShownPrize StarBlueprints(int amount, string car) =>
        Blueprints(amount, LocalizationManager.GetText("prize_stars", car)) with { IsLong = true };

    /// <summary>Blueprints that raise the garage's level, and are for no car.</summary>
    public static ShownPrize GarageBlueprints(int amount) => Things("goal-garage", "prize_garage", amount);

    public static ShownPrize Box(BoxType box, int amount = 1) => Things(
        box switch
        {
            BoxType.Iron => "box-iron",
            BoxType.Steel => "box-silver",
            BoxType.Golden => "box-gold",
            _ => "box-diamond",
        },
        $"cards_pack{(int)box + 1}_card_name",
        amount);

    /// <summary>"x5"; nothing for a single one.</summary>
    public static string Times(int amount) => amount == 1 ? "" : "x" + NumberText.Of(amount);

    internal Image Picture(Transform parent)
    {
        Image image = Pictures.Icon(parent, Icon);
        image.Picture = Face;
        return image;
    }
}
