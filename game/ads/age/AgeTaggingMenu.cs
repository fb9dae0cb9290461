using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Quorvi.Ads;
using Quorvi.Localization;

/// <summary>
/// Asks for the player's birth date, because the ads have to suit the player's age. <see cref="AgeQuestion"/> decides whether it opens.
/// </summary>
public sealed partial class AgeTaggingMenu : Popup
{
    private const int YearRangeMin = 1950;

    private DateColumn dropDownDay = null!;
    private DateColumn dropDownMonth = null!;
    private DateColumn dropDownYear = null!;
    private ActionButton acceptButton = null!;
    private DateTime selectedDate;

    /// <summary>Whether day, month and year are chosen.</summary>
    public bool dateSelectedByUser => dropDownDay.Value >= 0 && dropDownMonth.Value >= 0 && dropDownYear.Value >= 0;

    private static int ThisYear => Clock.Now.Year;

    public void Show()
    {
        if (!Open())
            return;
        dropDownMonth.Fill(Enumerable.Range(1, 12).Select(static month => LocalizationManager.GetText("month_" + month)).ToList());
        dropDownYear.Fill(Numbers(ThisYear, ThisYear - YearRangeMin + 1, step: -1));
        // Begin with a leap year, so that February has 29 days until a year is chosen.
        selectedDate = new DateTime(2000, 1, 1);
        foreach (DateColumn column in (ReadOnlySpan<DateColumn>)[dropDownDay, dropDownMonth, dropDownYear])
            column.Show(-1);
        FillDays();
        if (AgeTagManager.currentConfig?.GetFirstAnswer() is { } usual && usual.Year >= YearRangeMin && usual.Year <= ThisYear)
        {
            selectedDate = usual;
            FillDays();
            dropDownDay.Show(usual.Day - 1);
            dropDownMonth.Show(usual.Month - 1);
            dropDownYear.Show(ThisYear - usual.Year);
        }
        Refresh();
        CallLater(ScrollToChoices, 0f);
    }

    public void OnDayChanged(int index) => Choose(selectedDate.Year, selectedDate.Month, index + 1);

    public void OnMonthChanged(int index) => Choose(selectedDate.Year, index + 1, selectedDate.Day);

    public void OnYearChanged(int index) => Choose(ThisYear - index, selectedDate.Month, selectedDate.Day);

    public void AcceptButton()
    {
        AdHelper.SetAgeFilter(selectedDate);
        Close();
    }

    private static List<string> Numbers(int from, int count, int step = 1) =>
        Enumerable.Range(0, count).Select(i => NumberText.Of(from + (i * step))).ToList();

    /// <summary>Changes the date. If the month doesn't have that day, its last day is taken.</summary>
    private void Choose(int year, int month, int day)
    {
        selectedDate = new DateTime(year, month, Math.Clamp(day, 1, DateTime.DaysInMonth(year, month)));
        FillDays();
        if (dropDownDay.Value >= 0)
            dropDownDay.Show(selectedDate.Day - 1);
        Refresh();
    }

    private void FillDays() => dropDownDay.Fill(Numbers(1, DateTime.DaysInMonth(selectedDate.Year, selectedDate.Month)));

    private void Refresh() => acceptButton.Interactable = dateSelectedByUser && selectedDate < Clock.Now;

    private void ScrollToChoices()
    {
        dropDownDay.ScrollToChoice();
        dropDownMonth.ScrollToChoice();
        dropDownYear.ScrollToChoice();
    }
}
