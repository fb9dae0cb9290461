using System.Text.Json.Nodes;
using System.Threading.Tasks;

namespace Backend;

/// <summary>Data about friends from a social network. A player only gets the data of friends whose own list contains the player.</summary>
internal static class FriendsData
{
    /// <summary>The only part of a save that friends may see: whole numbers, such as stages, cars and skins.</summary>
    private const string Shown = "intPrefs";

    private const int MostInCall = 50;

    public static void AddTo(Scripts scripts) => scripts.Add("GetFacebookFriendsData", Fill, isLook: true);

    /// <summary>Returns the friends that the caller has sent, with their data but without leaderboard scores.</summary>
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
