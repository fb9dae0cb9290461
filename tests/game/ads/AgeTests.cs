/*
 * Checks how the birth date is asked for, in the race's menu and in a plain window, and when the
 * menu appears. The tests choose entries in the DateColumns, confirm, and read the result with
 * AgeTagManager.GetAgeFromPrefs, where -1 means that no age was stored. The clock is set to 1 June
 * 2026 wherever an age is calculated. A last test covers system permissions, whose answer must
 * outlive a restart.
 */
using System;
using System.Globalization;
using Engine;
using Quorvi.Ads;
using Xunit;

namespace Game.Tests;

/// <summary>The question for the birth date.</summary>
public class AgeTests : RaceTest
{
    /// <summary>If the month doesn't have the chosen day, its last day is taken. An incomplete or future date can't be accepted.</summary>
    [Theory]
    [InlineData("day 31 month 2 year 2000", 26)]
    [InlineData("year 2000 day 29 month 2 year 2001", 25)]
    [InlineData("month 12 day 31 year 2026", -1)]
    [InlineData("day 4 month 7", -1)]
    public void OnlyADateThatExistsIsTaken(string choices, int age)
    {
        OpenRace();
        // Fixes today's date for the expected ages. Day 31 of February 2000 becomes the 29th,
        // which gives 26. Changing 29 February 2000 to 2001 gives the 28th, and 25.
        Clock.SetDate(new DateTime(2026, 6, 1));
        AgeTaggingMenu menu = World.Need<AgeTaggingMenu>();
        menu.Show();
        string[] words = choices.Split(' ');
        // The choices come in pairs of a column and its number, and are made in the order given,
        // because a later choice can shorten the month.
        for (int i = 0; i < words.Length; i += 2)
        {
            int number = int.Parse(words[i + 1], CultureInfo.InvariantCulture);
            // Entries count from 0. Days and months begin with 1, but years run backwards from
            // 2026, so 2000 is entry 26.
            Find(words[i]).Choose(words[i] == "year" ? 2026 - number : number - 1);
        }
        ActionButton accept = World.All<ActionButton>().Find(button => button.Transform.IsWithin(menu.Transform) && button.Object.Name == "AgeAccept")!;
        // Without a year, or with a date after today, the button stays locked and nothing is
        // stored.
        Assert.Equal(age >= 0, accept.Interactable);
        if (age >= 0)
            menu.AcceptButton();
        Assert.Equal(age, AgeTagManager.GetAgeFromPrefs());
        Assert.Equal("", Log.LastError);

        DateColumn Find(string name) => World.All<DateColumn>().Find(column => column.Object.Name.Equals(name, StringComparison.OrdinalIgnoreCase))!;
    }

    /// <summary>The plain window lets the player choose a wrong date. Then it stays open and says so.</summary>
    [Theory]
    [InlineData(31, 4, 2000, -1)]
    [InlineData(2, 6, 2026, -1)]
    [InlineData(29, 2, 2000, 26)]
    public void ThePlainWindowStaysOpenUntilTheDateIsValid(int day, int month, int year, int age)
    {
        Clock.SetDate(new DateTime(2026, 6, 1));
        bool isOpen = false;
        // The events are the test's only view of whether the window is open, so they are attached
        // before Show.
        AgeTagWindowExample.WindowShown += () => isOpen = true;
        AgeTagWindowExample.WindowClosed += () => isOpen = false;
        AgeTagWindowExample window = AgeTagWindowExample.Build(SceneObject.Ui("Over").Transform);
        window.Show();
        Headless.Frames(1);
        // In the order of the columns: day, month, year. 31 April doesn't exist, and 2 June 2026
        // is tomorrow for this clock.
        int[] chosen = [day - 1, month - 1, 2026 - year];
        for (int i = 0; i < chosen.Length; i++)
            World.All<DateColumn>()[i].Choose(chosen[i]);
        window.SetAge();
        Assert.Equal((age < 0, age), (isOpen, AgeTagManager.GetAgeFromPrefs()));
        Assert.Equal(isOpen, World.All<Label>().Exists(static label => label.Text == "Wrong date!"));
    }

    /// <summary>The race doesn't wait for the document that says whether to ask for the birth date.</summary>
    [Fact]
    public void TheQuestionComesOnceItsDocumentHasAllowedIt()
    {
        OpenRace();
        AgeTaggingMenu menu = World.Need<AgeTaggingMenu>();
        // The race is open and three seconds pass, but without the document the menu must not
        // appear.
        Assert.False(Headless.Run(3, () => menu.isActive));
        AgeTagManager.Take("""{"SystemEnabled":true}""");
        RunUntil(() => menu.isActive, 60);
    }

    [Fact]
    public void APermissionIsAskedForOnce()
    {
        SystemPermissions.Ask = static _ => SystemPermissions.Answer.Denied;
        SystemPermissions.Request(SystemPermissions.FineLocation, static _ => { });
        Assert.False(SystemPermissions.IsGranted(SystemPermissions.FineLocation));
        SystemPermissions.Ask = static _ => SystemPermissions.Answer.Granted;
        SystemPermissions.Request(SystemPermissions.FineLocation, static _ => { });
        // The permission must still be granted after a crash, without another request. The earlier
        // refusal must not have blocked the second request either.
        RestartApp(crash: true);
        Assert.True(SystemPermissions.IsGranted(SystemPermissions.FineLocation));
    }
}
