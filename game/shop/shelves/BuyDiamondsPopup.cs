/// <summary>Offers the diamonds that the player lacks for something: the smallest pack that suffices, and the largest.</summary>
public sealed partial class BuyDiamondsPopup : Popup
{
    private const int Largest = 4;

    /// <summary>Up to these amounts a pack suffices.</summary>
    private static readonly float[] limits = [200f, 500f, 1200f, 3200f];

    public IAPItem iapSmall = null!;
    public IAPItem iapBig = null!;

    /// <param name="requiredDiamonds">What the wanted thing costs, or what is missing for it.</param>
    public void Show(float requiredDiamonds)
    {
        int pack = System.Array.FindIndex(limits, limit => requiredDiamonds < limit);
        if (pack < 0)
            pack = Largest;
        iapSmall.Set(pack, DiamondPacksController.TitleOf(pack));
        iapBig.Set(Largest, DiamondPacksController.TitleOf(Largest));
        // Two equal offers are one.
        iapBig.Object.Active = pack != Largest;
        Place(iapSmall, pack == Largest ? 0f : -1f);
        Open();
    }

    public override void Close() => Leave();
}
