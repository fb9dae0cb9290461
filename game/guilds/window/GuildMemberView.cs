/*
 * Shows one player as a row with place, car, name and best league, for lists of members and of
 * requests. Create fills in what both lists share; the caller then adds the weekly amount or
 * buttons as needed. The player's own row gets other colours, and the guild's leader gets a crown.
 */
using System;
using Engine;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>A player's row in the guild's lists of members and requests.</summary>
public sealed class GuildMemberView : Component
{
    private const float Height = 62f;

    public Label nameText = null!;
    public Label guildStatusText = null!;
    public Label indexText = null!;
    public Image carIcon = null!;

    private Shape face = null!;

    /// <summary>The member's id. The buttons of the row use it, because the member's place in the list may change.</summary>
    public string PlayerId { get; private set; } = "";

    public static GuildMemberView Create(Transform parent, PlayerGuildData player, int index)
    {
        Shape face = Pictures.Surface(parent, Surfaces.Row, "Member").Sized(516f, Height);
        var view = face.Object.Add<GuildMemberView>();
        view.face = face;
        // A missing id becomes an empty text, so the buttons never pass null to their actions.
        view.PlayerId = player.playfabID ?? "";
        // The index counts from 0, but the first row shows place 1.
        view.indexText = Texts.Add(face.Transform, NumberText.Of(index + 1), Look.Name, align: Align.Center, name: "Place").Held(Align.Left, 8f, 0f, 34f, 24f);
        view.carIcon = Pictures.Icon(face.Transform, "car-profile", name: "Car").Held(Align.Left, 50f, 0f, 74f, 50f);
        int car = (int)player.Number(GuildManager.playerCarKey);
        // Compares the ids, as the name alone wouldn't tell two players apart. Skin 0 stands in
        // for everyone else.
        bool isOwn = player.playfabID == PlayFabAuthentication.PlayFabId;
        // The guild's data don't contain the skins of the members' cars.
        view.carIcon.Picture = SkinsSO.Instance.GetCarSprite(car, isOwn ? SkinsManager.GetCurrentSkin(car) : 0);
        view.nameText = Texts.Add(face.Transform, "", Look.Name, name: "Name").Typed().Strip(9f, 23f, 136f, 150f);
        view.nameText.Text = player.name ?? "";
        bool isLeader = GuildManager.IsIdLeader(player.playfabID);
        // The best race is turned into a league, whose translated title is then put into the
        // translated sentence.
        string league = LocalizationManager.GetText("league_best", LocalizationManager.GetText(League.Of((int)player.Number(GuildManager.maxRaceKey)).TitleId));
        view.guildStatusText = Texts.Add(
            face.Transform, isLeader ? $"<icon=crown> {LocalizationManager.GetText("guild_members_list_leader")}, {league}" : league,
            Look.Second, Palette.Text2, name: "League").Strip(32f, 20f, 136f, 150f);
        // Has to come after the three labels were created, because it recolours them.
        if (isOwn)
            view.SetGlowOn();
        return view;
    }

    /// <summary>Shows what the member has given this week.</summary>
    public void SetActiveInformationPanel(string text) =>
        Texts.Add(face.Transform, text, Look.Name, nameText.Color, Align.Right, "Given").Held(Align.Right, 16f, 0f, 132f, 26f);

    /// <summary>
    /// Adds a button that passes the player's id to the action. Positions count from 0 at the right
    /// edge: each takes 58, a width of 50 and a gap of 8, so position 2 begins 126 from the edge.
    /// The caller must give each button its own position, or they overlap.
    /// </summary>
    public ActionButton AddButton(string name, string icon, ButtonKind kind, int fromRight, Action<string> act)
    {
        ActionButton button = ActionButton.Square(face.Transform, name, icon, kind).Held(Align.Right, 10f + (fromRight * 58f), -1f, 50f, 42f);
        // The id is read at the click, so the action gets the right player even if the list was
        // sorted anew.
        button.Clicked += () => act(PlayerId);
        return button;
    }

    /// <summary>
    /// SetActiveInformationPanel copies the colour of the name, so a text added after this call
    /// matches the highlighted row.
    /// </summary>
    private void SetGlowOn()
    {
        face.Surface = Surfaces.OwnRow;
        nameText.Color = guildStatusText.Color = indexText.Color = Palette.OnAmber;
    }
}
