using System;
using System.Collections.Concurrent;
using System.Linq;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Threading.Tasks;

namespace Backend;

/// <summary>
/// The service for accounts, saves, tournaments, guilds and invitations. All its state is in the database, so several processes can serve the
/// same players.
/// </summary>
public sealed class Service
{
    private const int MostEventNames = 200;

    internal static readonly JsonSerializerOptions Writing = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly ServiceSettings settings;
    private readonly TitleData titleData = new();
    private readonly Sessions sessions = new();
    private readonly Profiles profiles;
    private readonly Logins logins;
    private readonly Links links;
    private readonly Players players;
    private readonly Scripts scripts;
    private readonly Documents documents;
    private readonly Invitations invitations;
    private readonly ErrorLog errors;
    private readonly ConcurrentDictionary<string, int> events = new();

    public Service(ServiceSettings settings)
    {
        this.settings = settings;
        errors = new ErrorLog(settings);
        Passwords passwords = new();
        Guesses guesses = new(settings, passwords);
        profiles = new Profiles(settings, sessions, passwords, guesses);
        Credentials credentials = new(settings, profiles, guesses);
        logins = new Logins(settings, credentials, sessions, titleData);
        links = new Links(settings, sessions, credentials, profiles, passwords);
        players = new Players(settings, sessions);
        documents = new Documents(settings);
        invitations = new Invitations(settings, sessions);
        scripts = new Scripts(settings, sessions);
        players.AddTo(scripts);
        Saves.AddTo(scripts);
        Faces faces = new(settings);
        new Tournaments(settings, faces).AddTo(scripts);
        GuildSettings rules = new(settings);
        Drivers drivers = new(settings, faces);
        Guilds guilds = new(settings, drivers, rules);
        Membership membership = new(settings, guilds, rules);
        membership.AddTo(scripts);
        Networks.AddTo(scripts);
        new Chat(settings, guilds, membership, drivers).AddTo(scripts);
    }

    /// <summary>Takes JSON and returns JSON: {"data": …} or {"error": {"code", "name", "message"}}. Never throws.</summary>
    /// <param name="session">The session ticket from the login, for requests that need one.</param>
    public async Task<byte[]> Answer(string request, string? session, ReadOnlyMemory<byte> body) => (await Answer(request, session, body, "here")).Json;

    /// <summary>Answers a call over the network. Also returns the error's code, or 0.</summary>
    /// <param name="address">The caller's address. Wrong passwords are counted for each address.</param>
    public async Task<(byte[] Json, int Code)> Answer(string request, string? session, ReadOnlyMemory<byte> body, string address)
    {
        JsonObject answer;
        int code = 0;
        try
        {
            answer = new JsonObject { ["data"] = await Data(request, session, Parameters.Parse(body.Span), address) };
        }
        catch (Refusal refusal)
        {
            code = refusal.Code;
            answer = Error(refusal);
        }
        catch (Exception error)
        {
            // Details of the error go to the log only, never to the caller.
            errors.Add(Known(request), error);
            code = Refusal.Internal;
            answer = Error(new Refusal(code, "The service has an error of its own"));
        }
        return (JsonSerializer.SerializeToUtf8Bytes(answer, Writing), code);
    }

    /// <summary>Throws if the database can't be read, or if it belongs to a newer version.</summary>
    public Task Begin() => settings.Database.Begin();

    /// <summary>Throws if no save could be stored now.</summary>
    public Task Check() => settings.Database.Check();

    /// <summary>Whether this process has accepted the session lately. It needs no query, so the limits for calls can use it.</summary>
    public bool Knows(string session) => sessions.HasSeen(session);

    /// <summary>The text of a document; null if there is none with this name.</summary>
    public string? Document(string name)
    {
        try
        {
            return documents.Text(name);
        }
        catch (Refusal)
        {
            return null;
        }
    }

    /// <summary>Makes the answer to a call that was refused before it reached the service.</summary>
    public static byte[] Refuse(int code, string message) => JsonSerializer.SerializeToUtf8Bytes(Error(new Refusal(code, message)), Writing);

    private async Task<JsonNode?> Data(string request, string? session, Parameters body, string address)
    {
        long now = settings.Clock.GetUtcNow().ToUnixTimeMilliseconds();
        switch (request)
        {
            case "login":
                return await logins.Login(body, address, now);
            case "profile":
                return await profiles.SignIn(body, session, address, now);
            case "code":
                return await profiles.NewCode(body.Text("token", 100), now);
            case "document":
                return documents.Text(body.Text("name", 40));
            case "time":
                return settings.Clock.GetUtcNow().UtcDateTime;
            case "script":
                return await scripts.Run(body, session, now);
            case "link":
                await links.Link(body, session, now);
                return null;
            case "unlink":
                await links.Unlink(body, session, now);
                return null;
            case "account":
                return await players.Account(session, now);
            case "rename":
                return await players.Rename(body.Text("name", 200, 0), session, now);
            case "titleData":
                await players.Need(session, now);
                return body.Has("keys") ? titleData.Some(body.Texts("keys", 100, 100)) : titleData.All();
            case "inventory":
                await players.Need(session, now);
                return new JsonObject();
            case "read":
                return await invitations.Read(body, session, now);
            case "write":
                await invitations.Write(body, session, now);
                return null;
            case "friends":
                return await invitations.Friends(session, now);
            case "invitation":
                return await invitations.Code(session, now);
            case "event":
                await players.Need(session, now);
                Count(body.Text("name", 40));
                return null;
            default:
                throw new Refusal(Refusal.NotOffered, "There is no such request");
        }
    }

    /// <summary>
    /// Counts an event that a game reports. Logs only the 1st, 2nd, 4th, 8th … of each name, and only simple names, because a stranger can send any
    /// number of them, with any text.
    /// </summary>
    private void Count(string name)
    {
        if ((!events.ContainsKey(name) && events.Count >= MostEventNames) || !name.All(char.IsAsciiLetterOrDigit))
            return;
        int number = events.AddOrUpdate(name, 1, static (_, count) => count + 1);
        if (int.IsPow2(number))
            settings.Log?.Invoke($"Event {name}: {number}");
    }

    private static string Known(string request) => request.Length <= 20 && request.All(char.IsAsciiLetter) ? request : "A request";

    private static JsonObject Error(Refusal refusal) =>
        new() { ["error"] = new JsonObject { ["code"] = refusal.Code, ["name"] = refusal.Name, ["message"] = refusal.Message } };
}
