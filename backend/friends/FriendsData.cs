using System.Text.Json.Nodes;
using System.Threading.Tasks;

namespace Backend;

/// <summary>What a player may know of friends whom a social network has named: how far those are who have him among their own friends here.</summary>
internal static class FriendsData
{
    /// <summary>The whole numbers, such as stages, cars and skins. What else a save holds is nobody's business.</summary>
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
            Row? save = !isShown ? null : await call.Work.First(
                "SELECT s.value, s.packed, s.length FROM friends f JOIN saves s ON s.player = f.player AND s.name = @shown WHERE f.player = @id AND f.friend = @caller",
                ("shown", Shown), ("id", id), ("caller", call.Player));
            if (save != null)
                data[Shown] = Saves.Text(save);
            friend["leaderboards"] = new JsonObject();
            friend["data"] = data;
            filled.Add((JsonNode)friend);
        }
        return filled;
    }
}
