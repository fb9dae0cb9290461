using System.Collections.Generic;

/// <summary>The shelf with the packs that belong to one car each; it is there while one of them is on sale.</summary>
public sealed class BlueprintSpecialPacksController : PremiumShopGroup
{
    private readonly List<BlueprintSpecialPackItem> items = [];

    public override void Refresh()
    {
        Init();
        foreach (BlueprintSpecialPackItem item in items)
            item.Refresh();
    }

    public override void UpdateTimer()
    {
        Init();
        bool any = false;
        foreach (BlueprintSpecialPackItem item in items)
        {
            item.UpdateTimer();
            any |= item.active;
        }
        if (Object.Active != any)
            Object.Active = any;
    }

    public override void CheckConditions()
    {
        foreach (BlueprintSpecialPackItem item in items)
            item.CheckCondition();
    }

    private void Init()
    {
        if (items.Count > 0)
            return;
        for (int id = 0; id < BlueprintSpecialPackContainer.Packs.Count; id++)
            Spawn(id);
    }

    /// <param name="id">The pack's place in the table.</param>
    private void Spawn(int id) => items.Add(BlueprintSpecialPackItem.Create(Transform, BlueprintSpecialPackContainer.Packs[id]));
}
