using System;

/// <summary>One counter of a currency bar: follows an amount of the wallet, running from value to value.</summary>
public sealed class CurrencyCounter(AmountChip chip, BigNumberAnimator animator, Func<BigNumber> amount)
{
    /// <summary>Keeps the counter away until there is something to count.</summary>
    public bool HidesNothing { get; init; }

    /// <summary>Shows the present amount at once.</summary>
    public void Show()
    {
        chip.Text = animator.SetValue(amount());
        Appear();
    }

    /// <summary>Sets out for the present amount.</summary>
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
        if (animator.IsAnimating())
            chip.Text = animator.ComputedValueString();
    }

    public void Stop() => animator.StopAnimation();

    public static CurrencyCounter Of(AmountChip chip, Func<BigNumber> amount, bool hidesNothing = false)
    {
        var animator = chip.Object.Add<BigNumberAnimator>();
        animator.canChangeValue = false;
        return new CurrencyCounter(chip, animator, amount) { HidesNothing = hidesNothing };
    }

    private void Appear()
    {
        if (HidesNothing)
            chip.Object.Active = amount() > 0;
    }
}
