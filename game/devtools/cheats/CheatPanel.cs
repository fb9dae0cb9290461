/*
 * Builds the cheat panel: a root above the game's UI, a frame with title, close button and tabs,
 * and five pages of which only the chosen one is active. Build adds the controller first, and the
 * Fill methods then bind each page's buttons to its methods. They also hand the controller the
 * widgets it works with, such as the session lines and the field for a product id. Filling reads
 * BlueprintPacksContainer.Instance and GUIController.instance, so both must exist before Build is
 * called.
 */
using Engine;
using Quorvi.Localization;

/// <summary>Builds the panel of <see cref="DebugButtonsController"/>: a page for each kind of cheat, and one with the tools of the race.</summary>
public static class CheatPanel
{
    public const int OverEverything = 890;
    private const float LowerEdge = 14f;

    /// <summary>
    /// The position ties a tab to its page, and Build fills the pages by fixed numbers from 0 to 4.
    /// A title put in the middle shifts the pages after it, so those numbers must change too.
    /// </summary>
    private static readonly string[] titles = ["Money", "Cards", "Windows", "Game", "Race"];

    public static DebugButtonsController Build()
    {
        SceneObject root = SceneObject.Ui("Cheats").Filling();
        root.Add<UiRoot>().SortOrder = OverEverything;
        var cheats = root.Add<DebugButtonsController>();
        Shape frame = Pictures.Panel(root.Transform, Surfaces.Popup, "Panel").Filling(10f, 66f, 10f, 20f);
        frame.Object.Add<CanvasDebug>();
        Transform panel = frame.Transform;
        Texts.Add(panel, "Cheats", Look.PanelTitle, name: "Title").Strip(14f, 34f, 22f, 70f);
        ActionButton close = ActionButton.Square(panel, "CheatsClose", "x").Held(Align.TopRight, 12f, 12f, 40f, 40f);
        // Only hides the panel. The controller sits on the same root and is kept along with the
        // pages, so the panel can be shown again without another Build.
        close.Clicked += () => root.Active = false;
        Segments tabs = Segments.Create(panel, titles, "CheatTabs").Strip(60f, 50f, 12f, 12f);

        var pages = new CheatPage[titles.Length];
        // The tabs reach from 60 to 110, so the pages begin just below at 116. Each page gets the
        // root, which its Open buttons switch off.
        for (int i = 0; i < pages.Length; i++)
            pages[i] = CheatPage.Create(panel, titles[i], root).Filling(0f, 116f, 0f, LowerEdge);
        FillMoney(pages[0], cheats);
        FillCards(pages[1], cheats);
        FillWindows(pages[2], cheats);
        FillGame(pages[3], cheats);
        StageTools.Fill(pages[4]);
        tabs.Changed += Show;
        // Nothing has chosen a tab yet, so this first call is what hides the other four pages,
        // which would otherwise lie over one another.
        Show(0);
        return cheats;

        void Show(int chosen)
        {
            for (int i = 0; i < pages.Length; i++)
                pages[i].Object.Active = i == chosen;
        }
    }

    /// <summary>
    /// The order of calls is the order on the page. Each Section ends the current grid, and the
    /// next Add begins a new one with three columns, so the eleven amounts fill three rows and
    /// leave two buttons in a fourth.
    /// </summary>
    private static void FillMoney(CheatPage page, DebugButtonsController cheats)
    {
        page.Section("Amounts");
        page.Add("Cash\ntimes 11", cheats.AddSoft);
        page.Add("Cash\n-5 000", cheats.SubSoft);
        page.Add("Cash\n0", cheats.ResetSoftAmount);
        page.Add("Diamonds\n+10 000", cheats.AddPremium);
        page.Add("Diamonds\n-50", cheats.SubPremium);
        page.Add("All but guild\n1", cheats.ResetSoft);
        page.Add("Ascend\n+100 000", cheats.AddAscend);
        page.Add("Ascend\n-5 000", cheats.SubAscend);
        page.Add("Guild\n+10 million", cheats.AddGuild);
        page.Add("Tickets\n+100 billion", cheats.AddCollect);
        page.Add("Tickets\n-50", cheats.SubCollect);
        page.Section("Statistics");
        page.Add("Taps\n+100 000", cheats.AddTaps);
        page.Add("Opponents\n+10 000", cheats.BeatOpponents);
        page.Add("Skills used\n+1 000", cheats.SkillUse);
        page.Add("Trophies\n+1 000", cheats.AddTrophys);
        page.Add("Nitro\n+1 000 s", cheats.NitroCritic);
        page.Add("Ascends\n+100", cheats.AddAscends);
        page.Section("Session");
        // Line creates an empty label and ends the grid, so the two buttons below start a grid of
        // their own.
        cheats.sessionNr = page.Line("SessionNr");
        cheats.sessionTime = page.Line("SessionTime");
        page.Add("Number\n+1", cheats.AddSessionNumber);
        page.Add("Time\n+60 s", cheats.AddSessionTime);
    }

    private static void FillCards(CheatPage page, DebugButtonsController cheats)
    {
        page.Section("1 000 of each card");
        page.Add("Common", cheats.AddCommonCards);
        page.Add("Rare", cheats.AddRareCards);
        page.Add("Epic", cheats.AddEpicCards);
        page.Add("Legendary", cheats.AddLegendaryCards);
        page.Add("Mythic", cheats.AddMythicCards);
        page.Add("One mythic,\nwhichever", cheats.AddMythicCard);
        page.Section("Blueprints and keys");
        page.Add("Any car\n+50", cheats.Add50Blueprints);
        page.Add("Free pack", cheats.AddFreeBlueprintPack);
        // Starts at 1, so a count of 4 gives buttons for tiers 1, 2 and 3, and a count of 1 gives
        // none.
        for (int tier = 1; tier < BlueprintPacksContainer.Instance.PacksCount(); tier++)
        {
            // A for loop has a single variable for all its turns. Without this copy, every button
            // would pass the value that tier has after the loop.
            int number = tier;
            page.Add("Pack of\ntier " + tier, () => cheats.AddTierBlueprint(number));
        }
        page.Add("Car keys\n+10", cheats.AddKeys);
        page.Section("Experience for the guild");
        // The argument is a number from 1 to 3 that selects the amount, not the amount itself.
        page.Add("+200 000", () => cheats.AddGuildExp(1));
        page.Add("+20 million", () => cheats.AddGuildExp(2));
        page.Add("+2 billion", () => cheats.AddGuildExp(3));
    }

    /// <summary>
    /// Open hides the whole panel before it runs the action, while Add leaves it up. That is why
    /// the button for the next offer, which can be pressed several times in a row, uses Add.
    /// </summary>
    private static void FillWindows(CheatPage page, DebugButtonsController cheats)
    {
        page.Section("Open");
        page.Open("Rating", cheats.ShowRater);
        page.Open("Ascend\nreward", cheats.ShowAscendPopup);
        page.Open("Advert\ntutorial", cheats.StartAdsTut);
        page.Open("Cup that\nbegins", cheats.showStartTournamentWindow);
        page.Open("Cup that\nruns", cheats.showActiveTournamentWindow);
        page.Open("Cup that\nhas ended", cheats.showFinishTournamentWindow);
        page.Open("Two accounts", cheats.ShowGoogleConflictPopup);
        page.Section("Points for the event");
        // A foreach variable is new on each turn, so the lambda can capture it without a copy. The
        // controller's instance is looked up only when the button is pressed, so it may still be
        // missing while the panel is built.
        foreach (int points in LiveOpsController.debugButtons)
            page.Open("+" + points, () => LiveOpsController.instance!.AddProgress(points));
        page.Section("Offers");
        page.Open("Offer of\nthe shop", cheats.ShowWelcomePackPopup);
        page.Add("Next offer\nof the shop", cheats.NextWelcomePack);
        // The controller needs this field before the button below is pressed.
        cheats.packIdInput = page.Field("Product id, such as starter_car_1", "PackId");
        page.Open("Show this\nproduct", cheats.ShowPackWithId);
        page.Section("Game services");
        page.Open("Link with\ntest code", cheats.LinkPlayfabWithCustomToken);
        page.Add("Ask for\na code", cheats.GetGooglePlayToken);
    }

    private static void FillGame(CheatPage page, DebugButtonsController cheats)
    {
        // The game's own cup button must exist by now; if it is null, this line throws and Build
        // does not finish.
        cheats.tournamentButton = GUIController.instance.tournamentButton!.Object;
        page.Section("Unlock");
        page.Add("Tabs below", cheats.UnlockMenus);
        page.Add("Quests", cheats.UnlockChallenges);
        page.Section("Show or hide a button");
        page.Add("Offer", cheats.ShowStarterpackButton);
        page.Add("Cup", cheats.ShowTournamentButton);
        page.Add("Daily", cheats.ShowDailyButton);
        page.Section("Picture");
        page.Add("Next quality", cheats.ChangeQuality);
        page.Section("Language");
        // One button for each language id, with the id as its caption, so a newly defined language
        // appears here without a change.
        foreach (string id in LocalizationManager.GetAllDefinedLanguages())
            page.Add(id, () => cheats.SwitchTo(id));
    }
}
