using System.Globalization;
using System.Text.Json.Nodes;
using System.Threading.Tasks;

namespace Backend;

/// <summary>The profiles of the sign-in window. A name and a password give a token, and a token gives one-time codes.</summary>
/// <remarks>"social" and "games" have separate profiles, as if they belonged to two companies.</remarks>
internal sealed class Profiles(ServiceSettings settings, Sessions sessions, Passwords passwords, Guesses guesses)
{
    public const string Social = "social";
    public const string Games = "games";

    private const int ShortestPassword = 8;
    private const long Hour = 3600 * 1000;
    private const long Day = 24 * Hour;
    private const long TokenLifetime = 60 * Day;

    /// <summary>Signs in to a profile, or creates one. The caller must already be logged in to an account.</summary>
    public async Task<JsonNode?> SignIn(Parameters parameters, string? session, string address, long now)
    {
        string service = parameters.Text("service", 10);
        if (service is not (Social or Games))
            throw new Refusal(Refusal.InvalidParameters, "There is no such service");
        string name = Names.Checked(parameters.TextOr("name", 25));
        string password = parameters.TextOr("password", 200);
        string key = Names.Key(name);
        Row? known = await settings.Database.Run(async work =>
        {
            await sessions.Need(work, session, now);
            return await Find(work, service, key);
        });
        if (parameters.FlagOr("create"))
            return known == null ? await Create(service, name, key, password, now) : throw new Refusal(Refusal.NameNotAvailable, "Somebody else has this name");
        await guesses.Check(service + " " + key, address, password, known?.Text("password") ?? "", now);
        return await settings.Database.Run(work => Give(work, known!.Text("id"), known.Text("name"), now));
    }

    /// <summary>Makes a code that works once. The game uses codes for "games" profiles, and tokens for "social" ones.</summary>
    public Task<string> NewCode(string token, long now) => settings.Database.Run(async work =>
    {
        (string id, _) = await Read(work, token, now);
        return await Key(work, id, isCode: true, now);
    });

    /// <summary>The profile that a token or a code belongs to. A code is used up by this, if the transaction succeeds.</summary>
    public async Task<(string Id, string Name)> Read(Work work, string key, long now)
    {
        string hash = Keys.Hash(key);
        Row? row = await work.First(
            "SELECT t.profile, t.once, t.ends, p.name FROM tokens t JOIN profiles p ON p.id = t.profile WHERE t.hash = @hash" + work.Lock("t"), ("hash", hash));
        if (row == null || row.Long("ends") < now)
            throw new Refusal(Refusal.WrongCredential, "The sign-in has ended");
        if (row.Is("once"))
            await work.Do("DELETE FROM tokens WHERE hash = @hash", ("hash", hash));
        return (row.Text("profile"), row.Text("name"));
    }

    /// <summary>Refuses short passwords on a server. The service inside a game allows any, because no stranger can reach it.</summary>
    public void CheckStrength(string password)
    {
        if (!settings.IsEmbedded && password.Length < ShortestPassword)
            throw new Refusal(Refusal.InvalidParameters, string.Create(CultureInfo.InvariantCulture, $"A password has {ShortestPassword} characters or more"));
    }

    private static Task<Row?> Find(Work work, string service, string key) =>
        work.First("SELECT id, name, password FROM profiles WHERE service = @service AND name_key = @key", ("service", service), ("key", key));

    private async Task<JsonNode?> Create(string service, string name, string key, string password, long now)
    {
        CheckStrength(password);
        string kept = await passwords.Keep(password);
        return await settings.Database.Run(async work =>
        {
            if (await Find(work, service, key) != null)
                throw new Refusal(Refusal.NameNotAvailable, "Somebody else has this name");
            string id = Keys.NewId();
            await work.Do(
                "INSERT INTO profiles (id, service, name_key, name, password) VALUES (@id, @service, @key, @name, @password)",
                ("id", id), ("service", service), ("key", key), ("name", name), ("password", kept));
            return await Give(work, id, name, now);
        });
    }

    private static async Task<JsonNode?> Give(Work work, string id, string name, long now) =>
        new JsonObject { ["id"] = id, ["name"] = name, ["token"] = await Key(work, id, isCode: false, now) };

    private static async Task<string> Key(Work work, string profile, bool isCode, long now)
    {
        string key = Keys.New();
        await work.Do("DELETE FROM tokens WHERE profile = @profile AND ends < @now", ("profile", profile), ("now", now));
        await work.Do(
            "INSERT INTO tokens (hash, profile, once, ends) VALUES (@hash, @profile, @once, @ends)",
            ("hash", Keys.Hash(key)), ("profile", profile), ("once", isCode), ("ends", now + (isCode ? Day : TokenLifetime)));
        return key;
    }
}
