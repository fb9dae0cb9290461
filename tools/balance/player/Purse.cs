using System.Collections.Generic;
using System.Linq;

namespace Balance;

/// <summary>Keeps account of diamonds: where they came from, and how many were spent.</summary>
public sealed class Purse
{
    private double counted;

    /// <summary>Diamonds by their source.</summary>
    public SortedDictionary<string, double> Sources { get; } = [];

    public double Earned => Sources.Values.Sum();

    public double Spent { get; private set; }

    private static BigNumber Diamonds
    {
        get => PlayerAmountController.Instance.PremiumAmount;
        set => PlayerAmountController.Instance.PremiumAmount = value;
    }

    /// <summary>Books the new diamonds: from a tournament if its result is shown, otherwise from the road.</summary>
    public void BookRoad() => Book(GUIController.instance.finishTournamentPopup.isActive ? "tournaments" : "the road");

    /// <summary>Counts all diamonds that have come in since the last booking as income from this source.</summary>
    public void Book(string source)
    {
        double now = Diamonds.GetValue();
        if (now > counted)
            Sources[source] = Sources.GetValueOrDefault(source) + now - counted;
        counted = now;
    }

    public void Pay(BigNumber price)
    {
        Diamonds -= price;
        NotePaid(price);
    }

    /// <summary>Counts a price that the game has taken from the wallet already.</summary>
    public void NotePaid(BigNumber price)
    {
        Spent += price.GetValue();
        counted -= price.GetValue();
    }
}
