/*
 * Drives the game's two rating windows inside a running race and checks what each way out of them
 * leaves in the settings, the clipboard and the player's amounts. The constructor prepares each
 * test: it opens the race, takes both windows from GUIController, starts the rater and sets both
 * amounts to zero. The tests then press keys or call the windows' methods, and let simulated time
 * pass so that fades can end before they look at the result.
 */
using Engine;
using Quorvi.Rater;
using Xunit;

namespace Game.Tests;

public sealed class RaterWindowTests : RaceTest
{
    private readonly RaterWindow one;
    private readonly RaterWindow2 two;

    public RaterWindowTests()
    {
        NetworkState.Ask = static () => true;
        OpenRace();
        one = GUIController.instance.rater!;
        two = GUIController.instance.rater2!;
        StartRater();
        // Starting from zero lets the reward be compared directly with RaterFlow.Gift.
        PlayerAmountController.Instance.PremiumAmount = PlayerAmountController.Instance.CollectAmount = 0;
    }

    [Fact]
    public void LeavingWithoutAnAnswerCountsOnceWhicheverWay()
    {
        for (int i = 0; i < 3; i++)
        {
            // Read before each round, so the rounds expect 0, 1 and 2. If the second key press
            // below counted too, the second round would already find 2.
            Assert.Equal(i, Settings.GetInt("RaterSkips"));
            two.Show();
            Headless.Run(2);
            Assert.True(two.Object.Active);
            InputFeed.Press(Key.Back);
            // A tenth of a second is still within the fade. Only after the further second must the
            // window be inactive.
            Headless.Run(0.1);
            Assert.True(two.flow.rateUs.ActiveInTree, "The window is empty while it fades out.");
            Headless.Run(1);
            Assert.False(two.Object.Active);
            // The window is closed already, so the key must not count as a second answer.
            InputFeed.Press(Key.Back);
            Headless.Run(1);
        }
        Assert.Equal(RaterShowResult.SkippedTooManyTimes, StandardRater.Instance.GetDebugResultForTrigger("show_apprater_1"));
    }

    [Theory]
    [InlineData("crew@example.test")]
    [InlineData("")]
    public void ARatingIsRewardedOnceAndNotAskedForAgain(string address)
    {
        const string Url = "https://example.test/rater";
        var web = new FakeWeb();
        web.Pages[Url] = $$"""
            {"apprater_config_id":"web","apprater_trigger":"show_apprater_1","apprater_enabled":"YES","apprater_link":"https://example.test/",
            "apprater_config_url":"https://example.test/","apprater_cond_gamesession":"1","apprater_cond_game_counter":"1","apprater_kind":"1",
            "apprater_cond_minimum_game_balance":"1","apprater_cond_minimum_win_in_row":"1","apprater_mail":"{{address}}"}
            """;
        // The constructor has started the rater without this address. So the override comes first,
        // then a second start, then time for the fake web to answer; only after that can the
        // trigger be shown.
        StandardRater.Instance.SetConfigUrlOverride(Url);
        StartRater();
        web.Run(1);
        Assert.True(StandardRater.Instance.Show("show_apprater_1"));
        two.flow.rateUs.Need<RaterRateUs>().SendClicked();
        // Without an address for the mail the game doesn't ask for a text.
        Assert.Equal(address.Length > 0, two.flow.tellUs.Active);
        if (address.Length > 0)
        {
            RaterTellUs feedback = two.flow.tellUs.Need<RaterTellUs>();
            feedback.mailText.Text = "more horns";
            feedback.SendFeedback();
            // The text for the player to send is the address, an empty line and the feedback.
            Assert.Equal(address + "\n\nmore horns", Input.Clipboard);
        }
        Assert.True(two.flow.weAppreciate.ActiveInTree);
        Assert.False(two.flow.closeButton.Active);
        two.Close();
        Headless.Run(1);
        // Both amounts were zero, so a reward paid twice, once for the answer and once for
        // closing, would show as twice the gift.
        Assert.Equal((RaterFlow.Gift, RaterFlow.Gift), (PlayerAmountController.Instance.PremiumAmount, PlayerAmountController.Instance.CollectAmount));
        // Closing after an answer isn't a skip, so only the count of ratings has gone up.
        Assert.Equal((0, 1), (Settings.GetInt("RaterSkips"), Settings.GetInt("Rater")));
        Assert.True(PlayerPrefsController.GetBool("ShowRater", false), "The answer isn't saved with the account, so another computer would pay again.");
    }

    [Theory]
    [InlineData(RaterWindow.Later, false, 0)]
    [InlineData(RaterWindow.Low, true, 1)]
    [InlineData(RaterWindow.High, true, 1)]
    public void TheFirstWindowEndsWithEachOfItsAnswers(int option, bool done, int rated)
    {
        one.Show();
        Headless.Run(2);
        // Later leaves the question open, while a low and a high rating both settle it and are
        // counted alike.
        one.RateOption(option);
        Headless.Run(1);
        Assert.False(one.Object.Active);
        Assert.Equal((done, rated), (PlayerPrefsController.GetBool("ShowRater", false), Settings.GetInt("Rater")));
    }

    /// <summary>
    /// Fixed answers replace the game's own counters, so that the conditions of 1 in the served
    /// configuration don't depend on progress. The last argument is what the rater calls to open
    /// its window.
    /// </summary>
    private static void StartRater() =>
        StandardRater.Instance.Init(static () => 9, static () => 9, static () => 9, static () => 10, static () => true, GUIController.instance.ShowRater);
}
