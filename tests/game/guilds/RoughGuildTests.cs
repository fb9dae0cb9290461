/*
 * Sends up to 2500 random taps, back keys and typed texts to the running game while the service
 * loses some guild calls. After each step the log must be free of errors, and once the windows are
 * closed at the end, the counters of blurring and full-screen windows must be back at zero.
 */
using System;
using System.Numerics;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>Taps anywhere in the guild screens, with a network that fails now and then.</summary>
public class RoughGuildTests : RaceTest
{
    private readonly TestService service = new();

    private static GUIController Gui => GUIController.instance;

    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    public void RandomTapsCauseNoErrorAndLeaveNoWindowCounted(int seed)
    {
        new Computer(service).SwitchOn(logsIn: false);
        OpenRace();
        PlayfabManager.Instance.LogIn();
        Headless.Run(1.0);
        PlayerAmountController.Instance.PremiumAmount = PlayerAmountController.Instance.GuildAmount = 2000;
        var random = new Random(seed);
        // A random tap may also hit something that quits the game, which ends the loop early.
        for (int i = 0; i < 2500 && !Loop.IsQuitting; i++)
        {
            // A new window is opened only when none is left to go back from. One time in four it
            // is the leaderboards, otherwise the guild.
            if (Gui.IsBackQueueEmpty() && random.Next(8) == 0)
                Open(random.Next(4));
            if (random.Next(90) == 0)
                InputFeed.Press(Key.Back);
            if (random.Next(200) == 0)
                service.Lost.UnionWith(["GetMyGuildData", "JoinGuild", "AddGuildTime", "SendMessageAndRefresh"]);
            if (random.Next(100) == 0)
                service.Lost.Clear();
            TextField.Focused?.Type("Lane " + i);
            InputFeed.Tap(new Vector2(random.NextSingle() * Screen.Width, random.NextSingle() * Screen.Height));
            Headless.Frames(random.Next(1, 12));
            Assert.Equal("", Log.LastError);
        }
        // Late answers can still open or change windows, so they get 12 seconds before the
        // closing. A window counted twice or never released would leave a number other than zero.
        Headless.Run(12.0);
        Gui.CloseAllWindows();
        Headless.Run(2.0);
        Assert.Equal((0, 0), (WindowCounts.Blurring, WindowCounts.FullScreen));
    }

    private static void Open(int which)
    {
        if (which == 0)
            Gui.ShowLeaderboards();
        else
            Gui.OpenGuildPane();
    }
}
