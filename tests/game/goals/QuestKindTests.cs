/*
 * Holds one action for each kind of quest and checks that doing it moves a quest of that kind
 * forward. OpenWith writes the wanted kind into the settings and then opens the race, so the quest
 * is the first on the board, where Progress reads it. After that Do runs the kind's action from
 * the table. Further tests follow quests that are easily counted twice or not at all: those about
 * videos, caught trophies and guild points. QuestTests completes its quests through Do as well.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Quorvi.PlayFabPhotonPlugin;
using Xunit;
using static ChallengeType;

namespace Game.Tests;

/// <summary>Each kind of quest makes progress when the player does what it asks for.</summary>
public class QuestKindTests : RaceTest
{
    /// <summary>
    /// The keys are also the rows of the theory below, so a new entry is tested without further
    /// work. An action needs an open race and brings along whatever else it requires, such as a
    /// guild, a perk or an unlocked car. Those that QuestTests uses must also work again and again.
    /// </summary>
    private static readonly Dictionary<ChallengeType, Action> doing = new()
    {
        [swipe_collectible] = CatchTrophy,
        [tap_collectible] = static () =>
        {
            TapRewardController road = TapRewardController.instance!;
            // The gift is put on the road by hand, because waiting for one would depend on chance
            // and time.
            road.TapRewards[0].SetActive(road.Transform, true);
            road.Collect(road.TapRewards[0]);
        },
        [skill_usage_super_fuel] = static () => Run(0),
        [skill_usage_automatic_ride] = static () => Run(1),
        [skill_usage_hazardous_nitro] = static () => Run(2),
        [skill_usage_extreme_nitro] = static () => Run(3),
        [skill_usage_sponsors_cash] = static () => Run(4),
        [skill_upgrade_super_fuel] = static () => SkillsManager.UpgradeSkill(0),
        [skill_upgrade_automatic_ride] = static () => SkillsManager.UpgradeSkill(1),
        [skill_upgrade_hazardous_nitro] = static () => SkillsManager.UpgradeSkill(2),
        [skill_upgrade_extreme_nitro] = static () => SkillsManager.UpgradeSkill(3),
        [skill_upgrade_sponsors_cash] = static () => SkillsManager.UpgradeSkill(4),
        [part_upgrade] = BuyPart,
        [part_milestone] = static () =>
        {
            // The skill belongs to the same part, which gets ten levels first.
            for (int i = 0; i < 10; i++)
                BuyPart();
            BasicUpgradeSkillsManager.BuyBasicUpgradeSkill((int)BasicUpgradeType.SteeringWheel);
        },
        [tap_amount] = Finger.TapRoad,
        [tap_boss] = static () =>
        {
            // Great strength brings the boss quickly. The tap has to come while the fight is on,
            // or it would be an ordinary tap on the road.
            SetStrength(1e9);
            RunUntil(static () => GameController.isBossBattle, 60);
            Finger.TapRoad();
        },
        [critical_duration] = static () =>
        {
            // Both gauges are filled by hand, and the three seconds then give the quest a duration
            // to count.
            NitroPanel.instance.nitroAmount = 100f;
            NitroPanel.instance.nitroCritAmount = 100f;
            Headless.Run(3);
        },
        [cash_spending] = BuyPart,
        [money_making] = static () =>
        {
            SetStrength(1e12);
            RunUntil(static () => Progress > 0, 10);
        },
        [ad_watch] = static () =>
        {
            // The object isn't kept, as creating it is enough: End is static and ends the video
            // that TryShowAd has started.
            _ = new FakeVideos();
            RewardedVideoAdHelper.TryShowAd(static () => { });
            FakeVideos.End(rewarded: true);
        },
        [car_change] = static () =>
        {
            // The car must be owned and a perk for the change be in stock before the garage is
            // told to switch.
            CarManager.Instance.AddBlueprints(1, 20);
            CarManager.Instance.UnlockCar(1);
            PerkManager.Instance.Add(PerkType.CarChange, 1);
            GUIController.instance.garage.currentCarNumber = 1;
            GUIController.instance.garage.SetCurrentCarAction();
        },
        [ascend] = AscendManager.ASCEND_RESET,
        [blueprint_collect] = static () => CarBlueprintsController.Instance.Draw(0, 1),
        [beat_stage] = static () =>
        {
            SetStrength(1e12);
            // This quest keeps a best value, so the action waits until the earlier best is
            // exceeded, not just until there is some progress.
            double best = Progress;
            RunUntil(() => Progress > best, 120);
        },
        [beat_performance] = static () => SetStrength(1e20),
        [cash_case] = static () =>
        {
            // Using a perk takes one from the stock, so one is added first.
            PerkManager.Instance.Add(PerkType.Soft, 1);
            PerkManager.Instance.Use(PerkType.Soft);
        },
        [guild_points_collect] = static () =>
        {
            // Guild points need a guild. The action then waits for a whole point, since a single
            // car may pay only part of one.
            FoundGuild();
            SetStrength(1e6);
            RunUntil(static () => PlayerAmountController.Instance.GuildAmount >= 1, 30);
        },
        [invite_friend] = static () => InviteFriendsController.invitedPlayersCount++,
        [buy_decal] = BuyPaint,
        [change_decal] = BuyPaint,
        [upgrade_set] = RaiseSet,
    };

    public static TheoryData<ChallengeType> Kinds => new(doing.Keys);

    /// <summary>
    /// Reads the first quest on the board, which is where OpenWith puts the kind under test.
    /// </summary>
    private static double Progress => DailyChallengeController.instance!.dailyChallenges[0].progress.GetValue();

    [Theory]
    [MemberData(nameof(Kinds))]
    public void DoingWhatAQuestAsksForMakesProgress(ChallengeType kind)
    {
        OpenWith(kind);
        double before = Progress;
        Do(kind);
        // Many actions count at once, but others, like a change of strength, are only noticed when
        // the game runs on. Half a second is allowed for that.
        Assert.True(Progress > before || Headless.Run(0.5, () => Progress > before), $"{kind} doesn't count.");
    }

    /// <summary>These quests don't count a sum, but the best value.</summary>
    [Theory]
    [InlineData(beat_stage, "1")]
    [InlineData(beat_performance, "1E15")]
    public void AQuestForABestValueIsDoneWhenThatIsReached(ChallengeType kind, string goal)
    {
        // Both goals are within reach of the kind's action: beat_performance asks for 1E15, and
        // its action sets a strength of 1e20.
        OpenWith(kind, goal);
        DailyChallenge quest = DailyChallengeController.instance!.dailyChallenges[0];
        Assert.False(quest.IsCompleted());
        Do(kind);
        Assert.True(Headless.Run(0.5, quest.IsCompleted));
    }

    [Fact]
    public void AGiftAtTheRoadsideAlsoCountsIfItNeedsAVideo()
    {
        OpenWith(tap_collectible);
        AllowVideos();
        // The kind of reward is set by hand, so that the offer doesn't depend on which gift came
        // by.
        TapRewardController.instance!.adRewardType = TapRewardController.AdRewardType.DoubleCashAd;
        TapRewardAdPopup offer = GUIController.instance.tapRewardAdPopup!;
        offer.Show();
        offer.ShowAd();
        Headless.Run(1);
        // Agreeing to the video isn't enough: the gift counts only when the video has ended with a
        // reward.
        Assert.Equal(0, Progress);
        FakeVideos.End(rewarded: true);
        Assert.Equal(1, Progress);
    }

    /// <summary>A new kind in the table needs an entry in this test.</summary>
    [Fact]
    public void EveryQuestOfTheTableIsTested() =>
        Assert.Empty(DailyChallengeData.Instance.challengeList.Select(static quest => quest.type).Except(doing.Keys));

    /// <summary>The player has caught the trophy, whatever becomes of the video that it offers.</summary>
    [Theory]
    [InlineData("no video", false)]
    [InlineData("decline")]
    [InlineData("back")]
    [InlineData("watch")]
    [InlineData("subscriber")]
    [InlineData("leave")]
    [InlineData("crash")]
    [InlineData("crash in video")]
    public void EachCaughtTrophyCountsOnce(string way, bool hasVideo = true)
    {
        OpenWith(swipe_collectible);
        AllowVideos().IsLoaded = hasVideo;
        // The second trophy shows that nothing left over from the first one blocks it or counts it
        // again.
        for (int caught = 1; caught <= 2; caught++)
        {
            CatchTrophy();
            Headless.Run(1);
            AdPopup offer = GUIController.instance.adPopup!;
            // Without a loaded video there is nothing to offer, and the trophy counts without any
            // window.
            Assert.Equal(hasVideo, offer.isActive);
            // With swipeAdsEnabled off, ShowAd must finish without a video, so this way has no
            // call of End below.
            SubscriptionContainer.GetActiveSubscription().swipeAdsEnabled = way != "subscriber";
            if (way is "watch" or "leave" or "crash in video" or "subscriber")
            {
                offer.ShowAd();
                Headless.Run(1);
            }
            // Leaving ends the video without a reward. The trophy counts all the same, because it
            // was caught before.
            if (way is "watch" or "leave")
                FakeVideos.End(way == "watch");
            else if (way == "decline")
                offer.CloseButton();
            else if (way == "back")
                GUIController.instance.BackAction();
            else if (way.StartsWith("crash", StringComparison.Ordinal))
            {
                // The game is killed with the offer open or the video running. The trophy must
                // already be saved by then. The fake videos and their limit are set up again for
                // the second round.
                RestartApp(crash: true);
                AllowVideos();
            }
            Headless.Run(2);
            Assert.Equal(caught, Progress);
        }
    }

    /// <summary>Most cars pay less than a point, and the guild's shop takes whole ones.</summary>
    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.75f)]
    [InlineData(1.35f)]
    public void EachGuildPointCountsOnceWhenItIsWhole(float perCar)
    {
        OpenWith(guild_points_collect);
        FoundGuild();
        // Calls the handler of the server's answer directly, with the guild as it is and only the
        // pay for a car changed.
        GuildManager.GetAllGuildDataSuccess(new AllGuildData
        {
            guildSettings = new GuildSettings { guildParameters = new GuildParameters { opponentRewardMultiplier = perCar } },
            myGuildData = GuildManager.MyGuildData,
        });
        PlayerAmountController wallet = PlayerAmountController.Instance;
        SetStrength(1e6);
        double spent = 0;
        for (int point = 1; point <= 12; point++)
        {
            RunUntil(() => wallet.GuildAmount.GetValue() + spent >= point, 30);
            // Compared with the whole points earned, not with the loop's number, because a step
            // can be skipped. At 1.35 a car the sums are 1.35, 2.70 and 4.05, so progress goes
            // from 2 to 4.
            Assert.Equal((wallet.GuildAmount + spent).Whole().GetValue(), Progress);
            if (point != 6)
                continue;
            // Spending lowers the wallet but not what was earned. The quest must neither fall back
            // by 5 nor count those points again when the wallet fills up, so the test adds them
            // back in spent.
            wallet.GuildAmount -= 5;
            spent = 5;
        }
    }

    /// <summary>Does once what such a quest asks for.</summary>
    internal static void Do(ChallengeType kind) => doing[kind]();

    /// <summary>
    /// Everything is saved before OpenRace, since the game reads its quests when it starts. The
    /// default goal is so high that no action completes the quest, and progress can be measured
    /// freely.
    /// </summary>
    private static void OpenWith(ChallengeType kind, string goal = "1E300")
    {
        StagesDataController.SaveCurrentStageNumber(5);
        // Makes this kind the day's first quest.
        Settings.SetString("DateToResetDaily", Clock.Now.AddHours(20).Ticks.ToString());
        // The category is the same for each kind, even where it doesn't fit. The check at the end
        // shows that the game keeps the kind regardless.
        Settings.SetString("DailyChallengeCategory0", nameof(ChallengeCategory.cash_challenge));
        Settings.SetString("challengeType0", kind.ToString());
        Settings.SetString("DailyChallengeProgressMax0", goal);
        OpenRace();
        // Enough cash that no purchase in the table of actions fails for want of it.
        PlayerAmountController.Instance.SoftAmount = 1e30;
        Headless.Run(0.5);
        Assert.Equal(kind, DailyChallengeController.instance!.dailyChallenges[0].challengeType);
    }

    /// <summary>
    /// Call it after the race is open, and again after a restart. The result lets a test decide
    /// whether a video is loaded.
    /// </summary>
    private static FakeVideos AllowVideos()
    {
        FirebaseRemoteHelper.swipeAdLimit = 10;
        return new FakeVideos();
    }

    private static void FoundGuild()
    {
        // The diamonds are there to pay for the founding. Logging in and founding both take a
        // while, so the method waits until the game reports the membership.
        PlayerAmountController.Instance.PremiumAmount = 500;
        PlayfabManager.Instance.LogIn();
        Headless.Run(1);
        GuildManager.CreateGuild("Redline 2", 0, Color.White, static _ => { });
        RunUntil(static () => GuildManager.IsPlayerInGuild, 5);
    }

    /// <summary>
    /// Serves both paint quests, because a paint that is bought this way is also put on. Each tap
    /// waits a second until its button is there.
    /// </summary>
    private static void BuyPaint()
    {
        CarManager.Instance.AddBlueprints(1, 20);
        CarManager.Instance.UnlockCar(1);
        PlayerAmountController.Instance.PremiumAmount = 10_000;
        GUIController.instance.ShowGarage();
        foreach (string button in (string[])["Paint", "Wear2"])
        {
            Headless.Run(1);
            Finger.TapOn(button);
        }
    }

    /// <summary>
    /// The upgrade comes first, so that the skill has at least one level when it runs.
    /// </summary>
    private static void Run(int skill)
    {
        SkillsManager.UpgradeSkill(skill);
        Race.skills[skill].Run();
    }

    /// <summary>
    /// A hundred copies of each card are more than enough to fill the set. The click opens the
    /// popup, which must hold the cards before it can upgrade.
    /// </summary>
    private static void RaiseSet()
    {
        CardSetItem set = CardSetsController.instance.cardSets[0];
        foreach (CardInSet place in set.cardsSet.cardsInSet)
            CardManager.Instance.AddNormalCard((BasicUpgradeType)place.card.cardNumber, 100);
        set.ButtonClick();
        CardSetsController.instance.popup.AddAllCards();
        CardSetsController.instance.popup.UpgradeSet();
    }

    private static void BuyPart() => UpgradeOffer.Buy(UpgradeOffer.Levels(BasicUpgradeType.SteeringWheel, 1));
}
