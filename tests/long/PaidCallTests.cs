using System;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>Ben founds a guild or buys an hour of guild time, and the service's answer fails to come. In the end he has it once, and has paid once.</summary>
public sealed class PaidCallTests : StoryTest
{
    private const string Name = "Red;line 100%";

    private static double Diamonds => PlayerAmountController.Instance.PremiumAmount.GetValue();

    /// <summary>What Ben buys, what goes wrong, and what he does next.</summary>
    public static TheoryData<string, string, string> Stories()
    {
        var rows = new TheoryData<string, string, string>();
        foreach (string story in (string[])
        [
            "",
            "out, in Mia [driver] go, out, in Ben [driver] go",
            // Ben has to choose between two saved games, because he has also played on another computer.
            "choose cloud",
            "choose device",
            "crash, at A",
            "alone, crash, at A",
            "crash, at A, out, in Mia [driver] go, at A, out, in Ben [driver] go",
            "crash, at A [saves] cloud",
            "crash, at A [saves] device",
            "crash, at B, in Ben [accounts] other",
            // At the other computer, the purchase is paid before Ben comes back.
            "crash, at B, in Ben [accounts] other, online, at A [saves] cloud",
            "crash, at B, in Ben [accounts] other, online, at A [saves] device",
            // Ben brings back the saved game in which the purchase still has no answer.
            "crash, at B, in Ben [accounts] other, online, at A [saves] cloud, restore",
            // The other computer has a saved game from before the purchase.
            "crash, at Other [saves] cloud",
            "crash, at Other [saves] device",
        ])
        {
            foreach (string fault in (string[])["call lost", "answer lost", "answer late"])
            {
                // If the game is killed, a late answer is a lost one.
                if (fault == "answer late" && story.Contains("crash", StringComparison.Ordinal))
                    continue;
                rows.Add("guild", fault, story);
                rows.Add("hour", fault, story);
            }
        }
        return rows;
    }

    [Theory]
    [MemberData(nameof(Stories))]
    public void APurchaseWithoutAnAnswerIsPaidOnceAndComesOnce(string thing, string fault, string story)
    {
        Tell("at A, new Mia, out, new Ben [driver] go");
        PlayerAmountController.Instance.PremiumAmount = 500;
        bool isHour = thing == "hour";
        double left = isHour ? 240.0 : 300.0;
        if (isHour)
        {
            GuildManager.CreateGuild(Name, 0, Color.White, null);
            Headless.Run(1.0);
            GuildManager.BuyGuildTime(3600f, fromShop: true, null);
            Headless.Run(1.0);
        }
        if (story.Contains("Other", StringComparison.Ordinal))
            Tell("copy A Other, at A");
        if (story.StartsWith("choose", StringComparison.Ordinal) || story.StartsWith("crash, at A [", StringComparison.Ordinal))
        {
            Tell("copy A Other, at Other, play 8");
            End();
            Start(FolderOf("A"));
            RunUntil(static () => Question() == "[saves]" && GuildManager.MyGuildData != null, 10);
        }
        if (isHour)
        {
            // The service refuses another time than an hour. That must change nothing for the next purchase.
            GuildManager.BuyGuildTime(1f, fromShop: true, null);
            Headless.Run(1.0);
            Assert.True(GUIController.instance.failPopup.isActive);
            GUIController.instance.failPopup.Close();
        }
        string script = isHour ? "AddGuildTime" : "CreateGuild";
        (fault == "call lost" ? Service.Lost : fault == "answer lost" ? Service.Unheard : Service.Slow).Add(script);
        if (isHour)
            GuildManager.BuyGuildTime(3600f, fromShop: true, null);
        else
            GuildManager.CreateGuild(Name, 0, Color.White, null);
        Headless.Run(1.0);
        if (story.StartsWith("choose", StringComparison.Ordinal))
            Answer("[saves]", story.Split(' ')[1]);
        else if (story != "")
            Tell(story);
        // If there is no answer yet, the price is set aside.
        Assert.Equal(left, Diamonds);
        Service.Lost.Clear();
        Service.Unheard.Clear();
        Service.Release();
        Tell("online");
        Headless.Run(30.0);
        GuildManager.Refresh(null);
        Headless.Run(1.0);
        Assert.Equal((left, Name), (Diamonds, GuildManager.MyGuildData!.playerGuildStatus.name));
        Assert.Equal(isHour ? 7200f : 0f, GuildManager.MyGuildData!.guildData!.TimeLeft, 300f);
        Assert.False(GuildManager.IsBuyingTime);
    }

    /// <summary>An earlier version of the game has noted the purchase, and was killed before the answer.</summary>
    [Fact]
    public void APurchaseOfAnEarlierVersionGoesOn()
    {
        Tell("at A");
        PlayerAmountController.Instance.PremiumAmount = 500;
        GuildManager.CreateGuild(Name, 0, Color.White, null);
        Headless.Run(1.0);
        PlayerPrefsController.SetString("guildTimeAsked", "00112233445566FF;3600;30;1");
        Tell("crash, at A");
        Assert.Equal((270.0, 60), (Diamonds, PlayerDataController.guildTimeAdded.Value));
    }

    /// <summary>The game at the other computer is an earlier version, which ends a purchase without leaving its mark.</summary>
    [Fact]
    public void APurchaseThatAnEarlierVersionHasPaidIsNotPaidAgain()
    {
        Tell("at A, new Ben");
        PlayerAmountController.Instance.PremiumAmount = 500;
        GuildManager.CreateGuild(Name, 0, Color.White, null);
        Headless.Run(1.0);
        Service.Unheard.Add("AddGuildTime");
        GuildManager.BuyGuildTime(3600f, fromShop: true, null);
        Tell("crash");
        Service.Unheard.Clear();
        Tell("at B, in Ben [accounts] other");
        Assert.Equal(270.0, Diamonds);
        PlayerPrefsController.SetString("guildTimeAsked", "");
        Tell("at A [saves] cloud");
        Headless.Run(10.0);
        Assert.Equal(270.0, Diamonds);
    }

    /// <summary>Mia leads a guild. While the game loads her progress, it asks for the guilds again. Then the sign-in fails, and Ben goes on.</summary>
    /// <param name="isFounding">Whether Ben has founded a guild of his own before, and the game was killed before the answer.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AfterAFailedSignInThePlayerHasOnlyTheirOwnGuild(bool isFounding)
    {
        Tell("at A, new Mia");
        GuildManager.CreateGuild("Redline 2", 0, Color.White, null);
        Tell("out, new Ben [driver] go");
        PlayerAmountController.Instance.PremiumAmount = 500;
        if (isFounding)
        {
            Service.Lost.Add("CreateGuild");
            GuildManager.CreateGuild("Sunday Drivers 2", 0, Color.White, null);
            Service.Unheard.Add("GetAllGuildData");
            Tell("crash, at A");
        }
        BeginSignInAsMia();
        Service.Unheard.Remove("GetAllGuildData");
        GuildManager.StartGuildManager();
        Headless.Run(10.0);
        Service.Release();
        Headless.Run(5.0);
        Assert.False(GuildManager.HasLostGuild);
        Service.Unheard.Clear();
        Headless.Run(30.0);
        Assert.Equal((isFounding ? 300.0 : 500.0, isFounding ? "Sunday Drivers 2" : ""), (Diamonds, GuildManager.MyGuildData!.playerGuildStatus.name));
    }

    /// <summary>The game is already logged in to Mia's account, but still has Ben's saved game.</summary>
    [Fact]
    public void NothingIsBoughtWhileAnotherPlayerSignsIn()
    {
        Tell("at A, new Mia, out, new Ben [driver] go");
        BeginSignInAsMia();
        GuildManager.CreateGuild(Name, 0, Color.White, null);
        Headless.Run(10.0);
        Assert.DoesNotContain("CreateGuild", Service.Asked);
    }

    /// <summary>Waits for Mia's saved game, which won't come.</summary>
    private void BeginSignInAsMia()
    {
        Tell("out");
        SignIn("Mia", "SignInOk");
        RunUntil(static () => Question() == "[driver]", 10);
        Headless.Run(1.0);
        Service.Slow.Add("GetAllPlayerPrefs");
        Service.Unheard.Add("GetAllPlayerPrefs");
        Finger.TapOn("ConfirmGo");
        Headless.Run(1.0);
    }
}
