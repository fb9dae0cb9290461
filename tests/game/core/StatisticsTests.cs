/*
 * Checks the two dates that PlayerDataController keeps as text under LastTimeAscend and StartDate.
 * The tests set the clock or the stored text directly, then compare what the getters return with
 * what is saved.
 */
using System;
using System.Globalization;
using Engine;
using Xunit;

namespace Game.Tests;

public class StatisticsTests : GameTest
{
    [Fact]
    public void DatesAreStoredInOneFormWhateverTheLanguage()
    {
        CultureInfo before = CultureInfo.CurrentCulture;
        try
        {
            // German dates look like 17.12.2026, so a conversion that followed the current culture
            // would fail the comparisons below.
            CultureInfo.CurrentCulture = new CultureInfo("de-DE");
            Clock.SetDate(new DateTime(2026, 12, 17, 16, 42, 21, DateTimeKind.Utc));
            Assert.Equal(DateTime.MinValue, PlayerDataController.AscendTime);
            // Setting the count also stamps the ascend time from the clock.
            PlayerDataController.AscendsCount = 3;
            Assert.Equal("12/17/2026 16:42:21Z", PlayerPrefsController.GetString("LastTimeAscend", ""));
            Assert.Equal(new DateTime(2026, 12, 17, 16, 42, 21), PlayerDataController.AscendTime);

            DateTime start = PlayerDataController.GetStartTime();
            Clock.SetDate(new DateTime(2027, 1, 1, 0, 0, 0, DateTimeKind.Utc));
            // The first call saved the date, so moving the clock on doesn't change it.
            Assert.Equal(start, PlayerDataController.GetStartTime());
            // The argument is in seconds: 3600 moves 16:42:21 back to 15:42:21.
            PlayerDataController.SubtractStartTime(3600);
            Assert.Equal("12/17/2026 15:42:21Z", PlayerPrefsController.GetString("StartDate", ""));
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
    }

    /// <summary>
    /// The second text has the stored shape but names a thirteenth month.
    /// </summary>
    [Theory]
    [InlineData("17.12.2026 16:42:21")]
    [InlineData("13/13/2026 16:42:21")]
    [InlineData("yesterday")]
    public void AnUnreadableDateCountsAsMissing(string text)
    {
        PlayerPrefsController.SetString("LastTimeAscend", text);
        PlayerPrefsController.SetString("StartDate", text);
        Assert.Equal(DateTime.MinValue, PlayerDataController.AscendTime);
        // A missing start date becomes the current time and is saved at once, while a missing
        // ascend time stays at the minimum.
        Assert.Equal(Clock.Now, PlayerDataController.GetStartTime());
        Assert.Equal(StoredDate.ToText(Clock.Now), PlayerPrefsController.GetString("StartDate", ""));
    }
}
