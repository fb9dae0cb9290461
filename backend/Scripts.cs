using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.Json.Nodes;
using System.Threading.Tasks;

namespace Backend;

/// <summary>
/// Runs script calls, each in one transaction. Nearly all must be signed, and come from the session that "SetSessionTicket" has registered.
/// </summary>
internal sealed class Scripts(ServiceSettings settings, Sessions sessions)
{
    /// <summary>Scripts with which the game looks into another account for a moment. Every session may call them, without a signature.</summary>
    private static readonly string[] visitorsScripts = ["GetUserData", "GetSecondTitleUserData"];

    private readonly Tokens tokens = new(settings.Secret);
    private readonly Dictionary<string, (Func<Call, Task<JsonNode?>> Run, bool IsLook)> methods = [];

    /// <param name="revision">Tells scripts with the same name apart.</param>
    /// <param name="isLook">Whether the script only reads, and therefore needs no lock.</param>
    public void Add(string name, Func<Call, Task<JsonNode?>> method, int revision = 0, bool isLook = false) => methods.Add(Key(name, revision), (method, isLook));

    public void Add(string name, Func<Call, Task> method, int revision = 0) => Add(name, async call =>
    {
        await method(call);
        return null;
    }, revision);

    /// <summary>Adds a script that does nothing here, because its work is done elsewhere or isn't needed.</summary>
    public void AddIdle(string name, Func<JsonNode?>? answer = null, int revision = 0) => Add(name, _ => Task.FromResult(answer?.Invoke()), revision, isLook: true);

    public async Task<JsonNode?> Run(Parameters request, string? session, long now)
    {
        string name = request.Text("name", 100);
        int revision = request.Has("revision") ? request.Int("revision") : 0;
        if (!methods.TryGetValue(Key(name, revision), out (Func<Call, Task<JsonNode?>> Run, bool IsLook) method) && !methods.TryGetValue(Key(name, 0), out method))
            throw new Refusal(Refusal.InvalidParameters, "There is no such script");
        Parameters parameters = request.Object("parameters");
        bool isSignedIn = false;
        try
        {
            JsonNode? value = await settings.Database.Run(async work =>
            {
                isSignedIn = false;
                // The session of the request and the one in the parameters are nearly always the same. Then one query is enough.
                bool isOne = !visitorsScripts.Contains(name) && parameters.Is("SessionTicket", session);
                Session visiting = await sessions.Need(work, session, now, isHeld: isOne && !method.IsLook);
                isSignedIn = true;
                Session caller = await Identify(work, name, visiting, isOne, parameters, now);
                return await method.Run(new Call(work, caller, now, parameters));
            });
            JsonObject answer = Answer(ResultType.None);
            if (value != null)
                answer["result"]!["Value"] = value;
            return answer;
        }
        catch (Refusal refusal) when (isSignedIn && refusal.Result is { } result)
        {
            return Answer(result);
        }
        catch (Refusal refusal) when (isSignedIn)
        {
            return Failure(refusal);
        }
    }

    private async Task<Session> Identify(Work work, string name, Session visiting, bool isOne, Parameters parameters, long now)
    {
        if (visitorsScripts.Contains(name))
            return visiting;
        string ticket = parameters.TextOr("SessionTicket", 100);
        Session caller = isOne ? visiting : await sessions.Find(work, ticket, now, isHeld: true) ?? throw new Refusal(ResultType.WrongSessionTicket);
        bool isFirst = name == "SetSessionTicket";
        if (!isFirst && caller.Registered != caller.Hash)
            throw new Refusal(ResultType.WrongSessionTicket);
        Parameters token = parameters.Object("Token");
        long device = (now + caller.ClockOffset) / 1000;
        if (!token.Has("v") || !tokens.Fits(token.Int("v"), token.TextOr("sig", 100), ticket, isFirst, now / 1000, device))
            throw new Refusal(ResultType.InvalidToken);
        return caller;
    }

    private static string Key(string name, int revision) => revision == 0 ? name : name + "/" + revision;

    private static JsonObject Answer(ResultType result) => new() { ["result"] = new JsonObject { ["ResultType"] = (int)result }, ["logs"] = new JsonArray(), ["requests"] = 0 };

    /// <summary>The answer to a failed script. The game reads the error code from "logs".</summary>
    private static JsonObject Failure(Refusal refusal) => new()
    {
        ["error"] = new JsonObject { ["name"] = refusal.Name, ["message"] = refusal.Message },
        ["logs"] = new JsonArray(new JsonObject
        {
            ["level"] = "Error",
            ["message"] = refusal.Message,
            ["data"] = new JsonObject { ["apiError"] = new JsonObject { ["errorCode"] = refusal.Code, ["errorMessage"] = refusal.Message } },
        }),
        ["requests"] = 0,
    };
}
