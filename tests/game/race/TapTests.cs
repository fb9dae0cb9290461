/*
 * Checks what a tap does: whether it counts, the text that rises from it, and the praise for many
 * quick taps. Some tests send touches through InputFeed, while others call GUIController or
 * TapCounter directly to choose the text or the number of taps. Headless then advances game time,
 * and the tests look at the active TapText objects or at the labels. Texts for taps are children
 * of one parent, where the order decides which is in front.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Quorvi;
using Quorvi.Localization;
using Xunit;

namespace Game.Tests;

/// <summary>The player's main action.</summary>
public class TapTests : RaceTest
{
    [Fact]
    public void ASecondTapWithinAFewMillisecondsDoesNotCount()
    {
        OpenRace();
        // The seconds are the time before each tap. The second tap comes 3 ms after the first and
        // is left out; the third comes 6 ms after that and counts again, so the total goes 1, 1,
        // 2.
        foreach ((double seconds, int taps) in new[] { (1.0, 1), (0.003, 1), (0.006, 2) })
        {
            Headless.Frames(1, seconds);
            GUIController.instance.Tap();
            Assert.Equal(taps, PlayerDataController.tapCount.Value);
        }
        // These two counters take the ignored tap as well, so they show 3 where tapCount shows 2.
        Assert.Equal((3f, 3), (AnalyticsCounters.instance.tapsPerSession, TapCounter.instance.tapCountTenSeconds));
    }

    /// <summary>
    /// The two frame times are about 60 and 15 frames a second; the text must live equally long at
    /// both.
    /// </summary>
    [Theory]
    [InlineData(0.016)]
    [InlineData(0.066)]
    public void ATapMovesTheCameraBackAndShowsARisingText(double frame)
    {
        OpenRace();
        var at = new Vector2(Screen.Width * 0.3f, Screen.Height * 0.6f);
        InputFeed.Tap(at);
        Headless.Frames(1, frame);
        Assert.True(CameraManager.instance.zoffset < 0f);
        TapText text = Assert.Single(World.All<TapText>(), static t => t.Object.ActiveInTree);
        // The text's position is in units of the interface and the touch in pixels, so one is
        // converted before they are compared.
        Assert.InRange(Vector3.Distance(text.Transform.Position * Screen.PixelsPerUnit, new Vector3(at, 0f)), 0f, Screen.Width * 0.15f);
        float height = text.Transform.Position.Y;
        Run(text.lifeTime * 0.8);
        Assert.True(text.Object.ActiveInTree && text.Transform.Position.Y > height);
        // Run cuts off part of a frame at each call, so three more frames make sure that the
        // lifetime is over.
        Run((text.lifeTime * 0.2) + (3 * frame));
        Assert.False(text.Object.ActiveInTree);

        void Run(double seconds) => Headless.Frames((int)(seconds / frame), frame);
    }

    [Fact]
    public void TwoTapsInOneFrameHaveTheirTextsAtTheirOwnPlaces()
    {
        OpenRace();
        InputFeed.Tap(new Vector2(Screen.Width * 0.2f, Screen.Height * 0.6f));
        InputFeed.Tap(new Vector2(Screen.Width * 0.8f, Screen.Height * 0.6f));
        Headless.Frames(2);
        // World.All promises no order here, so the places are sorted: the left tap comes first.
        // Dividing by UiWidth gives shares of the width, which can be compared with 0.2 and 0.8.
        float[] places = [.. World.All<TapText>().Where(static text => text.Object.ActiveInTree).Select(static text => text.Transform.Position.X / Screen.UiWidth).Order()];
        Assert.Equal(2, places.Length);
        Assert.InRange(places[0], 0.05f, 0.35f);
        Assert.InRange(places[1], 0.65f, 0.95f);
    }

    [Fact]
    public void ThePaceOfTheTapsIsShownOnlyIfItIsSwitchedOn()
    {
        OpenRace();
        Label pace = TapCounter.instance.averageTimeText!;
        Assert.False(pace.Object.Active);
        TapCounterController.instance.tapPerSecond = true;
        // Without taps the label shows zero. Waiting for it makes sure that the text checked below
        // comes from the four taps.
        RunUntil(() => pace.Text == "0.00 Tap/sec", 6.1);
        for (int i = 0; i < 4; i++)
            TapCounter.instance.Tap();
        // The count of the last second goes back to 0 when that second has been evaluated, and
        // only then is the pace in the label.
        RunUntil(() => TapCounter.instance.tapCountLastSecond == 0, 1.1);
        Assert.True(pace.Object.Active);
        Assert.EndsWith(" Tap/sec", pace.Text);
        Assert.NotEqual("0.00 Tap/sec", pace.Text);
    }

    [Theory]
    [InlineData(false, 1f, 1f)]
    [InlineData(true, 0f, 0.5f)]
    public void ATapsTextFadesWhereAPrizeIsShown(bool isCalled, float least, float most)
    {
        OpenRace();
        GUIController gui = GUIController.instance;
        if (isCalled)
            gui.TrophyRewardAnimation("NITRO +30", 0);
        Vector3 at = gui.trophyReward.Transform.Position;
        // Y grows upwards, so the text starts just below the prize and rises into it. With a prize
        // the opacity must be at most 0.5 after 0.1 seconds, without one it may stay at 1.
        gui.CreateTapText("+4%", TapTextType.GearUp, new Vector2(at.X, at.Y - Look.Px(30f)));
        Headless.Run(0.1);
        Assert.InRange(Assert.Single(World.All<TapText>(), static text => text.Object.ActiveInTree).group.Opacity, least, most);
    }

    [Theory]
    [InlineData(0f)]
    [InlineData(1f)]
    public void ATextOfATapAtTheEdgeStaysOnTheScreen(float edge)
    {
        OpenRace();
        GUIController.instance.CreateTapText("NITRO +30", TapTextType.Nitrous, new Vector2(edge * Screen.UiWidth, 300f));
        TapText text = Assert.Single(World.All<TapText>(), static text => text.Object.ActiveInTree);
        float half = text.textTM.TextSize.X / 2f;
        // The position is the middle of the text, so half its width must fit on either side.
        Assert.InRange(text.Transform.Position.X, half, Screen.UiWidth - half);
    }

    [Theory]
    [InlineData(0f)]
    [InlineData(0.5f)]
    [InlineData(1f)]
    public void TheTextsOfEightTapsASecondDoNotCoverEachOther(float place)
    {
        OpenRace();
        for (int i = 0; i < 10; i++)
        {
            GUIController.instance.CreateTapText("+6.4%", TapTextType.GearUp, new Vector2(place * Screen.UiWidth, 300f));
            // 0.125 seconds is the pause between taps at eight a second.
            Headless.Run(0.125);
            List<TapText> texts = World.All<TapText>().FindAll(static text => text.Object.ActiveInTree);
            foreach (TapText text in texts)
            {
                // Two texts cover each other only if they are close in both directions: nearer
                // than a text's width across, and nearer than 0.7 of the font size in height.
                Assert.DoesNotContain(texts, other => other != text
                    && MathF.Abs(other.Transform.Position.X - text.Transform.Position.X) < text.textTM.TextSize.X
                    && MathF.Abs(other.Transform.Position.Y - text.Transform.Position.Y) < text.textTM.FontSize * 0.7f);
            }
        }
    }

    /// <param name="apart">How far apart the two taps are, as a share of the screen's width.</param>
    /// <param name="isSeen">Whether the first text can still be seen.</param>
    [Theory]
    [InlineData(0f, false)]
    [InlineData(0.5f, true)]
    public void OfTwoCriticalTapsAtOnePlaceTheNewerTextCanBeRead(float apart, bool isSeen)
    {
        OpenRace();
        TapText first = Tap(0.25f);
        Headless.Run(0.1);
        TapText second = Tap(0.25f + apart);
        Headless.Run(0.2);
        // At the same place the first text is gone 0.3 seconds after its tap. Half a screen apart
        // it stays, and in both cases the newer one is fully opaque.
        Assert.Equal((isSeen, 1f), (first.Object.ActiveInTree, second.group.Opacity));

        static TapText Tap(float place)
        {
            GUIController.instance.CreateTapText("NITRO +57", TapTextType.Nitrous, new Vector2(place * Screen.UiWidth, 300f));
            Transform texts = GUIController.instance.tapTextParentTM;
            // The newest critical text is the last child of the parent, so it can be fetched
            // without a search.
            return texts.GetChild(texts.ChildCount - 1).Object.Need<TapText>();
        }
    }

    [Fact]
    public void TheTextOfACriticalTapStaysInFrontOfLaterOnes()
    {
        OpenRace();
        foreach (TapTextType type in new[] { TapTextType.GearUp, TapTextType.Nitrous, TapTextType.GearUp })
            GUIController.instance.CreateTapText("", type, default);
        Transform texts = GUIController.instance.tapTextParentTM;
        // The last child is the one in front. Its scale of 1.35 shows that it is the Nitrous text,
        // although a GearUp text was made after it.
        Assert.Equal(0.35f, texts.GetChild(texts.ChildCount - 1).LocalScale.X - 1f, 3);
    }

    /// <summary>
    /// With the limits 10, 20 and 30, exactly 10 taps bring no praise yet and 11 do, while exactly
    /// 30 already bring the highest.
    /// </summary>
    [Theory]
    [InlineData(10, "")]
    [InlineData(11, "nice")]
    [InlineData(25, "good")]
    [InlineData(30, "perfect")]
    public void ManyQuickTapsArePraised(int taps, string word)
    {
        OpenRace();
        TapCounterController praise = TapCounterController.instance;
        (praise.niceMinCount, praise.goodMinCount, praise.perfectMinCount) = (10, 20, 30);
        (praise.niceText, praise.goodText, praise.perfectText) = ("nice", "good", "perfect");
        // Start right after the counter was cleared, so that the taps fall into one period and
        // aren't split over two.
        RunUntil(() => TapCounter.instance.tapCountTenSeconds == 0, 10);
        for (int i = 0; i < taps; i++)
            TapCounter.instance.Tap();
        RunUntil(() => TapCounter.instance.tapCountTenSeconds == 0, praise.textSeconds + 0.1);
        Assert.Equal(word, praise.textAnimation.Label.Text);
    }

    [Fact]
    public void PraiseFollowsTheLanguage()
    {
        OpenRace();
        TapCounterController praise = TapCounterController.instance;
        // The second language shows that the word is looked up anew and not kept from the first.
        foreach (string language in new[] { "de", "en" })
        {
            LocalizationManager.SwitchTo(language);
            praise.SetText(praise.perfectMinCount);
            praise.ShowText();
            Assert.Equal(LocalizationManager.GetText("tap_praise_perfect"), praise.textAnimation.Label.Text);
        }
    }
}
