/*
 * Asks for a birth date and hands a valid one to the ads helper as the age filter. Build makes the
 * panel with its three columns and returns the window hidden, OnStart fills the columns, and Show
 * and Hide switch the panel and raise the static events. The OK button runs SetAge, which looks up
 * the chosen rows in the same arrays that filled the columns, so the order of both must stay
 * equal.
 */
using System;
using System.Globalization;
using System.Linq;
using Engine;
using Quorvi.Ads;

/// <summary>A simple window that asks for a birth date, with lists for day, month and year.</summary>
public sealed class AgeTagWindowExample : Component
{
    private const int OldestAge = 150;

    private static readonly string[] days = Numbers(1, 31);
    private static readonly string[] months = Numbers(1, 12);

    public DateColumn day = null!;
    public DateColumn month = null!;
    public DateColumn year = null!;
    public SceneObject parent = null!;
    public SceneObject firstText = null!;
    public SceneObject errorText = null!;
    public Label error = null!;

    private string[] years = [];

    public static event Action? WindowShown;

    public static event Action? WindowClosed;

    public static AgeTagWindowExample Build(Transform over)
    {
        Shape panel = Pictures.Panel(over, Surfaces.Popup, nameof(AgeTagWindowExample)).Held(Align.Center, 0f, 0f, 460f, 400f);
        // The component is added to the object of "over", not to the panel, so hiding the panel
        // doesn't switch off the window's own object.
        AgeTagWindowExample window = over.Object.Add<AgeTagWindowExample>();
        window.parent = panel.Object;
        window.firstText = Texts.Add(panel.Transform, "When were you born?", Look.Name, align: Align.Center, name: "First").Strip(14f, 30f, 20f, 20f).Object;
        window.error = Texts.Add(panel.Transform, "", Look.Name, Palette.CoralText, Align.Center, "Error").Strip(14f, 30f, 20f, 20f);
        window.errorText = window.error.Object;
        window.day = DateColumn.Create(panel.Transform, "age_day", "Day").At(20f, 56f, 120f, 250f);
        window.month = DateColumn.Create(panel.Transform, "age_month", "Month").At(152f, 56f, 120f, 250f);
        window.year = DateColumn.Create(panel.Transform, "age_year", "Year").At(284f, 56f, 156f, 250f);
        ActionButton.Create(panel.Transform, "SetAge", "OK", ButtonKind.Main).Held(Align.Bottom, 0f, 20f, 180f, 54f).Clicked += window.SetAge;
        window.errorText.Active = window.parent.Active = false;
        return window;
    }

    public void Show()
    {
        parent.Active = true;
        WindowShown?.Invoke();
    }

    public void Hide()
    {
        parent.Active = false;
        WindowClosed?.Invoke();
    }

    /// <summary>Accepts the chosen date if it exists and is in the past.</summary>
    public void SetAge()
    {
        // A column without a choice gives an empty part, as in "-05-1990", which fails to parse
        // just as "31-02-1990" does. The comparison is strict, so today's date is refused too.
        string chosen = $"{Chosen(days, day)}-{Chosen(months, month)}-{Chosen(years, year)}";
        if (DateTime.TryParseExact(chosen, "dd-MM-yyyy", CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime date) && date < Clock.Now.Date)
        {
            AdHelper.SetAgeFilter(date);
            Hide();
            return;
        }
        error.Text = "Wrong date!";
        errorText.Active = true;
        firstText.Active = false;
    }

    protected override void OnStart()
    {
        int now = Clock.Now.Year;
        // The current year comes first, then 150 older ones. In 2024 the list runs from 2024 down
        // to 1874, so the row of 1990 is 2024 - 1990 = 34, which is how the usual answer is
        // selected below.
        years = [.. Numbers(now - OldestAge, OldestAge + 1).Reverse()];
        day.Fill(days);
        month.Fill(months);
        year.Fill(years);
        if (AgeTagManager.currentConfig?.GetFirstAnswer() is not { } usual)
            return;
        day.Show(usual.Day - 1);
        month.Show(usual.Month - 1);
        year.Show(now - usual.Year);
    }

    /// <summary>
    /// Pads to two digits, so 3 becomes "03" and matches the "dd-MM-yyyy" that SetAge parses.
    /// </summary>
    private static string[] Numbers(int from, int count) => [.. Enumerable.Range(from, count).Select(static number => number.ToString("00", CultureInfo.InvariantCulture))];

    private static string Chosen(string[] texts, DateColumn column) => column.Value < 0 ? "" : texts[column.Value];
}
