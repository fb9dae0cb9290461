/*
 * Shows one tutorial task at a time on a card that slides in and out. TaskTutorialController calls
 * Show once a task's delay is over, SetProgressBar when its progress is refreshed, and Hide when
 * it moves on. Whether the claim button is active is the state that ties these calls together:
 * Show clears it, EnableButtonClaim sets it once the task is done, and MakeRoom reads it for the
 * layout. A tap on the button only runs the action passed to Build; the card itself pays nothing.
 */
using System;
using Engine;
using Quorvi.Localization;

/// <summary>The card that shows the current task, its progress and its reward.</summary>
public sealed class TaskTutorialPopup : Component
{
    private const double SlideSeconds = 0.35;
    private const float Height = 82f;

    private static readonly Surface done = Surfaces.Glass with { Line = Palette.Mint, LineWidth = Look.Px(2f) };

    public Label taskDescription = null!;
    public Bar progressBar = null!;
    public ActionButton buttonClaim = null!;

    private Shape face = null!;
    private UiGroup group = null!;
    private Tween? slide;

    public static TaskTutorialPopup Build(Transform parent, Action claim)
    {
        // Leave room for the buttons at both sides of the road.
        Shape face = Pictures.Panel(parent, Surfaces.Glass, nameof(TaskTutorialPopup)).Strip(204f, Height, 74f, 74f);
        var card = face.Object.Add<TaskTutorialPopup>();
        card.face = face;
        card.group = face.Object.Add<UiGroup>();
        Shape tile = Pictures.Surface(face.Transform, TileSurfaces.Of(TileColor.Amber), "Tile").Held(Align.Left, 12f, 0f, 52f, 52f);
        Pictures.Icon(tile.Transform, "list-checks").Filling(9f, 9f, 9f, 9f);
        card.taskDescription = Texts.Add(face.Transform, "", Look.Body, name: "Task").Filling(76f, 8f, 12f, 36f).Heavy().Wrapped();
        card.progressBar = Bar.Create(face.Transform, BarFill.Ice).LowerStrip(10f, 22f, 76f, 14f);
        card.buttonClaim = ActionButton.Create(face.Transform, "ClaimTask", "", ButtonKind.Step, Look.Body).Held(Align.Right, 10f, 0f, 104f, 56f);
        card.buttonClaim.Clicked += claim;
        face.Object.Active = false;
        return card;
    }

    public void Show(TutorialTask task)
    {
        taskDescription.Text = Describe(task);
        progressBar.Object.Active = task.showProgressBar;
        buttonClaim.Object.Active = false;
        face.Surface = Surfaces.Glass;
        // Must follow the two Active assignments above, because the text's margins are computed
        // from them.
        MakeRoom();
        Object.Active = true;
        Slide(shows: true);
    }

    public void Hide() => Slide(shows: false);

    public void SetProgressBar(TutorialTask task)
    {
        bool isDone = task.IsDone;
        progressBar.Object.Active = task.showProgressBar && !isDone;
        // A task that needs 0 gets a full bar instead of a division by zero; 3 of 4 gives 0.75.
        progressBar.Value = isDone || task.progressNeeded <= 0f ? 1f : task.currentProgress / task.progressNeeded;
        progressBar.Text = $"{NumberText.Of(task.currentProgress, "0.##")} / {NumberText.Of(task.progressNeeded, "0.##")}";
        if (isDone)
            EnableButtonClaim(task);
        MakeRoom();
    }

    /// <summary>The text of a task, or its id if there is no such text. Wrong placeholders stay as they are.</summary>
    internal static string Describe(TutorialTask task)
    {
        string id = task.messageTranslationId ?? "";
        string text = LocalizationManager.Get(id)?.Text ?? id;
        // Without parameters the length is null, the comparison is false and the loop is skipped.
        for (int i = 0; i < task.messageParams?.Length; i++)
        {
            string value = task.messageParams[i]?.text ?? "";
            bool isId = value.Length > 0 && task.messageParams[i]!.isTranslationId;
            // For i = 0 the interpolated string is "{0}", since doubled braces stand for literal
            // ones.
            text = text.Replace($"{{{i}}}", isId ? LocalizationManager.GetText(value) : value, StringComparison.Ordinal);
        }
        return text;
    }

    private void EnableButtonClaim(TutorialTask task)
    {
        // SetProgressBar comes here on each refresh of a finished task. Without this check the
        // button would pop again every time.
        if (buttonClaim.Object.Active)
            return;
        bool pays = task.RewardType is not (TaskRewardType.None or TaskRewardType.AscendUnlock);
        string text = LocalizationManager.GetText(pays ? "tournament_finished_button" : "tournament_finish_button");
        if (SpriteHolder.instance.GetTutorialRewardSprite(task.RewardType) is Icon icon)
        {
            // An amount of 1 or less shows only the icon. Cash goes through CashOf, so the label
            // includes the same multiplier as the payment; other amounts are rounded down, so 2.7
            // reads 2.
            string amount = task.taskRewardAmount <= 1.0 ? ""
                : " " + (task.RewardType == TaskRewardType.Soft ? TaskTutorialController.CashOf(task).GetAmount() : NumberText.Of(Math.Floor(task.taskRewardAmount), "0"));
            text += $"\n<icon={icon.Name}>{amount}";
        }
        buttonClaim.Text = text;
        buttonClaim.Object.Active = true;
        face.Surface = done;
        Motion.Pop(buttonClaim);
    }

    private void MakeRoom() => taskDescription.Filling(76f, 8f, buttonClaim.Object.Active ? 122f : 12f, progressBar.Object.Active ? 36f : 8f);

    private void Slide(bool shows)
    {
        // Stops a fade-out that is still running, whose end would otherwise deactivate a card that
        // was just shown again.
        slide?.Stop();
        // When hiding, this releases input at once, before the fade has finished.
        group.BlocksInput = shows;
        slide = Tween.Run(
            this, SlideSeconds,
            t =>
            {
                // Runs from 0 (hidden) to 1 (in place): at 0.25 the card has a quarter of its
                // opacity and is shifted by 22.5 of the 30 units.
                float there = shows ? t : 1f - t;
                group.Opacity = there;
                Rect.Shift = Look.Px(0f, (1f - there) * 30f);
            },
            Ease.OutCubic, done: shows ? null : () => Object.Active = false);
    }
}
