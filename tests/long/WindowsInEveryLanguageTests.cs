/*
 * Walks through the game's windows in one language and collects the labels whose text doesn't fit,
 * using the checks of ScreensInEveryLanguageTests. The test prepares a far advanced, rich player,
 * then hands one opening action after another to Visit, which opens, has Look inspect the screen,
 * and closes again. Look and NoteFaults fill the two sets, and only the last two assertions read
 * them, so a single run reports the faults of many windows. The order matters where a step depends
 * on the account: the visit without a guild comes before the guild is founded, and its pages come
 * after.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Quorvi.Localization;
using Xunit;

namespace Game.Tests;

/// <summary>Opens the windows of a player who owns some of everything, in each language that ships.</summary>
public sealed class WindowsInEveryLanguageTests : RaceTest
{
    private readonly HashSet<string> faults = [];
    /// <summary>
    /// A set, because the same window can be seen on several visits but must count once in the
    /// final check.
    /// </summary>
    private readonly HashSet<Component> opened = [];

    private static GUIController Gui => GUIController.instance;

    [Theory]
    [MemberData(nameof(ScreensInEveryLanguageTests.Languages), MemberType = typeof(ScreensInEveryLanguageTests))]
    public void EveryOpenWindowHasRoomForItsTexts(string language)
    {
        // The log-in is held back until PlayfabManager.LogIn below, so that language and stage
        // numbers are set before it.
        new Computer(new TestService()).SwitchOn(logsIn: false);
        LocalizationManager.SwitchTo(language);
        PlayerPrefsController.SetInt("CurrentStageNumber", 121);
        PlayerPrefsController.SetInt("Best_stage", 268);
        PlayerDataController.maxRace.Value = 268;
        TutorialController.KnowAll();
        OpenRace();
        PlayfabManager.Instance.LogIn();
        MakeRich();
        Look("Race");
        // Check the captions of features that aren't open yet, too.
        foreach (SideButton entrance in World.All<SideButton>().Where(static side => ScreensInEveryLanguageTests.IsCutByTheScreen(side.Caption)))
            faults.Add($"Race: the caption '{entrance.Caption.Text}' reaches the edge of the screen");

        TapCounterController praise = TapCounterController.instance;
        // The three thresholds themselves serve as tap counts, so each grade of praise is measured
        // at the count where it begins.
        foreach (int taps in new[] { praise.niceMinCount, praise.goodMinCount, praise.perfectMinCount })
        {
            praise.SetText(taps);
            praise.ShowText();
            Look("Praise");
        }

        var cheats = new DebugButtonsController();
        foreach (MenuPanelEnum tab in new[] { MenuPanelEnum.BasicUpgrades, MenuPanelEnum.SkillsMenu, MenuPanelEnum.AscendUpgrades, MenuPanelEnum.CardsMenu })
            Visit(tab.ToString(), () => MenuPanel.instance.Show(tab, force: false, cameraChange: true));
        // ToList fixes the windows before the first one opens, so the loop doesn't enumerate the
        // world while its actions change it.
        foreach (Component window in World.All<Pane>().Cast<Component>().Concat(World.All<Popup>()).ToList())
        {
            // Open all windows that need no arguments.
            if (window.GetType().GetMethod("Show", Type.EmptyTypes) is not { } show)
                continue;
            // CreateDelegate binds only a Show that returns nothing; one with a result would throw
            // here.
            Visit(window.GetType().Name, () => show.CreateDelegate<Action>(window)());
            // A window that is no FullScreenMenu gives null, hence 0 tabs and no rounds.
            for (int tab = 0; tab < ((window as FullScreenMenu)?.tabsMenus.Count ?? 0); tab++)
            {
                int shown = tab;
                // The previous Visit closed the window, so it must be shown again before its tab
                // can be switched.
                Visit(window.GetType().Name + tab, () =>
                {
                    show.CreateDelegate<Action>(window)();
                    ((FullScreenMenu)window).SwitchTab(shown);
                });
            }
        }
        foreach (Action page in new[] { CardAlbumController.instance.ShowRare, CardAlbumController.instance.ShowLegendary, CardAlbumController.instance.ShowMythic })
        {
            Visit("Album, " + page.Method.Name, () =>
            {
                CardAlbumController.instance.Show();
                page();
            });
        }
        Visit("Purchase", () => new BudgetStore().Purchase(ChristmasPackData.GetPack(4)!.iapId));
        Visit("Garage", Gui.ShowGarage);
        Visit("Upgrade", () => Gui.ShowUpgradeInfo(0));
        Visit("Box", () => Gui.ShowBuyBoxPopup(3));
        Visit("Mythic", () => Gui.mythicCardInfoPopup.Show(1));
        Visit("Reroll", () => Gui.rerollPopup.Show(() => { }, "Quest", 20));
        Visit("Diamonds", () => Gui.buyDiamondsPopup.Show(300f));
        Visit("Cup opens", cheats.showStartTournamentWindow);
        Visit("Cup runs", cheats.showActiveTournamentWindow);
        Visit("Cup ends", cheats.showFinishTournamentWindow);
        // Must stay ahead of CreateGuild below, after which the same call opens the pane for a
        // member.
        Visit("No guild", Gui.OpenGuildPane);
        Visit("Two accounts", cheats.ShowGoogleConflictPopup);
        Visit("The own one stays", () =>
        {
            cheats.ShowGoogleConflictPopup();
            Gui.facebookConflictPopup!.TryOverrideFacebook();
        });
        Visit("Who is driving", () => Gui.signInPopup!.Show(ProfileClient.Games, static _ => { }));
        SignIn("Wilhelmina");
        SocialMedia.LogoutFromGoogle();
        Visit("Another driver", () => SignIn("Maximilian der Erste"));
        // Visit has closed the window by now, but its label keeps the text. This proves that the
        // second sign-in really raised the question with the long name.
        Assert.Contains("Maximilian", Gui.facebookConflictPopup!.confirmDescriptionLabel.Text, StringComparison.Ordinal);
        for (int offer = 0; offer < StarterPackContainer.Instance.GetStarterPacksCount(); offer++)
        {
            int shown = offer;
            Visit("Offer " + offer, () => Gui.starterPackController.DebugShowPack(shown));
        }
        bool founded = false;
        GuildManager.CreateGuild("Slow Lane Legends", 3, Color.White, result => founded = result);
        Headless.Run(0.5);
        Assert.True(founded);
        MainGuildPopup guild = Gui.mainGuildPopup;
        foreach (Action page in new[] { guild.OpenSummary, guild.OpenMembers, guild.OpenShop, guild.OpenChat })
        {
            Visit("Guild, " + page.Method.Name, () =>
            {
                Gui.OpenGuildPane();
                Headless.Run(0.5);
                page();
            });
        }
        TutorialBox box = World.One<TutorialGUIControllsr>()!.view.infoPopup;
        box.Show();
        // Steps without a lesson yield null and drop out. The box stays open and only its text
        // changes, so one frame per lesson is enough, and the text itself names the fault.
        foreach (Lesson lesson in Enum.GetValues<TutorialStep>().Select(TutorialContent.Of).OfType<Lesson>())
        {
            box.text.Refresh(lesson.Text, "<sprite=1>");
            Headless.Frames(1);
            NoteFaults(lesson.Text);
        }
        // If windows failed to open, there would be no faults to find and the test would pass for
        // nothing.
        Assert.True(opened.Count > 40, $"Only {opened.Count} windows opened.");
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    private static void MakeRich()
    {
        var cheats = new DebugButtonsController();
        PlayerAmountController.Instance.AscendAmount = 0;
        foreach (Action gift in new Action[]
        {
            cheats.AddSoft, cheats.AddPremium, cheats.AddAscend, cheats.AddCollect, cheats.AddGuild, cheats.AddTaps, cheats.BeatOpponents, cheats.SkillUse,
            cheats.AddTrophys, cheats.AddCommonCards, cheats.AddRareCards, cheats.AddEpicCards, cheats.AddLegendaryCards, cheats.AddMythicCards,
            cheats.Add50Blueprints, cheats.AddKeys, cheats.UnlockMenus,
        })
            gift();
    }

    /// <summary>
    /// Takes 1.5 seconds of game time: 0.9 in Look and 0.6 after closing, so that one window is
    /// gone before the next opens.
    /// </summary>
    private void Visit(string name, Action open)
    {
        open();
        Look(name);
        Gui.CloseAllWindows();
        MenuPanel.instance.Close();
        Headless.Run(0.6);
    }

    /// <summary>
    /// Waits before it reads isActive and the labels, and leaves the window open; closing is up to
    /// the caller.
    /// </summary>
    private void Look(string name)
    {
        Headless.Run(0.9);
        opened.UnionWith(World.All<Pane>().Where(static pane => pane.isActive));
        opened.UnionWith(World.All<Popup>().Where(static popup => popup.isActive));
        NoteFaults(name);
    }

    /// <summary>
    /// Fault gives null for a label that fits, and OfType drops it. A label that stays visible
    /// behind several windows is noted only under the first name: after "Race: x", the same x found
    /// in "Garage" ends a known entry and is skipped.
    /// </summary>
    private void NoteFaults(string name)
    {
        foreach (string fault in World.All<Label>(includeInactive: false).Select(ScreensInEveryLanguageTests.Fault).OfType<string>())
            if (faults.All(known => !known.EndsWith(fault, StringComparison.Ordinal)))
                faults.Add($"{name}: {fault}");
    }
}
