using System.Collections.Generic;
using System;
using Engine;
using static TutorialStep;

/// <summary>The text of a tutorial step, and the part of the game that stays visible meanwhile.</summary>
/// <param name="Event">The statistics event for reaching this step.</param>
/// <param name="Text">The id of the text.</param>
/// <param name="Hole">The only control that isn't darkened; null for none.</param>
/// <param name="IsTapped">Whether the lesson asks the player to tap into the hole.</param>
/// <param name="IsCounted">Whether the event also reports the time and the number of taps.</param>
/// <param name="IsAhead">Whether hole and hand already belong to the next lesson. A tap there skips the next lesson's text.</param>
internal sealed record Lesson(string Event, string Text, Func<RectTransform?>? Hole = null, bool IsTapped = false, bool IsCounted = false, bool IsAhead = false);

/// <summary>The lessons of each tutorial in their order. Those about card sets are in <see cref="CardTutorialStep"/>.</summary>
internal static class TutorialContent
{
    private const int Upper = 300;
    private const int Lower = -320;

    private static readonly OrderedDictionary<TutorialStep, Lesson> lessons = new()
    {
        [LetsStart] = new("new_here_tutorial", "tutorial_part_welcome"),
        [PlayerPerformance] = new("performence_tutorial", "tutorial_part1_4", static () => PlayerCarController.instance.gearscoreText?.Place),
        [TutorialStep.ProgressBar] = new("time_to_beat_tutorial", "tutorial_part1_7", static () => ProgressBarController.instance.progressBar.Rect),
        [PerformancePanel] = new("performance_panel_tutorial", "tutorial_part1_8", Gauge),
        [PracticeTappingPopup] = new("practice_a_bit_tutorial", "tutorial_part1_9"),
        [BeatFirstOpponentPopup] = new("lets_beat_opponent_tutorial", "tutorial_part1_11", IsCounted: true),
        [NitroInfo] = new("critical_nitro_tutorial", "tutorial_part1_12", Gauge),
        [MoneyForOpponent] = new("money_for_beating_tutorial", "tutorial_part1_15", static () => Gui.cashBarController.softMoney.Rect, IsCounted: true),
        [BeatMoreOpponentsPopup] = new("beat_another_opponent_tutorial", "tutorial_part1_17"),

        [OpenGarage] = new("check_the_garage_tutorial", "tutorial_part_9_2", static () => Gui.garage.notifications.Rect, IsTapped: true),
        [GetBlueprint] = new("blueprints_tutorial", "tutorial_part_9_4", static () => Gui.garage.blueprintButton.bar.Rect),
        [UnlockCar] = new("unlock_car_tutorial", "tutorial_part_9_5", static () => Gui.garage.blueprintButton.button.Rect, IsTapped: true),
        [ChangeCar] = new("change_car_tutorial", "tutorial_part_9_7", static () => Gui.garage.changeCarButton.Rect, IsTapped: true),
        [CloseGarage] = new("good_to_go_now_tutorial", "tutorial_part_9_8", static () => Gui.garage.Exit, IsTapped: true),

        [PartsPopup] = new("open_car_parts_tutorial", "tutorial_part2_2", static () => Tab(MenuPanelEnum.BasicUpgrades), IsTapped: true, IsCounted: true),
        [BuyUpgrade] = new("upgrade_button_tutorial", "tutorial_part2_3", static () => Part(BasicUpgradeType.SteeringWheel), IsTapped: true),
        [CloseParts] = new("close_upgrade_menu_tutorial", "tutorial_part2_4", MenuCross, IsTapped: true),

        [OpenSkillMenu] = new("open_skills_menu_tutorial", "tutorial_part3_2", static () => Tab(MenuPanelEnum.SkillsMenu), IsTapped: true),
        [UnlockSkill] = new("unlock_skill_tutorial", "tutorial_part3_3", static () => SkillItemsController.instance?.GetSkillItem(0).buyButton.Rect, IsTapped: true),
        [CloseSkill] = new("close_skills_menu_tutorial", "tutorial_part3_4", MenuCross, IsTapped: true),
        [UseSkill] = new("activate_skill_tutorial", "tutorial_part3_5", static () => GameController.Instance.skills[0].button.Rect, IsTapped: true),
        [EndPopup] = new("learned_basic_tutorial", "tutorial_part3_6"),

        [StartAscending] = new("", "tutorial_part5_1"),
        [AscendInfo] = new("start_new_competition_tutorial", "tutorial_part5_2"),
        [OpenAscendPanel] = new("skills_menu_after_won_league_tutorial", "tutorial_part3_2", static () => Tab(MenuPanelEnum.SkillsMenu), IsTapped: true),
        [AscendAction] = new("tap_start_competition_button_tutorial", "tutorial_part5_3", static () => SkillItemsController.instance?.ascendButton.button.Rect, IsTapped: true),
        [AscendInfoPopup] = new("summary_competition_tutorial", "tutorial_part5_4", static () => SkillItemsController.instance?.ascendPane?.amountBonus.Rect),
        [AscendLeagueInfo] = new("higher_league_tutorial", "tutorial_part5_5", static () => SkillItemsController.instance?.ascendPane?.grandPrix.Rect),

        [CollectInfo] = new("get_collectors_coins_tutorial", "tutorial_part6_2", IsCounted: true),
        [CardsPanel] = new("use_collectors_coins_tutorial", "tutorial_part6_3", static () => Tab(MenuPanelEnum.CardsMenu), IsTapped: true),
        [CardPacks] = new("buy_booster_packs_tutorial", "tutorial_part6_4"),
        [IronPack] = new("booster_pack_free_tutorial", "tutorial_part6_5", static () => CardsMenuController.instance?.FirstBox, IsTapped: true),
        [OpenAlbum] = new("open_boosters_album_tutorial", "tutorial_part6_6", static () => CardsMenuController.instance?.AlbumButton, IsTapped: true),
        [UpgradeCard] = new("upgrade_booster_tutorial", "tutorial_part6_7", FirstCard, IsTapped: true),
        [CloseAlbum] = new("close_boosters_album_tutorial", "tutorial_part6_8", static () => CardAlbumController.instance.Exit, IsTapped: true, IsCounted: true),

        [BossLoseStart] = new("lost_boss_race_tutorial", "tutorial_part_10_1", IsCounted: true),
        [OpenCarParts] = new("lost_boss_race_upgrading_tutorial", "tutorial_part_10_3", static () => Tab(MenuPanelEnum.BasicUpgrades), IsTapped: true),
        [BuyEngine] = new("lost_boss_race_raise_tutorial", "tutorial_part_10_4", static () => Part(BasicUpgradeType.Engine), IsTapped: true),
        [CloseCarParts] = new("ready_after_lost_boss_race_tutorial", "tutorial_part_10_2", MenuCross, IsTapped: true),
        [BossFight] = new("", "tutorial_part_10_5", static () => ProgressBarController.instance.bossBattleButton.Rect, IsTapped: true),
    };

    private static GUIController Gui => GUIController.instance;

    /// <summary>The lesson of a step; null for steps without a text.</summary>
    /// <remarks>A lesson without a hole already shows the next lesson's hole, if the player has to tap there.</remarks>
    public static Lesson? Of(TutorialStep step)
    {
        if (!lessons.TryGetValue(step, out Lesson? lesson, out int at))
            return null;
        return lesson.Hole == null && at + 1 < lessons.Count && lessons.GetAt(at + 1).Value is { IsTapped: true } next
            ? lesson with { Hole = next.Hole, IsAhead = true }
            : lesson;
    }

    /// <summary>How far above the middle of the screen the text usually is, in UI units.</summary>
    public static int HeightOf(TutorialStep step) => step switch
    {
        PlayerPerformance or AscendInfoPopup or AscendLeagueInfo => Upper,
        Turn or AdsSwipe or UpgradeCard or CloseAlbum => Lower,
        _ => 0,
    };

    private static RectTransform Tab(MenuPanelEnum tab) => MenuPanel.instance.Tab(tab).Rect;

    private static RectTransform Part(BasicUpgradeType type) => BasicUpgradeItemsController.instance.GetBasicUpgradeItem((int)type).buyButton.Rect;

    private static RectTransform MenuCross() => MenuPanel.instance.closeButton.Rect;

    private static RectTransform Gauge() => NitroPanel.instance.gauge.Rect;

    /// <summary>The upgrade button of the first card; the whole card if that button isn't shown.</summary>
    private static RectTransform FirstCard()
    {
        CardItem card = CardAlbumController.instance.GetNormalCardViewer(0);
        return card.upgradeBtn.Object.Active ? card.upgradeBtn.Rect : card.Rect;
    }
}
