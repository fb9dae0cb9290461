using System;
using Engine;

/// <summary>One counter of a currency bar: follows an amount of the wallet, running from value to value.</summary>
public sealed class CurrencyCounter(AmountChip chip, BigNumberAnimator animator, Func<BigNumber> amount)
{
    /// <summary>Shows the present amount at once.</summary>
    public void Show() => chip.Text = animator.SetValue(amount());

    /// <summary>Sets out for the present amount.</summary>
    public void Update()
    {
        BigNumber target = amount();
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

    public static CurrencyCounter Of(AmountChip chip, Func<BigNumber> amount)
    {
        var animator = chip.Object.Add<BigNumberAnimator>();
        animator.canChangeValue = false;
        return new CurrencyCounter(chip, animator, amount);
    }
}
