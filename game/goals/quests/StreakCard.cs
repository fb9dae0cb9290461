/*
 * Create builds the row once, with empty labels, and hands the reward label and the button to a
 * ChallengeClaimButton. Refresh then fills everything from its arguments. The card stores no
 * progress itself, so the caller has to call Refresh after Create and again whenever the streak's
 * numbers change.
 */
using System;
using Engine;
using Quorvi.Localization;

/// <summary>One of the day's two streaks: how many quests it needs, and its reward.</summary>
public sealed class StreakCard : Component
{
    public const float Height = 122f;

    private Label title = null!;
    private Label toGo = null!;
    private Bar bar = null!;
    private ChallengeClaimButton claim = null!;

    public static StreakCard Create(Transform parent, string name, Action claim)
    {
        Shape face = Pictures.Surface(parent, Surfaces.Row, name);
        var card = face.Object.Add<StreakCard>();
        card.title = Texts.Add(face.Transform, "", Look.Body, name: "Title").Strip(13f, 22f, 16f, 84f);
        Label reward = Texts.Add(face.Transform, "", Look.Name, align: Align.Right, name: "Reward").Held(Align.TopRight, 16f, 13f, 90f, 22f);
        card.bar = Bar.Create(face.Transform, BarFill.Ice).Strip(43f, 18f, 15f, 15f);
        card.toGo = Texts.Add(face.Transform, "", Look.Body, Palette.Text2, Align.Center, "To go").LowerStrip(20f, 24f, 12f, 12f);
        ActionButton button = ActionButton.Create(face.Transform, name + "Claim", "", ButtonKind.Step).LowerStrip(11f, 44f, 15f, 15f);
        button.Clicked += claim;
        card.claim = ChallengeClaimButton.Create(face.Transform, reward, button);
        return card;
    }

    public void Refresh(string textId, int done, int count, ChallengeReward reward, bool isClaimed)
    {
        bool isCompleted = done >= count;
        title.Text = LocalizationManager.GetText(textId, NumberText.Of(count));
        bar.Fill = isCompleted ? BarFill.Mint : BarFill.Ice;
        // The cast keeps the fraction: 2 of 5 gives 0.4, where whole numbers would give 0 until
        // the streak is full. It needs a count above 0.
        bar.Value = (float)done / count;
        bar.Text = done + " / " + count;
        toGo.Object.Active = !isCompleted;
        // When the streak is complete, this number is 0 or below, but the label has just been
        // hidden.
        toGo.Text = LocalizationManager.GetText("challenge_to_go", NumberText.Of(count - done));
        claim.Refresh(reward, isCompleted, isClaimed);
    }
}
