/*
 * Draws the week's progress as a bar with round stops on it, and swaps that road for the reward
 * when the prize can be claimed. WeekRoad keeps no progress of its own: Refresh reads it from the
 * WeeklyChallengeController and must run after Create and after each change there. It rebuilds the
 * WeeklyChallenge stops only if the number of days differs, and otherwise just recolours them. A
 * click on the claim button goes straight to the controller.
 */
using System.Collections.Generic;
using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>Shows the week as a road with a stop for each day.</summary>
public sealed class WeekRoad : Component
{
    public const float Height = 116f;

    private const float Disc = 48f;
    private const float Side = 42f;
    /// <summary>
    /// The distance between the centres of the first and the last stop: the width of 516 less Side
    /// at both ends, 516 - 2 * 42 = 432. Change the three together.
    /// </summary>
    private const float Inner = 432f;

    private static readonly Surface done = Surfaces.Button(ButtonKind.Step) with { Corner = Surface.Round };
    private static readonly Surface today = Surfaces.Well with { Corner = Surface.Round, Line = Palette.AmberText, LineWidth = Look.Px(3f) };
    private static readonly Surface ahead = Surfaces.Well with { Corner = Surface.Round };
    private static readonly Surface prize = Surfaces.Button(ButtonKind.Diamonds) with { Corner = Look.Px(14f) };

    private readonly List<WeeklyChallenge> stops = [];
    private WeeklyChallengeController week = null!;
    private Transform road = null!;
    private Bar bar = null!;
    private Label reward = null!;
    private ChallengeClaimButton claim = null!;
    private LiveOpsIcon points = null!;

    public static WeekRoad Create(Transform parent, WeeklyChallengeController week)
    {
        Shape face = Pictures.Surface(parent, Surfaces.Row, "Week").Sized(516f, Height);
        var card = face.Object.Add<WeekRoad>();
        card.week = week;
        card.road = SceneObject.Ui("Road", face.Transform).Transform;
        card.road.Object.Rect.Fill();
        card.bar = Bar.Create(card.road, BarFill.Mint).Held(Align.TopLeft, Side, 38f, Inner, 11f);
        Label reward = card.reward = Texts.Add(face.Transform, "", Look.Section, align: Align.Center, name: "Reward").Strip(14f, 28f, 16f, 16f);
        ActionButton button = ActionButton.Create(face.Transform, "WeekClaim", "", ButtonKind.Step).LowerStrip(13f, 50f, 15f, 15f);
        button.Clicked += week.ClaimReward;
        card.claim = ChallengeClaimButton.Create(face.Transform, reward, button);
        card.points = LiveOpsIcon.Create(face.Transform, LiveOpsTaskType.weekly);
        return card;
    }

    public void Refresh()
    {
        bool isClaimed = week.isClaimed();
        // True only between the last completed day and the claim. After the claim the road comes
        // back, with all its stops done.
        bool isPayday = week.CheckChallengesCompleted() && !isClaimed;
        road.Object.Active = !isPayday;
        reward.Object.Active = isPayday;
        claim.Refresh(WeeklyChallengeData.GetActualReward(), isPayday, isClaimed);
        // ChipsEnd is read after claim.Refresh, so the icon is placed by the reward that was just
        // set.
        points.Held(Align.TopRight, claim.ChipsEnd, -10f, 66f, 22f);
        points.Object.Active = !isClaimed;
        // The road is hidden now, so its stops may stay out of date. The first Refresh after the
        // claim brings them up to date.
        if (isPayday)
            return;
        // Rebuild makes as many stops as weeklyCount says, so one pass is normally enough. The
        // count can change when a new week begins.
        while (stops.Count != week.weeklyCount)
            Rebuild();
        for (int i = 0; i < stops.Count; i++)
        {
            bool isDone = i < week.weeklyProgress;
            bool isNext = i == week.weeklyProgress;
            bool isLast = i == stops.Count - 1;
            // The first case that fits wins. With 3 of 7 days done, stops 0 to 2 are done, 3 is
            // today, 4 and 5 are ahead and 6 is the prize. With 6 done, the last stop is also the
            // next one: it gets today's surface, but keeps the gift.
            stops[i].Set(
                isDone ? done : isNext ? today : isLast ? prize : ahead,
                isDone ? "check" : isLast ? "gift" : isNext ? "star" : "",
                isDone ? Palette.OnMint : isNext || isLast ? Palette.AmberText : Palette.Text2);
        }
        // Seven stops have six gaps between them, so 3 completed days give 3 / 6 = 0.5, and the
        // bar ends at stop 3, which is today. A single stop has no gap, hence the check before
        // dividing.
        bar.Value = stops.Count > 1 ? (float)week.weeklyProgress / (stops.Count - 1) : 0f;
    }

    private void Rebuild()
    {
        foreach (WeeklyChallenge stop in stops)
            stop.Object.Destroy();
        stops.Clear();
        for (int i = 0; i < week.weeklyCount; i++)
        {
            // Spreads the centres evenly over Inner, then moves left by half a disc, because x is
            // the disc's left edge. With 7 days, the first is at 42 - 24 = 18 and the last at 42 +
            // 432 - 24 = 450. A single day stands at the start.
            float x = Side + (week.weeklyCount > 1 ? Inner * i / (week.weeklyCount - 1) : 0f) - (Disc / 2f);
            stops.Add(WeeklyChallenge.Create(road, i).At(x, 19f, Disc, Disc));
        }
    }
}

/// <summary>One stop of the week.</summary>
public sealed class WeeklyChallenge : Component
{
    private Shape face = null!;
    private Image image = null!;
    private Label day = null!;

    public static WeeklyChallenge Create(Transform parent, int id)
    {
        Shape face = Pictures.Surface(parent, Surfaces.Well, "Day" + (id + 1).ToString(CultureInfo.InvariantCulture));
        var stop = face.Object.Add<WeeklyChallenge>();
        stop.face = face;
        stop.image = Pictures.Icon(face.Transform, "check").Held(Align.Center, 0f, 0f, 24f, 24f);
        stop.day = Texts.Add(face.Transform, "", Look.Second, align: Align.Center, name: "Name").Held(Align.Bottom, 0f, -27f, 70f, 20f);
        stop.day.Text = LocalizationManager.GetText("challenge_day", NumberText.Of(id + 1));
        return stop;
    }

    /// <summary>
    /// An empty icon hides the image, which keeps its last picture until a name is given again.
    /// </summary>
    public void Set(Surface surface, string icon, Color color)
    {
        face.Surface = surface;
        image.Object.Active = icon.Length > 0;
        if (icon.Length > 0)
            image.Picture = Icons.Get(icon);
        image.Color = color;
        // OnMint is meant for the icon on a done stop's surface. The day's name stands below the
        // disc, so it takes MintText instead.
        day.Color = color == Palette.OnMint ? Palette.MintText : color;
    }
}
