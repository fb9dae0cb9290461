using System;
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>Shows guilds that the player can join: the newest ones page by page, or one that they search by its name.</summary>
public sealed partial class SearchGuildPopup : Pane
{
    /// <summary>How often the list was refreshed since the player last pressed a button to join a guild.</summary>
    internal static int refreshCount;

    // The service's scripts: one lists guilds, the other finds a guild by its name.
    private const string ListScript = "GetLatestGuilds";
    private const string SearchScript = "GetGuildShortdData";

    private const int MaxGuildsOnPage = 10;
    private const int MostGuilds = 100;

    public TextField searchField = null!;
    public ActionButton searchButton = null!;
    public ActionButton refreshButton = null!;
    public ScrollView scrollView = null!;
    public Spinner loadingWheel = null!;
    public Label failText = null!;

    private readonly List<GuildElement> guilds = [];
    private List<GuildShortdData> guildList = [];
    private bool guildsDownloaded;
    private bool showLatestGuilds;
    private int pageIndex;

    private int Pages => (guildList.Count + MaxGuildsOnPage - 1) / MaxGuildsOnPage;

    public void Show()
    {
        if (!Open())
            return;
        searchField.Text = "";
        Download();
    }

    /// <summary>Shows the next page, or after a search the first one.</summary>
    public void RefreshGuilds()
    {
        refreshCount++;
        searchField.Text = "";
        if (!guildsDownloaded)
        {
            Download();
            return;
        }
        pageIndex = showLatestGuilds ? 0 : pageIndex + 1;
        showLatestGuilds = false;
        UpdateGuilds(GetCurrentLatestGuilds());
    }

    public void Search()
    {
        string name = searchField.Text.Trim();
        if (name.Length == 0)
            return;
        showLatestGuilds = true;
        Wait();
        LaterCalls.Send(SearchScript, fail => PlayFabGuild.GetGuildShortdData(name, SearchGuildSuccess, fail), SearchGuildFailed);
    }

    public List<GuildShortdData> GetCurrentLatestGuilds()
    {
        if (Pages == 0)
            return [];
        int from = pageIndex % Pages * MaxGuildsOnPage;
        return guildList.GetRange(from, Math.Min(MaxGuildsOnPage, guildList.Count - from));
    }

    /// <summary>Cancels the calls that are still waiting to be sent. Otherwise the player could join a guild after closing the window.</summary>
    public override void OnHide()
    {
        foreach (string script in (string[])[ListScript, SearchScript, GuildManager.JoinScript])
            LaterCalls.Forget(script);
    }

    private void Download()
    {
        Wait();
        pageIndex = 0;
        LaterCalls.Send(ListScript, fail => PlayFabGuild.GetLatestGuilds(0, MostGuilds, GetLatestGuildsSuccess, fail), GetLatestGuildsFail);
    }

    private void GetLatestGuildsSuccess(List<GuildShortdData> list)
    {
        guildsDownloaded = true;
        guildList = list.FindAll(guild => guild.count < guild.maxCount);
        UpdateGuilds(GetCurrentLatestGuilds());
    }

    private void GetLatestGuildsFail(ErrorType errorType)
    {
        showLatestGuilds = true;
        // If there is an older list, show that one.
        if (guildsDownloaded)
            UpdateGuilds(GetCurrentLatestGuilds());
        else
            ShowFailText("guild_search_fail");
    }

    private void SearchGuildSuccess(GuildShortdData guild) => UpdateGuilds([guild]);

    private void SearchGuildFailed(ErrorType errorType) =>
        ShowFailText(errorType == ErrorType.GuildNotExist ? "gang_search_name_exist" : "gang_menu_open_fail");

    private void ChooseGuild(GuildShortdData guild)
    {
        Wait();
        GuildManager.JoinGuild(guild.name ?? "", JoinGuildResult);
    }

    private void JoinGuildResult(bool success)
    {
        // If the player has closed the window before the answer, they are doing something else by now. Then no window opens.
        if (!Life.Alive(this) || !isActive)
            return;
        if (!success)
        {
            showLatestGuilds = true;
            RefreshGuilds();
            return;
        }
        Close();
        if (GuildManager.IsPlayerInGuild)
            GuildManager.OpenWindow();
        else
            GUIController.instance.CallLater(GuildManager.OpenWindow, SecondsToGo);
    }

    private void Wait()
    {
        ClearGuilds();
        failText.Object.Active = false;
        loadingWheel.Object.Active = true;
        searchButton.Interactable = refreshButton.Interactable = false;
    }

    private void EndWait()
    {
        loadingWheel.Object.Active = false;
        searchButton.Interactable = refreshButton.Interactable = true;
    }

    private void ShowFailText(string textId)
    {
        if (!Life.Alive(this))
            return;
        EndWait();
        failText.Text = LocalizationManager.GetText(textId);
        failText.Object.Active = true;
    }

    private void UpdateGuilds(List<GuildShortdData> list)
    {
        // The race may have been loaded again before the answer came.
        if (!Life.Alive(this))
            return;
        EndWait();
        failText.Object.Active = false;
        ClearGuilds();
        foreach (GuildShortdData guild in list)
            guilds.Add(GuildElement.Create(scrollView.Content!, guild, ChooseGuild));
        scrollView.VerticalPosition = 1f;
    }

    private void ClearGuilds()
    {
        foreach (GuildElement element in guilds)
            element.Object.Destroy();
        guilds.Clear();
    }
}
