using System;
using System.Globalization;
using Engine;

/// <summary>
/// Logs each completed division once per run, and whether there is an open tournament that the player hasn't joined.
/// </summary>
public static class TournamentsAnalytics
{
    /// <summary>The start of the keys for divisions that were logged. The number of ascends follows it.</summary>
    private const string Reported = "tournamentAnalytics_";

    private static readonly string[] metals = ["bronze", "silver", "golden", "diamond"];

    private static int leagueIndex;

    /// <summary>The name of the league in the events. Beyond the last league it doesn't change any more.</summary>
    private static string league = "";

    private static string KeyOfRun => string.Create(CultureInfo.InvariantCulture, $"{Reported}{AnalyticsCounters.instance.ascendCount}_");

    public static bool worldTournamentNotJoin
    {
        set => Report("_worldTournamentNotJoin", "w_tournament_not_join", value);
    }

    public static bool regionalTournamentNotJoin
    {
        set => Report("_regionalTournamentNotJoin", "r_tournament_not_join", value);
    }

    public static bool vipTournamentNotJoin
    {
        set => Report("_vipTournamentNotJoin", "v_tournament_not_join", value);
    }

    /// <summary>The present stage is the first of a division.</summary>
    public static bool StageChange() => StagesManager.LoadCurrentStage().stageNumber is > 0 and int stage && League.Of(stage).StageInDivision == 0;

    public static void TrySendAnalytics()
    {
        int division = CalculateTournamentIndex();
        if (Settings.GetInt(KeyOf(division)) == 0)
            SendAnalytics();
    }

    public static void SendAnalytics()
    {
        int division = CalculateTournamentIndex();
        PlayerAmountController wallet = PlayerAmountController.Instance;
        Events.Log(EventName(division), LogTo.Both,
        [
            new EventParameter("soft_amount", wallet.SoftAmount.GetAmount()),
            new EventParameter("hard_amount", wallet.PremiumAmount.GetValue()),
            new EventParameter("collector_amount", wallet.CollectAmount.GetValue()),
            new EventParameter("guild_coins_amount", wallet.GuildAmount.GetValue()),
            new EventParameter("car_amount", (long)CarManager.Instance.GetUnlockCarsCount()),
            new EventParameter("car_id", (long)AnalyticsCounters.instance.car_id),
        ]);
        // Delete the keys of earlier runs. They aren't read again, and there would be thousands of them.
        string run = KeyOfRun;
        Settings.DeleteAll(key => key.StartsWith(Reported, StringComparison.Ordinal) && !key.StartsWith(run, StringComparison.Ordinal));
        Settings.SetInt(KeyOf(division), 1);
    }

    /// <summary>The division just completed, from 1 to 10.</summary>
    public static int CalculateTournamentIndex()
    {
        var done = League.Of(StagesDataController.LoadCurrentStageNumber() - 1);
        leagueIndex = done.Index;
        return done.Division + 1;
    }

    public static string EventName(int stage)
    {
        if (leagueIndex is >= 0 and < League.Count)
            league = metals[leagueIndex / 5] + "_" + League.Of(League.FirstStageOf(leagueIndex)).Numeral;
        return $"tournament_{stage.ToString(CultureInfo.InvariantCulture)}_{league}_complete";
    }

    private static string KeyOf(int division) => string.Create(CultureInfo.InvariantCulture, $"{KeyOfRun}{division}_{leagueIndex}");

    /// <summary>Reports a value only if it has changed.</summary>
    private static void Report(string key, string property, bool value)
    {
        if (Settings.GetInt(key) == (value ? 1 : 0))
            return;
        Settings.SetInt(key, value ? 1 : 0);
        PlatformAnalytics.SetUserProperty(property, value.ToString());
    }
}
