using Engine;
using Quorvi.Rater;
using Xunit;

namespace Game.Tests;

public sealed class RaterWindowTests : GameTest
{
    private readonly RaterWindow one;
    private readonly RaterWindow2 two;

    public RaterWindowTests()
    {
        NetworkState.Ask = static () => true;
        PassTutorials();
        GUIController gui = SceneObject.Ui("Gui").Add<GUIController>();
        gui.thanksPopup = ThanksPopup.Build(gui.Transform).Object;
        one = gui.rater = RaterWindow.Create(gui.Transform);
        two = gui.rater2 = RaterWindow2.Create(gui.Transform);
        StandardRater.Instance.Init(static () => 9, static () => 9, static () => 9, static () => 10, static () => true, gui.ShowRater);
        PlayerAmountController.Instance.PremiumAmount = 0;
    }

    [Fact]
    public void LeavingWithoutAnAnswerCountsOnceWhicheverWay()
    {
        for (int i = 0; i < 3; i++)
        {
            Assert.Equal(i, Settings.GetInt("RaterSkips"));
            two.Show();
            Headless.Run(2);
            Assert.True(two.Object.Active);
            InputFeed.Press(Key.Back);
            Headless.Run(1);
            Assert.False(two.Object.Active);
            // The window is gone: the key finds nothing more to close.
            InputFeed.Press(Key.Back);
            Headless.Run(1);
        }
        Assert.Equal(RaterShowResult.SkippedTooManyTimes, StandardRater.Instance.GetDebugResultForTrigger("show_apprater_1"));
    }

    [Fact]
    public void AnAnswerIsThankedForAndAskedForOnlyOnce()
    {
        Assert.True(StandardRater.Instance.Show("show_apprater_1"));
        RaterRateUs question = two.flow.rateUs.Need<RaterRateUs>();
        question.SendClicked();
        RaterTellUs feedback = two.flow.tellUs.Need<RaterTellUs>();
        feedback.mailText.Text = "more horns";
        feedback.SendFeedback();
        Assert.Equal("more horns", feedback.mailMessage);
        Assert.True(two.flow.weAppreciate.ActiveInTree);
        Assert.False(two.flow.closeButton.Active);
        two.Close();
        Headless.Run(1);
        Assert.Equal(("100", 0, 1), (PlayerAmountController.Instance.PremiumAmount.ToString(), Settings.GetInt("RaterSkips"), Settings.GetInt("Rater")));
    }

    [Theory]
    [InlineData(RaterWindow.Later, false, 0)]
    [InlineData(RaterWindow.Low, true, 1)]
    [InlineData(RaterWindow.High, true, 1)]
    public void TheFirstWindowEndsWithEachOfItsAnswers(int option, bool done, int rated)
    {
        one.Show();
        Headless.Run(2);
        one.RateOption(option);
        Headless.Run(1);
        Assert.False(one.Object.Active);
        Assert.Equal((done, rated), (PlayerPrefsController.GetBool("ShowRater", false), Settings.GetInt("Rater")));
    }
}
