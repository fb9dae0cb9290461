using System;

/// <summary>One counter of a currency bar: follows an amount of the wallet, running from value to value.</summary>
public sealed class CurrencyCounter(AmountChip chip, BigNumberAnimator animator, Func<BigNumber> amount)
{
    /// <summary>From this amount on, the text is shortened, as in 1.5K, and its decimals matter.</summary>
    private const double Shortened = 1000.0;

    /// <summary>Whether the player has something of this currency. The counter is hidden while they have none; null shows it always.</summary>
    public Func<bool>? IsOwned { get; init; }

    /// <summary>Shows the present amount at once.</summary>
    public void Show()
    {
        chip.Text = animator.SetValue(amount());
        Appear();
    }

    /// <summary>Starts to count towards the present amount.</summary>
    public void Update()
    {
        BigNumber target = amount();
        Appear();
        if (target > animator.currentValue)
            chip.Celebrate();
        animator.SetDesiredNumber(target);
    }

    public void Step()
    {
        if (!animator.IsAnimating())
            return;
        string text = animator.ComputedValueString();
        double at = animator.currentValue.GetValue();
        // While counting to a whole number, show only whole numbers: there is no tenth of a diamond.
        bool isWhole = Math.Floor(animator.desiredValue.GetValue()) == animator.desiredValue.GetValue();
        chip.Text = isWhole && at < Shortened ? new BigNumber(Math.Floor(at)).GetAmount() : text;
    }

    public void Stop() => animator.StopAnimation();

    public static CurrencyCounter Of(AmountChip chip, Func<BigNumber> amount, Func<bool>? isOwned = null)
    {
        var animator = chip.Object.Add<BigNumberAnimator>();
        animator.canChangeValue = false;
        chip.IsCounter = true;
        return new CurrencyCounter(chip, animator, amount) { IsOwned = isOwned };
    }

    private void Appear()
    {
        if (IsOwned != null)
            chip.Object.Active = IsOwned();
    }
}
