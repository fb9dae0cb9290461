using System;
using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>One league of the ladder: how far the player is in it, and its prize, which is paid once.</summary>
public sealed partial class LeagueController : Component
{
    /// <summary>The player has passed all ten divisions.</summary>
    private const int Passed = 11;

    private const int NotBegun = -1;

    public int leagueIndex;

    public static int CurrentStage => StagesDataController.LoadCurrentStageNumber();

    /// <summary>The highest stage that the player has ever reached, also in earlier runs.</summary>
    public static int BestStage => Math.Max(CurrentStage, AscendManager.bestStage.Value);

    private string CollectedKey => $"League{leagueIndex.ToString(CultureInfo.InvariantCulture)}_Reward_Collected";

    private bool IsCollected => PlayerPrefsController.GetBool(CollectedKey, false);

    /// <summary>Whether the player can collect the league's prize.</summary>
    public bool HasPrize => IsPassed && !IsCollected && Data != null;

    private bool IsPassed => BestStage >= League.FirstStageOf(leagueIndex + 1);

    /// <summary>
    /// The player's division in this league, from 0; <see cref="NotBegun"/> before the league, and <see cref="Passed"/> after it.
    /// </summary>
    public int CalculateTournamentIndex()
    {
        var now = League.Of(CurrentStage);
        return now.Index < leagueIndex ? NotBegun : now.Index > leagueIndex ? Passed : now.Division;
    }

    public void Refresh()
    {
        int division = CalculateTournamentIndex();
        dots.Done = Math.Clamp(division, 0, 10);
        var best = League.Of(AscendManager.bestStage.Value);
        bool hasBest = PlayerDataController.AscendsCount >= 1 && best.Index == leagueIndex && BestStage > CurrentStage;
        dots.Best = hasBest ? best.Division : -1;
        dots.Before = IsPassed ? LeagueDots.Count : hasBest ? best.Division : 0;
        bestProgressArrow.Object.Active = hasBest && division < 0;
        if (hasBest)
            bestProgressArrow.Text = LocalizationManager.GetText("league_best", NumberText.Of(BestStage));
        SetLook(isOwn: division is >= 0 and < Passed, isAhead: division < 0);
        RefreshButton();
    }

    public void RefreshButton()
    {
        bool collected = IsCollected;
        collectButton.Object.Active = collected || HasPrize;
        firstReward.Object.Active = !collectButton.Object.Active;
        collectButton.Offer = collected ? Offer.Done : Offer.Ready;
        collectButton.Text = collected ? LocalizationManager.GetText("league_claimed") : LocalizationManager.GetText("league_claim", Amount);
        face.Surface = SurfaceNow(isReady: HasPrize);
    }

    /// <summary>Pays the prize, but only once, even if the button is pressed twice.</summary>
    public void CollectReward()
    {
        if (!HasPrize || Data is not { } data)
            return;
        PlayerPrefsController.SetBool(CollectedKey, true);
        PlayerAmountController.Instance.PremiumAmount += data.amount;
        Sounds.Play("claim");
        PrizeFlight.Fly(ShownPrize.Of(UnitType.Premium, data.amount), collectButton);
        RefreshButton();
        GUIController.instance.competition?.CountPrizes();
    }
}
