using System.Collections.Generic;
using Engine;

/// <summary>The shelf with the boosts that the player can keep and use later.</summary>
public sealed class SpecialBoostController : PremiumShopGroup
{
    public List<PerkViewController> perks = [];

    public static SpecialBoostController? instance => World.One<SpecialBoostController>();

    public void Init()
    {
        if (perks.Count > 0)
            return;
        foreach (PerkType type in PerkManager.Instance.Perks.Keys)
        {
            if (PerkContainer.Instance.GetPerkData(type) is not { } data)
                continue;
            PerkViewController view = PerkViewController.Create(Transform, type);
            view.Init(type, data);
            perks.Add(view);
        }
        CashWatch.On(this, PerksDescriptionsRefresh);
        // If there are no boosts, hide the shelf with its title.
        Object.Active = perks.Count > 0;
    }

    public override void Refresh()
    {
        Init();
        PerksDescriptionsRefresh();
    }

    public void PerksDescriptionsRefresh()
    {
        foreach (PerkViewController view in perks)
        {
            view.SetDescription();
            view.RefreshButton();
        }
    }
}
