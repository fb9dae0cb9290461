using System;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using System.Threading.Tasks;
using Xunit;

namespace Backend.Tests;

/// <summary>Speaks to the service as a copy of the game does.</summary>
internal sealed class Device(World world, string customId, string id = "device1")
{
    public string CustomId => customId;

    public string Player { get; private set; } = "";

    /// <summary>What the client library holds; a login of another kind changes it for a moment.</summary>
    public string? Session { get; set; }

    /// <summary>What scripts are signed with.</summary>
    public string Ticket { get; set; } = "";

    public TimeSpan ClockAhead { get; set; }

    public string Secret { get; set; } = World.Secret;

    /// <summary>Where its calls come from.</summary>
    public string Address { get; set; } = "192.0.2.0";

    /// <summary>What stands in its calls wherever they have a "¿": as it is written in JSON, also what no text can hold.</summary>
    public string Odd { get; set; } = "";

    public async Task<JsonNode> Login(int kind = 1, JsonNode? credential = null, bool register = true)
    {
        JsonNode data = await Data("login", new JsonObject
        {
            ["kind"] = kind,
            ["credential"] = credential ?? customId,
            ["create"] = true,
            ["customId"] = customId,
            ["device"] = new JsonObject { ["id"] = id, ["model"] = "Test" },
            ["clock"] = (world.Clock.GetUtcNow() + ClockAhead).ToString("O", CultureInfo.InvariantCulture),
            ["region"] = "PL",
        });
        Session = (string)data["session"]!;
        Player = (string)data["playerId"]!;
        if (register)
        {
            Ticket = Session;
            Assert.Equal(0, await Result("SetSessionTicket"));
        }
        return data;
    }

    public async Task<JsonNode> Send(string request, JsonObject? body = null) =>
        JsonNode.Parse((await world.Service.Answer(request, Session, Encoding.UTF8.GetBytes((body ?? []).ToJsonString(Service.Writing).Replace("¿", Odd)), Address)).Json)!;

    /// <summary>The code with which a request is refused; 0 for none.</summary>
    public async Task<int> Refused(string request, JsonObject? body = null) => (int?)(await Send(request, body))["error"]?["code"] ?? 0;

    /// <summary>What a request gives that must not be refused.</summary>
    public async Task<JsonNode> Data(string request, JsonObject? body = null)
    {
        JsonNode answer = await Send(request, body);
        Assert.True(answer["error"] == null, $"{request}: {answer["error"]?.ToJsonString()}\n{string.Join('\n', world.Log)}");
        return answer["data"] ?? new JsonObject();
    }

    /// <summary>The whole answer of a script.</summary>
    public Task<JsonNode> Script(string name, JsonObject? parameters = null, int revision = 0) => Data("script", Signed(name, parameters, revision));

    /// <summary>The request that runs a script.</summary>
    public JsonObject Signed(string name, JsonObject? parameters = null, int revision = 0)
    {
        JsonObject all = (JsonObject)(parameters ?? []).DeepClone();
        all["SessionTicket"] = Ticket;
        all["Version"] = "1.0.0";
        all["Token"] = new JsonObject { ["v"] = 1, ["sig"] = Sign(name == "SetSessionTicket" ? 1 : 300) };
        JsonObject body = new() { ["name"] = name, ["parameters"] = all };
        if (revision != 0)
            body["revision"] = revision;
        return body;
    }

    /// <summary>The result type, or the code of a script that failed.</summary>
    public async Task<int> Result(string name, JsonObject? parameters = null, int revision = 0)
    {
        JsonNode answer = await Script(name, parameters, revision);
        return (int?)answer["result"]?["ResultType"] ?? (int)answer["logs"]![0]!["data"]!["apiError"]!["errorCode"]!;
    }

    /// <summary>The value of a script that must succeed.</summary>
    public async Task<JsonNode?> Value(string name, JsonObject? parameters = null, int revision = 0)
    {
        JsonNode answer = await Script(name, parameters, revision);
        Assert.True((int?)answer["result"]?["ResultType"] == 0, $"{name}: {answer.ToJsonString()}");
        return answer["result"]!["Value"];
    }

    /// <summary>Saves one entry, as the store does in its uploads.</summary>
    public Task<int> Save(string name, string value) =>
        Result("UpdateUserData", new JsonObject { ["PlayerPrefsToSend"] = new JsonObject { [name] = value }, ["KeysToRemove"] = new JsonArray() });

    public async Task<JsonNode> Saved() => JsonNode.Parse((string)(await Value("GetAllPlayerPrefs"))!)!;

    private string Sign(int interval)
    {
        string nonce = Convert.ToBase64String(RandomNumberGenerator.GetBytes(12));
        long step = (world.Clock.GetUtcNow() + ClockAhead).ToUnixTimeSeconds() / interval;
        byte[] message = Encoding.ASCII.GetBytes(nonce + "1" + step.ToString(CultureInfo.InvariantCulture));
        return nonce + Convert.ToBase64String(HMACSHA1.HashData(Encoding.ASCII.GetBytes(Secret + Ticket), message));
    }
}
