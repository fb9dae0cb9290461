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

    /// <summary>What came in beside all windows: from the roadside, or as the prize of a tournament, which takes its time.</summary>
    public void BookRoad() => Book(GUIController.instance.finishTournamentPopup.isActive ? "tournaments" : "the road");

    /// <summary>Whatever has come in since the last time is from here.</summary>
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

    /// <summary>The game has taken the price itself.</summary>
    public void NotePaid(BigNumber price)
    {
        Spent += price.GetValue();
        counted -= price.GetValue();
    }
}
