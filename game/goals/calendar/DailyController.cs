/*
 * Shows the state that DailyManager keeps and lets the player claim the open prize. Build creates
 * the large picture, the button with its countdown and a tile for each day, and Refresh fills them
 * from DailyManager and DailyContainer. A click runs CollectDaily, which pays through
 * DailyManager, starts the effects, refreshes the view and closes the window a little later. While
 * nothing can be claimed, a countdown runs to the next prize and then calls Refresh.
 */
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;

/// <summary>The login calendar on the screen: today's gift large, and all twenty days below.</summary>
public sealed class DailyController : Component
{
    private const float HeroHeight = 174f;
    private const int InRow = 5;

    /// <summary>The window closes this many real seconds after a claim, so that the player sees the prize fly.</summary>
    private const double SeenSeconds = 1.5;

    private static readonly Surface stage = Surfaces.Row with
    {
        Fill = [Color.Hex(0x5B2C8F), Color.Hex(0xB0508E), Color.Hex(0xE98470)],
        Run = FillRun.Right,
        Line = Palette.AmberText,
        LineWidth = Look.Px(2f),
    };

    /// <summary>
    /// Build fills this after it has set the other fields, so a list with tiles means that Refresh
    /// can run.
    /// </summary>
    private readonly List<DailyElement> list = [];
    private ChallengeWindowController window = null!;
    private Image dailyImage = null!;
    private Label dayText = null!;
    private Label dailyText = null!;
    private Label dailyTittle = null!;
    private ActionButton dailyButton = null!;
    private Countdown countdown = null!;

    public static DailyController Build(Transform view, ChallengeWindowController window)
    {
        Transform rows = ScrollList.Create(view).Content!;
        var calendar = view.Object.Add<DailyController>();
        calendar.window = window;

        Shape hero = Pictures.Surface(rows, stage, "Today").Sized(516f, HeroHeight);
        hero.Object.Add<Mask>().Corner = stage.Corner;
        Rays.Create(hero.Transform, Palette.Text.Fade(0.16f)).Held(Align.Left, -64f, 0f, 380f, 380f);
        calendar.dailyImage = Pictures.Icon(hero.Transform, "gift-box").Held(Align.Left, 54f, 0f, 142f, 142f);
        calendar.dayText = Texts.Add(hero.Transform, "", Look.Body, name: "Day").At(240f, 18f, 250f, 22f);
        calendar.dailyText = Texts.Add(hero.Transform, "", Look.WindowTitle, name: "Prize").At(240f, 40f, 262f, 36f);
        calendar.dailyTittle = Texts.Add(hero.Transform, "", Look.Body, name: "Line").At(240f, 76f, 262f, 22f);
        calendar.dailyButton = ActionButton.Create(hero.Transform, "CollectDaily", "", ButtonKind.Main, Look.Section).Held(Align.BottomRight, 16f, 16f, 258f, 54f);
        calendar.dailyButton.Clicked += calendar.CollectDaily;
        // While the countdown runs, it writes the remaining time on the button. Refresh has to
        // stop it before it puts the claim text there.
        calendar.countdown = Countdown.On(calendar.dailyButton, time => calendar.dailyButton.Text = LocalizationManager.GetText("next_reward_in", time));

        Grid days = SceneObject.Ui("Days", rows).Add<Grid>();
        days.CellSize = Look.Px(DailyElement.Width, DailyElement.Height);
        days.Spacing = Look.Px(9f, 10f);
        days.Columns = InRow;
        days.FitsContent = true;
        for (int day = 1; day <= DailyManager.LoopDays; day++)
            calendar.list.Add(DailyElement.Create(days.Transform, day));
        CashWatch.On(calendar, calendar.Refresh);
        return calendar;
    }

    public void CollectDaily()
    {
        // The button may still look active after its day was claimed elsewhere, so the day is
        // asked for again here. With 0, nothing is paid or shown.
        int day = DailyManager.Instance.GetActiveDaily();
        if (day == 0)
            return;
        // The prize is read before the claim, because paying can change the values it is computed
        // from. The flight then shows the amount as it was at the click.
        ShownPrize prize = DailyContainer.Instance.Of(day).ToPrize();
        DailyManager.Instance.CollectDaily();
        Sounds.Play("claim");
        Motion.Swell(dailyImage, 0.2f);
        PrizeFlight.Fly(prize, dailyImage);
        Refresh();
        window.RefreshBadges();
        // If the player opens the quests meanwhile, the calendar is switched off. That also cancels this call.
        CallLater(window.Close, Wait.Unscaled(SeenSeconds));
    }

    /// <summary>
    /// Example: with three days claimed and the fourth open, taken is 3 and active is 4, so tiles 1
    /// to 3 are ticked and tile 4 stands out. After the claim, taken is 4 and active is 0, and no
    /// tile stands out.
    /// </summary>
    public void Refresh()
    {
        DailyManager calendar = DailyManager.Instance;
        int active = calendar.GetActiveDaily();
        int taken = calendar.GetLastDaily();
        foreach (DailyElement tile in list)
            tile.Refresh(isTaken: tile.day <= taken, isNext: tile.day == active);

        // With nothing to claim, the large picture previews the next prize. After day 20 the count
        // of claimed days is back at 0, so it shows day 1 of the new loop.
        int shown = active > 0 ? active : taken + 1;
        ShownPrize prize = DailyContainer.Instance.Of(shown).ToPrize();
        dailyImage.Picture = Icons.Get(prize.Icon);
        dayText.Text = LocalizationManager.GetText("dailyreward_day", NumberText.Of(shown));
        // A prize without an amount puts its name in the large line, and the small line stays
        // empty so that the name isn't shown twice.
        dailyText.Text = prize.Amount.Length > 0 ? prize.Amount : prize.Name;
        dailyTittle.Text = prize.Amount.Length > 0 ? prize.Name : "";
        dailyButton.Interactable = active > 0;
        dailyButton.Kind = active > 0 ? ButtonKind.Main : ButtonKind.Neutral;
        if (active > 0)
        {
            countdown.Stop();
            dailyButton.Text = LocalizationManager.GetText("dailyreward_text");
        }
        else
        {
            // TimeLeft is a span and not a time of day, so it can be added to this clock although
            // DailyManager computes it from local time.
            countdown.Until(ServerClock.Now + calendar.TimeLeft(), Refresh);
        }
    }

    protected override void OnEnabled()
    {
        if (list.Count > 0)
            Refresh();
    }
}
