using System.Collections.Generic;
using System.Linq;
using Engine;

/// <summary>Several prizes side by side in one row: each with its picture, and below it the amount and the name.</summary>
public sealed class PrizeStrip : Component
{
    public const float Height = 104f;

    private const float Widest = 112f;
    private const float Picture = 50f;

    /// <summary>The width of the whole strip in the units of the design. With many prizes, each gets less of it.</summary>
    private float width;

    public static PrizeStrip Create(Transform parent, float width)
    {
        PrizeStrip strip = SceneObject.Ui("Prizes", parent).Add<PrizeStrip>().Sized(width, Height);
        strip.width = width;
        return strip;
    }

    public void Show(IReadOnlyList<ShownPrize> prizes)
    {
        Transform.DestroyChildren();
        float shares = prizes.Sum(static prize => Share(prize));
        float x = 0f;
        foreach (ShownPrize prize in prizes)
        {
            float step = float.Min(Widest, width / shares) * Share(prize);
            Transform place = SceneObject.Ui(prize.Icon, Transform).Transform;
            place.Object.Rect.Place(new(0f, 1f), new(0f, 1f), Look.Px(x, 0f), Look.Px(step, Height));
            prize.Picture(place).Held(Align.Top, 0f, 0f, prize.Portrait == null ? Picture : step - 8f, Picture);
            bool isCounted = prize.Amount.Length > 0;
            Texts.Add(place, isCounted ? prize.Amount : prize.Portrait == null ? "1" : prize.Name, Look.Name, align: Align.Center, name: "Amount").Strip(52f, 22f, 2f, 2f);
            if (isCounted || prize.Portrait == null)
                Texts.Add(place, prize.Name, Look.Caption, Palette.Text2, Align.Top, "Name").Strip(74f, 32f, 2f, 2f).Wraps = true;
            x += step;
        }
    }

    /// <summary>A car is wider than other things, and has a name instead of an amount.</summary>
    private static float Share(ShownPrize prize) => prize.Portrait == null ? 1f : 1.5f;
}
