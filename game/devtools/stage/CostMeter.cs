using Engine;

/// <summary>Shows on its label which parts of a frame and which components took the most time in the last second.</summary>
public sealed class CostMeter : Component
{
    private Label text = null!;

    protected override void OnCreated() => text = Object.Need<Label>();

    protected override void OnEnabled()
    {
        Loop.Costs = new FrameCosts();
        CallEvery(1f, Tell);
    }

    protected override void OnDisabled() => Loop.Costs = null;

    private void Tell()
    {
        text.Text = Loop.Costs?.Report() ?? "";
        Loop.Costs = new FrameCosts();
    }
}
