using System;
using Engine;

/// <summary>Cash prizes grow with the race, and that goes on behind a window: shows them anew, so that a click pays what it says.</summary>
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
