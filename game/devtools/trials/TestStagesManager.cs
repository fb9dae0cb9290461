using Engine;

/// <summary>Loads the stage that the player is in, and any other stage by its number.</summary>
public sealed class TestStagesManager : Component
{
    public int StageID = 1;
    public Stage? currentStage;
    public Stage? stage;

    public void UpdateStage() => stage = StagesManager.LoadStage(StageID);

    protected override void OnStart()
    {
        StagesManager.Init();
        currentStage = StagesManager.LoadCurrentStage();
    }

    protected override void OnStep() => UpdateStage();
}
