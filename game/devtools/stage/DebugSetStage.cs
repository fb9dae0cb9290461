/*
 * Keeps the chosen stage, at first the saved one. AddStageNumber and SubStageNumber change only
 * Stage; OnStep brings the label up to date, and SetStage loads the race there.
 */
using System;
using System.Globalization;
using Engine;

/// <summary>Chooses a stage, and begins the race there.</summary>
public sealed class DebugSetStage : Component
{
    public Label stageNumberText = null!;

    /// <summary>
    /// Starts at 0, which Stage can't be, so the first step fills the label.
    /// </summary>
    private int shown;

    public static DebugSetStage? instance => World.One<DebugSetStage>();

    /// <summary>Never below 1: there is no such stage.</summary>
    public int Stage
    {
        get;
        set => field = Math.Max(1, value);
    } = 1;

    public void Init() => Stage = StagesManager.LoadCurrentStage().stageNumber;

    public void AddStageNumber(int i) => Stage += i;

    /// <summary>
    /// From stage 5, taking 10 gives 1, not -5.
    /// </summary>
    public void SubStageNumber(int i) => Stage -= i;

    public void SetStage()
    {
        StagesManager.Reset(Stage, 1);
        GameManager.gameModeEnum = GameModeEnum.Normal;
        ReloadBlend.LoadRace();
    }

    protected override void OnCreated() => Init();

    protected override void OnStep()
    {
        if (shown == Stage)
            return;
        shown = Stage;
        stageNumberText.Text = Stage.ToString(CultureInfo.InvariantCulture);
    }
}
