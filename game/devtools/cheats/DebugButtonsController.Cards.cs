/*
 * Gives the player cards, blueprints, perks and guild experience by calling the game's managers
 * directly. The bulk card buttons go through the enum that identifies the cards of a rarity and
 * add the same number for each value, so a new enum member is covered without a change here.
 */
using System;

/// <content>Cards, blueprints, keys and the guild's experience.</content>
public sealed partial class DebugButtonsController
{
    /// <summary>
    /// Counts copies of each card, not the total: an enum of 10 values gets 10,000 cards.
    /// </summary>
    private const int Many = 1000;

    public void AddCommonCards() => Array.ForEach(Enum.GetValues<BasicUpgradeType>(), static part => CardManager.Instance.AddNormalCard(part, Many));

    public void AddRareCards() => Array.ForEach(Enum.GetValues<BasicUpgradeType>(), static part => CardManager.Instance.AddRareCard(part, Many));

    public void AddEpicCards() => Array.ForEach(Enum.GetValues<AscendType>(), static member => CardManager.Instance.AddEpicCard(member, Many));

    public void AddLegendaryCards() => Array.ForEach(Enum.GetValues<SkillID>(), static skill => CardManager.Instance.AddLegendaryCard(skill, Many));

    public void AddMythicCards() => Array.ForEach(Enum.GetValues<MythicBonus>(), static bonus => CardManager.Instance.AddMythicCard(bonus, Many));

    /// <summary>Adds one random mythic card.</summary>
    public void AddMythicCard() => CardManager.Instance.AddMythicCard((MythicBonus)Engine.Rng.Range(0, Enum.GetValues<MythicBonus>().Length), 1);

    public void Add50Blueprints() => GarageManager.Instance.AddBlueprints(50);

    public void AddFreeBlueprintPack() => AddTierBlueprint(0);

    /// <summary>Adds the blueprints of one pack. Tier 0 is the free pack.</summary>
    public void AddTierBlueprint(int tier) => CarBlueprintsController.Instance.Draw(tier, BlueprintPacksContainer.Instance.GetPack(tier).blueprintCount);

    /// <summary>
    /// The keys are perks of type CarChange, kept by PerkManager.
    /// </summary>
    public void AddKeys() => PerkManager.Instance.Add(PerkType.CarChange, 10);

    public void AddGuildExp(int stage)
    {
        // Stage 1 gives 200,000, stage 2 gives 20 million and stage 3 gives 2 billion. The check
        // lets the last arm stand for 3 alone; other stages do nothing.
        if (stage is >= 1 and <= 3)
            GuildManager.AddGuildExp(stage switch { 1 => 2e5f, 2 => 2e7f, _ => 2e9f }, null);
    }
}
