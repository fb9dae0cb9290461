using System.Collections.Generic;
using System.Linq;
using Engine;

/// <summary>Several prizes side by side in little room: each with its picture, and how much of it below.</summary>
public sealed class PrizeStrip : Component
{
    public const float Height = 56f;

    private const float Widest = 66f;
    private const float Picture = 36f;

    /// <summary>As drawn; with many prizes each takes less of the width.</summary>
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
            NameTag.On(prize.Picture(place).Held(Align.Top, 0f, 0f, prize.Portrait == null ? Picture : step - 8f, Picture), prize.Name);
            Label amount = Texts.Add(place, prize.Amount.Length > 0 ? prize.Amount : prize.Portrait == null ? "1" : prize.Name, Look.Caption, align: Align.Center, name: "Amount").LowerStrip(0f, 18f, 1f, 1f);
            amount.Bold = true;
            x += step;
        }
    }

    /// <summary>A car is wider than other things, and has a name instead of an amount.</summary>
    private static float Share(ShownPrize prize) => prize.Portrait == null ? 1f : 1.5f;
}
