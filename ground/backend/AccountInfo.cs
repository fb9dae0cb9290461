/*
 * Describes linked identities as small value types behind one interface, a struct for each kind.
 * Each struct returns a fixed Type, so code that holds an AccountInfo can read the kind and then
 * cast to the struct that carries the ids. As record structs, two of them are equal if they have
 * the same type and the same contents.
 */
namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>An identity that is linked to the account.</summary>
public interface AccountInfo
{
    AccountType Type { get; }
}

/// <summary>
/// The default value has a null id although the string isn't nullable, but its Type is still right.
/// </summary>
public readonly record struct AndroidDeviceInfo(string deviceID) : AccountInfo
{
    public AccountType Type => AccountType.AndroidDeviceID;
}

public readonly record struct CustomIdInfo(string customID) : AccountInfo
{
    public AccountType Type => AccountType.CustomID;
}

public readonly record struct EmailInfo(string email) : AccountInfo
{
    public AccountType Type => AccountType.EmailAddress;
}

public readonly record struct FacebookInfo(string facebookID, string facebookFullName) : AccountInfo
{
    public AccountType Type => AccountType.Facebook;
}

public readonly record struct GameCenterInfo(string gameCenterID) : AccountInfo
{
    public AccountType Type => AccountType.GameCenter;
}

public readonly record struct GoogleInfo(string googleID, string mail) : AccountInfo
{
    public AccountType Type => AccountType.GoogleAccount;
}

public readonly record struct IosDeviceInfo(string iosDeviceInfoID) : AccountInfo
{
    public AccountType Type => AccountType.IOSDeviceID;
}

/// <summary>
/// Shares the property name iosDeviceInfoID with IosDeviceInfo, so tell the two apart by Type.
/// </summary>
public readonly record struct KongregateInfo(string iosDeviceInfoID, string name) : AccountInfo
{
    public AccountType Type => AccountType.Kongregate;
}

public readonly record struct PlayfabInfo(string username) : AccountInfo
{
    public AccountType Type => AccountType.PlayFab;
}

public readonly record struct SteamInfo(string steamId) : AccountInfo
{
    public AccountType Type => AccountType.Steam;
}
