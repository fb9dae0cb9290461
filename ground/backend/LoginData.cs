/*
 * Holds what one login attempt needs, as an immutable value that checks nothing itself.
 * CredentialOf picks the parts by the value's runtime type and returns null if one is empty, so
 * LoginWith can fail before any request is sent. Type is the number that the request carries and
 * the kind that the callbacks report.
 */
namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>The credentials of a login. Each kind of login has its own type.</summary>
public interface LoginData
{
    AccountType Type { get; }
}

public readonly record struct AndroidDeviceLoginData(string deviceID) : LoginData
{
    public AccountType Type => AccountType.AndroidDeviceID;
}

public readonly record struct CustomIDLoginData(string customID) : LoginData
{
    public AccountType Type => AccountType.CustomID;
}

/// <summary>
/// Sent as a dictionary with the keys "email" and "password"; both parts must be non-empty.
/// </summary>
public readonly record struct EmailAddressLoginData(string email, string password) : LoginData
{
    public AccountType Type => AccountType.EmailAddress;
}

public readonly record struct FacebookLoginData(string accessToken) : LoginData
{
    public AccountType Type => AccountType.Facebook;
}

public readonly record struct GameCenterLoginData(string playerID) : LoginData
{
    public AccountType Type => AccountType.GameCenter;
}

/// <param name="accessToken">Must not be empty, but isn't sent: each login fetches a new code.</param>
public readonly record struct GoogleAccountLoginData(string accessToken) : LoginData
{
    public AccountType Type => AccountType.GoogleAccount;
}

public readonly record struct IOSDeviceLoginData(string deviceID) : LoginData
{
    public AccountType Type => AccountType.IOSDeviceID;
}

public readonly record struct KongregateLoginData(string kongregateID, string authTicket) : LoginData
{
    public AccountType Type => AccountType.Kongregate;
}

public readonly record struct PlayFabLoginData(string userName, string password) : LoginData
{
    public AccountType Type => AccountType.PlayFab;
}

public readonly record struct SteamLoginData(string steamTicket) : LoginData
{
    public AccountType Type => AccountType.Steam;
}

/// <summary>
/// LoginWith refuses this type before it looks at the token, so in a priority list it just passes
/// the turn to the next entry.
/// </summary>
public readonly record struct TwitchLoginData(string accessToken) : LoginData
{
    public AccountType Type => AccountType.Twitch;
}
