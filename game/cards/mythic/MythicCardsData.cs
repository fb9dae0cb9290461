using System;
using System.Collections.Generic;
using Engine;

/// <summary>The table of mythic cards, and the bonuses that the player's own mythic cards give now.</summary>
public sealed partial class MythicCardsData : ContentContainer
{
    private static MythicCardsData? instance;

    private readonly OrderedDictionary<MythicBonus, float> perLevel = [];

    private MythicCardsData()
    {
        contentName = "card_mythic";
        titleLines = 2;
    }

    public static MythicCardsData Instance => Loaded(instance ??= new MythicCardsData());

    /// <summary>Mythic cards speed up overtaking by up to this share: 0.2 for 20 %.</summary>
    public static float overtakeReduction { get; private set; }

    public static float nitroMultiplierBonus { get; private set; } = 1f;

    public static TournamentCardReward currentTournamentBonus { get; private set; } = new();

    /// <summary>What a mythic card gives at a level.</summary>
    public static float GetMythicBonus(MythicBonus bonusType, int level) => Instance.perLevel.GetValueOrDefault(bonusType) * level;

    /// <summary>Computes the bonuses again.</summary>
    public static void RefreshCardsBonus()
    {
        CardManager cards = CardManager.Instance;
        overtakeReduction = cards.GetBonus(CardType.Mythic, (int)MythicBonus.enemy_time);
        nitroMultiplierBonus = 1f + cards.GetBonus(CardType.Mythic, (int)MythicBonus.tap_gear_bonus);
        currentTournamentBonus = TournamentCardData.GetReward(cards.GetLevel(CardType.Mythic, (int)MythicBonus.tournament_add_reward));
        World.One<NitroPanel>()?.RefreshMultipliers();
    }

    protected override void ReadRow(Cells row)
    {
        if (!Enum.TryParse(row.Text(2), ignoreCase: true, out MythicBonus type))
            throw row.Fault(2, $"is '{row.Text(2)}', which no mythic card gives");
        perLevel.TryAdd(type, row.Float(3));
    }
}
