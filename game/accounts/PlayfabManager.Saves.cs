using System;
using System.Collections.Generic;
using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>The saved state and its copy in the cloud.</summary>
public sealed partial class PlayfabManager
{
    private const float QuestionInterval = 0.5f;

    private readonly RetryPauses comparisonPauses = new();
    private Routine? nextComparison;
    private Routine? question;

    /// <summary>Asks the race to let the player choose between two saved games. Raised again until there is an answer.</summary>
    public event PlayerPrefsDataResult? playerPrefstDifferentDevices;

    /// <summary>Whether the player still has to choose between two saved games.</summary>
    public bool IsAsking => question is { IsDone: false };

    /// <summary>Starts the race again with the cloud's copy, which has replaced the saved state here.</summary>
    public void Reload()
    {
        PlayerAmountController.Instance.SoftAction = null;
        // First read the new state. If the game is being closed, nothing of the replaced one may be saved any more.
        PlayerPrefsController.Init();
        TournamentManager.ForgetScores();
        Time.timeScale = 1f;
        // The race goes on where this state left it, as after a start of the app.
        GameManager.firstStageInSession = true;
        ReloadBlend.LoadRace();
        AddSoftFromOff.GoOnWithCopy(PlayerPrefsManager.CopyLastPlayed);
    }

    /// <summary>Called if all settings files were unreadable: tries to load the progress from the service inside the game.</summary>
    public void FindLost(Action<bool> result)
    {
        if (BackendAddress.Server == null)
            PlayFabAuthentication.LoginWithLostID(TakeCopy, Fail);
        else
            result(false);

        void TakeCopy()
        {
            ReadSettings();
            PlayerPrefsManager.GetPrefsFromServer(GoOn, Fail);
        }

        void GoOn()
        {
            PlayerPrefsController.Init();
            result(!PlayerPrefsManager.IsEmpty);
        }

        void Fail(ErrorType kind, string message) => result(false);
    }

    /// <summary>Compares the saved state with its copy in the cloud. Runs after each login, and again until it has succeeded.</summary>
    private void CompareSaves()
    {
        nextComparison?.Stop();
        question?.Stop();
        // A player who moves to another account gets that account's copy instead.
        if (IsMoving)
            return;
        PlayerPrefsManager.Init(PlayerPrefsInitSuccess, PlayerPrefsInitDifferentDevices, PlayerPrefsInitFail);
        SendNewName();
    }

    private void PlayerPrefsInitSuccess()
    {
        comparisonPauses.Reset();
        bool isReplaced = false;
        void Note() => isReplaced = true;
        PlayerPrefsController.Replaced += Note;
        PlayerPrefsController.Init();
        PlayerPrefsController.Replaced -= Note;
        // A race that is still being built has already read some of the old state: reload it once it is ready.
        if (isReplaced)
            CallLater(Reload, GUIController.Ready);
    }

    private void PlayerPrefsInitFail(ErrorType kind, string message)
    {
        // Without a login, don't try again here: the next login calls CompareSaves.
        if (PlayFabAuthentication.LoggedIn && kind != ErrorType.WrongSessionTicket)
            nextComparison = CallLater(CompareSaves, new WaitForSeconds(comparisonPauses.Next()));
    }

    private void PlayerPrefsInitDifferentDevices(PlayerPrefsData data)
    {
        comparisonPauses.Reset();
        question?.Stop();
        // The window may still show an older copy, from before the player went on playing elsewhere: give it the new one.
        if (World.One<GUIController>() is { playerPrefsConflictPopup: { isActive: true } open })
            open.Show(data);
        question = StartRoutine(Ask(data));
    }

    /// <summary>Lets the race ask the player. If the race is loaded again before there is an answer, it asks again.</summary>
    private IEnumerator<Wait> Ask(PlayerPrefsData data)
    {
        while (!PlayerPrefsManager.IsSettled)
        {
            if (World.One<GUIController>() is { playerPrefsConflictPopup: not { isActive: true } })
                playerPrefstDifferentDevices?.Invoke(data);
            yield return new WaitForSeconds(QuestionInterval);
        }
    }
}
