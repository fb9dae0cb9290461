using Engine;

/// <summary>A hand that points the way to the first part, as soon as a new player can pay for it.</summary>
public sealed class FirstPartHint : Component
{
    private const BasicUpgradeType First = BasicUpgradeType.SteeringWheel;

    public bool IsPointing => hand.IsShown;

    private TappingHand hand = null!;
    private Component tab = null!;

    public static FirstPartHint Build(Transform parent, Component tab)
    {
        SceneObject o = SceneObject.Ui(nameof(FirstPartHint), parent);
        o.Rect.Fill();
        var hint = o.Add<FirstPartHint>();
        hint.tab = tab;
        hint.hand = TappingHand.Create(o.Transform);
        return hint;
    }

    protected override void OnStep()
    {
        // Whoever has beaten a boss knows the way, also when an ascend has taken all parts.
        if (PlayerDataController.defeatedBosses.Value > 0 || BasicUpgradeParametersManager.GetUpgradeLv(First) > 0)
        {
            Object.Destroy();
            return;
        }
        bool inMenu = MenuPanel.instance.isShow;
        hand.IsShown = !Trophy.isActivated && GameController.Instance.blend is not { IsAnnouncing: true } && IsAffordable()
            && (inMenu || GUIController.instance.IsBackQueueEmpty());
        if (inMenu)
            hand.PointAt(BasicUpgradeItemsController.instance.GetBasicUpgradeItem((int)First).buyButton.Rect, fromAbove: false);
        else
            hand.PointAt(tab.Rect, fromAbove: true);
    }

    private static bool IsAffordable()
    {
        BasicUpgradeParameter none = BasicUpgradeParametersDataController.GetBasicUpgradeParameter(First);
        BasicUpgradeParameter one = BasicUpgradeParametersDataController.GetBasicUpgradeParameter(First, 1);
        return UpgradePrice.Affordable(UpgradePrice.Of(none, one), PlayerAmountController.Instance.SoftAmount);
    }
}
