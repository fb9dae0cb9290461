using System.Collections.Generic;
using System.Linq;
using Engine;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>The prizes for some places in one line: "4-10", then each prize. The line for the player's place has a frame.</summary>
public sealed class PrizeLines : Component
{
    public const float Height = 42f;

    private static readonly Surface own = Surfaces.Well with { Corner = Look.Px(12f), Line = Palette.AmberText, LineWidth = Look.Px(2f) };
    private static readonly Surface other = new();

    private Shape face = null!;
    private Label places = null!;
    private Label prizes = null!;

    public static PrizeLines Build(Transform parent)
    {
        Shape face = Pictures.Surface(parent, other, "Places");
        PrizeLines line = face.Object.Add<PrizeLines>();
        line.face = face;
        line.places = Texts.Add(face.Transform, "", Look.Name, name: "Place").Held(Align.Left, 16f, 0f, 130f, 26f);
        line.prizes = Texts.Add(face.Transform, "", Look.Name, align: Align.Right, name: "Prizes").Filling(130f, 0f, 16f, 0f);
        return line;
    }

    /// <param name="reward">The prizes to show.</param>
    /// <param name="bracket">The reward's index in the list for the player's league. Event points depend on this index.</param>
    /// <param name="isOwn">Whether the reward is for the player's place.</param>
    public void Show(Reward reward, int bracket, bool isOwn)
    {
        face.Surface = isOwn ? own : other;
        places.Text = (reward.placeFrom < CupRow.Medals.Length ? $"<icon={CupRow.Medals[reward.placeFrom]}> " : "") + TournamentPrizes.Places(reward);
        places.Color = isOwn ? Palette.AmberText : Palette.Text;
        prizes.Text = string.Join("   ", TournamentPrizes.Show(reward).Select(static prize => prize.Line)) + OfEvent(bracket);
    }

    /// <summary>The points that a running event gives for these places, as a text; empty if it gives none.</summary>
    internal static string OfEvent(int bracket)
    {
        int points = LiveOpsConfigController.GetPointsForTaskType(LiveOpsTaskType.tournament, bracket);
        return points > 0 ? $"   <icon={LiveOpsController.currentConfigData!.currencyIcon}> x{points}" : "";
    }

    /// <summary>A line about the next subscription, if it would add more blueprints to the prizes; otherwise empty.</summary>
    internal static string OfNextPass(List<Reward> rewards) =>
        FirebaseRemoteHelper.subConfig is { SubscriptionActive: true } && rewards.Exists(TournamentPrizes.HasBlueprints)
            && SubscriptionContainer.GetNextSubscription() is { } next
            && next.additionalGarageBpTournaments > SubscriptionContainer.GetActiveSubscription().additionalGarageBpTournaments
            ? $"<icon=crown> {LocalizationManager.GetText("shop_pass")} · {LocalizationManager.GetText("sub_cups", NumberText.Of(next.additionalGarageBpTournaments))}"
            : "";
}
