/*
 * Checks prizes by their effect: it counts what the player has before and after a prize is taken,
 * and compares the gain with the number on the screen. A table links each way of counting to the
 * kinds of prize that raise it, so prizes from different screens share one check. Take calls Count
 * twice, around the action that gives the prize, and Count finds the row for the kind. The counts
 * are read from the game's live controllers, so these must be ready before a call, and nothing
 * else may change the same count in between.
 */
using System;
using System.Linq;
using System.Text.RegularExpressions;
using Xunit;
using static TapRewardController;

namespace Game.Tests;

/// <summary>Everything that the player can win, with the kinds of prize that bring it. A new kind of prize needs an entry here.</summary>
internal static partial class PrizeTable
{
    /// <summary>The car or the card that a prize names, if it names one.</summary>
    public const int Id = 1;

    /// <summary>How to count each thing that the player has, and its kinds of prize. The texts are the codes of cups.</summary>
    private static readonly (Func<double> Count, object[] Kinds)[] things =
    [
        (static () => Wallet.PremiumAmount.GetValue(), [ChallengeRewardType.hard, DailyRewardType.Hard, LiveOpsPrizeType.Hard, RewardType.Hard, InstantRewardType.Diamonds, "p"]),
        (static () => Wallet.CollectAmount.GetValue(), [ChallengeRewardType.collect, LiveOpsPrizeType.Collector, RewardType.Collect, PerkType.Collect1, PerkType.Collect2, "c"]),
        (static () => Wallet.SoftAmount.GetValue(), [ChallengeRewardType.firstSoft, DailyRewardType.FirstSoft, DailyRewardType.Soft, RewardType.Soft, InstantRewardType.Cash]),
        (static () => Wallet.AscendAmount.GetValue(), [LiveOpsPrizeType.ascend]),
        (static () => Wallet.GuildAmount.GetValue(), [LiveOpsPrizeType.guild_coin]),
        (static () => PerkManager.Instance.GetCount(PerkType.Soft), [ChallengeRewardType.cashpack, LiveOpsPrizeType.Cash_case, PerkType.Soft, "cc"]),
        (static () => PerkManager.Instance.GetCount(PerkType.CriticalNitro), [ChallengeRewardType.nitroburst, PerkType.CriticalNitro, "nb"]),
        (static () => PerkManager.Instance.GetCount(PerkType.CarChange), [LiveOpsPrizeType.key]),
        (static () => GarageManager.Instance.GrageBlueprints, [LiveOpsPrizeType.Garage_blueprint, "b"]),
        (static () => CarManager.Instance.GetBlueprints(Id), [LiveOpsPrizeType.Blueprint_carId]),
        (Blueprints, [ChallengeRewardType.randomBlueprint, DailyRewardType.RandomBlueprint, LiveOpsPrizeType.Blueprint_random, PerkType.RandomBlueprint]),
        (Blueprints, [LiveOpsPrizeType.Blueprint_tier1, LiveOpsPrizeType.Blueprint_tier2, LiveOpsPrizeType.Blueprint_tier3, LiveOpsPrizeType.Blueprint_tier4, LiveOpsPrizeType.Blueprint_tier5]),
        (static () => CardManager.Instance.GetAllCardsCount(), [LiveOpsPrizeType.card_random, RewardType.RandomCard]),
        (static () => Cards(CardType.Normal), [ChallengeRewardType.randomCommonCard, LiveOpsPrizeType.Card_random_common]),
        (static () => Cards(CardType.Rare), [ChallengeRewardType.randomRareCard, LiveOpsPrizeType.Card_random_uncommon]),
        (static () => Cards(CardType.Epic), [ChallengeRewardType.randomEpicCard, LiveOpsPrizeType.Card_random_rare]),
        (static () => Cards(CardType.Legendary), [ChallengeRewardType.randomDiamondCard, LiveOpsPrizeType.Card_random_legendary]),
        (static () => Cards(CardType.Mythic), [LiveOpsPrizeType.Card_random_mythic]),
        (static () => CardManager.Instance.GetCardsCount(CardType.Normal, Id), [LiveOpsPrizeType.Card_common]),
        (static () => CardManager.Instance.GetCardsCount(CardType.Rare, Id), [LiveOpsPrizeType.Card_uncommon]),
        (static () => CardManager.Instance.GetCardsCount(CardType.Epic, Id), [LiveOpsPrizeType.Card_rare]),
        (static () => CardManager.Instance.GetCardsCount(CardType.Legendary, Id), [LiveOpsPrizeType.Card_legendary]),
        (static () => CardManager.Instance.GetCardsCount(CardType.Mythic, Id), [LiveOpsPrizeType.Card_mythic]),
        (static () => Boxes(BoxType.Iron), [ChallengeRewardType.cardPack1, DailyRewardType.CardPack1, LiveOpsPrizeType.Booster_bronze]),
        (static () => Boxes(BoxType.Steel), [ChallengeRewardType.cardPack2, DailyRewardType.CardPack2, LiveOpsPrizeType.Booster_silver]),
        (static () => Boxes(BoxType.Golden), [ChallengeRewardType.cardPack3, DailyRewardType.CardPack3, LiveOpsPrizeType.Booster_gold]),
        (static () => Boxes(BoxType.Diamond), [ChallengeRewardType.cardPack4, DailyRewardType.CardPack4, LiveOpsPrizeType.Booster_diamond, RewardType.CardPack]),
        (static () => BonusController.Instance.GetCollectBonus(), [LiveOpsPrizeType.Bonus_collect]),
        (static () => 100.0 * BonusController.Instance.GetPerformanceBonus(), [LiveOpsPrizeType.Bonus_performance]),
        (static () => SecondsTo(doubleCashTime), [InstantRewardType.DoubleCash, AdRewardType.DoubleCashAd]),
        (static () => SecondsTo(upgradeCostDecreaseTime), [AdRewardType.DecreaseUpgradesCost]),
        (static () => SecondsTo(collectorBonusTime), [AdRewardType.MoreCollectorPoints]),
        (static () => Skills(static skill => skill.IsRunning), [InstantRewardType.Skill, AdRewardType.UseAllSkills]),
        (static () => Skills(static skill => skill.cooldown <= 0f), [AdRewardType.RefreshSkills, AdRewardType.ResetRandomSkill]),
        (static () => SkillsManager.IsRunning(SkillID.Skill_1) ? 1.0 : 0.0, [RewardType.Skill1]),
        (static () => SkillsManager.IsRunning(SkillID.Skill_5) ? 1.0 : 0.0, [RewardType.Skill5]),
        (static () => AdRewardController.doubleCashEnd > ServerClock.Now ? 1.0 : 0.0, [RewardType.CashMultipler]),
    ];

    private static PlayerAmountController Wallet => PlayerAmountController.Instance;

    /// <summary>How much the player has of what this kind of prize brings.</summary>
    public static double Count(object kind)
    {
        // Contains compares boxed values with Equals, which needs the same enum type as well as
        // the same value. So ChallengeRewardType.hard can't be mistaken for a member of another
        // enum with the same number. The first row that lists the kind wins. If there is none,
        // Find returns an empty tuple whose Count is null, and the next line turns that into a
        // message that names the missing kind.
        Func<double>? count = Array.Find(things, thing => thing.Kinds.Contains(kind)).Count;
        Assert.True(count != null, $"{kind.GetType().Name} {kind} needs an entry in {nameof(PrizeTable)}.");
        return count();
    }

    /// <summary>Takes a prize, and checks that the player has got as much as the screen names: one piece if its text has no number.</summary>
    public static void Take(object kind, string named, Action take)
    {
        // This must be read before the prize is taken, because the counts are totals and not
        // gains. For example, 40 before and 65 after means a gain of 25.
        double before = Count(kind);
        take();
        // Only the first number in the text is used. "Get 2.5K cash" gives "2.5K", and a text such
        // as "Rare card" gives "1".
        string amount = Number().Match(named) is { Success: true } number ? number.Value : "1";
        // The gain is formatted like an amount in the game, because the text on the screen may be
        // shortened and can't be compared as a number. Rounding to three decimals removes the
        // small errors that the subtraction of doubles leaves. The kind stands in both texts, so
        // that a failure shows which prize was wrong.
        Assert.Equal($"{kind}: {amount}", $"{kind}: {new BigNumber(Math.Round(Count(kind) - before, 3)).GetAmount()}");
    }

    /// <summary>The blueprints of all cars, those that went on to the garage, and those that wait in the shop's free pack.</summary>
    private static double Blueprints() =>
        Enumerable.Range(1, CarContainer.Instance.GetCarsCount() - 1).Sum(CarManager.Instance.GetBlueprints) + GarageManager.Instance.GrageBlueprints + BlueprintsPacksController.blueprintsToCollect;

    /// <summary>
    /// Adds up the copies of each card in the album, so a second copy of a card that the player
    /// already has counts as a gain.
    /// </summary>
    private static double Cards(CardType type) => CardManager.Instance.GetAlbumCards(type).Sum(id => CardManager.Instance.GetCardsCount(type, id));

    /// <summary>
    /// Boxes are opened into cards, so they are counted by the cards that they bring. With 5 cards
    /// in a box, going from 12 to 22 cards is 4.4 - 2.4 = 2 boxes. The cast keeps the fractions:
    /// with whole numbers, a box that brought only 4 cards would go from 12 / 5 = 2 to 16 / 5 = 3
    /// and pass as a full one.
    /// </summary>
    private static double Boxes(BoxType type) => (double)CardManager.Instance.GetAllCardsCount() / BoxesContainer.Instance.GetBox(type).cardCount;

    /// <summary>Times are saved without fractions of a second.</summary>
    private static double SecondsTo(DateTime end) => Math.Ceiling((end - ServerClock.Now).TotalSeconds);

    /// <summary>
    /// Counts the skills of the current race that meet the condition. A prize that starts or
    /// refreshes skills raises this number only by those that didn't meet the condition before.
    /// </summary>
    private static double Skills(Predicate<SkillBase> are) => Array.FindAll(GameController.Instance.skills, are).Length;

    /// <summary>
    /// Matches a digit, then more digits and dots, then letters that follow without a space, so
    /// "1.25M" is taken whole. A comma ends the match: "1,000" would give "1". A unit written
    /// directly after the number is taken too, so "30s" stays "30s".
    /// </summary>
    [GeneratedRegex(@"\d[\d.]*\w*")]
    private static partial Regex Number();
}
