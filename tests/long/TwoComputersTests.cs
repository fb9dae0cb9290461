/*
 * Tests which time away is paid when a player moves between computers A and B and takes the save
 * from the cloud. Stories from StoryTest bring the game into position, Clock.SetDate lets hours
 * pass while it is closed or minimised, and Welcome is the window that offers the pay. Most checks
 * compare the hours from AddSoftFromOff with the sum of the hours that should count. The first
 * test compares the amount paid, with the strength held fixed by SetStrength.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using Engine;
using Quorvi.PlayFabPhotonPlugin;
using Xunit;

namespace Game.Tests;

/// <summary>The pay for the time away, if the player goes on with the saved game from the cloud.</summary>
public sealed class TwoComputersTests : StoryTest
{
    /// <summary>
    /// The pay is compared between two computers, so both must reckon with the same strength;
    /// otherwise the share would differ for reasons other than time.
    /// </summary>
    private const double Strength = 2000.0;

    private static AdOffPopup Welcome => GUIController.instance.adOffPopup!;

    private static double Soft => PlayerAmountController.Instance.SoftAmount.GetValue();

    /// <summary>The pay must be the same as at the computer that the player has left.</summary>
    [Fact]
    public void APlayerWhoChangesComputersIsPaidLikeOneWhoStays()
    {
        // The absences repeat every five turns, while ascending, pausing and slow lines repeat
        // every four, three and seven, so twenty turns mix them in many ways.
        double[] hours = [9.0, 0.5, 14.0, 1.0, 100.0];
        Tell("server, at A, new Mia, play 62, at B, in Mia [accounts] other");
        List<string> wrong = [];
        for (int turn = 0; turn < 20; turn++)
        {
            Play(isAscending: turn % 4 == 2);
            if (turn % 3 == 0)
            {
                Loop.SetPaused(true);
                Clock.SetDate(Clock.UtcNow.AddHours(3));
            }
            End();
            // Loaded right after closing, this is what the computer just left would use to pay a
            // player who stayed there.
            AwayRecord left = AwayRecord.Load()!;
            Clock.SetDate(Clock.UtcNow.AddHours(hours[turn % hours.Length]));
            // On a slow line, the question comes after the pay for the saved game that is given up.
            bool isLate = turn % 7 > 4;
            if (isLate)
                Service.Slow.Add("GetAllPlayerPrefs");
            // The story ended at B, so turn 0 starts A, turn 1 starts B, and each turn changes
            // computers.
            Start(FolderOf(turn % 2 == 0 ? "A" : "B"));
            if (isLate)
            {
                // The service holds the saves back, so the game first pays for its own old save.
                // That window is closed before Release lets the question come.
                Headless.Run(5.0);
                Welcome.Close();
                Service.Release();
            }
            Answer("[saves]", "cloud");

            SetStrength(Strength);
            // Taken after the cloud save has loaded and just before the window closes, so the
            // difference is the pay for this absence alone.
            double soft = Soft;
            Welcome.Close();
            double paid = Soft - soft;
            // Puts the record of the computer left behind back in place, so that GetOfflineSoft
            // reckons what staying would have paid. Paid 990 against 1000 gives a share of 0.99,
            // which passes; 970 gives 0.97 and is noted.
            left.Save();
            double share = paid / AddSoftFromOff.GetOfflineSoft().GetValue();
            AddSoftFromOff.SaveOpponentInfo();
            if (share is < 0.98 or > 1.02)
                wrong.Add(string.Create(CultureInfo.InvariantCulture, $"turn {turn}: {share:0.00}"));
        }
        Assert.Equal("", string.Join(", ", wrong));
    }

    /// <summary>
    /// The hours count from when B was last played, not from the thirty hours before. Closing and
    /// killing give 5, minimising for 3 and then closing gives 3 + 5 = 8, and leaving the pay
    /// untaken for 4 gives 4 + 5 = 9.
    /// </summary>
    [Theory]
    [InlineData("closes the game", 5)]
    [InlineData("minimises and closes the game", 8)]
    [InlineData("kills the game", 5)]
    [InlineData("does not take the pay for four hours", 9)]
    public void TheOtherComputerKnowsHowLongThePlayerWasAway(string deed, int hours)
    {
        Tell("server, at A, new Mia, play 62");
        End();
        Clock.SetDate(Clock.UtcNow.AddHours(30));
        Tell("at B, in Mia [accounts] other");
        Welcome.Close();
        if (deed.StartsWith("does not", StringComparison.Ordinal))
        {
            End();
            Clock.SetDate(Clock.UtcNow.AddHours(4));
            Start(FolderOf("B"));
        }
        // A killed game sends nothing on closing, so what A learns must have reached the service
        // before that. The seventy seconds vanish when the result is rounded to hours.
        Headless.Run(70.0);
        if (deed.StartsWith("minimises", StringComparison.Ordinal))
        {
            // The upload at the pause is lost, and only the one on closing gets through. It must
            // still tell A that the player left at the pause, three hours earlier.
            Service.Lost.Add("UpdateUserData");
            Loop.SetPaused(true);
            Clock.SetDate(Clock.UtcNow.AddHours(3));
            Service.Lost.Clear();
        }
        if (deed.StartsWith("kills", StringComparison.Ordinal))
            Tell("crash");
        End();
        Clock.SetDate(Clock.UtcNow.AddHours(5));
        Tell("at A [saves] cloud");
        Assert.Equal((true, hours), (Welcome.isActive, (int)Math.Round(AddSoftFromOff.GetTimeSinceExit() / 3600.0)));
    }

    /// <summary>The player has minimised the game here, and has then played at another computer until two hours ago.</summary>
    /// <param name="isOtherOneOlder">Whether the other computer has an earlier version of the game, which sends only its local date.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AMinimisedGameIsPaidForTheTimeSinceTheOtherComputer(bool isOtherOneOlder)
    {
        Tell("server, at A, new Mia, play 62");
        // With the clock nine hours off, a local date mistaken for universal time would miss the
        // expected two hours by far.
        Clock.HandZone = TimeSpan.FromHours(9);
        Loop.SetPaused(true);
        Clock.SetDate(Clock.UtcNow.AddHours(5));
        string mark = PlayFabAuthentication.GetDate() + PlayFabAuthentication.RandomString();
        PlayElsewhere(isOtherOneOlder ? mark : PlayerPrefsData.WriteMark(mark, ServerClock.Now));
        Clock.SetDate(Clock.UtcNow.AddHours(2));
        Loop.SetPaused(false);
        RunUntil(static () => Welcome.isActive, 5);
        Headless.Run(1.0);
        // At first the game knows only its own pause, 5 + 2 hours ago. Once the player takes over
        // the session and loads the cloud save, the 2 hours since the other computer count.
        Assert.Equal(7.0, AddSoftFromOff.GetTimeSinceExit() / 3600.0, 0.1);
        Welcome.Close();
        RunUntil(static () => GUIController.instance.wrongSessionTicketPopup!.isActive, 100);
        Headless.Run(1.0);
        Finger.TapOn("OtherDeviceTake");
        Answer("[saves]", "cloud");
        Assert.Equal((true, 2.0), (Welcome.isActive, Math.Round(AddSoftFromOff.GetTimeSinceExit() / 3600.0, 1)));
    }

    /// <summary>Earlier versions recognise a copy by the whole text of its mark. The player may go back to one, or update in between.</summary>
    [Fact]
    public void EarlierVersionsRecogniseTheCopy()
    {
        Tell("server, at A, new Mia, play 62");
        Headless.Run(70.0);
        // The stored entry ends with a space and the exact mark from the cloud. This is checked
        // after A's own upload and again after B has loaded the save, since both ways must leave
        // the same text.
        Assert.EndsWith(" " + Service.Saved(PlayFabAuthentication.PlayFabId!, "Mark"), Settings.GetString("PF_LastCopy"), StringComparison.Ordinal);
        Tell("at B, in Mia [accounts] other");
        Assert.EndsWith(" " + Service.Saved(PlayFabAuthentication.PlayFabId!, "Mark"), Settings.GetString("PF_LastCopy"), StringComparison.Ordinal);
    }

    [Fact]
    public void AKillRightAfterTheChoiceLosesNoPay()
    {
        Tell("server, at A, new Mia, play 62, at B, in Mia [accounts] other");
        End();
        Clock.SetDate(Clock.UtcNow.AddHours(5));
        Start(FolderOf("A"));
        RunUntil(static () => Question() == "[saves]", 10);
        Headless.Run(1.0);
        Finger.TapOn("CloudKeep");
        // One frame lets the choice take effect, and the flush puts on disk what is there by then.
        // Without Loop.Quit the game is gone as if killed, before the pay was taken, so the next
        // start owes 5 + 1 = 6 hours.
        Headless.Frames(1);
        Settings.FlushNow();
        IsOn = false;
        Clock.SetDate(Clock.UtcNow.AddHours(1));
        Tell("at A");
        Assert.Equal((true, 6.0), (Welcome.isActive, Math.Round(AddSoftFromOff.GetTimeSinceExit() / 3600.0, 1)));
    }

    /// <summary>Two players at one computer: each is paid for the time since they played themselves.</summary>
    [Fact]
    public void ThePayWaitsForItsPlayer()
    {
        Tell("at A, new Ann, play 62, out, new Ben [driver] go");
        Assert.False(Welcome.isActive);
        End();
        Clock.SetDate(Clock.UtcNow.AddHours(8));
        // Ben was the last to play, so the eight hours are first paid to him. Ann's own eight
        // hours must still be waiting when she signs in, and Ben must not be paid twice when he
        // returns.
        Start(FolderOf("A"));
        RunUntil(static () => Welcome.isActive, 5);
        Welcome.Close();
        Tell("out, in Ann [driver] go");
        Assert.Equal((true, 8.0), (Welcome.isActive, Math.Round(AddSoftFromOff.GetTimeSinceExit() / 3600.0, 1)));
        Welcome.Close();
        Tell("out, in Ben [driver] go");
        Assert.False(Welcome.isActive);
    }

    private static void Play(bool isAscending)
    {
        SetStrength(Strength);
        Headless.Run(10.0);
        if (!isAscending)
            return;
        GameController before = Race;
        AscendManager.ASCEND_RESET();
        // The reset begins a new race, so the strength set above has to be set again once that
        // race is ready.
        RunUntil(() => World.One<GameController>() is { } race && race != before && GameManager.initDone, 20);
        AscendManager.waitingReward.Value = 0f;
        SetStrength(Strength);
        Headless.Run(10.0);
    }

    /// <summary>
    /// Acts as the other computer directly in the tables. The packed form is emptied so that the
    /// plain mark is the one that counts, and the foreign session makes the minimised game find out
    /// that it was replaced. Both updates hit all players of the service.
    /// </summary>
    private void PlayElsewhere(string mark) => Service.Query(async work =>
    {
        await work.Do("UPDATE saves SET value = @mark, packed = NULL WHERE name = 'Mark'", ("mark", mark));
        return await work.Do("UPDATE players SET device = 'another', session = 'of another device'");
    });
}
