using System;
using System.Collections.Generic;
using System.Text;
using System.Text.Json;
using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <content>Joins tournaments. Each join includes an ascend. A player whose ascend is missing is removed from the tournament.</content>
public sealed partial class TournamentManager
{
    /// <summary>Whether the ascend that belongs to the join was done. Without this ascend, a player would have an unfair advantage.</summary>
    private static readonly Saved<bool> ascendAfterJoin = new("ascendAfterJoin", false);

    /// <summary>A removal that the service has not confirmed yet.</summary>
    private static readonly Saved<string> removal = new("removeFromTournamentData", "");

    /// <summary>The tournament that the player is being removed from, if it is still in the list.</summary>
    private static Tournament? leaving;

    /// <summary>Whether the player had ascended for an earlier tournament when they tried to join the present one.</summary>
    private static bool ascendedBefore;

    private static bool isJoining;
    private static bool hasBegunRun;
    private static Routine? check;

    /// <summary>Why a player is removed.</summary>
    public enum BanType
    {
        NotAscended = 3,
    }

    /// <summary>The best league that the player has reached. It decides their prizes in the tournament that they join.</summary>
    private static int PlayerRange => League.Of(PlayerDataController.maxRace.Value + 1).Index;

    public static bool AscendAfterJoin
    {
        get => ascendAfterJoin.Value;
        set => ascendAfterJoin.Value = value;
    }

    /// <summary>The league that decides the player's prizes. It stays the same after the join.</summary>
    public static int RangeOf(Tournament tournament) => tournament.timeToEnd != null || tournament.rewarded ? (int)tournament.rangeValue : PlayerRange;

    /// <summary>Joins the open tournament.</summary>
    public static void StartTournament()
    {
        // A removal without an answer is repeated, and would also end the new participation.
        if (Current is not { timeToEnd: null } tournament || removal.Value.Length > 0)
        {
            JoinTournamentFail(ErrorType.TournamentNotOpened, "");
            return;
        }
        GUIController.instance.ShowBlend();
        check?.Stop();
        isJoining = true;
        bool hasAscended = AscendAfterJoin;
        ascendedBefore |= hasAscended;
        AscendAfterJoin = false;
        PlayerPrefsController.SaveAll();
        ResetTournamentValue(tournament.name);
        string? player = PlayFabAuthentication.PlayFabId;
        PlayFabTournament.JoinTournament(tournament.name, PlayerRange, Succeed, Fail);

        void Succeed()
        {
            isJoining = false;
            // After a sign-in to another account, that account's run goes on.
            if (player == PlayFabAuthentication.PlayFabId)
                JoinTournamentSuccess();
            else
                World.One<GUIController>()?.HideBlend();
        }

        void Fail(ErrorType kind, string msg)
        {
            // After a lost answer, only a new list of tournaments can tell whether the player is in the tournament.
            if (hasAscended && kind is not (ErrorType.PlayFab or ErrorType.ServerScript) && player == PlayFabAuthentication.PlayFabId)
                AscendAfterJoin = true;
            JoinTournamentFail(kind, msg);
        }
    }

    public static void JoinTournamentSuccess()
    {
        justJoined = true;
        Sounds.Play("tournament_start");
        World.One<GUIController>()?.HideBlend();
        hasBegunRun = true;
        // The ascend saves this mark together with the new run.
        AscendAfterJoin = true;
        AscendManager.ASCEND_RESET();
    }

    /// <summary>Whether the run that begins now was started by joining a tournament. This is true only once for each join.</summary>
    public static bool TakeNewRun()
    {
        bool has = hasBegunRun;
        hasBegunRun = false;
        return has;
    }

    public static void JoinTournamentFail(ErrorType errorType, string msg)
    {
        isJoining = false;
        World.One<GUIController>()?.HideBlend();
        if (WrongSessionTicketPopup.AskIfElsewhere())
            return;
        World.One<GUIController>()?.failPopup.Tell("start_tournament_fail");
        LaterCalls.Add(ListScript, static () => Init(initResult));
    }

    /// <summary>Removes the player from their tournament. It is tried again until it works.</summary>
    /// <param name="banType">The reason.</param>
    /// <param name="eventData">More details for the service.</param>
    public static void RemoveFromTournament(BanType banType, Dictionary<string, string> eventData)
    {
        if ((Current is { timeToEnd: not null } joined ? joined : ToCollect) is not { } tournament)
            return;
        removal.Value = Encoding.UTF8.GetString(JsonValues.ToUtf8(new Dictionary<string, object?>
        {
            ["banType"] = (int)banType, ["eventData"] = eventData, ["tournamentsName"] = tournament.name,
        }));
        PlayerPrefsController.SaveAll();
        RemoveFromTournament();
    }

    /// <summary>Sends the removal that the service hasn't confirmed yet, if there is one.</summary>
    public static void RemoveFromTournament()
    {
        if (removal.Value.Length == 0)
            return;
        if (!PlayerPrefsManager.IsSettled)
        {
            // The removal may belong to another account than the one that is logged in.
            LaterCalls.Add(RemoveScript, RemoveFromTournament);
            return;
        }
        try
        {
            using JsonDocument json = JsonDocument.Parse(removal.Value);
            var why = (BanType)json.RootElement.GetProperty("banType").GetInt32();
            string name = json.RootElement.GetProperty("tournamentsName").GetString() ?? "";
            leaving = tournaments.Find(tournament => tournament.name == name);
            Dictionary<string, string> eventData = json.RootElement.Map("eventData", static value => value.GetString() ?? "") ?? [];
            eventData["Type"] = why.ToString();
            PlayFabTournament.RemoveFromTournament(name, eventData, RemoveFromTournamentSuccess, RemoveFromTournamentFail);
        }
        catch (Exception e) when (e is JsonException or KeyNotFoundException or InvalidOperationException)
        {
            Log.Warn("The removal from a tournament is unreadable: " + e.Message);
            removal.Value = "";
        }
    }

    public static void RemoveFromTournamentSuccess()
    {
        removal.Value = "";
        Init(null);
    }

    public static void RemoveFromTournamentFail(ErrorType errorType, string msg)
    {
        if (errorType is ErrorType.TournamentNotExist or ErrorType.PlayerNotInTournament)
            RemoveFromTournamentSuccess();
        else
            LaterCalls.Add(RemoveScript, RemoveFromTournament);
    }

    private static void RemoveWhoHasNotAscended()
    {
        check?.Stop();
        if (removal.Value.Length > 0)
            RemoveFromTournament();
        else if (!AscendAfterJoin && !isJoining && !LaterCalls.IsWaiting(ListScript))
            check = Instance.StartRoutine(RemoveWhenSettled());
    }

    /// <summary>Waits for the saved game first, because the ascend may be in a save from another computer.</summary>
    private static IEnumerator<Wait> RemoveWhenSettled()
    {
        while (!PlayerPrefsManager.IsSettled || World.One<GUIController>() == null)
            yield return null;
        if (AscendAfterJoin)
            yield break;
        RemoveFromTournament(BanType.NotAscended, []);
        if (ascendedBefore)
            AscendAfterJoin = true;
    }
}
