using System.Threading.Tasks;

namespace Backend;

/// <summary>The identity that a credential proves. It may have no account yet.</summary>
/// <param name="Subject">The hash of a custom id, the id of a profile, or the key of a user name.</param>
internal sealed record Identity(AccountKind Kind, string Subject, string Name);

/// <summary>Turns a login's credential into an identity. A custom id is secret, so only its hash is stored.</summary>
internal sealed class Credentials(ServiceSettings settings, Profiles profiles, Guesses guesses)
{
    private const int LongestKey = 200;

    public static AccountKind Kind(Parameters parameters) => parameters.Int("kind") switch
    {
        (int)AccountKind.CustomId => AccountKind.CustomId,
        (int)AccountKind.Facebook => AccountKind.Facebook,
        (int)AccountKind.GoogleAccount => AccountKind.GoogleAccount,
        (int)AccountKind.PlayFab => AccountKind.PlayFab,
        // Other kinds aren't safe here: their ids are no secrets, or this service can't check their tickets.
        _ => throw new Refusal(Refusal.NotOffered, "This kind of login isn't offered"),
    };

    /// <summary>Checks the password, for logins that need one. This is slow, so call it before the transaction.</summary>
    public async Task CheckPassword(AccountKind kind, Parameters parameters, string address, long now)
    {
        if (kind != AccountKind.PlayFab)
            return;
        Parameters credential = parameters.Object("credential");
        string key = Names.Key(credential.Text("userName", 25));
        string password = credential.TextOr("password", LongestKey);
        Row? row = await settings.Database.Run(work => work.First(
            "SELECT secret FROM credentials WHERE kind = @kind AND subject = @key", ("kind", (int)kind), ("key", key)));
        await guesses.Check("player " + key, address, password, row?.Text("secret") ?? "", now);
    }

    public async Task<Identity> Read(Work work, AccountKind kind, Parameters parameters, long now)
    {
        switch (kind)
        {
            case AccountKind.CustomId:
                return new Identity(kind, Keys.Hash(parameters.Text("credential", LongestKey)), "");
            case AccountKind.PlayFab:
                string name = parameters.Object("credential").Text("userName", 25);
                return new Identity(kind, Names.Key(name), name);
            default:
                (string id, string profile) = await profiles.Read(work, parameters.Text("credential", LongestKey), now);
                return new Identity(kind, id, profile);
        }
    }
}
