/*
 * Checks that a hasty or doubled press has the same effect as a single one. After plays a whole
 * new game for each way of pressing and sums up the outcome in a string, so comparing two ways
 * means comparing two strings. Press turns a short text into touches, frame by frame. A second
 * test checks that a cover stops taps as soon as it is created.
 */
using System.Numerics;
using Engine;
using Quorvi.Sponsors;
using Xunit;

namespace Game.Tests;

/// <summary>Buttons whose second press would pay again or take the first one back.</summary>
public class PressedTwiceTests : RaceTest
{
    /// <summary>Spaces separate the frames. Each digit is a finger that goes down, or up if it is down already. The mouse is 0.</summary>
    private static readonly (string Name, string Frames)[] ways =
    [
        ("two fingers at once", "12 12"),
        ("two fingers that overlap", "1 2 1 2"),
        ("two fingers in turn", "1 1 2 2"),
        ("a worn switch in one frame", "0000"),
        ("a worn switch in two frames", "00 00"),
        ("a worn switch after a long press", "0                              00 0"),
    ];

    [Theory]
    [InlineData("BuyBlueprintPack1")]
    [InlineData("HireCrew")]
    [InlineData("CancelPlan")]
    [InlineData("Perk1")]
    [InlineData("TabUpgrades")]
    public void TwoPressesAtOnceCountAsOne(string button)
    {
        string once = After("0 0", button);
        // Guards against an empty proof: if the single press did nothing, doubled presses would
        // match it trivially.
        Assert.NotEqual(After("", button), once);
        foreach ((string name, string frames) in ways)
            Assert.Equal($"{name}: {once}", $"{name}: {After(frames, button)}");
    }

    [Theory]
    [InlineData("a sponsor's break")]
    [InlineData("another language")]
    public void ACoverOverTheScreenBlocksTapsBeforeItIsVisible(string cover)
    {
        OpenRace();
        Button tab = Button.Find("TabUpgrades")!;
        Assert.True(Pointers.Reaches(tab, out _));
        // No frame runs between creating the cover and the check below, so it must block taps
        // before it is first drawn.
        if (cover == "another language")
            GUIController.instance.loaderBlendTemplate.Create();
        else
            SponsorBreak.Play(SponsorBrands.Instance.Next(new SponsorRequest())!, isRewarded: false, static _ => { });
        Assert.False(Pointers.Reaches(tab, out _));
    }

    /// <summary>Presses the button in this way in a new game. Returns the player's belongings and the open windows after that.</summary>
    private static string After(string frames, string name)
    {
        // Starts from nothing each time, or the purchases of one way would show up in the result
        // of the next.
        Headless.Start(typeof(GameController).Assembly);
        OpenRace();
        BudgetSubscription pass = ((BudgetStore)InAppStore.Current).Plan;
        pass.Begin("sub_week", isFree: false);
        SubscriptionContainer.RefreshCurrentSubscription("sub_week");
        FirebaseRemoteHelper.cardsDropConfig = new CardsDropConfig { lootboxes = [new LootboxesConfig { amount = 5, price = 150 }] };
        PlayerAmountController wallet = PlayerAmountController.Instance;
        wallet.PremiumAmount = wallet.AscendAmount = 5000;
        // Opens the place where the button is found; TabUpgrades needs none of them.
        if (name == "HireCrew")
            MenuPanel.instance.Show(MenuPanelEnum.AscendUpgrades, force: true, cameraChange: false);
        else if (name == "CancelPlan")
            PremiumShopController.instance!.OpenSubscriptionsShop();
        else if (name != "TabUpgrades")
            PremiumShopController.instance!.Show();
        Headless.Run(1);
        Button button = Button.Find(name)!;
        // Climbs from the button to the root and makes each scrolling list on the way show it,
        // since a button out of view could not be touched.
        for (Transform? at = button.Transform; at != null; at = at.Parent)
            at.Object.Get<ScrollView>()?.Show(button.Rect);
        Headless.Run(1);
        Assert.True(Pointers.Reaches(button, out Vector2 middle));
        Press(frames, middle);
        Headless.Run(1);
        // Only what is listed here is compared. A new button for the test needs its effect in this
        // text, or a double payment would go unnoticed.
        return $"{wallet.PremiumAmount.GetValue()} diamonds, {wallet.AscendAmount.GetValue()} points, {AscendManager.GetOwnedAscendsCount()} hired, "
            + $"{PerkManager.Instance.GetCount(PerkType.Soft)} boosts, pass ends: {pass.IsCancelled}, tab: {MenuPanel.instance.menuPanelEnum}, windows: {WindowCounts.Blurring}";
    }

    private static void Press(string frames, Vector2 middle)
    {
        // Remembers for each finger whether the next digit presses or releases it. There is room
        // for the digits 0 to 2 only.
        bool[] isDown = new bool[3];
        // Several spaces in a row give empty frames, in which a finger that is down simply stays
        // down: three spaces make two such frames.
        foreach (string frame in frames.Split(' '))
        {
            foreach (char sign in frame)
            {
                int finger = sign - '0';
                // The fingers land 12 pixels apart, so finger 2 is 24 to the right of the middle.
                // In "12 12" both go down in the first frame and up in the second; in "0000" the
                // mouse goes down and up twice before the game sees a frame.
                InputFeed.Touch(finger, isDown[finger] ? TouchPhase.Ended : TouchPhase.Began, middle + new Vector2(finger * 12f, 0f));
                isDown[finger] = !isDown[finger];
            }
            Headless.Frames(1);
        }
    }
}
