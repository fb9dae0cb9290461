/*
 * Turns the JSON answer to a login into a typed record, using the LoginJson context; SendLogin
 * calls Read before it hands the reply on.
 */
using System.Collections.Generic;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>The service's answer to a login.</summary>
internal sealed record LoginReply(
    string session,
    string playerId,
    bool isNew,
    string? userName,
    string? displayName,
    string? customId,
    LoginReply.Social? social,
    LoginReply.Games? games,
    Dictionary<string, string>? titleData)
{
    /// <summary>
    /// The JSON must be an object whose property names equal the record's parameter names, case
    /// included.
    /// </summary>
    public static LoginReply Read(JsonElement json) => json.Deserialize(LoginJson.Default.LoginReply)!;

    internal sealed record Social(string id, string name);

    internal sealed record Games(string id, string mail);
}

[JsonSerializable(typeof(LoginReply))]
[JsonSerializable(typeof(Dictionary<string, int>))]
internal sealed partial class LoginJson : JsonSerializerContext;
