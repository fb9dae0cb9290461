/*
 * Buys one product after another in a headless game, stops the writing of settings at a chosen
 * moment, starts again from what was written, and compares what the player owned before and after.
 * Start puts a Disk and fixed remote values under a new game, and Disk.Restart hands the written
 * state to the next one. Owned measures and Promised predicts with the same keys, so their amounts
 * can be compared. Shorter tests look at the shown price, at receipts that come twice and at the
 * weekly play budget.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>Every purchase is delivered exactly once, no matter when the game is killed.</summary>
public class PurchaseTests : RaceTest
{
    /// <summary>The moment in which the game is killed. Nothing that it does after that reaches the disk.</summary>
    public enum Kill
    {
        /// <summary>
        /// The disk is cut before the click on Purchase, so after the restart money and goods must
        /// be as they were.
        /// </summary>
        BeforePaying,
        /// <summary>
        /// The disk is cut one frame after the click. What was written by then has to be enough to
        /// deliver the product at the next start.
        /// </summary>
        AfterPaying,
        /// <summary>
        /// The disk isn't cut. The game runs one more second before the restart, so a delivery that
        /// was already made must not be made again.
        /// </summary>
        DuringTheShow,
    }

    /// <summary>The Korean won has no cents. If the price in dollars were formatted like won, it would be rounded.</summary>
    [Fact]
    public void AKoreanPlayerReadsThePriceThatIsPaid()
    {
        CultureInfo before = CultureInfo.CurrentUICulture;
        CultureInfo.CurrentUICulture = new CultureInfo("ko-KR");
        try
        {
            Start(new Disk());
            string product = Products()[0];
            Assert.Equal(IAPManager.PriceOf(product) + " USD", IAPManager.instance.GetPrice(product));
        }
        finally
        {
            CultureInfo.CurrentUICulture = before;
        }
    }

    [Theory]
    [InlineData(Kill.BeforePaying)]
    [InlineData(Kill.AfterPaying)]
    [InlineData(Kill.DuringTheShow)]
    public void EveryProductIsDeliveredExactlyOnce(Kill kill)
    {
        string[] products = Products();
        var disk = new Disk();
        Start(disk);
        foreach (string product in products)
        {
            // Wait until the budget is full again, and end the show of the last purchase.
            Clock.SetDate(Clock.Now.AddDays(8));
            GUIController.instance.CloseAllWindows();
            Headless.Run(2);
            // Saved now, so that the state in "before" is written when the disk is cut. Otherwise
            // the restart could lose older things, and the comparison would blame the product.
            PlayerPrefsController.SaveAll();
            Dictionary<string, double> before = Owned();
            double price = (double)IAPManager.PriceOf(product).GetValueOrDefault();
            Assert.True(price <= FirebaseRemoteHelper.playBudgetLimit, $"{product} costs more than the play budget ever holds.");
            InAppStore.Buy(product);
            PurchasePopup question = GUIController.instance.purchasePopup;
            Assert.True(question.isActive, product + " can't be bought.");
            Headless.Run(0.5);
            disk.IsCut = kill == Kill.BeforePaying;
            Button.Find("Purchase")!.Click();
            Headless.Frames(1);
            // With |= the cut of BeforePaying stays. A plain assignment would set it back to
            // false, and the payment could still be written before the restart.
            disk.IsCut |= kill == Kill.AfterPaying;
            if (kill == Kill.DuringTheShow)
                Headless.Run(1);
            // The clock is passed along because Start would otherwise go back to its fixed default
            // date.
            disk = disk.Restart();
            Start(disk, Clock.Now);
            Headless.Run(1);
            Dictionary<string, double> after = Owned();
            double spent = before["budget"] - after["budget"];
            // A trial isn't expected to lower the budget by its price, so that comparison is
            // skipped for it.
            bool isTrial = SubscriptionContainer.GetSubscriptions().Exists(tier => tier.iapId == product && tier.subTrialTime > 0);
            bool isPaid = kill != Kill.BeforePaying;
            if (isPaid && !isTrial && !product.StartsWith("season", StringComparison.Ordinal))
                Assert.Equal(price, spent, 0.011);
            // Something besides the budget must have grown if the player paid, and nothing if not.
            // The product is in the tuple only to name it in a failure message.
            Assert.Equal((product, isPaid), (product, Owned().Any(thing => thing.Key != "budget" && thing.Value > before[thing.Key])));
            foreach ((string thing, double least) in Promised(product))
            {
                // Unpaid, the due amount is 0 and nothing may come. Paid, 300 must match almost
                // exactly, while 1600 allows 1590 to 1610.
                double due = isPaid ? least : 0.0;
                double came = after[thing] - before[thing];
                // From 1000 on, the promised amount is rounded to tens.
                Assert.True(Math.Abs(came - due) <= (due < 1000.0 ? 0.001 : 10.0), $"{product} brings {came} {thing} instead of {due}.");
            }
            if (isPaid)
                AssertCarAndCrew(product);
            Assert.Empty(InAppStore.Current.Undelivered);
        }
    }

    [Fact]
    public void AReceiptThatTheStoreRepeatsPaysOnceAndAnUnknownProductWaits()
    {
        OpenRace();
        var store = new ForgetfulStore();
        InAppStore.Current = store;
        double before = PlayerAmountController.Instance.PremiumAmount.GetValue();
        store.Report(new Receipt("a", "diamonds_1"), new Receipt("b", "diamonds_of_next_year"));
        store.Report(new Receipt("a", "diamonds_1"));
        Assert.Equal(IAPContainer.Instance.GetIAP("diamonds_1")!.Whole(0), PlayerAmountController.Instance.PremiumAmount.GetValue() - before);
        // The game may confirm receipt a twice, hence Distinct. Receipt b names a product that the
        // game doesn't know, so it must stay unconfirmed.
        Assert.Equal(["a"], store.Confirmed.Distinct());
    }

    [Fact]
    public void TheBudgetGrowsEveryWeekUpToItsLimitAndNoTurnedClockBringsItTwice()
    {
        OpenRace();
        Assert.Equal(2m, PlayBudget.Amount);
        // The budget starts at 2 and this week adds 5. After 3.99 of the 7 is spent, 3.01 is left,
        // and turning the clock back and forward again adds nothing for a week that was already
        // counted.
        Clock.SetDate(Clock.Now.AddDays(7));
        Assert.Equal(7m, PlayBudget.Amount);
        Assert.False(PlayBudget.Spend(7.01m));
        Assert.True(PlayBudget.Spend(3.99m));
        Clock.SetDate(Clock.Now.AddDays(-7));
        Assert.Equal(3.01m, PlayBudget.Amount);
        Clock.SetDate(Clock.Now.AddDays(7));
        Assert.Equal(3.01m, PlayBudget.Amount);
        // A hundred weeks at 5 would add 500, but the amount stops at 60.
        Clock.SetDate(Clock.Now.AddDays(700));
        Assert.Equal(60m, PlayBudget.Amount);
    }

    private static string[] Products()
    {
        OpenRace();
        return
        [
            .. IAPBundleContainer.Instance.Bundles.Select(static bundle => bundle.iapID),
            // Of two subscriptions with the same length take only the first: while it runs, players can't buy the other.
            .. SubscriptionContainer.GetSubscriptions().DistinctBy(static tier => tier.subTime).Select(static tier => tier.iapId),
        ];
    }

    /// <summary>
    /// Store, random seed and remote values are set after Headless.Start and before OpenRace, so
    /// that the race opens with them. The fixed seed makes random contents repeatable.
    /// </summary>
    private static void Start(SettingsStore disk, DateTime? date = null)
    {
        Headless.Start(typeof(GameController).Assembly, date ?? new DateTime(2026, 5, 4, 12, 0, 0));
        Settings.Store = disk;
        Rng.Seed(2);
        // One week brings enough play money for any single product.
        FirebaseRemoteHelper.playBudgetWeekly = 60;
        // Without this configuration, packs hold neither cards nor blueprints.
        FirebaseRemoteHelper.cardsDropConfig = new CardsDropConfig
        {
            special_pack_card_amount = 5, special_pack_blueprint_amount = 6, lootboxes = [.. Enumerable.Repeat(new LootboxesConfig { price = 200, amount = 5 }, 4)],
        };
        OpenRace();
    }

    /// <summary>
    /// Thing must return one of these keys or an empty text, since the test looks its result up
    /// here and a missing key would throw. The plan is the length of the active subscription, so a
    /// bought subscription shows as growth.
    /// </summary>
    private static Dictionary<string, double> Owned()
    {
        PlayerAmountController wallet = PlayerAmountController.Instance;
        var owned = new Dictionary<string, double>
        {
            ["budget"] = (double)PlayBudget.Amount,
            ["premium"] = wallet.PremiumAmount.GetValue(),
            ["collect"] = wallet.CollectAmount.GetValue(),
            ["ascend"] = wallet.AscendAmount.GetValue(),
            ["plan"] = SubscriptionContainer.GetActiveSubscription().subTime,
            ["keys"] = PerkManager.Instance.GetCount(PerkType.CarChange),
            ["cases"] = PerkManager.Instance.GetCount(PerkType.Soft),
            ["nitro"] = PerkManager.Instance.GetCount(PerkType.CriticalNitro),
            ["cards"] = CardManager.Instance.GetAllCardsCount(),
            ["crew"] = AscendManager.GetOwnedAscendsCount(),
            ["blueprints"] = PrizeTable.Count(PerkType.RandomBlueprint),
        };
        return owned;
    }

    /// <summary>The player has the car and the crew member that a product names. The car may still have to be unlocked.</summary>
    private static void AssertCarAndCrew(string product)
    {
        CarManager cars = CarManager.Instance;
        foreach (ShownPrize prize in PackPrizes.Of(product).Where(IsCar))
        {
            // Car ids start at 1 here, so a count of 30 tries 1 to 29. First throws if no car has
            // the prize's name.
            int car = Enumerable.Range(1, CarContainer.Instance.GetCarsCount() - 1).First(id => PackPrizes.CarName(id) == prize.Name);
            Assert.True(cars.IsCarUnlock(car) || cars.CarBuyed(car), $"{product} doesn't bring its car.");
        }
        if (WelcomePackContainer.GetPack(product) is { crewMember: > 0 } offer)
            Assert.True(AscendManager.HasAscendMember((AscendType)offer.crewMember), $"{product} doesn't bring its crew member.");
    }

    private static bool IsCar(ShownPrize prize) => prize.Icon == "car-profile";

    /// <summary>The amounts that a product promises. Blueprints are left out if there is a car as well, because a car uses some up.</summary>
    private static IEnumerable<(string Thing, double Amount)> Promised(string product)
    {
        // Prizes of the same kind are added up: 1.6K and x3 of one thing promise 1603. Cars have
        // an empty key and are left to AssertCarAndCrew.
        List<ShownPrize> prizes = PackPrizes.Of(product);
        return prizes.GroupBy(Thing, static prize => Number(prize.Amount))
            .Where(thing => thing.Key.Length > 0 && !(thing.Key == "blueprints" && prizes.Exists(IsCar)))
            .Select(static thing => (thing.Key, thing.Sum()));
    }

    /// <summary>
    /// Translates an icon into a key of Owned. An icon that isn't listed counts as cards, except
    /// cars and crowns, which give an empty key.
    /// </summary>
    private static string Thing(ShownPrize prize) => prize.Icon switch
    {
        "diamond" => "premium",
        "ticket" => "collect",
        "ascend" => "ascend",
        "car-key" => "keys",
        "cash-case" => "cases",
        "skill-extreme" when prize.Name.StartsWith("Nitro", StringComparison.Ordinal) => "nitro",
        "blueprint" => "blueprints",
        "card-2" => "crew",
        _ => IsCar(prize) || prize.Icon.Contains("crown", StringComparison.Ordinal) ? "" : "cards",
    };

    /// <summary>Reads "1.6K", "x3" and "5 cards". Without a number it is a single thing.</summary>
    private static double Number(string amount)
    {
        // The x and the unit are removed first. 1.6K becomes 1600, an empty text gives 1, and a
        // word without a number throws.
        string number = amount.TrimStart('x').Split(' ')[0];
        return number.Length == 0 ? 1.0
            : number.EndsWith('K') ? double.Parse(number[..^1], CultureInfo.InvariantCulture) * 1000.0
            : double.Parse(number, CultureInfo.InvariantCulture);
    }

    /// <summary>The next start finds what was written last. Once <see cref="IsCut"/> is set, nothing more is written.</summary>
    private sealed class Disk : SettingsStore
    {
        /// <summary>
        /// A copy from the last uncut Flush. Later changes to Values don't reach it, just as a
        /// killed game loses what it hasn't saved.
        /// </summary>
        private Dictionary<string, object> written = [];

        public bool IsCut { get; set; }

        public override void Flush()
        {
            if (!IsCut)
                written = new Dictionary<string, object>(Values);
        }

        public override void FlushNow() => Flush();

        /// <summary>
        /// The next disk also takes over the snapshot, so that it can be restarted before its first
        /// Flush. Both may share the dictionary, because Flush replaces it and doesn't change it.
        /// </summary>
        public Disk Restart()
        {
            var next = new Disk();
            foreach ((string key, object value) in written)
                next.Set(key, value);
            next.written = written;
            return next;
        }
    }

    /// <summary>
    /// Confirm only notes the id and leaves Undelivered as it is, so a confirmed receipt is still
    /// offered.
    /// </summary>
    private sealed class ForgetfulStore : IStore
    {
        public event Action? Paid;

        public event Action? SubscriptionChanged
        {
            add { }
            remove { }
        }

        public List<string> Confirmed { get; } = [];

        public bool IsReady => true;

        public bool NeedsSignIn => false;

        public IReadOnlyList<Receipt> Undelivered { get; private set; } = [];

        public string? Subscription => null;

        public StoreProduct? Find(string productId) => null;

        public void Purchase(string productId)
        {
        }

        public void Confirm(string receiptId) => Confirmed.Add(receiptId);

        public bool HasFreeTrial(string productId) => false;

        public void Report(params Receipt[] receipts)
        {
            Undelivered = receipts;
            IAPManager.instance.Init();
            Paid?.Invoke();
        }
    }
}
