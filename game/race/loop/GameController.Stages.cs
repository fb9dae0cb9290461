using System;

/// <summary>Puts stages, waves and bosses on the road.</summary>
public sealed partial class GameController
{
    /// <summary>How many cars a farming wave has on the road at a time.</summary>
    private const int MaxSpawnedOpponent = 7;

    public int maxOpponents = Stage.Size;
    public int maxopponentBoss = 1;
    public int spawnedOpponent;

    /// <summary>Puts the remaining opponents of a stage on the road.</summary>
    public void InitStage(Stage stageToInit)
    {
        Time.timeScale = 1f;
        ClearRoad();
        maxOpponents = stageToInit.opponents.Count;
        int first = 0;
        if (GameManager.firstStageInSession)
        {
            // Even with a damaged save, at least the boss is put on the road.
            first = Math.Clamp(GameManager.opponentsInLastSession, 0, stageToInit.opponents.Count - 1);
            maxOpponents -= first;
        }
        for (int i = first; i < stageToInit.opponents.Count; i++)
        {
            Opponent opponent = stageToInit.opponents[i];
            CashTruck.Roll(opponent);
            SpawnNext(opponent).SetPositionText(stageToInit.opponents.Count - 1 - i);
        }
        OpponentsController.Instance.opponentsInStage = stageToInit.opponentsInStage;
        SetTournamentAndGP(stageToInit.stageNumber, tournamentAnim: true);
        InitReward(1);
        TutorialController.StartCardTutorial();
        TutorialController.StartAscendTutorial();
        GameManager.firstStageInSession = false;
        if (!TutorialController.IsRunning)
            StandardRater.Instance.Show("show_apprater_1");
        GUIController.instance.InitGuildButton();
        GUIController.instance.InitTournamentButton();
        if (MenuPanel.instance.menuPanelEnum == MenuPanelEnum.SkillsMenu)
            SkillItemsController.instance?.ascendButton.Refresh();
        TaskTutorialController.CheckStarterPackUnlocked();
    }

    /// <summary>Puts a farming wave on the road: copies of the last opponent beaten.</summary>
    public void InitOpponents(Opponent? opponent)
    {
        ClearRoad();
        opponent ??= StagesDataController.LoadOpponent(1);
        for (int i = 0; i < MaxSpawnedOpponent; i++)
        {
            CashTruck.Unload(opponent);
            StagesManager.SaveOpponentProgress(opponent, 0f);
            SpawnNext(opponent).SetPositionIcon();
        }
        StartQueue(1, StagesDataController.LoadCurrentStageNumber());
        TutorialController.StartCardTutorial();
        TutorialController.StartAscendTutorial();
    }

    /// <summary>Puts the boss of a stage on the road, alone and at full strength.</summary>
    public void InitBossBattle(Stage stageToInit)
    {
        ClearRoad();
        maxOpponents = maxopponentBoss;
        Opponent boss = stageToInit.opponents[^1];
        StagesManager.SaveOpponentProgress(boss, 1f);
        SpawnNext(boss).SetPositionText(0);
        OpponentsController.Instance.opponentsInStage = Stage.Size;
        StartQueue(stageToInit.stageNumber, stageToInit.stageNumber);
    }

    /// <summary>Adds a car at the far end of the queue, unless all cars of the stage were already placed.</summary>
    public void SpawnNewOpponent()
    {
        bool farming = GameManager.gameModeEnum == GameModeEnum.Farming;
        if (!farming && spawnedOpponent >= maxOpponents)
            return;
        CarSpawner.instance.ResetPos(OpponentsController.Instance.lastOnStage!.Transform);
        if (farming)
        {
            SpawnNext(StagesManager.GetLastDefeatedOpponent() ?? StagesDataController.LoadOpponent(1)).SetPositionIcon();
            return;
        }
        Opponent opponent = StagesManager.LoadCurrentStage().opponents[spawnedOpponent];
        StagesManager.SaveOpponentProgress(opponent, 0f);
        SpawnNext(opponent);
    }

    /// <summary>Shows the league, and with <paramref name="tournamentAnim"/> also the progress in the division.</summary>
    public void SetTournamentAndGP(int stageNumber, bool tournamentAnim)
    {
        GUIController gui = GUIController.instance;
        League now = League.Of(stageNumber);
        gui.competitionMenuView?.SetLeague(now.Index + 1);
        if (!tournamentAnim)
            return;
        if (now.StageInDivision == 0)
            gui.competitionMenuView?.TournamentAnimation(now.Division);
        gui.tournamentProgress?.SetProgress(now.StageInDivision);
    }

    /// <summary>Shows the new league at the next good moment, if the player is still in the league's first stage.</summary>
    /// <param name="finishedLeague">The number of the passed league, from 1. It is also the index of the new league, from 0.</param>
    public void NewLeagueInit(int finishedLeague) => Doorbell.Ring(
        Visitor.League,
        () =>
        {
            GUIController.instance.ShowCompetition();
            GUIController.instance.competition?.NewLeagueAnimation(finishedLeague);
        },
        () => StagesDataController.LoadCurrentStageNumber() == League.FirstStageOf(finishedLeague));

    private void ClearRoad()
    {
        // After a victory that isn't celebrated, the race goes on without a fade. In a rush, the last fade doesn't hide the road any longer, either.
        BossResult result = BossResult.instance;
        if (!result.IsGlance)
            blend?.ShowBlend();
        else if (!result.IsSpeaking)
            blend?.CutShort();
        StopAllRoutines();
        CarSpawner.instance.ResetPos();
        spawnedOpponent = 0;
    }

    private OpponentController SpawnNext(Opponent opponent)
    {
        CarSpawner.instance.MoveSpawner(distanceValue);
        OpponentController car = CarSpawner.instance.SpawnCar(opponent);
        spawnedOpponent++;
        OpponentsController.Instance.lastOnStage = car;
        car.SetPathOffset(TrackController.instance.RandomOffset());
        return car;
    }

    private void StartQueue(int rewardStage, int stageNumber)
    {
        SetTournamentAndGP(stageNumber, tournamentAnim: false);
        InitReward(rewardStage);
        InitFirstOpponent();
        GameManager.firstStageInSession = false;
    }
}
