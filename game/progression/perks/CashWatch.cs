using System;
using Engine;

/// <summary>
/// Updates the cash prizes in a window. They grow with the race, which goes on behind it, and a click must pay the amount that is shown.
/// </summary>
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
