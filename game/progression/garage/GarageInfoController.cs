/*
 * Builds a popup with one row per source of blueprints and sends the player from the garage to the
 * chosen place. Build creates the rows once and ties each button to a public handler; Show then
 * adapts the popup to the player's progress before opening it. Handlers with an entry condition
 * test it first and only explain it if it fails. Otherwise they go through LeaveGarage, which
 * closes both this popup and the garage, before they open the destination.
 */
using System;
using Engine;
using Quorvi.Localization;

/// <summary>Lists the places where the player can get blueprints, each with a button that leads there.</summary>
public sealed class GarageInfoController : Popup
{
    private const float RowHeight = 66f;
    private const float RowStep = 74f;
    /// <summary>
    /// Sets the popup's height, so it must match the number of Row calls in Build.
    /// </summary>
    private const int Rows = 5;

    private ListRow challenges = null!;
    private Countdown next = null!;

    public static GarageInfoController Build(Transform parent)
    {
        var popup = Make<GarageInfoController>(parent, "garage_info_title", 496f, (Rows * RowStep) + 60f);
        Transform rows = Column.Create(popup.frame.Frame.Transform, 44f, RowStep - RowHeight).Transform;
        popup.AddCross();
        Row("goal-shop", TileColor.Mint, "garage_info_shop", popup.SpecialOffersButton);
        popup.challenges = Row("side-daily", TileColor.Violet, "garage_info_challenges", popup.ChallengesButton);
        Row("goal-cup", TileColor.Blue, "garage_info_cups", popup.TournamentsButton);
        Row("guild", TileColor.Amber, "garage_info_guild", popup.GuildsButton);
        Row("goal-tap", TileColor.Coral, "garage_info_road", popup.SwipeButton);
        // The countdown works on the same label as the row's usual text, so only one of them may
        // be in use at a time.
        popup.next = Countdown.On(popup.challenges.Line, "garage_info_challenges_timer");
        return popup;

        ListRow Row(string icon, TileColor color, string textId, Action go)
        {
            ListRow row = ListRow.Create(rows, icon, color, "", "", RowHeight);
            row.Name.Localize(textId);
            // The description's key comes from the title's: "garage_info_shop" gives
            // "garage_info_shop_text".
            row.Line.Localize(textId + "_text");
            ActionButton button = row.AddAction("", ButtonKind.Neutral, 84f, textId);
            button.Label.Localize("garage_info_go");
            button.Clicked += go;
            return row;
        }
    }

    public void Show()
    {
        bool hasChallenges = ChallengeWindowController.challengesUnlocked;
        challenges.Object.Active = hasChallenges;
        // Five rows give 5 * 74 + 60 = 430; without the challenges row it is 4 * 74 + 60 = 356.
        frame.Frame.Rect.Height = Look.Px(((hasChallenges ? Rows : Rows - 1) * RowStep) + 60f);
        if (CanShowTimer())
            next.Until(ServerClock.Now.AddTicks(DailyChallengeController.TimeToNextDaily()));
        else
            ShowUsualLine();
        Open();
    }

    /// <summary>Whether the player has completed enough quests today, and claimed the extra reward for that.</summary>
    public static bool CanShowTimer() =>
        ChallengeWindowController.challengesUnlocked
        && DailyChallengeController.instance is { } quests
        && quests.CheckAllDailyCompleted() && quests.IsClaimedReward();

    public void ChallengesButton()
    {
        LeaveGarage();
        GUIController.instance.daily.ShowChallenges();
    }

    public void TournamentsButton()
    {
        if (PlayerDataController.AscendsCount < 1 || !TournamentManager.Initialized)
        {
            GUIController.instance.ShowInfoPopup("unlock_tournaments_desc");
            return;
        }
        LeaveGarage();
        OnlineTournaments.instance?.Show();
    }

    public void GuildsButton()
    {
        if (!GuildManager.IsOpen)
        {
            GUIController.instance.ShowInfoPopup("unlock_guild_desc");
            return;
        }
        LeaveGarage();
        // Must be set before the window opens. Assigning it each time also clears a value left
        // from an earlier visit when the player is in no guild.
        GuildManager.forceOpenShop = GuildManager.IsPlayerInGuild;
        GuildManager.OpenGuildWindow(null);
    }

    public void SpecialOffersButton()
    {
        LeaveGarage();
        GUIController.instance.PremiumShopButton();
    }

    public void SwipeButton() => LeaveGarage();

    private void ShowUsualLine()
    {
        // Stop comes first, so that a countdown from an earlier Show doesn't write over the text
        // set next.
        next.Stop();
        challenges.Line.Localize("garage_info_challenges_text");
    }

    private void LeaveGarage()
    {
        Close();
        GUIController.instance.garage.Close();
    }
}
