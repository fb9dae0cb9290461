using System;
using Engine;
using Quorvi.Localization;

/// <summary>Says where blueprints come from, and leads there.</summary>
public sealed class GarageInfoController : Popup
{
    private const float RowHeight = 66f;
    private const float RowStep = 74f;

    public static GarageInfoController Build(Transform parent)
    {
        var popup = Make<GarageInfoController>(parent, "garage_info_title", 496f, (5 * RowStep) + 60f);
        Transform inside = popup.frame.Frame.Transform;
        popup.frame.Cross.Object.Active = true;
        popup.frame.Cross.Clicked += popup.Close;
        Row(0, "storefront", TileColor.Amber, "garage_info_shop", popup.SpecialOffersButton);
        Row(1, "list-checks", TileColor.Mint, "garage_info_challenges", popup.ChallengesButton);
        Row(2, "flag-checkered", TileColor.Coral, "garage_info_cups", popup.TournamentsButton);
        Row(3, "shield-chevron", TileColor.Violet, "garage_info_guild", popup.GuildsButton);
        Row(4, "hand-swipe-right", TileColor.Ice, "garage_info_road", popup.SwipeButton);
        return popup;

        void Row(int place, string icon, TileColor color, string textId, Action go)
        {
            ListRow row = ListRow.Create(inside, icon, color, "", "", RowHeight).Strip(44f + (place * RowStep), RowHeight, 14f, 14f);
            row.Name.Localize(textId);
            row.Line.Localize(textId + "_text");
            ActionButton button = row.AddAction("", ButtonKind.Neutral, 84f, textId);
            button.Label.Localize("garage_info_go");
            button.Clicked += go;
        }
    }

    public void Show() => Open();

    public override void Close() => Leave();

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
        TournamentManager.OpenTournamentPopup();
    }

    public void GuildsButton()
    {
        if (!GuildManager.IsPlayerInGuild && !IsGuildOpen())
        {
            GUIController.instance.ShowInfoPopup("unlock_guild_desc");
            return;
        }
        LeaveGarage();
        GuildManager.forceOpenShop = GuildManager.IsPlayerInGuild;
        GuildManager.OpenGuildWindow(null);
    }

    public void SpecialOffersButton()
    {
        LeaveGarage();
        GUIController.instance.PremiumShopButton();
    }

    public void SwipeButton() => LeaveGarage();

    private static bool IsGuildOpen() => GuildManager.GuildEnable && GuildManager.MyGuildData != null
        && Math.Max(PlayerPrefsController.GetInt("Best_stage", 0), StagesDataController.LoadCurrentStageNumber()) >= GuildManager.StageToUnlock;

    private void LeaveGarage()
    {
        Close();
        GUIController.instance.garage.Close();
    }
}
