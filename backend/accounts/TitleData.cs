using System.Collections.Generic;
using System.Text.Json.Nodes;

namespace Backend;

/// <summary>Texts that every copy of the game gets with its login.</summary>
internal sealed class TitleData
{
    private const string Versions = """{"PlayFabChat":2}""";

    /// <summary>
    /// How often a running game goes on after a refused signature. It waits ten seconds each time, so this is enough for months, in which the
    /// server's secret or the device's date can be put right.
    /// </summary>
    private const int MostRefusals = 1_000_000;

    private readonly Dictionary<string, string> texts = new()
    {
        ["settings"] = $$"""{"invalidTokenWaitTime":10,"maxInvalidToken":{{MostRefusals}},"tokenValidTime":{{Tokens.Interval}}}""",
        // Two scripts of the chat have the same names as two of the guild. The service tells them apart by the number in Versions.
        ["cloudScriptVersions4"] = Versions,
        // At login, the game reads the versions from the key above. If it asks for them again later, it uses this key.
        ["cloudScriptVersions"] = Versions,
    };

    public JsonObject All() => Some([.. texts.Keys]);

    public JsonObject Some(List<string> keys)
    {
        JsonObject found = [];
        foreach (string key in keys)
        {
            if (texts.TryGetValue(key, out string? text))
                found[key] = text;
        }
        return found;
    }
}
