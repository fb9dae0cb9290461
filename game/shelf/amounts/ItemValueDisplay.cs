/*
 * Looks up an item by name once, writes its amount into the label on the same object, and rewrites
 * it at each change while enabled.
 */
using System.Globalization;
using Engine;

/// <summary>Shows how many of an item the player has.</summary>
public sealed class ItemValueDisplay : Component
{
    public string itemName = "currency_1";

    private Label text = null!;
    private Item? item;

    protected override void OnCreated()
    {
        text = Object.Need<Label>();
        item = ItemsDataManager.GetItem(itemName);
        // An unknown item shows 0, and the handlers below then subscribe to nothing.
        Show(item?.amount ?? 0);
    }

    protected override void OnEnabled() => item?.OnChange += Show;

    protected override void OnDisabled() => item?.OnChange -= Show;

    private void Show(int amount) => text.Text = itemName + " : " + amount.ToString(CultureInfo.CurrentCulture);
}
