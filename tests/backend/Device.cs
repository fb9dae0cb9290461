using System;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using System.Threading.Tasks;
using Xunit;

namespace Backend.Tests;

/// <summary>A device that calls the service as the game does.</summary>
internal sealed class Device(World world, string customId, string id = "device1")
{
    public string CustomId => customId;

    public string Player { get; private set; } = "";

    /// <summary>The session of the latest login. If it wasn't registered, <see cref="Ticket"/> is still the older session.</summary>
    public string? Session { get; set; }

    /// <summary>The registered session, with which scripts are signed.</summary>
    public string Ticket { get; set; } = "";

    public TimeSpan ClockAhead { get; set; }

    public string Secret { get; set; } = World.Secret;

    /// <summary>The network address from which the calls come.</summary>
    public string Address { get; set; } = "192.0.2.0";

    /// <summary>Replaces each "¿" in the JSON of a request, for example with the escape sequence of an invalid character.</summary>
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
            Assert.Equal(ResultType.None, await Result("SetSessionTicket"));
        }
        return data;
    }

    public async Task<JsonNode> Send(string request, JsonObject? body = null) =>
        JsonNode.Parse((await world.Service.Answer(request, Session, Encoding.UTF8.GetBytes((body ?? []).ToJsonString(Service.Writing).Replace("¿", Odd)), Address)).Json)!;

    /// <summary>Sends a request and returns the code of the refusal, or 0 if it succeeds.</summary>
    public async Task<int> Refused(string request, JsonObject? body = null) => (int?)(await Send(request, body))["error"]?["code"] ?? 0;

    /// <summary>Sends a request that must succeed, and returns its data.</summary>
    public async Task<JsonNode> Data(string request, JsonObject? body = null)
    {
        JsonNode answer = await Send(request, body);
        Assert.True(answer["error"] == null, $"{request}: {answer["error"]?.ToJsonString()}\n{string.Join('\n', world.Log)}");
        return answer["data"] ?? new JsonObject();
    }

    /// <summary>Runs a script and returns its whole answer.</summary>
    public Task<JsonNode> Script(string name, JsonObject? parameters = null, int revision = 0) => Data("script", Signed(name, parameters, revision));

    /// <summary>Makes the signed request that runs a script.</summary>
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

    /// <summary>Runs a script and returns its result. The script mustn't fail with an error.</summary>
    public async Task<ResultType> Result(string name, JsonObject? parameters = null, int revision = 0)
    {
        JsonNode answer = await Script(name, parameters, revision);
        Assert.True(answer["error"] == null, $"{name}: {answer.ToJsonString()}");
        return (ResultType)(int)answer["result"]!["ResultType"]!;
    }

    /// <summary>Runs a script that must fail with an error, and returns the error's code.</summary>
    public async Task<int> Fault(string name, JsonObject? parameters = null) =>
        (int)(await Script(name, parameters))["logs"]![0]!["data"]!["apiError"]!["errorCode"]!;

    /// <summary>Runs a script that must succeed, and returns its value.</summary>
    public async Task<JsonNode?> Value(string name, JsonObject? parameters = null, int revision = 0)
    {
        JsonNode answer = await Script(name, parameters, revision);
        Assert.True((int?)answer["result"]?["ResultType"] == 0, $"{name}: {answer.ToJsonString()}");
        return answer["result"]!["Value"];
    }

    /// <summary>Saves one entry, as the game does in its uploads.</summary>
    public Task<ResultType> Save(string name, string value) =>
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
