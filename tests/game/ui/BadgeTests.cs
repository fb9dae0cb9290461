/*
 * Takes one running race through a table of events and checks after each one which mark the named
 * button carries. The rows share a single game and run from top to bottom, so a row relies on what
 * earlier rows left behind: a prize can be claimed only after the event has begun and points were
 * added. Moving or removing a row can therefore change the count that later rows expect.
 */
using System;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>The marks on the buttons of the race. Players learn that a red counter means prizes, so nothing else may be counted.</summary>
public sealed class BadgeTests : RaceTest
{
    [Fact]
    public void PrizesAreCountedAndEverythingElseIsADot()
    {
        OpenRace();
        PlayerDataController.AscendsCount = 1;
        PremiumShopController.freeBlueprintUnlocksTime = Clock.UtcNow.AddDays(9).Ticks;
        // Local functions rather than variables, because the event begins only in the fifth row
        // and values read here would be from before it.
        LiveOpsProgress Event() => LiveOpsConfigController.Instance.Progress!;
        LiveOpsPrize[] Ladder() => [.. LiveOpsConfigController.Instance.config!.prizes];
        foreach ((string button, string news, Action happens, int count) in ((string, string, Action, int)[])
        [
            ("TabShop", "a boost", static () => PerkManager.Instance.Add(PerkType.Soft, 1), Badge.Dot),
            ("TabShop", "free blueprints, while there is a dot", static () => BlueprintsPacksController.blueprintsToCollect = 1, 1),
            ("TabCards", "tickets for a box", static () => PlayerAmountController.Instance.CollectAmount = BoxesContainer.Instance.GetBox(BoxType.Iron).collectCost, Badge.Dot),
            ("TabCards", "a card to upgrade", static () => CardManager.Instance.AddRareCard(BasicUpgradeType.SteeringWheel, 50), 1),
            ("hud_event", "the beginning", BeginEvent, Badge.Dot),
            ("hud_event", "a look at the event", LookAtEvent, 0),
            ("hud_event", "points for two prizes", () => LiveOpsConfigController.AddProgress(Ladder()[1].points), 2),
            ("hud_event", "a claimed prize", () => Event().Claim(Ladder()[0]), 1),
            ("hud_cup", "a cup to join", static () => GUIController.instance.tournamentButton!.SetState(TournamentButtonState.JoinToTournament), Badge.Dot),
            ("hud_cup", "a finished cup", static () => GUIController.instance.tournamentButton!.SetState(TournamentButtonState.GetReward), 1),
            ("hud_season", "the free pack", ChristmasPackController.RefreshPackButton, 1),
            ("hud_season", "the taken pack", ChristmasPackData.AddFreePackReward, 0),
        ])
        {
            happens();
            // Searched anew in each row, after the event, by climbing from each badge to a parent
            // with the button's name.
            Badge badge = World.All<Badge>().Find(badge => IsOn(badge.Transform, button))!;
            // Stops as soon as the count fits and gives up after two seconds. A wrong count is
            // then reported by the assertion below, whose tuple also names the row.
            Headless.Run(2, () => badge.Count == count);
            Assert.Equal((button, news, count, count != 0), (button, news, badge.Count, badge.Object.Active));
        }
    }

    /// <summary>
    /// Tests the part itself, then its parents one by one; running out of parents means no.
    /// </summary>
    private static bool IsOn(Transform? part, string button) => part != null && (part.Object.Name == button || IsOn(part.Parent, button));

    private static void LookAtEvent()
    {
        LiveOpsController.instance!.OpenLiveOpsButton();
        GUIController.instance.CloseAllWindows();
    }

    private static void BeginEvent()
    {
        // The event has to have begun already, so it starts yesterday: on 5 March 2026 this gives
        // 04032026. The invariant culture keeps the calendar and digits independent of the
        // computer.
        string day = Clock.UtcNow.AddDays(-1).ToString("ddMMyyyy", System.Globalization.CultureInfo.InvariantCulture);
        FirebaseRemoteHelper.LiveOpsConfig = Assets.Text("documents/LiveOps/BalloonFestival.json").Replace("01012026", day, StringComparison.Ordinal);
    }
}
