using System.Text.Json.Nodes;
using System.Threading.Tasks;

namespace Backend;

/// <summary>What a player may know of friends whom a social network has named: how far those are who have him among their own friends here.</summary>
internal static class FriendsData
{
    /// <summary>Stages, cars and skins. Nothing else in a save is anybody's business.</summary>
    private const string Shown = "intPrefs";

    private const int MostInCall = 50;

    public static void AddTo(Scripts scripts) => scripts.Add("GetFacebookFriendsData", Fill, isLook: true);

    /// <summary>The same records, with their data. There are no leaderboards beside the tournaments.</summary>
    private static async Task<JsonNode?> Fill(Call call)
    {
        bool isShown = call.Texts("DataKeys").Contains(Shown);
        JsonArray filled = [];
        foreach (JsonObject friend in call.Parameters.Objects("FacebookFriends", MostInCall))
        {
            JsonObject data = [];
            string id = new Parameters(friend).Text("playfabID", 40);
            if (isShown && await call.Work.First("SELECT friend FROM friends WHERE player = @id AND friend = @caller", ("id", id), ("caller", call.Player)) != null
                && await Saves.Read(call.Work, id, Shown) is { } text)
                data[Shown] = text;
            friend["leaderboards"] = new JsonObject();
            friend["data"] = data;
            filled.Add((JsonNode)friend);
        }
        return filled;
    }
}
