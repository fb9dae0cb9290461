/*
 * Builds the fixed parts of the purchase question: the cross, the container for the goods, two
 * wrapped texts and the button. The words stay empty here, because Show chooses them for each
 * product from its price, the budget and any trial.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class PurchasePopup
{
    private const float Width = 410f;

    /// <summary>The question, the small print and the button.</summary>
    private const float BelowGoods = 194f;
    private const float AboveGoods = 48f;

    public static PurchasePopup Build(Transform parent)
    {
        // The height of 0 is replaced in Show, which adds the tiles' height to AboveGoods and
        // BelowGoods.
        var popup = Make<PurchasePopup>(parent, "store_title", Width, 0f);
        popup.frame.Cross.Object.Active = true;
        popup.frame.Cross.Clicked += popup.Close;
        Transform inside = popup.frame.Frame.Transform;
        popup.goods = SceneObject.Ui("Goods", inside).Transform;
        popup.goods.Object.Rect.Fill();
        popup.text = Texts.Add(inside, "", Look.Name, align: Align.Center, name: "Question").LowerStrip(132f, 50f, 24f, 24f);
        popup.text.Wraps = true;
        Label line = Texts.Add(inside, "", Look.Second, Palette.Text2, Align.Center, "Small").LowerStrip(88f, 40f, 24f, 24f);
        line.Wraps = true;
        popup.small = line.Localize("");
        popup.yes = ActionButton.Create(inside, "Purchase", "", ButtonKind.Main).Held(Align.Bottom, 0f, 20f, 220f, 56f);
        popup.yes.Clicked += popup.Answer;
        return popup;
    }
}
