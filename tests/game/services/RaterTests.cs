/*
 * Checks when the game may ask the player for a rating, and what the answer changes. Start hands
 * the rater functions that read this class's fields, so a test can change a condition after Init
 * and ask again. The web is replaced by prepared pages, and a configuration from there takes the
 * place of the built-in one if it arrives in time and is valid.
 */
using Quorvi.Rater;
using Quorvi.Rater.Controller;
using Xunit;

namespace Game.Tests;

public sealed class RaterTests : GameTest
{
    private const string Trigger = "show_apprater_1";

    private readonly FakeWeb web;
    private int session = 9;
    private int wins = 9;
    private int shown;

    public RaterTests()
    {
        web = new FakeWeb();
        // Without a connection the rater answers NoConnection, so the tests begin with one.
        NetworkState.Ask = static () => true;
    }

    [Fact]
    public void EachReasonNotToAskIsReported()
    {
        StandardRater rater = Start();
        Assert.Equal(RaterShowResult.InactiveTrigger, rater.GetDebugResultForTrigger("other"));
        // Four wins are too few for the built-in configuration and five are enough.
        wins = 4;
        Assert.Equal(RaterShowResult.ConditionsNotSatisfied, rater.GetDebugResultForTrigger(Trigger));
        wins = 5;
        Assert.Equal(RaterShowResult.Ok, rater.GetDebugResultForTrigger(Trigger));
        NetworkState.Ask = static () => false;
        Assert.Equal(RaterShowResult.NoConnection, rater.GetDebugResultForTrigger(Trigger));
        NetworkState.Ask = static () => true;
        Assert.True(rater.Show(Trigger));
        // The second call returns false and leaves the counter at 1, since the question has
        // already been shown.
        Assert.False(rater.Show(Trigger));
        Assert.Equal((1, RaterShowResult.AlreadyShown), (shown, rater.GetDebugResultForTrigger(Trigger)));
    }

    [Fact]
    public void ThreeTimesLaterMeansNeverAndARatingMeansDone()
    {
        StandardRater rater = Start();
        rater.NoAction();
        rater.NoAction();
        // Calling Start again stands for a new run of the game. Two refusals still allow the
        // question, the third ends it, and this count must survive Init.
        Assert.True(Start().CanShow(Trigger));
        rater.NoAction();
        Assert.Equal(RaterShowResult.SkippedTooManyTimes, Start().GetDebugResultForTrigger(Trigger));
        rater.LowAction();
        // The three refusals still stand, but the rating takes precedence over them in the result.
        Assert.Equal(RaterShowResult.AlreadyRated, Start().GetDebugResultForTrigger(Trigger));
    }

    [Theory]
    [InlineData(null, RaterShowResult.ConditionsNotSatisfied)]
    [InlineData("\"apprater_trigger\":\"\"", RaterShowResult.Ok)]
    [InlineData("\"apprater_cond_gamesession\":\"many\"", RaterShowResult.Ok)]
    [InlineData("\"apprater_kind\":7", RaterShowResult.Ok)]
    [InlineData("broken", RaterShowResult.Ok)]
    public void ADownloadedConfigurationIsUsedOnlyIfAllOfItIsValid(string? fault, RaterShowResult expected)
    {
        const string Url = "https://example.test/rater";
        web.Pages[Url] = """
            {"apprater_config_id":"web","apprater_trigger":"show_apprater_1","apprater_enabled":"YES","apprater_link":"https://example.test/",
            "apprater_config_url":"https://example.test/","apprater_cond_gamesession":"99","apprater_cond_game_counter":"1",
            "apprater_cond_minimum_game_balance":"1","apprater_cond_minimum_win_in_row":"1"
            """ + (fault == null ? "}" : "," + fault + "}");
        StandardRater.Instance.SetConfigUrlOverride(Url);
        StandardRater rater = Start();
        // While the download runs, even an unknown trigger gets this answer and not
        // InactiveTrigger.
        Assert.Equal(RaterShowResult.ConfigBeingDownloaded, rater.GetDebugResultForTrigger("other"));
        web.Run(1);
        Assert.Equal(expected, rater.GetDebugResultForTrigger(Trigger));
    }

    [Fact]
    public void ASilentServerIsGivenUpAfterFiveSeconds()
    {
        const string Url = "https://example.test/silent";
        web.Pages[Url] = null;
        StandardRater.Instance.SetConfigUrlOverride(Url);
        StandardRater rater = Start();
        web.Run(4.9);
        Assert.Equal(RaterShowResult.ConfigBeingDownloaded, rater.GetDebugResultForTrigger(Trigger));
        // 4.9 and 0.5 seconds make 5.4, just past the limit of five. The rater then goes on with
        // the built-in configuration.
        web.Run(0.5);
        Assert.Equal((false, RaterShowResult.Ok), (AppRaterController.ConfigReceived, rater.GetDebugResultForTrigger(Trigger)));
    }

    private StandardRater Start()
    {
        // Wins feed two of the conditions, and the last function counts how often the question is
        // shown.
        StandardRater.Instance.Init(() => session, () => wins, () => wins, static () => 10, static () => true, () => shown++);
        return StandardRater.Instance;
    }
}
