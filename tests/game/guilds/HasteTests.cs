/*
 * Plays 400 random steps against a test service that loses or delays calls, then lets everything
 * settle and compares the wallet with what was bought and won. BeginWithGuildAndEndedCup first
 * leaves the player in a guild with a cup's prize waiting. The loop then changes the state of the
 * shared service, and PressSomething and PressInGuild turn random numbers into GUI actions. The
 * sums at the end hold only after the service has been healed and released and the pending calls
 * have had time to finish.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Quorvi.PlayFabPhotonPlugin;
using Xunit;

namespace Game.Tests;

/// <summary>A player presses buttons in haste on a bad connection. Each purchase and prize is paid once, and no window waits for ever.</summary>
public class HasteTests : RaceTest
{
    private const int Diamonds = 130;
    private const int HourOfBoost = 30;

    /// <summary>Diamonds that the player now and then spends on something else.</summary>
    private const int Trifle = 10;

    private static readonly string[] scripts =
        ["AddGuildTime", "GetMyGuildData", "UpdateExp", "GetMessages", "SendMessageAndRefresh", "CollectReward", "GetTournament", "SubmitTournamentValue", "GetAllTournamentsConfiguration"];

    private readonly TestService service = new();

    private static GUIController Gui => GUIController.instance;

    private static PlayerAmountController Wallet => PlayerAmountController.Instance;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    public void QuickPressesOnABadConnectionArePaidOnce(int seed)
    {
        // The setup hands out 500 diamonds before the guild is created. Setting the purse
        // afterwards keeps whatever is left of them out of the final sum.
        List<Reward> brackets = BeginWithGuildAndEndedCup();
        Wallet.PremiumAmount = Diamonds;
        (BigNumber tickets, int blueprints) = (Wallet.CollectAmount, GarageManager.Instance.GrageBlueprints);
        int spent = 0;
        // The same seed repeats the same steps, so a failing case can be run again. An added or
        // moved call to random changes what each seed plays from there on.
        var random = new Random(seed);
        for (int i = 0; i < 400; i++)
        {
            // About once in 12 steps, each name has an even chance of being lost. Losses add up
            // until the next Clear, because UnionWith only adds.
            if (random.Next(12) == 0)
                service.Lost.UnionWith(scripts.Where(_ => random.Next(2) == 0));
            if (random.Next(8) == 0)
                service.Lost.Clear();
            if (random.Next(10) == 0)
                service.Slow.UnionWith(scripts);
            if (random.Next(6) == 0)
                service.Release();
            // The test spends these diamonds itself, so they are counted in spent. The check of
            // the balance keeps this step from pushing the purse below zero, which would trip the
            // assertion below.
            if (random.Next(10) == 0 && Wallet.PremiumAmount >= Trifle)
            {
                Wallet.PremiumAmount -= Trifle;
                spent += Trifle;
            }
            PressSomething(random.Next(12));
            // Three steps in four last only 0.2 seconds, so the next press often comes while a
            // call is still pending. The others last from 0 to 7 whole seconds.
            Headless.Run(random.Next(4) == 0 ? random.Next(8) : 0.2);
            Assert.True(Wallet.PremiumAmount.GetValue() >= 0.0, $"{Wallet.PremiumAmount} diamonds after step {i}");
        }
        // Calls must get through again before the long run, or a pending purchase or prize could
        // stay open and the sums below would not be final.
        service.Lost.Clear();
        service.Release();
        Headless.Run(60);
        Gui.CloseAllWindows();
        Headless.Run(5);
        Gui.CloseAllWindows();
        Gui.OpenGuildPane();
        Headless.Run(25);
        Gui.mainGuildPopup.OpenChat();
        Headless.Run(25);
        // A spinner that still turns means a window that waits for ever. Selecting the parents'
        // names makes the failure message say which one.
        Assert.Empty(World.All<Spinner>().Where(static wheel => wheel.Object.ActiveInTree).Select(static wheel => wheel.Transform.Parent!.Object.Name));
        Assert.Null(TournamentManager.ToCollect);

        Reward won = brackets.Find(static bracket => bracket.Holds(0));
        int Count(string code) => won.prizes.Where(prize => prize.name == code).Sum(static prize => prize.count);
        // The counter is in seconds and the division drops the rest, so 7200 gives 2 hours. This
        // is the guild's own record of the purchases, independent of the wallet.
        int hours = GuildManager.MyGuildData!.guildData!.playerList!.Find(static player => player.playfabID == PlayFabAuthentication.PlayFabId).Counter(GuildManager.playerTimeKey) / 3600;
        // At least one hour must have been bought, or the run would prove nothing about purchases.
        Assert.InRange(hours, 1, 12);
        // With 2 hours booked, one trifle spent and no "p" prize, 130 - 60 - 10 leaves 60
        // diamonds. A purchase paid twice but booked once would leave 30.
        Assert.Equal(Diamonds + Count("p") - (hours * HourOfBoost) - spent, Wallet.PremiumAmount.GetValue());
        Assert.Equal((tickets + Count("c"), blueprints + Count("b")), (Wallet.CollectAmount, GarageManager.Instance.GrageBlueprints));
    }

    private static void PressSomething(int what)
    {
        switch (what)
        {
            case 0:
                Gui.CloseAllWindows();
                Gui.OpenGuildPane();
                break;
            case 1:
                Gui.CloseAllWindows();
                TournamentManager.OpenTournamentPopup();
                break;
            case 2 or 3:
                if (Gui.activeTournamentPopup.isActive)
                    Gui.activeTournamentPopup.FinishTournament();
                break;
            case 4:
                Gui.BackAction();
                break;
            // Numbers 5 to 11 go to the guild window. There 9, 10 and 11 share the pay button, so
            // paying is the most frequent press.
            default:
                PressInGuild(what);
                break;
        }
    }

    private static void PressInGuild(int what)
    {
        // An open failure message is closed first, even when the guild window turns out to be
        // closed and nothing else is pressed.
        if (Gui.failPopup.isActive)
            Gui.failPopup.Close();
        MainGuildPopup window = Gui.mainGuildPopup;
        if (!window.isActive)
            return;
        switch (what)
        {
            case 5:
                window.OpenMembers();
                break;
            case 6:
                window.OpenChat();
                break;
            case 7:
                window.chatPane.inputText.Text = "Hello!";
                window.chatPane.EnterText();
                break;
            case 8:
                window.OpenSummary();
                break;
            default:
                if (window.summaryPane.Object.Active)
                    window.summaryPane.PayButtonAction();
                break;
        }
    }

    /// <summary>The player leads a guild, and has won a cup whose prize waits.</summary>
    private List<Reward> BeginWithGuildAndEndedCup()
    {
        new Computer(service).SwitchOn();
        NetworkState.Ask = static () => true;
        OpenRace();
        PlayerDataController.AscendsCount = 1;
        TournamentManager.AscendAfterJoin = true;
        // StartTournament needs a current tournament, which arrives only some time after the race
        // has opened.
        RunUntil(static () => TournamentManager.Current != null, 30);
        TournamentManager.StartTournament();
        RunUntil(static () => TournamentManager.Current?.Ends != null && World.One<GUIController>() != null, 40);
        Headless.Run(1);
        Tournament cup = TournamentManager.Current!;
        TournamentManager.SetTournamentValue(cup.name, 900, TournamentManager.SubmitType.Last);
        // Moves the clock 25 hours on, so that the cup ends with the submitted 900 and its prize
        // becomes collectable. The assertion at the end makes sure of it.
        Clock.SetDate(Clock.UtcNow.AddHours(25));
        Headless.Run(5);
        Wallet.PremiumAmount = 500;
        GuildManager.CreateGuild("Haste", 0, Color.White, null);
        Headless.Run(30);
        Assert.True(GuildManager.IsPlayerInGuild && TournamentManager.RewardToCollect);
        return cup.GetRewards(0f);
    }
}
