using System;
using Engine;

/// <summary>Updates the cash prizes in a window while the race goes on, so that a click pays the amount shown.</summary>
public sealed class CashWatch : Component
{
    private Action show = null!;
    private BigNumber shown;

    public static void On(Component owner, Action show) => owner.Object.Add<CashWatch>().show = show;

    protected override void OnStep()
    {
        BigNumber worth = PerkRewards.OpponentReward();
        if (worth == shown)
            return;
        shown = worth;
        show();
    }
}
