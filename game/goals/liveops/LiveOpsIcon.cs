/*
 * Keeps a small pill up to date with the points that one kind of task would bring now. Create
 * builds the pill hidden, and a routine started in OnEnabled asks LiveOpsConfigController again
 * every second. SetAdditionalId switches to another id of the same task type and refreshes at
 * once.
 */
using System.Collections.Generic;
using Engine;

/// <summary>Shows "x50" beside an action that earns points for the running event. Hidden while the action earns none.</summary>
public sealed class LiveOpsIcon : Component
{
    private const float RefreshSeconds = 1f;

    private Shape background = null!;
    private Label currencyAmount = null!;
    private LiveOpsTaskType taskType;
    private int additionalId;

    public static LiveOpsIcon Create(Transform parent, LiveOpsTaskType taskType, int additionalId = 0)
    {
        SceneObject o = SceneObject.Ui("EventPoints", parent);
        o.Rect.Size = Look.Px(62f, 24f);
        Shape face = Pictures.Surface(o.Transform, Surfaces.Pill, "Pill").Filling();
        face.Object.Active = false;
        Label amount = Texts.Add(face.Transform, "", Look.Caption, align: Align.Center, name: "Amount").Filling(4f, 0f, 4f);
        var icon = o.Add<LiveOpsIcon>();
        (icon.background, icon.currencyAmount, icon.taskType, icon.additionalId) = (face, amount, taskType, additionalId);
        return icon;
    }

    public void SetAdditionalId(int id)
    {
        additionalId = id;
        RefreshIcon();
    }

    public void RefreshIcon()
    {
        int points = LiveOpsConfigController.GetPointsForTaskType(taskType, additionalId);
        // Only the child pill is switched off. The component's own object stays active, so the
        // routine runs on and can show the pill again.
        background.Object.Active = points > 0;
        if (points > 0)
            currencyAmount.Text = "<icon=" + LiveOpsController.currentConfigData!.currencyIcon + "> x" + points;
    }

    protected override void OnEnabled() => StartRoutine(Watch());

    private IEnumerator<Wait> Watch()
    {
        // Waits once before the first refresh, because Create assigns the labels only after Add
        // has returned.
        yield return null;
        while (true)
        {
            RefreshIcon();
            yield return new WaitForSeconds(RefreshSeconds);
        }
    }
}
