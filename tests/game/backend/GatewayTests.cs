/*
 * Drives PlayFabHelper.ExecuteCloudScript against a line that answers from memory, so that a test
 * can compare the bodies that were sent with what the caller was told. The constructor puts a
 * CannedLine into BackendClient.Line and initialises PlayFabAuthentication before a test begins.
 * Call then starts a script whose callbacks append texts to told, while the line collects the
 * parsed bodies. Refusals are told within the call itself, but answers need frames, so tests run
 * Headless before they look for them. The token test stands apart and recomputes the signature of
 * TOTPSigner with Sign.
 */
using System;
using System.Collections.Generic;
using System.Text;
using System.Text.Json.Nodes;
using System.Threading.Tasks;
using Backend;
using Engine;
using Quorvi.Cryptography;
using Quorvi.PlayFabPhotonPlugin;
using Xunit;

namespace Game.Tests;

/// <summary>Script calls: when they are refused, what they send, and what their answers mean.</summary>
public class GatewayTests : GameTest
{
    private readonly CannedLine line = new();
    private readonly List<string> told = [];

    public GatewayTests()
    {
        BackendClient.Line = line;
        PlayFabAuthentication.Init("test", "secret", 1);
    }

    [Fact]
    public void ATokenIsTheSignatureOfNonceVersionAndTimeStep()
    {
        // In "15259456", 1 is the version. The rest is the date in seconds since 1970, divided by 300.
        var date = new DateTime(2020, 1, 1, 0, 0, 0, DateTimeKind.Utc);
        SignedVersion token = TOTPSigner.SignAppVersion(1, "key", "ticket", date, 300);
        // The nonce takes 16 characters. The 20 bytes of the SHA-1 hash become 28 characters of
        // Base64, which makes 44.
        Assert.Equal(44, token.sig.Length);
        Assert.Equal(Sign("keyticket", token.sig[..16] + "15259456"), token.sig[16..]);
        // Equal arguments still give another text, because the nonce differs from call to call.
        Assert.NotEqual(token.sig, TOTPSigner.SignAppVersion(1, "key", "ticket", date, 300).sig);
        // Without a ticket the key stands alone. A step of 0 leaves the seconds undivided, so 61
        // seconds before 1970 follow the version 1 as "-61".
        token = TOTPSigner.SignAppVersion(1, "key", null, DateTime.UnixEpoch.AddSeconds(-61), 0);
        Assert.Equal(Sign("key", token.sig[..16] + "1-61"), token.sig[16..]);
    }

    /// <summary>
    /// The number in ResultType decides the kind of error; 38, -1 and a result that is no object
    /// count as a wrong type. For a failed script, the errorCode in its logs decides: 1001 and 1195
    /// have meanings of their own, while 1000 keeps the message of the error.
    /// </summary>
    [Theory]
    [InlineData("""{"result":{"ResultType":0}}""", "success ")]
    [InlineData("""{"result":{"ResultType":0,"Value":[1,2]}}""", "success [1,2]")]
    [InlineData("""{"result":{"ResultType":2,"Value":"no fuel"}}""", "ServerScript no fuel")]
    [InlineData("""{"result":{"ResultType":7}}""", "WrongSessionTicket , event")]
    [InlineData("""{"result":{"ResultType":24}}""", "InvalidMultiplayerConfiguration ")]
    [InlineData("""{"result":{"ResultType":28}}""", "InvalidToken , event")]
    [InlineData("""{"result":{"ResultType":33}}""", "GuildDisabled ")]
    [InlineData("""{"result":{"ResultType":35}}""", "NoRewardToCollect ")]
    [InlineData("""{"result":{"ResultType":36}}""", "RewardToCollect ")]
    [InlineData("""{"result":{"ResultType":37}}""", "ScoreExceededMaximum ")]
    [InlineData("""{"result":{"ResultType":38}}""", "ServerScript Wromg result type")]
    [InlineData("""{"result":{"ResultType":-1}}""", "ServerScript Wromg result type")]
    [InlineData("""{"result":"soup"}""", "ServerScript Wromg result type")]
    [InlineData("""{"error":{"message":"m"}}""", "PlayFab m")]
    [InlineData("""{"error":{"message":"m"},"logs":[{"level":"Error","data":{"apiError":{"errorCode":1001}}},{"level":"Info","data":{}}]}""", "InvalidParams user not found")]
    [InlineData("""{"error":{"message":"m"},"logs":[{"level":"Error","data":{"apiError":{"errorCode":1000}}}]}""", "InvalidParams m")]
    [InlineData("""{"error":{"message":"m"},"logs":[{"level":"Error","data":{"apiError":{"errorCode":1195}}}]}""", "WrongLeaderboardID ")]
    public void EveryAnswerReachesTheCallerWithItsMeaning(string reply, string meaning)
    {
        PlayFabHelper.WrongSessionTicket += () => told.Add("event");
        PlayFabHelper.InvalidToken += () => told.Add("event");
        line.Reply = reply;
        Call("Any");
        // The line's task is already complete here, yet the caller must not hear of it before a
        // later frame.
        Assert.Empty(told);
        Headless.Frames(2);
        Assert.Equal(meaning, string.Join(", ", told));
    }

    /// <summary>
    /// Compares names, not numbers: a new ResultType needs an ErrorType that is spelled the same.
    /// </summary>
    [Fact]
    public void EveryResultOfAScriptHasItsNameInTheGame() =>
        Assert.All(Enum.GetNames<ResultType>(), static name => Assert.True(Enum.TryParse(name, out ErrorType _), name));

    [Fact]
    public void HastyCallsAreRefusedFromTheFourthOn()
    {
        for (int i = 0; i < 5; i++)
            Call("Hasty");
        // No frame has run yet, so the successes are still untold and the one refusal stands
        // alone.
        Assert.Equal(["RequestRateLimitExceeded "], told);
        // The next call must wait for 20 seconds, so it is refused after 19.
        Headless.Run(19.0);
        Call("Hasty");
        // The refused call counts, too, so the 20 seconds begin again.
        Headless.Run(PlayFabHelper.PatienceAfterRefusal);
        Call("Hasty");
        Call("Hasty");
        // Another name has its own count. The totals below leave room for just one refusal among
        // the last three calls, so a single call gets through after the wait, not another four.
        Call("Other");
        Assert.Equal(3, told.FindAll(static t => t.StartsWith("Request", StringComparison.Ordinal)).Count);
        // Of the nine calls, three were refused and six went out under their own names. The
        // seventh body is the one named IntervalExceeded.
        Assert.Equal(6, line.Bodies.FindAll(static b => b["name"]!.GetValue<string>() != "IntervalExceeded").Count);
        Assert.Equal(7, line.Bodies.Count);
    }

    [Fact]
    public void ACallCarriesVersionAndTokenAndMustNotBeTooLong()
    {
        PlayFabHelper.cloudScriptVersions[ScriptType.PlayFabChat] = 12;
        PlayFabHelper.ExecuteCloudScript("Chat", new() { ["Text"] = "say \"hi\"" }, null, null, null, ScriptType.PlayFabChat);
        JsonNode sent = line.Bodies[0];
        Assert.Equal(12, sent["revision"]!.GetValue<int>());
        Assert.Equal("say \"hi\"", sent["parameters"]!["Text"]!.GetValue<string>());
        Assert.Equal(1, sent["parameters"]!["Token"]!["v"]!.GetValue<int>());
        // The length of everything around the text, token included. The relaxed encoder writes a
        // quote as two characters and ü as one, so the limit is counted in characters and not in
        // UTF-8 bytes. The result holds for the later calls because their signatures are equally
        // long.
        int own = sent["parameters"]!.ToJsonString(new() { Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping }).Length - "say \\\"hi\\\"".Length;

        Call("Long", new() { ["Text"] = new string('ü', 30000 - own) });
        Assert.Empty(told);
        // Call uses PlayFabTournament, for which no version was entered above, so the body has no
        // revision.
        Assert.Null(line.Bodies[1]["revision"]);
        // With own subtracted, the previous call had exactly 30000 characters and passed. One more
        // is refused at once, and a body named ArgumentToBig goes out in place of the call.
        Call("Longer", new() { ["Text"] = new string('ü', 30001 - own) });
        Assert.Equal(["InvalidParams Argument to big"], told);
        Assert.Equal("ArgumentToBig", line.Bodies[2]["name"]!.GetValue<string>());
    }

    [Fact]
    public void ACallThatTheServiceWantsRepeatedIsRepeatedForAWhile()
    {
        line.Reply = """{"result":{"ResultType":6}}""";
        Call("Busy");
        Headless.Run(5.0);
        Assert.InRange(line.Bodies.Count, 3, 10);
        Assert.Empty(told);
        // After 25 seconds in all, the caller hears of the failure once, not once per attempt.
        Headless.Run(20.0);
        Assert.Equal(["RequestRateLimitExceeded "], told);
        Assert.Equal(13, line.Bodies.Count);
    }

    private static string Sign(string key, string message) =>
        Convert.ToBase64String(System.Security.Cryptography.HMACSHA1.HashData(Encoding.ASCII.GetBytes(key), Encoding.ASCII.GetBytes(message)));

    /// <summary>
    /// Runs no frames, so the caller must do that to get an answer. An answer without a value
    /// arrives as an Undefined element, on which GetRawText would throw; it is told as an empty
    /// text.
    /// </summary>
    private void Call(string name, Dictionary<string, object?>? parameters = null) => PlayFabHelper.ExecuteCloudScript(
        name,
        parameters ?? [],
        (value, _) => told.Add("success " + (value.ValueKind == System.Text.Json.JsonValueKind.Undefined ? "" : value.GetRawText())),
        (kind, message, _) => told.Add($"{kind} {message}"),
        null,
        ScriptType.PlayFabTournament);

    /// <summary>Always gives the same answer, and keeps the bodies of all requests.</summary>
    private sealed class CannedLine : ILine
    {
        public string Reply { get; set; } = """{"result":{"ResultType":0}}""";

        public List<JsonNode> Bodies { get; } = [];

        public Task<byte[]> Answer(string request, string? session, ReadOnlyMemory<byte> body)
        {
            Bodies.Add(JsonNode.Parse(body.Span)!);
            // Reply is inserted as it stands, so it must be valid JSON itself.
            return Task.FromResult(Encoding.UTF8.GetBytes($$"""{"data":{{Reply}}}"""));
        }
    }
}
