/*
 * Lets the player start a call to the service, holds back its answer, loads the race again and
 * gives the answer in between. In the test with the table, Prepare brings the game to where the
 * action is possible, Do performs it, BeginRace reloads and releases the answers, and Check looks
 * for the effect in the new race. The other tests put two answers, an open question, a time limit
 * or the end of the game into the same gap. Slow answers wait for Service.Release, and calls in
 * Unheard get no answer.
 */
using System;
using System.IO;
using System.Linq;
using Engine;
using Quorvi.PlayFabPhotonPlugin;
using Xunit;

namespace Game.Tests;

/// <summary>The service answers while the race is loaded again. The answer must still have its effect, in the new race.</summary>
public sealed class LateAnswerTests : StoryTest
{
    private static GUIController Gui => GUIController.instance;

    /// <summary>What the player does, which call has a late answer, and whether that answer gets lost.</summary>
    public static TheoryData<string, string, bool, bool> Answers()
    {
        var rows = new TheoryData<string, string, bool, bool>();
        foreach ((string action, string call, bool isLost) in new[]
        {
            ("signs in", "code", false),
            ("signs in", "login", false),
            ("signs in", "GetUserData", false),
            ("signs in", "SetSessionTicket", false),
            ("goes on as Mia", "login", false),
            ("goes on as Mia", "SetSessionTicket", false),
            ("goes on as Mia", "GetAllPlayerPrefs", false),
            ("goes on as Mia", "login", true),
            ("goes on as Mia", "SetSessionTicket", true),
            ("goes on as Mia", "GetAllPlayerPrefs", true),
            ("keeps the own progress", "OverrideFacebook", false),
            ("joins a cup", "JoinTournament", false),
            ("joins a cup", "JoinTournament", true),
            ("looks at a cup", "GetTournament", false),
            ("opens the guild", "GetMyGuildData", false),
            ("joins a guild", "JoinGuild", true),
        })
        {
            // Each of the 16 cases runs twice, with the old race gone and with it still covered,
            // which makes 32 tests.
            rows.Add(action, call, isLost, false);
            rows.Add(action, call, isLost, true);
        }
        return rows;
    }

    /// <param name="isCovered">Whether the old race is still there when the answer comes, behind the picture that covers it.</param>
    [Theory]
    [MemberData(nameof(Answers))]
    public void AnAnswerBetweenTwoRacesIsNotLost(string action, string call, bool isLost, bool isCovered)
    {
        Prepare(action);
        string own = PlayFabAuthentication.PlayFabId!;
        // Only now is the call held back, so the same call within Prepare isn't delayed.
        Service.Slow.Add(call);
        if (isLost)
            Service.Unheard.Add(call);
        Do(action);
        Headless.Run(1.0);
        // The call must have been made before the reload; otherwise the test could pass without
        // any late answer.
        Assert.Contains(call, Service.Asked);
        BeginRace(isCovered);
        RunUntil(static () => World.One<ReloadBlend>() == null, 20);
        // From here on a repeated call is heard again, so an action whose answer was lost has ten
        // seconds to recover or to show its failure.
        Service.Unheard.Clear();
        Headless.Run(10.0);
        Assert.False(Gui.blend.Active);
        Check(action, isLost, own);
    }

    /// <summary>The join is answered first, so the race is loaded again while the game logs in to Mia's account.</summary>
    [Fact]
    public void AJoinDoesNotBringTheOldProgressIntoTheNextAccount()
    {
        Prepare("goes on as Mia");
        // The game is on by now, so this second Prepare starts nothing anew. It leaves Mia's
        // question open and only waits for a cup.
        Prepare("joins a cup");
        Service.Slow.UnionWith(["JoinTournament", "login"]);
        Do("joins a cup");
        Do("goes on as Mia");
        Headless.Run(1.0);
        Service.Release();
        Headless.Run(30.0);
        // Whichever saved game is chosen, the cloud's at A or the device's at B, it has to hold
        // Mia's 62 and not the 7 played at B before.
        Tell("has 62, at A [saves] cloud, has 62, at B [saves] device, has 62");
    }

    /// <summary>The question whose progress goes on was still open when the race was loaded again.</summary>
    [Fact]
    public void AQuestionThatGoesWithItsRaceCountsAsANo()
    {
        Prepare("goes on as Mia");
        BeginRace(isCovered: false);
        Headless.Run(10.0);
        // Without an answer the player stays as before: no Google login, no custom id, and the 7
        // that was played at B.
        Assert.Equal((false, "", 7), (SocialMedia.IsLoggedToGoogle(), PlayfabManager.Instance.CustomId, PlayerDataController.maxRace.Value));
    }

    /// <summary>After ten seconds the player gets the guild as it was last known. But by then the race is just being loaded again.</summary>
    [Fact]
    public void TheLimitForTheGuildsWindowEndsWithItsRace()
    {
        Tell("at A");
        Service.Slow.Add("GetMyGuildData");
        Do("opens the guild");
        // 8.9 seconds is just short of the limit, so the reload begins before it. The 20 seconds
        // after that go well past ten, and the window must still be closed, because the answer is
        // still held back.
        Headless.Run(8.9);
        Gui.optionsPane.SwitchLanguage();
        Headless.Run(20.0);
        Assert.False(Gui.joinGuildPopup.isActive);
        Service.Release();
        Headless.Run(1.0);
        Assert.True(Gui.joinGuildPopup.isActive);
    }

    /// <summary>The answer has come, and waits for the new race. But the player closes the game.</summary>
    [Theory]
    [InlineData("goes on as Mia", "GetAllPlayerPrefs", true)]
    [InlineData("goes on as Mia", "GetAllPlayerPrefs", false)]
    [InlineData("joins a cup", "JoinTournament", true)]
    [InlineData("joins a cup", "JoinTournament", false)]
    [InlineData("gets a prize", "CollectReward", true)]
    [InlineData("gets a prize", "CollectReward", false)]
    public void AnAnswerThatWaitsForARaceIsNotLostWithTheGame(string action, string call, bool isCovered)
    {
        Tell("at A, new Mia, play 62, at B, play 7");
        // The stage starts far from 1, so that StageNumber == 1 in HasEffect shows that the join
        // had its effect.
        PlayerPrefsController.SetInt("CurrentStageNumber", 30);
        Tell("at B");
        Prepare(action);
        double diamonds = PlayerAmountController.Instance.PremiumAmount.GetValue();
        // This entry belongs to the player before the change of account. HasEffect searches for
        // "last", a word in its name, to see that it hasn't gone along to Mia.
        TournamentManager.SetTournamentValue("the last player's cup", 44, TournamentManager.SubmitType.Last);
        bool isNextTaken = false;
        // The time call is a second answer in the same wait. Through isNextTaken it shows that
        // quitting takes more than the action's own answer.
        Service.Slow.UnionWith([call, "time"]);
        Do(action);
        PlayFabAuthentication.GetTime(_ => isNextTaken = true, null);
        Headless.Run(1.0);
        BeginRace(isCovered);
        Headless.Frames(3);
        // The blend shows that the reload isn't over, so the game quits in the middle of it.
        Assert.NotNull(World.One<ReloadBlend>());
        Loop.Quit();
        Assert.Equal((true, true, true), (HasEffect(), isNextTaken, AwayRecord.Load()!.HasLeft));
        // The new run's first car decides about the pay for the time away.
        if (action == "joins a cup")
            Assert.Equal(StagesManager.LoadCurrentOpponent()!.gearScore, AwayRecord.Load()!.GearScore);
        IsOn = false;
        // Starting again from B's folder shows that the effect was saved, and wasn't just in
        // memory at the quit.
        Start(FolderOf("B"));
        Headless.Run(60.0);
        Assert.True(HasEffect());

        bool HasEffect() => action switch
        {
            "goes on as Mia" => PlayerDataController.maxRace.Value == 62 && !Settings.GetString("TournamentValues").Contains("last", StringComparison.Ordinal),
            "joins a cup" => TournamentManager.AscendAfterJoin && StageNumber == 1,
            _ => PlayerAmountController.Instance.PremiumAmount.GetValue() > diamonds,
        };
    }

    private void Prepare(string action)
    {
        if (!IsOn)
            Tell("at A, new Mia, play 62, at B, play 7");
        if (action is "goes on as Mia" or "keeps the own progress")
        {
            SignIn("Mia", "SignInOk");
            // The question stays open here. Do answers it later, when the test has already chosen
            // which calls are slow.
            RunUntil(static () => Question() == "[accounts]", 10);
            Headless.Run(1.0);
        }
        else if (action == "looks at a cup")
        {
            JoinCup();
            Headless.Run(30.0);
        }
        else if (action == "joins a cup")
        {
            PlayerDataController.AscendsCount = 1;
            TournamentManager.Init(null);
            RunUntil(static () => TournamentManager.Current != null, 30);
        }
        else if (action == "gets a prize")
        {
            JoinCup();
            Clock.SetDate(Clock.UtcNow.AddHours(25));
            Headless.Run(61.0);
        }
    }

    private static void Do(string action)
    {
        switch (action)
        {
            case "signs in":
                SignIn("Mia", "SignInOk");
                break;
            case "goes on as Mia":
                Finger.TapOn("OtherKeep");
                Finger.TapOn("ConfirmGo");
                break;
            case "keeps the own progress":
                Finger.TapOn("OwnKeep");
                Finger.TapOn("ConfirmGo");
                break;
            case "joins a cup":
                TournamentManager.StartTournament();
                break;
            case "looks at a cup":
                TournamentManager.OpenTournamentPopup();
                break;
            case "gets a prize":
                TournamentManager.CollectReward(0, null);
                break;
            case "opens the guild":
                Gui.OpenGuildPane();
                break;
            case "joins a guild":
                GuildManager.JoinGuild("Redline", null);
                break;
            default:
                throw new ArgumentException(action);
        }
    }

    private void Check(string action, bool isLost, string own)
    {
        switch (action)
        {
            case "signs in":
                Answer("[accounts]", "other");
                Tell("has 62");
                break;
            case "goes on as Mia":
                // A lost answer leaves the player in their own account with 7, which can still
                // grow to 8, while A keeps Mia's 62. Otherwise the account has changed, and 62 is
                // found here and at A.
                Assert.Equal((isLost, true), (PlayFabAuthentication.PlayFabId == own, PlayFabAuthentication.LoggedIn));
                Tell(isLost ? "has 7, play 8, at A, has 62, at B, has 8" : "has 62, at A [saves] cloud, has 62");
                break;
            case "keeps the own progress":
                Assert.Contains("62", string.Concat(Directory.GetFiles(FolderOf("B"), "replaced-*.json").Select(File.ReadAllText)));
                Tell("has 7, at C, in Mia [accounts] other, has 7");
                break;
            case "joins a cup":
                Headless.Run(60.0);
                // After a minute the cup has an end only if the join counted; with a lost answer,
                // Ends must still be null.
                Assert.Equal(!isLost, TournamentManager.Current!.Ends != null);
                break;
            case "looks at a cup":
                Assert.True(Gui.IsBackQueueEmpty());
                break;
            case "opens the guild":
                Assert.True(Gui.joinGuildPopup.isActive);
                break;
            case "joins a guild":
                Assert.True(Gui.failPopup.isActive);
                break;
            default:
                throw new ArgumentException(action);
        }
    }

    /// <summary>Loads the race again, in another language. Meanwhile, the service gives the answers that are late.</summary>
    private void BeginRace(bool isCovered)
    {
        // With this little time for each frame, the old race stays for some frames.
        Scenes.BackgroundBudget = isCovered ? 0.0001 : 0.0;
        Gui.optionsPane.SwitchLanguage();
        // If covered, it is enough that the blend exists. Otherwise the old GUIController has to
        // be gone, so that the answer comes when there is neither an old nor a new one.
        RunUntil(() => isCovered ? World.One<ReloadBlend>() != null : World.One<GUIController>() == null, 5);
        Service.Release();
    }
}
