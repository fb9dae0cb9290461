/*
 * Tests the guild features from founding to removal, both through GuildManager and through the
 * windows. Play starts a computer, opens the race and logs in; Join goes on to found a guild for
 * anna. Ask wraps a call with a callback, lets the game run for half a second and returns the
 * answer. Faults come from the shared TestService: calls named in Lost fail, those in Unheard are
 * carried out without an answer, and those in Slow are held until Release. Tests also change the
 * service's tables with Query and move the Clock, then check what the game shows, charges and
 * repeats.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text.Json;
using Engine;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;
using Xunit;

namespace Game.Tests;

/// <summary>Two players and their guild. Each plays on their own computer, one after the other.</summary>
public class GuildTests : RaceTest
{
    /// <summary>
    /// Both computers are built on this one service, so a guild founded on one can be found on the
    /// other. They are created here but switched on only by Play.
    /// </summary>
    private readonly TestService service = new();
    private readonly Computer anna;
    private readonly Computer berta;

    public GuildTests()
    {
        anna = new Computer(service);
        berta = new Computer(service);
    }

    /// <summary>
    /// Looked up again at each use, so it follows the data that a refresh or a restart brings. It
    /// can only be used while the manager holds a guild.
    /// </summary>
    private static GuildData Guild => GuildManager.MyGuildData!.guildData!;

    private static GUIController Gui => GUIController.instance;

    [Fact]
    public void AGuildIsFoundedJoinedHandedOverAndLeft()
    {
        Play(anna);
        // The assignment also yields the converted amount, so diamonds is 500. Founding costs 200,
        // and the refused second founding below must leave the remaining 300 alone.
        BigNumber diamonds = PlayerAmountController.Instance.PremiumAmount = 500;
        Assert.True(Ask(result => GuildManager.CreateGuild("Slow Lane Legends", 3, Color.Hex(0xFF8000), result)));
        Assert.Equal(diamonds - 200, PlayerAmountController.Instance.PremiumAmount);
        Assert.Equal(new CrestData(3, Color.Hex(0xFF8000)), GuildManager.GetCrestData(Guild.data));
        Assert.True(Guild.AmILeader());
        Assert.False(Ask(result => GuildManager.CreateGuild("Another one", 0, Color.White, result)));
        Assert.Equal(diamonds - 200, PlayerAmountController.Instance.PremiumAmount);
        // Closing the guild is what turns the other player's join into a request that the leader
        // has to accept.
        Assert.True(Tell((done, fail) => PlayFabGuild.SetIsOpen(false, done, fail)));
        anna.SwitchOff();

        Play(berta);
        // The guild is found although the name is written in small letters. The call succeeds, but
        // the player has only the status of a request and isn't a member yet.
        Assert.True(Ask(result => GuildManager.JoinGuild("slow lane legends", result)));
        Assert.False(GuildManager.IsPlayerInGuild);
        Assert.Equal(GuildStatus.Request, GuildManager.MyGuildData!.playerGuildStatus.status);
        string id = PlayFabAuthentication.PlayFabId!;
        berta.SwitchOff();

        Play(anna);
        Assert.Equal(id, Assert.Single(Guild.requestList!).playfabID);
        Assert.True(Ask(result => GuildManager.GuildRequest(id, true, result)));
        Assert.True(Ask(result => GuildManager.ChangeLeader(id, result)));
        // The player has just handed over the lead, so removing someone is refused. This also
        // keeps the new leader in the guild for the next part.
        Assert.False(Ask(result => GuildManager.RemovePlayer(id, result)));
        anna.SwitchOff();

        Play(berta);
        Assert.True(GuildManager.IsPlayerInGuild);
        Assert.True(Guild.AmILeader());
        // Exactly one member besides the current player is expected; Single fails otherwise. The
        // new leader has to remove that member first, so that the guild can then be left.
        string other = GuildManager.PlayerListWithoutLeader(GuildManager.MyGuildData).Single(player => player.playfabID != id).playfabID!;
        Assert.True(Ask(result => GuildManager.RemovePlayer(other, result)));
        Assert.True(Ask(result => GuildManager.LeaveGuild(result)));
        Assert.False(GuildManager.IsPlayerInGuild);
        berta.SwitchOff();

        // A player who was removed is told so once, with the guild's name.
        Play(anna);
        Assert.False(GuildManager.IsPlayerInGuild);
        Assert.True(GuildManager.TellKickedOut());
        Assert.Contains("Slow Lane Legends", Gui.failPopup.popupText.Text, StringComparison.Ordinal);
        // Telling the player uses up the notice, so a second call has nothing to report.
        Assert.False(GuildManager.TellKickedOut());
    }

    [Fact]
    public void AGuildThatAnotherVersionHasWrittenIsRead()
    {
        using JsonDocument json = JsonDocument.Parse(
            """{"playerGuildStatus":{"type":0.9},"guildData":{"playerList":[{"resettableData":{"time":12,"exp":3.0,"most":9007199254740993}}]}}""");
        MyGuildData mine = MyGuildData.Read(json.RootElement);
        Assert.True(mine.IsMember);
        PlayerGuildData member = mine.guildData!.playerList![0];
        // 9007199254740993 is 2^53 + 1, which a double can't represent. It survives only if whole
        // numbers are read as long, while 3.0 stays a double.
        Assert.Equal([12L, 3.0, 9007199254740993L], member.resettableData!.Values);
        // Counter turns each kind of number into an int. A value above the range is held at
        // int.MaxValue instead of wrapping round to a wrong or negative number.
        Assert.Equal((12, 3, int.MaxValue), (member.Counter("time"), member.Counter("exp"), member.Counter("most")));
        // In the short forms each digit stands for two, so F80 is FF8800 and f80f is FF8800FF. The
        // last digit or pair is the opacity. Upper and lower case are equal.
        Assert.All(["F80", "f80f", "FF8800", "FF8800FF"], static text => Assert.Equal(Color.Hex(0xFF8800), Crests.ReadColor(text)));
        // Lengths 0, 2 and 5 fit no form, and "#" and "G" aren't hexadecimal digits. The result is
        // null, not some default color.
        Assert.All(["", "F8", "F8000", "#F80", "F8G"], static text => Assert.Null(Crests.ReadColor(text)));
    }

    [Theory]
    [InlineData("1e300", 0f)]
    [InlineData("-1e300", 0f)]
    [InlineData("99999999999999999999", 0f)]
    [InlineData("NaN", 0f)]
    [InlineData("-5", 0f)]
    [InlineData("", 0f)]
    [InlineData("60", 60f)]
    public void ServedTimesThatMakeNoSenseCountAsNone(string served, float seconds)
    {
        Join("Redline 2");
        PlayerGuildData own = Guild.playerList!.Single(static player => player.playfabID == PlayFabAuthentication.PlayFabId);
        // The same text goes into a time, a car and a race entry, because the window reads these
        // when it lists the members and must cope with each.
        foreach (string key in (string[])["adTime", GuildManager.playerCarKey, GuildManager.maxRaceKey])
            own.data![key] = served;
        Guild.guildTime = (float)PlayFabAuthentication.ImportString(served);
        GuildManager.RefreshAdEnableTimer();
        // The comparer accepts a total difference of less than 5 seconds, since both timers go on
        // running between the call and the check. An exact comparison with 60 would be fragile.
        Assert.Equal((seconds, seconds), (GuildManager.adEnableTimer, Guild.TimeLeft), (a, b) => MathF.Abs(a.Item1 - b.Item1) + MathF.Abs(a.Item2 - b.Item2) < 5f);
        // The window shows them without an error.
        Gui.OpenGuildPane();
        Headless.Run(2.0);
        Assert.True(Gui.mainGuildPopup.isActive);
    }

    [Fact]
    public void ExperienceIsSentInWholePointsAndKeptIfThatFails()
    {
        Join("Redline 2");
        // Only the whole part can be sent: of 5.5 points, 5 go to the guild and 0.5 waits for
        // later points.
        GuildManager.AddGuildExp(5.5f, null);
        int before = Guild.exp;
        service.Lost.Add("UpdateExp");
        // The answer itself isn't checked. Ask still makes sure that one comes, and the next line
        // that the failed call has taken nothing off the 5.5 points.
        Ask(GuildManager.SendExp);
        Assert.Equal(5.5f, GuildManager.ExpToSend);
        service.Lost.Clear();
        Assert.True(Ask(GuildManager.SendExp));
        Assert.Equal((before + 5, 0.5f), (Guild.exp, GuildManager.ExpToSend));
    }

    [Fact]
    public void TheBoostRunsDownAndEndsWithItsTime()
    {
        Join("Redline 2");
        PlayerAmountController.Instance.PremiumAmount = 100;
        Assert.Equal(1f, GuildManager.GetGuildMultiplier(GuildManager.MyGuildData));
        float? all = null;
        GuildManager.BuyGuildTime(3600f, fromShop: true, seconds => all = seconds);
        Headless.Run(0.5);
        Assert.Equal(3600f, all!.Value, 1f);
        // An hour costs 30, so 70 of 100 remain. The player's own counter is in minutes, hence 60
        // for 3600 seconds.
        Assert.Equal((70.0, 60), (PlayerAmountController.Instance.PremiumAmount.GetValue(), PlayerDataController.guildTimeAdded.Value));
        Assert.True(Ask(GuildManager.Refresh));
        Assert.Equal(1.5f, GuildManager.GetGuildMultiplier(GuildManager.MyGuildData));
        // The clock moves by 59 minutes and then by 2 more, so the two checks lie just before and
        // just after the end of the hour.
        Clock.SetDate(Clock.UtcNow.AddMinutes(59));
        Assert.Equal(1.5f, GuildManager.GetGuildMultiplier(GuildManager.MyGuildData));
        Clock.SetDate(Clock.UtcNow.AddMinutes(2));
        Assert.Equal((1f, 0), (GuildManager.GetGuildMultiplier(GuildManager.MyGuildData), GuildManager.GetGuildBonus));
        // The pause between two videos begins right after the first one, without waiting for the guild's data.
        Assert.True(GuildManager.AdEnable);
        // TimeAdReward is in minutes and the call takes seconds. The callback gets null if the
        // purchase fails, which is translated into the bool that Ask expects.
        Assert.True(Ask(done => GuildManager.BuyGuildTime(GuildManager.TimeAdReward * 60f, fromShop: false, seconds => done(seconds != null))));
        Assert.Equal(600f, GuildManager.adEnableTimer, 5f);
    }

    /// <summary>The fifth call in a short time has to wait. Meanwhile, another press of the button must not buy anything.</summary>
    [Fact]
    public void GuildTimeBoughtInQuickSuccessionArrivesAndIsPaidOnce()
    {
        Join("Redline 2");
        Gui.OpenGuildPane();
        Headless.Run(1.0);
        PlayerAmountController wallet = PlayerAmountController.Instance;
        // Five purchases at 30 make 150 and leave 20. The fifth is charged at once, although its
        // call still has to wait.
        wallet.PremiumAmount = 170;
        MainGuildPopup window = Gui.mainGuildPopup;
        for (int i = 0; i < 5; i++)
        {
            window.summaryPane.PayButtonAction();
            Headless.Run(0.2);
        }
        Assert.Equal(20, wallet.PremiumAmount);
        Assert.True(window.summaryPane.buyTimeBtn.IsWaiting);
        // Changing the view, closing the window and opening it again must not reset the button,
        // because the fifth purchase is still under way.
        window.OpenChat();
        window.OpenSummary();
        window.summaryPane.PayButtonAction();
        window.CloseButton();
        Headless.Run(1.0);
        Gui.OpenGuildPane();
        Headless.Run(1.0);
        // With 50 the player could afford another hour. So the press below is stopped by the
        // waiting button and not by a lack of money, and the 50 must still be there at the end.
        wallet.PremiumAmount += 30;
        Assert.True(window.summaryPane.buyTimeBtn.IsWaiting);
        window.summaryPane.PayButtonAction();
        Headless.Run(25.0);
        Assert.False(window.summaryPane.buyTimeBtn.IsWaiting);
        Assert.Equal(50, wallet.PremiumAmount);
        // Five hours were paid, so five must arrive. The lines below ask the service as well,
        // because the game's own copy alone wouldn't prove that the purchases reached it.
        Assert.Equal(5f, Guild.TimeLeft / 3600f, 0.1f);
        Assert.True(Ask(GuildManager.GetGuildTime));
        Assert.Equal(5f, GuildManager.GuildTime / 3600f, 0.1f);
    }

    [Fact]
    public void TheSmallGuildWindowShowsOneViewAtATime()
    {
        Join("Redline 2");
        GuildPaneController small = GuildPaneController.Build(SceneObject.Ui("Place").Transform);
        // Building the window opens none of its views. Open has to be called first, and it starts
        // with the summary.
        Assert.Equal("", Shown());
        small.Open();
        Assert.Equal("Summary", Shown());
        small.OpenMembers();
        Assert.Equal("Members", Shown());
        // Rows are counted only if they are visible, so inactive rows that are kept in the tree
        // don't disturb the count.
        Assert.Equal(Guild.Count, World.All<GuildMemberView>().Count(static row => row.Object.ActiveInTree));
        small.OpenShop();
        Assert.Equal("Shop", Shown());
        // One step back closes this window from the shop at once. The large guild window goes to
        // its summary first.
        Gui.BackAction();
        Assert.Equal((0f, "", true), (small.groupObject.Opacity, Shown(), Gui.IsBackQueueEmpty()));

        // The names are joined, so two views that are open together would give "SummaryShop" and
        // fail the comparison.
        string Shown() => (small.summaryPane.Object.Active ? "Summary" : "") + (small.membersPane.Object.Active ? "Members" : "") + (small.shopPane.Object.Active ? "Shop" : "");
    }

    /// <summary>The service does what was asked, but its answer gets lost.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatTheServiceHasGivenIsPaidOnceEvenIfItsAnswerIsLost(bool isKilled)
    {
        Play(anna);
        PlayerAmountController.Instance.PremiumAmount = 500;
        service.Unheard.Add("CreateGuild");
        GuildManager.CreateGuild("Redline 2", 0, Color.White, null);
        GoOn();
        Assert.True(Guild.AmILeader());
        // 500 less the 200 for founding. The price is taken once, although the game learns of its
        // success only when it repeats the call.
        Assert.Equal(300, PlayerAmountController.Instance.PremiumAmount);

        service.Unheard.Add("AddGuildTime");
        GuildManager.BuyGuildTime(3600f, fromShop: true, null);
        Headless.Run(1.0);
        // While the purchase has no answer, the player can't leave, since the paid time belongs to
        // this guild.
        Assert.False(Ask(GuildManager.LeaveGuild));
        GoOn();
        Assert.True(Ask(GuildManager.Refresh));
        // The tolerance of 120 seconds covers the time that runs off while the game waits and
        // repeats its call. Of the 300 diamonds, one purchase at 30 leaves 270.
        Assert.Equal(3600f, Guild.TimeLeft, 120f);
        Assert.Equal(270, PlayerAmountController.Instance.PremiumAmount);
        Assert.False(GuildManager.IsBuyingTime || GuildManager.IsEarningTime);

        GuildManager.ExpToSend = 5.5f;
        service.Unheard.Add("UpdateExp");
        GuildManager.SendExp(null);
        GoOn();
        // The 8.5 points include the 5 that the service already has from the unanswered call. The
        // guild must end with 8 and not with 5 + 8 = 13.
        GuildManager.ExpToSend = 8.5f;
        Assert.True(Ask(GuildManager.SendExp));
        Assert.Equal((8, 0.5f), (Guild.exp, GuildManager.ExpToSend));

        // The first second lets the call reach the service while its answer still gets lost. Only
        // then are answers allowed again, and the 30 seconds give the game time to repeat the
        // call.
        void GoOn()
        {
            Headless.Run(1.0);
            service.Unheard.Clear();
            // Play without a SwitchOff before it stands for a game that was killed. The open
            // purchase must then be found again from what the game had saved.
            if (isKilled)
                Play(anna);
            // Overtaking would bring experience, too, so make the car too weak for it.
            SetStrength(1e-6);
            Headless.Run(30.0);
        }
    }

    /// <summary>The answer gets lost, and the call can't be repeated before the player takes the account back from another device.</summary>
    [Fact]
    public void WhatTheServiceHasGivenIsPaidWhenTheAccountIsBack()
    {
        Play(anna);
        PlayerAmountController.Instance.PremiumAmount = 500;
        service.Unheard.Add("CreateGuild");
        GuildManager.CreateGuild("Redline 2", 0, Color.White, null);
        Headless.Run(1.0);
        service.Unheard.Clear();
        // Another session in the table makes this game's session invalid, just as a login from
        // another device would. Repeating the call can't succeed until the player logs in again.
        service.Query(static work => work.Do("UPDATE players SET session = 'of the other one'"));
        Headless.Run(30.0);
        // The test opens the notice itself and presses its restart, which takes the account back.
        // After that the open founding is settled: 500 - 200 = 300, and the player is in the
        // guild.
        Gui.wrongSessionTicketPopup!.Show();
        Gui.wrongSessionTicketPopup.Restart();
        Headless.Run(30.0);
        Assert.Equal((300.0, true), (PlayerAmountController.Instance.PremiumAmount.GetValue(), GuildManager.IsPlayerInGuild));
    }

    /// <summary>The network goes while the player watches a video for guild time.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AVideoPaysWhenTheNetworkIsBack(bool isKilled)
    {
        Join("Redline 2");
        NetworkState.Ask = static () => false;
        // The video can be watched, but its reward can't be sent. The claim has to be kept until
        // the network returns, in the second case even across a restart.
        GuildManager.BuyGuildTime(GuildManager.TimeAdReward * 60f, fromShop: false, null);
        Headless.Run(10.0);
        if (isKilled)
            Play(anna);
        NetworkState.Ask = static () => true;
        Headless.Run(30.0);
        Assert.True(Ask(GuildManager.Refresh));
        Assert.Equal(GuildManager.TimeAdReward * 60f, Guild.TimeLeft, 60f);
    }

    /// <summary>A purchase of guild time is saved before its request is sent. Here the saved game is deleted in between.</summary>
    [Fact]
    public void ARequestThatWaitsForTheDiskIsDroppedWithItsSavedGame()
    {
        Join("Redline 2");
        PlayerAmountController.Instance.PremiumAmount = 100;
        GuildManager.BuyGuildTime(3600f, fromShop: true, null);
        // No game time passes between the purchase and this line, so the request hasn't been sent
        // yet. Sending it later would give the guild time that the new saved game knows nothing
        // about.
        PlayerPrefsController.DeleteAll();
        Headless.Run(1.0);
        Assert.True(Ask(GuildManager.Refresh));
        Assert.Equal(0f, Guild.TimeLeft);
    }

    /// <summary>The service didn't answer at the start, so the prices are unknown. Without them, everything would be free.</summary>
    [Fact]
    public void TheWindowGetsMissingPricesBeforeItOpens()
    {
        // Has to be set before Play, because the login there already asks for the guilds and their
        // prices.
        service.Lost.Add("GetAllGuildData");
        Play(anna);
        Gui.OpenGuildPane();
        Headless.Run(1.0);
        // The window stays closed and a notice appears instead. Opening it a second time asks
        // again, and succeeds now that the call gets through.
        Assert.True(Gui.failPopup.isActive && !Gui.joinGuildPopup.isActive);
        Gui.failPopup.Close();
        service.Lost.Clear();
        Gui.OpenGuildPane();
        Headless.Run(1.0);
        Assert.True(Gui.joinGuildPopup.isActive);
        Assert.Equal(200f, GuildManager.CreateGuildCost);
    }

    /// <summary>When the removed player closes the notice, the guild's window closes, too.</summary>
    [Theory]
    [InlineData("tab")]
    [InlineData("same tab")]
    [InlineData("message")]
    [InlineData("buy")]
    public void ARemovedPlayerIsToldAtTheirNextAction(string deed)
    {
        // The name contains markup on purpose. The notice must show the plain form, or the name
        // would change the look of the text around it.
        Join("<size=90>Wow");
        PlayerAmountController.Instance.PremiumAmount = 100;
        Gui.OpenGuildPane();
        Headless.Run(1.0);
        MainGuildPopup window = Gui.mainGuildPopup;
        // The chat is opened before the removal, because opening a view asks the service and would
        // reveal the removal too early. In this case the message itself has to do that.
        if (deed == "message")
            window.OpenChat();
        Headless.Run(1.0);
        // The row is deleted behind the game's back, so the window still shows the old guild. The
        // 0 is there only because Query expects a result.
        service.Query(async work => { await work.Do("DELETE FROM members"); return 0; });
        if (deed == "tab")
            window.OpenMembers();
        else if (deed == "same tab")
            window.OpenSummary();
        else if (deed == "message")
            Say(window.chatPane, "Anybody?");
        else
            window.summaryPane.PayButtonAction();
        Headless.Run(1.0);
        Assert.Contains(Label.Plain("<size=90>Wow"), Gui.failPopup.popupText.Text, StringComparison.Ordinal);
        Gui.failPopup.Close();
        Assert.False(window.isActive);
        // The case "buy" presses the pay button with enough money. The service refuses, and the
        // price must not be taken.
        Assert.Equal(100, PlayerAmountController.Instance.PremiumAmount);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void APlayerWhoLeavesIsNotToldThatTheyWereRemoved(bool isAnswerLost)
    {
        Join("Redline 2");
        Gui.OpenGuildPane();
        Headless.Run(1.0);
        if (isAnswerLost)
            service.Unheard.Add("LeaveGuild");
        Gui.mainGuildPopup.OpenMembers();
        Gui.mainGuildPopup.membersPane.RightButton();
        // The founder is alone, so the way out is the button that disbands the guild. It asks
        // first, which is why the yes button follows.
        Button.Find("GuildDisband")!.Click();
        Gui.yesNoPopup.YesButtonAction();
        Headless.Run(1.0);
        // Leaving by choice must not look like a removal, even if the answer was lost. In that
        // case only a notice about the failure appears.
        Assert.False(GuildManager.IsPlayerInGuild || GuildManager.HasLostGuild || Gui.mainGuildPopup.isActive);
        Assert.Equal(isAnswerLost, Gui.failPopup.isActive);
        service.Unheard.Clear();
        // Leaving again counts as success for a player who is already out, so a repeated call
        // after a lost answer does no harm.
        Assert.True(Ask(GuildManager.LeaveGuild));
    }

    /// <summary>The service refuses to let the player go. Then others remove them.</summary>
    [Fact]
    public void APlayerWhoCouldNotLeaveIsToldThatTheyWereRemoved()
    {
        Join("Redline 2");
        // By then the guild has other members, and a leader can't leave them alone.
        Clock.SetDate(Clock.UtcNow.AddDays(10));
        Assert.False(Ask(GuildManager.LeaveGuild));
        service.Query(async work => { await work.Do("DELETE FROM members"); return 0; });
        // The refused attempt must not be remembered as a wish to leave that was fulfilled. If it
        // were, the later removal would pass for the player's own choice and go unreported.
        Assert.True(Ask(GuildManager.Refresh));
        Assert.True(GuildManager.HasLostGuild);
    }

    /// <summary>The fifth removal in a short time is sent a little later. Until then the buttons are off.</summary>
    [Fact]
    public void ALeaderCanRemoveManyMembersInAShortTime()
    {
        Join("Redline 2");
        // Ten days later the guild has gained members, and those are needed here for the removals.
        Clock.SetDate(Clock.UtcNow.AddDays(10));
        Gui.OpenGuildPane();
        Headless.Run(1.0);
        Gui.mainGuildPopup.OpenMembers();
        Gui.mainGuildPopup.membersPane.RightButton();
        int members = Guild.Count;
        for (int i = 0; i < 6; i++)
        {
            // The button is looked up in each round, since the list changes with each removal.
            // Waiting up to 25 seconds covers the removal that is sent late; a press on a disabled
            // button would remove nobody.
            RunUntil(static () => Button.Find("GuildKick") is { Interactable: true }, 25);
            Button.Find("GuildKick")!.Click();
            Gui.yesNoPopup.YesButtonAction();
            Headless.Run(0.3);
        }
        Headless.Run(25.0);
        Assert.Equal(members - 6, Guild.Count);
        Assert.False(Gui.failPopup.isActive);
    }

    [Fact]
    public void ExperienceIsSentAgainAfterALogoutInTheMiddle()
    {
        Join("Redline 2");
        GuildManager.AddGuildExp(5f, null);
        // The service holds its answer, so the logout below falls between the request and its
        // answer.
        service.Slow.Add("UpdateExp");
        bool? answer = null;
        GuildManager.SendExp(result => answer = result);
        Headless.Run(0.5);
        PlayFabAuthentication.LogOut();
        service.Release();
        Headless.Run(0.5);
        // The caller must hear something even though the session has ended. Otherwise, whatever
        // waits for the answer would wait forever.
        Assert.NotNull(answer);
        PlayfabManager.Instance.LogIn();
        Headless.Run(1.0);
        GuildManager.AddGuildExp(7f, null);
        Assert.True(Ask(GuildManager.SendExp));
        // 5 points from before the logout and 7 after it make 12. A total of 7 would mean that the
        // first points were lost, and 17 that they were counted twice.
        Assert.Equal((12, 0f), (Guild.exp, GuildManager.ExpToSend));
    }

    [Fact]
    public void AMemberEarnsMoreAndBringsTheGuildExperience()
    {
        Play(anna);
        PlayerAmountController.Instance.PremiumAmount = 500;
        Opponent opponent = InFront;
        double alone = GameManager.RewardForOpponent(opponent).GetValue();
        Assert.True(Ask(result => GuildManager.CreateGuild("Redline 2", 0, Color.White, result)));
        // Membership alone raises the reward by 3 percent, so a reward of 100 becomes 103. After
        // leaving, the old amount must come back.
        Assert.Equal(alone * 1.03, GameManager.RewardForOpponent(opponent).GetValue(), 3);
        // The car is made strong enough to overtake within moments. The opponent and the balance
        // are noted before any game time passes, so exactly one overtake lies between the
        // readings.
        SetStrength(1e6);
        OpponentController car = Race.currentOpponent!;
        BigNumber coins = PlayerAmountController.Instance.GuildAmount;
        RunUntil(() => Race.currentOpponent != car, 5);
        // One overtake brings a tenth of a point of experience for the guild and a tenth of a
        // guild point for the player.
        Assert.Equal(0.1f, GuildManager.ExpToSend, 4);
        Assert.Equal(coins.GetValue() + 0.1, PlayerAmountController.Instance.GuildAmount.GetValue(), 4);
        Assert.True(Ask(result => GuildManager.LeaveGuild(result)));
        Assert.Equal(alone, GameManager.RewardForOpponent(opponent).GetValue(), 3);
    }

    /// <summary>The bonus of a crew member is added to that of the guild. So the better the crew is, the smaller is the guild's share.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(46)]
    public void TheWindowShowsHowMuchMoreCashTheRacePays(int level)
    {
        Play(anna);
        PlayerAmountController.Instance.PremiumAmount = 500;
        if (level > 0)
            AscendManager.SetAscendUpgradeLv((int)AscendType.SoftForOpponent, level);
        Opponent opponent = InFront;
        double alone = GameManager.RewardForOpponent(opponent).GetValue();
        Assert.True(Ask(result => GuildManager.CreateGuild("Redline 2", 0, Color.White, result)));
        // The share is measured from the rewards and not from the guild's bonus. Without a crew
        // bonus it is 1.03 - 1, shown as "+3%". If the crew already doubled the reward, 2.03 / 2 -
        // 1 would give only "+1.5%".
        double more = (GameManager.RewardForOpponent(opponent).GetValue() / alone) - 1.0;
        Gui.OpenGuildPane();
        Headless.Run(1.0);
        Assert.Equal($"+{Math.Round(more * 100.0, 1)}%", Gui.mainGuildPopup.summaryPane.cashBonusValue.Text);
    }

    /// <summary>The window shows by how much the race multiplies guild points, also if that changes while the window is open.</summary>
    [Fact]
    public void TheWindowShowsWhatTheRacePaysInGuildPoints()
    {
        Join("Redline 2");
        // With a car this weak no overtake happens, so the payments made by Check are the only
        // ones that change the balance.
        SetStrength(1e-6);
        Gui.OpenGuildPane();
        Headless.Run(1.0);
        Check(1f);
        CardsSet set = CardSetsData.GetCardSet(SetReward.guild_coins)!;
        // Each card gets as many copies as its next level needs, so that the set can rise by one
        // level. The factor then grows from 1 by the set's reward per level.
        foreach (CardInSet place in set.cardsInSet)
            place.cardsCount = place.GetCardsCountToNextLevel();
        set.AddLevel();
        float cards = 1f + set.rewardPerLvlMultiplier;
        Check(cards);
        // The time is set only in the game's copy of the guild. The factors multiply: the time
        // brings 2.5, and the cards come on top.
        Guild.guildTime = 12 * 3600f;
        Check(2.5f * cards);
        // 13 hours exceed the 12 that were set, so the boost is over and only the cards' factor
        // remains.
        Clock.SetDate(Clock.UtcNow.AddHours(13));
        Check(cards);

        // The run of 1.1 seconds gives the open window time to update itself. Then the paid amount
        // and the shown text are checked against the same factor: with 2.5, a payment of 0.25 and
        // the text "x2.5".
        static void Check(float factor)
        {
            Headless.Run(1.1);
            double before = PlayerAmountController.Instance.GuildAmount.GetValue();
            OpponentController.PayGuild();
            Assert.Equal(0.1 * factor, PlayerAmountController.Instance.GuildAmount.GetValue() - before, 4);
            Assert.Equal("x" + NumberText.Of(factor, "0.##"), Gui.mainGuildPopup.summaryPane.gangpointshBonusValue.Text);
        }
    }

    [Fact]
    public void TheBackKeyLeadsToTheOverviewBeforeItClosesTheWindow()
    {
        Join("Redline 2");
        Gui.OpenGuildPane();
        Headless.Run(1.0);
        Assert.True(Gui.mainGuildPopup.isActive);
        Gui.mainGuildPopup.OpenShop();
        // The first step back leaves the shop for the summary, the second closes the window. The
        // empty queue at the end shows that no step was left over.
        Gui.BackAction();
        Assert.True(Gui.mainGuildPopup.isActive && Gui.mainGuildPopup.summaryPane.Object.Active);
        Gui.BackAction();
        Assert.False(Gui.mainGuildPopup.isActive);
        Assert.True(Gui.IsBackQueueEmpty());

        // After ten seconds without an answer the window opens. An answer that comes later must not open it a second time.
        service.Slow.Add("GetMyGuildData");
        Gui.OpenGuildPane();
        // Eleven seconds take the game just past its limit of ten, while the answer is still held.
        Headless.Run(11.0);
        Assert.True(Gui.mainGuildPopup.isActive);
        service.Release();
        Headless.Run(1.0);
        // If the late answer had opened the window again, this single step back wouldn't be
        // enough, or an entry would remain in the queue.
        Gui.BackAction();
        Assert.False(Gui.mainGuildPopup.isActive);
        Assert.True(Gui.IsBackQueueEmpty());

        // Closing all windows closes the whole guild window, whichever view it shows.
        Gui.OpenGuildPane();
        Headless.Run(1.0);
        Gui.mainGuildPopup.OpenShop();
        Gui.CloseAllWindows();
        Assert.False(Gui.mainGuildPopup.isActive);
    }

    /// <summary>An overtake pays a tenth of a point. The player sees whole ones, and never more than they can spend.</summary>
    [Fact]
    public void GuildPointsAreShownAsWholeOnesAndPaidExactly()
    {
        Join("Redline 2");
        SetStrength(1e-6);
        PlayerAmountController wallet = PlayerAmountController.Instance;
        AmountChip counter = Gui.cashBarController.guildMoney;
        (double cost, double rest) = (GuildManager.ShopProducts.Single(static sold => sold.name == "Soft").cost, 0.95);
        // The balance is 0.05 short of the price. With a price of 10 it would be 9.95 and has to
        // read 9: a rounded 10 would promise a purchase that is then refused.
        Show(cost - 1 + rest);
        Assert.Equal($"{cost - 1}", counter.Text);
        Gui.OpenGuildPane();
        Headless.Run(1.0);
        Gui.mainGuildPopup.OpenShop();
        Label balance = World.All<GuildValue>().Single().amount;
        Buy();
        Assert.Equal(($"{cost - 1}", cost - 1 + rest), (balance.Text, wallet.GuildAmount.GetValue()));
        // Adding 0.1 lifts the balance to 0.05 above the price. The purchase now works and takes
        // the exact price, so the 0.05 remains.
        wallet.GuildAmount += 0.1;
        Headless.Frames(1);
        Assert.Equal($"{cost}", balance.Text);
        Buy();
        Assert.Equal(0.05, wallet.GuildAmount.GetValue(), 6);
        Show(0.05);
        // A balance below one point shows "0", and the counter stays visible. Prizes are cut in
        // the same way: 12.6 appears as 12.
        Assert.Equal(("0", true), (counter.Text, counter.Object.Active));
        Assert.Equal("12", ShownPrize.Of(UnitType.Guild, 12.6).Amount);

        static void Buy() => Button.Find("GuildBuySoft")!.Click();

        // Sets an exact balance and makes the counter catch up. The run of 1.1 seconds lets the
        // display settle before its text is read.
        void Show(double points)
        {
            wallet.GuildAmount = points;
            wallet.forceUpdate = true;
            wallet.SoftAmount += 1;
            Headless.Run(1.1);
        }
    }

    /// <param name="isKept">Whether blueprints wait in the shop's free pack. The remote configuration decides that.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheShopTakesItsPriceGivesItsGoodsAndSellsNothingThatIsTooDear(bool isKept)
    {
        Join("Redline 2");
        FirebaseRemoteHelper.shopChangesActive = isKept;
        Gui.OpenGuildPane();
        Headless.Run(1.0);
        Gui.mainGuildPopup.OpenShop();
        PlayerAmountController wallet = PlayerAmountController.Instance;
        foreach (GuildShopProduct sold in GuildManager.ShopProducts)
        {
            // The product's name must be the name of a PerkType, otherwise Parse throws. The same
            // name completes the name of the product's button.
            PerkType type = Enum.Parse<PerkType>(sold.name!);
            // One point short: the press must give nothing and leave the balance as it is. The
            // second round has one point too many, so exactly 1 must remain.
            wallet.GuildAmount = sold.cost - 1;
            PrizeTable.Take(type, "0", Buy);
            Assert.Equal(sold.cost - 1, wallet.GuildAmount);
            wallet.GuildAmount = sold.cost + 1;
            // Without waiting blueprints, the random blueprint is handed out as a pack, so the
            // expected number comes from the first pack and not from the product.
            bool isFreePack = type == PerkType.RandomBlueprint && !isKept;
            PrizeTable.Take(type, isFreePack ? $"{BlueprintPacksContainer.Instance.GetPack(0).blueprintCount}" : GuildProductView.PrizeOf(type, sold.amount).Amount, Buy);
            Assert.Equal(1, wallet.GuildAmount);

            void Buy() => Button.Find("GuildBuy" + type)!.Click();
        }
    }

    [Fact]
    public void AMessageThatIsNotSentStaysInTheField()
    {
        Join("Redline 2");
        Gui.OpenGuildPane();
        Headless.Run(1.0);
        Gui.mainGuildPopup.OpenChat();
        Headless.Run(0.5);
        GuildChatController chat = Gui.mainGuildPopup.chatPane;
        Say(chat, "Hello <b>you</b>");
        // The markup is part of what the player typed and has to arrive unchanged, so that it is
        // treated as text.
        Assert.Contains(World.All<GuildMessage>(), row => row.Message is { isOwn: true, message: "Hello <b>you</b>" });
        service.Lost.Add("SendMessageAndRefresh");
        Say(chat, "Anybody?");
        // The text comes back and the button is free again, so the player can repeat the message.
        // Below, EnterText sends it without any new typing.
        Assert.Equal("Anybody?", chat.inputText.Text);
        Assert.False(chat.sendButton.IsWaiting);
        service.Lost.Clear();
        chat.EnterText();
        Headless.Run(0.5);
        Assert.Equal("", chat.inputText.Text);
    }

    /// <summary>The player plays on here while another device has the account. In the chat they try again and again.</summary>
    [Fact]
    public void EachMessageComesBackWhileAnotherDeviceHasTheAccount()
    {
        Join("Redline 2");
        Gui.OpenGuildPane();
        Headless.Run(1.0);
        Gui.mainGuildPopup.OpenChat();
        service.Query(static work => work.Do("UPDATE players SET session = 'of the other one'"));
        GuildChatController chat = Gui.mainGuildPopup.chatPane;
        // Six tries are more than the service takes in quick succession. So a message may also
        // have to wait before it fails, and it must return to the field in that case, too.
        for (int i = 0; i < 6; i++)
        {
            Say(chat, "Anybody?");
            // The button waits as long as the message is under way. Only afterwards is it settled
            // whether the text has come back.
            RunUntil(() => !chat.sendButton.IsWaiting, 30);
            Assert.Equal("Anybody?", chat.inputText.Text);
        }
    }

    /// <summary>After a restart the game may send a line sooner than the server allows. If so, the game sends the line again later.</summary>
    [Fact]
    public void AllChatLinesArriveOnAServerEvenIfSomeComeTooSoon()
    {
        // This service isn't the field's: it runs as a server and enforces its limit on chat
        // lines, which the test needs.
        Computer computer = new(new TestService(isEmbedded: false));
        Play(computer);
        PlayerAmountController.Instance.PremiumAmount = 500;
        Assert.True(Ask(result => GuildManager.CreateGuild("Redline 2", 0, Color.White, result)));
        List<ChatMessage>? chat = null;
        for (int i = 0; i < 10; i++)
        {
            if (i == 5)
            {
                computer.SwitchOff();
                Play(computer);
            }
            // Cleared before each line, so that RunUntil waits for this line's answer and doesn't
            // take the previous one for it.
            chat = null;
            GuildManager.SendChatMessage("Line " + i, list => chat = list);
            RunUntil(() => chat != null, 45);
        }
        // The last answer holds the whole chat. Comparing it as a sequence shows that no line is
        // missing, doubled or out of order; lines by others are left out.
        Assert.Equal(Enumerable.Range(0, 10).Select(static i => "Line " + i), chat!.Where(static line => line.isOwn).Select(static line => line.message));
    }

    [Fact]
    public void TheChatFollowsTheWindowsSize()
    {
        Join("Redline 2");
        Gui.OpenGuildPane();
        Headless.Run(1.0);
        Gui.mainGuildPopup.OpenChat();
        Headless.Run(0.5);
        GuildChatController chat = Gui.mainGuildPopup.chatPane;
        chat.SetMessages([.. Enumerable.Range(0, 12).Select(static i =>
            new ChatMessage("Ada", $"{i} lanes are enough", SenderType.Member, Clock.Now.AddMinutes(i), isOwn: false))]);
        Headless.Frames(3);
        // Position 0 is where the newest line is visible. Resizing changes how the lines wrap and
        // thus the height of the content, so the position has to be restored.
        Assert.Equal(0f, chat.scrollBar.VerticalPosition, 3);
        Screen.Resize(270, 480);
        Headless.Frames(3);
        Assert.Equal(0f, chat.scrollBar.VerticalPosition, 3);
        Label words = World.All<Label>().First(static label => label.Text.StartsWith("11 lanes", StringComparison.Ordinal));
        // The text must fit into the box around it at the new, narrower size. The lower bound
        // rules out an empty label.
        Assert.InRange(words.TextSize.X, 1f, ((RectTransform)words.Transform.Parent!).Width);
    }

    /// <summary>The player changes their name in the options.</summary>
    [Fact]
    public void ANewNameAndANewBestStageReachTheGuild()
    {
        Join("Redline 2");
        Gui.ShowOptions();
        Headless.Run(1.0);
        Button.Find("ChangeName")!.Click();
        // The field gets the focus only some time after the button is pressed. Typing before that
        // would find no focused field.
        RunUntil(static () => TextField.Focused != null, 3);
        TextField.Focused!.Type("Night Owl");
        Button.Find("NicknameOk")!.Click();
        Headless.Run(1.0);
        Assert.True(Ask(GuildManager.Refresh));
        Assert.Equal("Night Owl", Assert.Single(Guild.playerList!).name);
        // The player's best stage reaches the guild, too.
        PlayerDataController.maxRace.Value = 120;
        Assert.True(Ask(GuildManager.Refresh));
        // Read straight from the service's table, because the game's own copy could have the new
        // value without having sent it.
        Assert.Equal("120", service.Query(async work => Backend.Guild.ReadData((await work.First("SELECT data FROM members"))!.Text("data")))["maxRace"]);
        Assert.Equal("Night Owl", Gui.optionsPane.nicknameText.Text);
    }

    /// <summary>A player whose name is taken is told once, and can then choose a new name.</summary>
    [Fact]
    public void APlayerIsToldIfTheirNameIsTaken()
    {
        Play(anna);
        GameController.playerNickname = "Night Owl";
        PlayfabManager.Instance.SetDisplayName();
        Headless.Run(2.0);
        Assert.False(Gui.failPopup.isActive);
        anna.SwitchOff();

        Play(berta);
        // The name differs from the taken one only in its capital letters, and is refused all the
        // same.
        GameController.playerNickname = "night owl";
        PlayfabManager.Instance.SetDisplayName();
        RunUntil(static () => Gui.failPopup.isActive, 10);
        Assert.Contains("night owl", Gui.failPopup.popupText.Text, StringComparison.Ordinal);
        Gui.failPopup.Close();
        Assert.True(GameController.Instance.tutorialGUI!.nicknamePopup.ActiveInTree);
        // The player closes the window without choosing another name. The ten seconds after it
        // show that the game doesn't report the same name again.
        GameController.Instance.tutorialGUI.CloseNicknamePopup();
        Headless.Run(10.0);
        Assert.False(Gui.failPopup.isActive);
    }

    [Theory]
    [InlineData("2026-03-02T12:00:00", "7.00:00:00")]
    [InlineData("2026-03-02T10:20:00", "01:40:00")]
    [InlineData("2026-03-05T13:00:01", "3.22:59:59")]
    [InlineData("2026-03-02T12:20:00", "00:10:00", 30)]
    public void TheWeekEndsOnItsDayAndTime(string now, string left, int minute = 0)
    {
        // The first date is a Monday at noon and sets the day and time of each week's end. At that
        // very moment a full week is left, not zero. At 10:20 on a Monday it is 1:40, and on a
        // Thursday one second past 13:00 it is 3 days and 22:59:59.
        TimeSpan time = MembersPane.getTimeLeft(new DateTime(2026, 1, 5, 12, minute, 0), DateTime.Parse(now, CultureInfo.InvariantCulture));
        Assert.Equal(TimeSpan.Parse(left, CultureInfo.InvariantCulture), time);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AfterAJoinTheGuildOpensOnlyForAPlayerWhoWaitsForIt(bool isClosed)
    {
        Play(anna);
        AskToJoin();
        if (isClosed)
            Gui.searchGuildPopup.Close();
        service.Release();
        Headless.Run(0.5);
        Assert.True(GuildManager.IsPlayerInGuild);
        // A player who still has the search open gets the guild's window and a notice with it. For
        // one who has closed it nothing opens, and the queue for the back key stays empty.
        Assert.Equal((!isClosed, !isClosed, isClosed), (Gui.mainGuildPopup.isActive, Gui.failPopup.isActive, Gui.IsBackQueueEmpty()));
    }

    /// <summary>If the search is closed when the answer comes, a notice follows, unless the player has seen the guild by then.</summary>
    [Theory]
    [InlineData("", "gang_join_massage")]
    [InlineData("changes the language", "gang_join_massage")]
    [InlineData("ended the game before the answer", "gang_join_massage")]
    [InlineData("opens the guild", null)]
    [InlineData("is removed", "guild_member_kick")]
    public void APlayerWhoHasClosedTheSearchIsToldOnceThatTheyAreIn(string deed, string? textId)
    {
        Play(anna);
        string guild = AskToJoin();
        Gui.searchGuildPopup.Close();
        if (deed == "ended the game before the answer")
        {
            // The join is still held by the service at this point. After the restart, the new run
            // of the game has to find out about the membership and report it.
            anna.SwitchOff();
            Play(anna);
        }
        service.Release();
        Headless.Frames(3);
        // The player is a member, but no window has opened by itself. The notice is left to the
        // seconds that NoticesOf lets pass.
        Assert.Equal((true, true), (GuildManager.IsPlayerInGuild, Gui.IsBackQueueEmpty()));
        if (deed == "changes the language")
            PlayfabManager.Instance.Reload();
        else if (deed == "opens the guild")
            Gui.OpenGuildPane();
        else if (deed == "is removed")
            service.Query(async work => { await work.Do("DELETE FROM members"); return 0; });
        if (deed == "is removed")
            Assert.True(Ask(GuildManager.Refresh));
        // The list must match exactly, so a notice that comes twice fails as well. A player who
        // was removed meanwhile gets only the notice of the removal, not the one about joining.
        Assert.Equal(textId == null ? [] : [LocalizationManager.GetText(textId, guild)], NoticesOf(40));
    }

    /// <summary>On a slow line, the answer to an older question says that the founder is in no guild, and comes last.</summary>
    [Theory]
    [InlineData("was killed while founding")]
    [InlineData("has looked for a guild before")]
    [InlineData("had experience for an earlier guild")]
    [InlineData("has asked a closed guild before")]
    [InlineData("has asked a closed guild before, without an answer")]
    public void AFounderIsNotToldThatTheyWereRemoved(string deed)
    {
        Play(anna);
        PlayerAmountController.Instance.PremiumAmount = 500;
        if (deed.StartsWith("has asked", StringComparison.Ordinal))
        {
            string closed = FindClosedGuild();
            // The request to the closed guild is answered last, after the founding. In one case
            // the answer is also lost, so that the old request ends as a failure.
            service.Slow.Add("JoinGuild");
            if (deed.EndsWith("without an answer", StringComparison.Ordinal))
                service.Unheard.Add("JoinGuild");
            GuildManager.JoinGuild(closed, null);
            GuildManager.CreateGuild("Redline 2", 0, Color.White, null);
        }
        else if (deed == "was killed while founding")
        {
            // The founding fails at first and stays open. The restart then has to repeat it, while
            // the answer about all guilds is held back.
            service.Lost.Add("CreateGuild");
            GuildManager.CreateGuild("Redline 2", 0, Color.White, null);
            Headless.Run(1.0);
            service.Slow.Add("GetAllGuildData");
            Play(anna);
            service.Lost.Clear();
        }
        else if (deed == "had experience for an earlier guild")
        {
            // Opening the guild's window sends waiting experience first, and that answer is held.
            // The window opens after about ten seconds even so, which the 15 seconds allow for.
            GuildManager.ExpToSend = 5f;
            service.Slow.Add("UpdateExp");
            Gui.OpenGuildPane();
            RunUntil(static () => Gui.joinGuildPopup.isActive, 15);
            Gui.CloseAllWindows();
            GuildManager.CreateGuild("Redline 2", 0, Color.White, null);
        }
        else
        {
            service.Slow.Add("GetMyGuildData");
            GuildManager.Refresh(null);
            GuildManager.CreateGuild("Redline 2", 0, Color.White, null);
        }
        RunUntil(static () => GuildManager.IsPlayerInGuild, 15);
        // The window is open when the old answers arrive, so an answer wrongly taken for a removal
        // would visibly close it or raise a notice.
        Gui.mainGuildPopup.Show(withShop: false);
        Headless.Run(1.0);
        service.Release();
        Headless.Run(1.0);
        Assert.Equal((true, false, true), (Gui.mainGuildPopup.isActive, Gui.failPopup.isActive, GuildManager.IsPlayerInGuild));
        Assert.Empty(NoticesOf(40));
        // The founding price must survive, too: an outdated or failed answer must not wipe what
        // the game knows about the guilds.
        Assert.Equal(200f, GuildManager.CreateGuildCost);
    }

    /// <summary>The answer to a question from before that comes last.</summary>
    [Theory]
    [InlineData("JoinGuild")]
    [InlineData("GetMyGuildData")]
    public void APlayerWhomAClosedGuildTakesInIsNotToldThatTheyWereRemoved(string late)
    {
        Play(anna);
        string closed = FindClosedGuild();
        service.Slow.Add(late);
        GuildManager.JoinGuild(closed, null);
        Headless.Run(1.0);
        GuildManager.Refresh(null);
        Headless.Run(1.0);
        // Clearing stops the service from holding new calls. The answer that is already held still
        // waits for Release, which makes it older than all that follow.
        service.Slow.Clear();
        // Within this half hour the closed guild accepts the request, so opening the window finds
        // the player as a member.
        Clock.SetDate(Clock.UtcNow.AddMinutes(30));
        Gui.OpenGuildPane();
        Headless.Run(1.0);
        Assert.True(Gui.mainGuildPopup.isActive);
        service.Release();
        Headless.Run(1.0);
        Assert.Equal((true, false, true), (Gui.mainGuildPopup.isActive, Gui.failPopup.isActive, GuildManager.IsPlayerInGuild));
    }

    /// <summary>The game asks once more before it tells the player. The answer may be missing, or come when the player has a new guild.</summary>
    [Theory]
    [InlineData("", 1, 0)]
    [InlineData("no answer", 0, 1)]
    [InlineData("late answer", 1, 0)]
    [InlineData("new race", 1, 0)]
    [InlineData("new guild", 0, 0)]
    public void ARemovedPlayerIsToldOnceAfterAStart(string deed, int now, int next)
    {
        Join("Redline 2");
        anna.SwitchOff();
        service.Query(async work => { await work.Do("DELETE FROM members"); return 0; });
        Play(anna);
        // Set only after Play, so the login has already gone through and just the further question
        // is lost or held.
        if (deed != "")
            (deed == "no answer" ? service.Lost : service.Slow).Add("GetMyGuildData");
        List<string> notices = NoticesOf(30);
        // Without a confirmed answer, no notice may appear in these 30 seconds. Only in the plain
        // case has the player been told by now.
        Assert.Equal(deed == "" ? now : 0, notices.Count);
        if (deed == "new race")
            PlayfabManager.Instance.Reload();
        else if (deed == "new guild")
            Assert.True(Ask(result => GuildManager.JoinGuild("Cold Start", result)));
        service.Release();
        // Only notices that name the old guild count, because joining another one may bring
        // notices of its own.
        notices.AddRange(NoticesOf(60).Where(static text => text.Contains("Redline 2", StringComparison.Ordinal)));
        Assert.Equal(now, notices.Count);
        service.Lost.Clear();
        anna.SwitchOff();
        Play(anna);
        // Each removal is told once in total. If the answer was lost in this run, the notice is
        // due at the next start; in the other cases that start must stay silent.
        Assert.Equal(next, NoticesOf(40).Count);
    }

    [Fact]
    public void AfterAFailedJoinTheFirstPageOfGuildsIsShown()
    {
        Play(anna);
        SearchGuildPopup window = Gui.searchGuildPopup;
        window.Show();
        Headless.Run(1.0);
        string[] first = Shown();
        // Turns to other guilds, so that the return to the first ones after the failed join can be
        // noticed.
        window.RefreshGuilds();
        Headless.Frames(1);
        Assert.NotEqual(first, Shown());
        window.searchField.Text = "Redline";
        service.Lost.Add("JoinGuild");
        Button.Find("GuildJoin")!.Click();
        Headless.Run(1.0);
        Assert.True(Gui.failPopup.isActive);
        // After the failure the list and the search field are as they were when the window was
        // opened.
        Assert.Equal(first, Shown());
        Assert.Equal("", window.searchField.Text);

        static string[] Shown() => [.. World.All<GuildElement>().Select(static guild => guild.data.name!)];
    }

    [Theory]
    [InlineData("GuildKick")]
    [InlineData("GuildLead")]
    [InlineData("GuildDisband")]
    [InlineData("GuildLeave")]
    public void WithoutANetworkTheMembersWindowSaysSoAndCloses(string button)
    {
        Join("Redline 2");
        // Removing a member and handing over the lead need somebody else in the guild. For the
        // other two cases the founder stays alone.
        if (button is "GuildKick" or "GuildLead")
            Clock.SetDate(Clock.UtcNow.AddDays(10));
        Gui.OpenGuildPane();
        Headless.Run(1.0);
        Gui.mainGuildPopup.OpenMembers();
        Gui.mainGuildPopup.membersPane.RightButton();
        Headless.Run(1.0);
        // The network goes only after the window has loaded its data; otherwise the window
        // wouldn't open at all.
        NetworkState.Ask = static () => false;
        if (button == "GuildLeave")
            Gui.mainGuildPopup.membersPane.LeaveButton();
        else
            Button.Find(button)!.Click();
        // The notice appears at once, without a question first, and the guild's window stays open
        // behind it until the notice is closed.
        Assert.Equal((true, true), (Gui.failPopup.isActive, Gui.mainGuildPopup.isActive));
        Gui.failPopup.Close();
        Assert.False(Gui.mainGuildPopup.isActive);
        Assert.True(Gui.IsBackQueueEmpty());
    }

    /// <summary>Runs the game for some seconds, and closes all windows that open. Returns the texts of the notices.</summary>
    private static List<string> NoticesOf(int seconds)
    {
        List<string> notices = [];
        for (int i = 0; i < seconds; i++)
        {
            Headless.Run(1.0);
            // While the game reloads there may be no controller or no notice window yet. Such a
            // second is skipped.
            if (World.One<GUIController>() is not { failPopup: { } notice })
                continue;
            // The text has to be read before the windows are closed. Closing them each second
            // keeps a notice that stays open from being counted again.
            if (notice.isActive)
                notices.Add(notice.popupText.Text);
            Gui.CloseAllWindows();
        }
        return notices;
    }

    /// <summary>
    /// The list must contain a closed guild, or First throws. The windows are closed again so that
    /// the caller starts with an empty queue.
    /// </summary>
    private static string FindClosedGuild()
    {
        Gui.searchGuildPopup.Show();
        Headless.Run(1.0);
        string closed = World.All<GuildElement>().First(static guild => !guild.data.isOpen).data.name!;
        Gui.CloseAllWindows();
        return closed;
    }

    /// <summary>Presses the button of the first open guild in the search. The answer waits. Returns the guild's name.</summary>
    private string AskToJoin()
    {
        Gui.searchGuildPopup.Show();
        Headless.Run(1.0);
        // Set only after the search has loaded. The caller decides with Release when the player is
        // taken in.
        service.Slow.Add("JoinGuild");
        GuildElement guild = World.All<GuildElement>().First(static guild => guild.data.isOpen);
        // The button is searched inside this guild's row, since each row may have one of the same
        // name and the first one found could belong to a closed guild.
        guild.Transform.Find("GuildJoin")!.Object.Need<Button>().Click();
        Headless.Run(1.0);
        return guild.data.name!;
    }

    /// <summary>If the garage's way to the guild's shop fails, the guild's own button doesn't lead there later.</summary>
    [Theory]
    [InlineData("no network")]
    [InlineData("no answer")]
    [InlineData("late answer")]
    [InlineData("other device")]
    public void AfterAFailureTheGuildOpensWithItsSummary(string fault)
    {
        Join("Redline 2");
        // Waiting experience makes the way through the garage send UpdateExp first, which is the
        // call that the faults hit.
        GuildManager.ExpToSend = 5f;
        if (fault == "other device")
        {
            service.Query(static work => work.Do("UPDATE players SET session = 'of the other one'"));
            // The result doesn't matter. The call is there so that the game learns that its
            // session has ended.
            Ask(GuildManager.Refresh);
        }
        NetworkState.Ask = () => fault != "no network";
        if (fault.EndsWith("answer", StringComparison.Ordinal))
            (fault == "no answer" ? service.Lost : service.Slow).Add("UpdateExp");
        Gui.garageInfo.GuildsButton();
        // Twelve seconds go past the ten after which the game stops waiting for an answer. That is
        // why only the late answer leads to the shop, while the real failures don't.
        Headless.Run(12.0);
        Assert.Equal(fault == "late answer", Gui.mainGuildPopup.shopPane.Object.ActiveInTree);
        NetworkState.Ask = static () => true;
        service.Lost.Clear();
        service.Release();
        if (fault == "other device")
            Gui.wrongSessionTicketPopup!.Restart();
        Headless.Run(30.0);
        // The wish to see the shop must be forgotten by now, whether it was fulfilled or failed.
        Gui.OpenGuildPane();
        Headless.Run(1.0);
        Assert.True(Gui.mainGuildPopup.summaryPane.Object.ActiveInTree);
    }

    private static void Say(GuildChatController chat, string text)
    {
        chat.inputText.Text = text;
        chat.EnterText();
        Headless.Run(0.5);
    }

    /// <summary>Starts the game on this computer, and opens the race.</summary>
    private static void Play(Computer computer)
    {
        computer.SwitchOn(logsIn: false);
        OpenRace();
        PlayfabManager.Instance.LogIn();
        Headless.Run(1.0);
    }

    /// <summary>
    /// Leaves anna as the leader and sole member of a new guild, with 300 of the 500 diamonds.
    /// Tests that count money set the amount again afterwards.
    /// </summary>
    private void Join(string name)
    {
        Play(anna);
        PlayerAmountController.Instance.PremiumAmount = 500;
        Assert.True(Ask(result => GuildManager.CreateGuild(name, 0, Color.White, result)));
    }

    /// <summary>
    /// Suits calls that answer within half a second. A callback that doesn't come in that time
    /// fails the test, which keeps a missing answer apart from a refusal.
    /// </summary>
    private static bool Ask(Action<Action<bool>> call)
    {
        bool? answer = null;
        call(result => answer = result);
        Headless.Run(0.5);
        Assert.NotNull(answer);
        return answer.Value;
    }

    /// <summary>
    /// Adapts calls with separate callbacks for success and failure, so that Ask can wait for them
    /// in the same way.
    /// </summary>
    private static bool Tell(Action<EmptyResult, Error> call) => Ask(result => call(() => result(true), (_, _) => result(false)));
}
