/*
 * Shows one guild as a row with its crest, name, member count and rank, and a button to join it.
 * SearchGuildPopup creates the rows and passes its own handler as the join callback. A press first
 * records the analytics in Remember, then hands the guild to that handler. The refresh count is
 * shared with SearchGuildPopup, which raises it, while this class reports it and sets it back.
 */
using System;
using Engine;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>A guild in the list of those that can be joined.</summary>
public sealed class GuildElement : Component
{
    private const float Height = 78f;
    private const string FirstJoinKey = "firstJoinGuild";

    public GuildShortdData data;

    public static GuildElement Create(Transform parent, GuildShortdData guild, Action<GuildShortdData> join)
    {
        Shape face = Pictures.Surface(parent, Surfaces.Row, "Guild").Sized(516f, Height);
        var element = face.Object.Add<GuildElement>();
        element.data = guild;
        CrestPicture crest = CrestPicture.Create(face.Transform, 48f).Held(Align.Left, 14f, 0f, 48f, 55f);
        // If no crest can be read from the guild's data, the picture keeps the look it was created
        // with.
        if (GuildManager.GetCrestData(guild.data) is { } found)
            crest.Crest = found;
        Label name = Texts.Add(face.Transform, "", Look.Name, name: "Name").Typed().Strip(15f, 23f, 76f, 140f);
        name.Text = guild.name ?? "";
        // The members are shown as a share of the places, such as 12/50.
        string members = LocalizationManager.GetText("guild_join_search_members", $"{guild.count}/{guild.maxCount}");
        string rank = LocalizationManager.GetText("guild_join_search_rank", NumberText.Of(guild.lv));
        Texts.Add(face.Transform, $"<icon=users> {members}   {"<icon=seal>".In(Palette.VioletText)} {rank}", Look.Second, Palette.Text2, name: "Numbers").Strip(40f, 21f, 76f, 140f);
        // An open guild can be joined at once; for others the button is neutral and its text
        // speaks of a request.
        ActionButton button = ActionButton.Create(face.Transform, "GuildJoin", "", guild.isOpen ? ButtonKind.Step : ButtonKind.Neutral).Held(Align.Right, 12f, -1f, 118f, 50f);
        button.Text = LocalizationManager.GetText(guild.isOpen ? "guild_join_button_left" : "guild_join_search_button_request");
        button.Clicked += () =>
        {
            // Comes before join, because that callback clears the list and so destroys this very
            // row.
            Remember();
            join(guild);
        };
        return element;
    }

    /// <summary>How long the player has played since they last left a guild, or since the first start if they never left one.</summary>
    internal static string TimeBetweenGuilds() => AnalyticsCounters.ToClock(AnalyticsCounters.instance.timeSinceStart - Settings.GetFloat("leaveGuildTime"));

    /// <summary>Logs that the player has pressed the button to join. The first time has its own event.</summary>
    private static void Remember()
    {
        AnalyticsCounters counters = AnalyticsCounters.instance;
        // A missing key counts as 1, so the first press is recognised without any earlier setup.
        // The 0 stored below makes later presses log the other event, with the time since the last
        // guild.
        bool isFirst = Settings.GetInt(FirstJoinKey, 1) == 1;
        // Takes the count now, since it is set to 0 further down.
        var refreshes = new EventParameter("join_gang_first_refresh", SearchGuildPopup.refreshCount);
        if (isFirst)
            Events.Log("join_gang_first", LogTo.Both, [new EventParameter("stages_since_first_start", counters.stagesSinceFirstStart), refreshes]);
        else
            Events.Log("join_gang_after_leave", LogTo.Both, [new EventParameter("join_gang_after_leave_time", TimeBetweenGuilds()), refreshes]);
        SearchGuildPopup.refreshCount = 0;
        Settings.SetInt(FirstJoinKey, 0);
        Settings.SetFloat("joinGuildTime", counters.timeSinceStart);
        counters.NoteGuild(isMember: true);
    }
}
