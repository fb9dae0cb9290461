/*
 * Carries the proof of one outside identity as an immutable value, tagged with its AccountType.
 * LinkAccounts pairs each value's Type with what CredentialOf takes out of it, and Walk sends the
 * pairs one by one. A new type needs its own arm in CredentialOf; without one its credential is
 * null and Walk sends an empty text.
 */
namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>The credentials of an identity that is to be linked to the account. Each kind of identity has its own type.</summary>
public interface LinkData
{
    AccountType Type { get; }
}

public readonly record struct AndroidDeviceLinkData(string deviceId) : LinkData
{
    public AccountType Type => AccountType.AndroidDeviceID;
}

public readonly record struct FacebookLinkData(string accessToken) : LinkData
{
    public AccountType Type => AccountType.Facebook;
}

public readonly record struct GameCenterLinkData(string gameCenterId) : LinkData
{
    public AccountType Type => AccountType.GameCenter;
}

public readonly record struct GoogleAccountLinkData(string accessToken) : LinkData
{
    public AccountType Type => AccountType.GoogleAccount;
}

public readonly record struct IOSDeviceLinkData(string deviceId) : LinkData
{
    public AccountType Type => AccountType.IOSDeviceID;
}

/// <summary>
/// CredentialOf sends both parts in one dictionary, the ticket under the key "password".
/// </summary>
public readonly record struct KongregateLinkData(string kongregateID, string authTicket) : LinkData
{
    public AccountType Type => AccountType.Kongregate;
}

public readonly record struct PlayFabLinkData(string userName, string email, string password) : LinkData
{
    public AccountType Type => AccountType.PlayFab;
}

public readonly record struct SteamLinkData(string steamTicket) : LinkData
{
    public AccountType Type => AccountType.Steam;
}

/// <summary>
/// CanChange rules this kind out, so Walk passes over it without a request and lists it neither as
/// done nor as refused.
/// </summary>
public readonly record struct TwitchLinkData(string accessToken) : LinkData
{
    public AccountType Type => AccountType.Twitch;
}
