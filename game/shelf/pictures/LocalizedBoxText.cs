using Engine;
using Quorvi.Localization;

/// <summary>Shows the name of a card box as text, because the pictures of the boxes have no words.</summary>
public sealed class LocalizedBoxText : Component
{
    public BoxType type;
    public Label tmp = null!;

    protected override void OnEnabled()
    {
        (string id, string color) = type switch
        {
            BoxType.Iron => ("cards_pack1_card_name", "#2a230f"),
            BoxType.Steel => ("cards_pack2_card_name", "#1c3956"),
            BoxType.Golden => ("cards_pack3_card_name", "#3b3d1f"),
            _ => ("cards_pack4_card_name", "#003469"),
        };
        tmp.Text = LocalizationManager.GetText(id);
        tmp.Color = Color.Parse(color);
    }
}
