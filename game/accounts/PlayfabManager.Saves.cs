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

    /// <summary>Another device has saved a game of this player.</summary>
    public event PlayerPrefsDataResult? playerPrefstDifferentDevices;

    /// <summary>The player has yet to say which of two saved games goes on.</summary>
    public bool IsAsking => question is { IsDone: false };

    /// <summary>Begins the race anew with the saved state that is there now.</summary>
    public void Reload()
    {
        GUIController.instance.loaderBlendTemplate.Create();
        PlayerAmountController.Instance.SoftAction = null;
        PlayerPrefsController.Init();
        TournamentManager.ForgetScores();
        Time.timeScale = 1f;
        // The race goes on where this state left it, as after a start of the app.
        GameManager.firstStageInSession = true;
        Scenes.Load(SceneNames.Track);
    }

    /// <summary>The settings were damaged: looks whether the game's own service still has the player and his progress.</summary>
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

    /// <summary>After each login, and again until it has succeeded.</summary>
    private void CompareSaves()
    {
        nextComparison?.Stop();
        question?.Stop();
        // Whoever moves to another account takes its copy.
        if (IsMoving)
            return;
        PlayerPrefsManager.Init(PlayerPrefsInitSuccess, PlayerPrefsInitDifferentDevices, PlayerPrefsInitFail);
    }

    private void PlayerPrefsInitSuccess()
    {
        comparisonPauses.Reset();
        bool isReplaced = false;
        void Note() => isReplaced = true;
        PlayerPrefsController.Replaced += Note;
        PlayerPrefsController.Init();
        PlayerPrefsController.Replaced -= Note;
        // A race that is still being built has read some of the old state already.
        if (isReplaced)
            CallLater(Reload, GUIController.Ready);
    }

    private void PlayerPrefsInitFail(ErrorType kind, string message)
    {
        // A new login compares by itself.
        if (PlayFabAuthentication.LoggedIn && kind != ErrorType.WrongSessionTicket)
            nextComparison = CallLater(CompareSaves, new WaitForSeconds(comparisonPauses.Next()));
    }

    private void PlayerPrefsInitDifferentDevices(PlayerPrefsData data)
    {
        comparisonPauses.Reset();
        question?.Stop();
        // The window may be open since before he played elsewhere: an answer would be about a copy that is out of date.
        if (World.One<GUIController>() is { playerPrefsConflictPopup: { isActive: true } open })
            open.Show(data);
        question = StartRoutine(Ask(data));
    }

    /// <summary>The race asks the player, and a new race does so again, until there is an answer.</summary>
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
