/*
 * Draws one day's tile in the calendar: its number, its prize and whether it is claimed. Create
 * builds the parts with empty texts, and DailyController calls Refresh to fill them and to choose
 * the look. The tile keeps only its day and reads the prize again at each Refresh, because a cash
 * prize can depend on what an opponent pays at that moment.
 */
using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>One day of the login calendar.</summary>
public sealed class DailyElement : Component
{
    public const float Width = 96f;
    public const float Height = 126f;

    private static readonly Surface next = Surfaces.Row with
    {
        Fill = [Color.Hex(0x6A4A88), Color.Hex(0x3F3A78)],
        Line = Palette.AmberText,
        LineWidth = Look.Px(2.5f),
        Glow = Palette.Amber.Fade(0.45f),
        GlowBlur = Look.Px(12f),
    };

    private static readonly Surface last = Surfaces.Row with { Fill = [Color.Hex(0x6B3FB0), Color.Hex(0x4A2A86)], Line = Palette.VioletText };

    /// <summary>
    /// Holds the day, icon and reward, but not the tick, so that a claimed tile can fade while its
    /// tick stays bright.
    /// </summary>
    public UiGroup group = null!;
    public int day;

    private Shape face = null!;
    private Image icon = null!;
    private Image indycator = null!;
    private Label dayText = null!;
    private Label rewardText = null!;

    public static DailyElement Create(Transform parent, int day)
    {
        Shape face = Pictures.Surface(parent, Surfaces.Row, "Day" + day.ToString(CultureInfo.InvariantCulture)).Sized(Width, Height);
        var tile = face.Object.Add<DailyElement>();
        tile.face = face;
        tile.day = day;
        SceneObject inside = SceneObject.Ui("Inside", face.Transform).Filling();
        tile.group = inside.Add<UiGroup>();
        tile.dayText = Texts.Add(inside.Transform, "", Look.Second, Palette.Text2, Align.Center, "Day").Strip(8f, 20f);
        tile.icon = Pictures.Icon(inside.Transform, "gift-box").Held(Align.Center, 0f, -1f, 46f, 46f);
        tile.rewardText = Texts.Add(inside.Transform, "", Look.Name, align: Align.Center, name: "Reward").LowerStrip(7f, 32f, 5f, 5f).Wrapped();
        // The parent is the face and not the inner group, which keeps the tick out of the fading.
        tile.indycator = Pictures.Icon(face.Transform, "check-circle", Palette.Mint, "Taken").Held(Align.TopRight, 5f, 5f, 24f, 24f);
        return tile;
    }

    public void Refresh(bool isTaken, bool isNext)
    {
        ShownPrize prize = DailyContainer.Instance.Of(day).ToPrize();
        // The order matters: when the last day is the one to claim, it gets the look of the next
        // day and not its own.
        face.Surface = isNext ? next : day == DailyManager.LoopDays ? last : Surfaces.Row;
        icon.Picture = Icons.Get(prize.Icon);
        NameTag.On(icon, prize.Name);
        // Prizes without an amount show their name here, so that the tile isn't blank.
        rewardText.Text = prize.Amount.Length > 0 ? prize.Amount : prize.Name;
        dayText.Text = isNext ? LocalizationManager.GetText("dailyreward_today") : NumberText.Of(day);
        dayText.Color = isNext ? Palette.AmberText : Palette.Text2;
        group.Opacity = isTaken ? 0.5f : 1f;
        indycator.Object.Active = isTaken;
    }
}
