using Engine;
using Quorvi.Localization;

public sealed partial class PurchasePopup
{
    public static PurchasePopup Build(Transform parent)
    {
        var popup = Make<PurchasePopup>(parent, "store_title", 410f, 320f);
        popup.frame.Cross.Object.Active = true;
        popup.frame.Cross.Clicked += popup.Close;
        Transform inside = popup.frame.Frame.Transform;
        Pictures.Icon(inside, "wallet", Palette.AmberText).Held(Align.Top, 0f, 40f, 48f, 48f);
        popup.goods = Texts.Add(inside, "", Look.Section, align: Align.Center, name: "Goods").Strip(92f, 28f, 20f, 20f);
        popup.text = Texts.Add(inside, "", Look.Name, align: Align.Center, name: "Question").Strip(126f, 50f, 24f, 24f);
        popup.text.Wraps = true;
        Label line = Texts.Add(inside, "", Look.Second, Palette.Text2, Align.Center, "Small").Strip(180f, 40f, 24f, 24f);
        line.Wraps = true;
        popup.small = line.Localize("");
        popup.yes = ActionButton.Create(inside, "Purchase", "", ButtonKind.Main).Held(Align.Bottom, 0f, 20f, 220f, 56f);
        popup.yes.Clicked += popup.Answer;
        return popup;
    }
}
