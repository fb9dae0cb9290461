using System.Collections.Generic;
using Engine;

/// <summary>The shelf with the packs of blueprints: a free one, and one for each tier of cars.</summary>
public sealed class BlueprintsPacksController : PremiumShopGroup
{
    private const float Height = 82f;
    private const float Gap = 8f;

    /// <summary>Room for the chips on the upper edge of a pack.</summary>
    private const float Above = 5f;

    private static readonly Saved<int> waiting = new("BpToColl", 0);

    private readonly List<BlueprintPackItem> items = [];

    /// <summary>Blueprints from elsewhere that wait in the free pack, such as those from quests, videos and the guild's shop.</summary>
    public static int blueprintsToCollect
    {
        get => waiting.Value;
        set => waiting.Value = value;
    }

    /// <summary>The free pack takes a whole line, the others stand side by side.</summary>
    public void Init()
    {
        if (items.Count > 0)
            return;
        int count = BlueprintPacksContainer.Instance.PacksCount();
        float half = (516f - Gap) / 2f;
        Transform line = Transform;
        for (int id = 0; id < count; id++)
        {
            bool isLeft = id % 2 == 1;
            if (id == 0 || isLeft)
                line = AddLine(Height + Above);
            items.Add(BlueprintPackItem.Create(line, id).At(id == 0 || isLeft ? 0f : half + Gap, Above, id == 0 ? 516f : half, Height));
        }
    }

    public override void Refresh()
    {
        Init();
        foreach (BlueprintPackItem item in items)
            item.Refresh();
    }

    public override void UpdateTimer()
    {
        if (PremiumShopController.instance is { isShow: true } && items.Count > 0)
            items[0].RefreshFreeBpButton();
    }
}
