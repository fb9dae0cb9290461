using System.Collections.Generic;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Links and unlinks several identities, one after the other. If one is refused, the others are still tried.</summary>
public static partial class PlayFabAuthentication
{
    /// <summary>Answers with the kinds that were linked and those that were refused.</summary>
    public static void LinkAccounts(List<LinkData>? links, AccountTypeListResult? OnSuccess, Error? OnFail) =>
        Walk("link", links?.ConvertAll(static link => (link.Type, CredentialOf(link))), OnSuccess, OnFail);

    /// <summary>Answers with the kinds that were unlinked and those that were refused.</summary>
    public static void UnlinkAccounts(List<AccountType>? unlinks, AccountTypeListResult? OnSuccess, Error? OnFail) =>
        Walk("unlink", unlinks?.ConvertAll(static kind => (kind, (object?)"")), OnSuccess, OnFail);

    /// <summary>Asks the service to send a mail with a new password. This always fails, because the service sends no mails.</summary>
    public static void ResetUserPassword(string email, EmptyResult? OnSuccess, Error? OnFail)
    {
        if (IsReady(OnFail))
            Request("recovery", new() { ["email"] = email }, _ => OnSuccess?.Invoke(), OnFail);
    }

    private static void Walk(string request, List<(AccountType Kind, object? Credential)>? list, AccountTypeListResult? OnSuccess, Error? OnFail)
    {
        Log($"{request} accounts");
        if (PlayFabHelper.IsRefused(OnFail))
            return;
        if (list == null)
        {
            OnFail?.Invoke(ErrorType.Other, "Login priority not set");
            return;
        }
        List<AccountType> done = [];
        List<AccountType> refused = [];
        Next(0);

        void Next(int index)
        {
            while (index < list.Count && (!CanChange(request, list[index].Kind) || PlayFabHelper.CheckAccess() != ErrorType.None))
                index++;
            if (index < list.Count)
            {
                (AccountType kind, object? credential) = list[index];
                ChangeIdentity(request, kind, credential ?? "", () => Add(done, kind, index), _ => Add(refused, kind, index));
            }
            else if (done.Count > 0)
            {
                OnSuccess?.Invoke(done, refused);
            }
            else
            {
                OnFail?.Invoke(ErrorType.Other, $"None account {request} succeeded");
            }
        }

        void Add(List<AccountType> to, AccountType kind, int index)
        {
            if (to == done)
                Remember(kind, isLinked: request == "link");
            if (to == done && list[index].Credential is Dictionary<string, string> own && kind == AccountType.PlayFab)
                userName = own["userName"];
            to.Add(kind);
            Next(index + 1);
        }
    }

    /// <summary>Whether <see cref="Walk"/> tries to link or unlink this kind of identity. It skips all other kinds.</summary>
    private static bool CanChange(string request, AccountType kind) =>
        kind is not (AccountType.CustomID or AccountType.EmailAddress or AccountType.Twitch) && (kind != AccountType.PlayFab || request == "link");

    private static object? CredentialOf(LinkData link) => link switch
    {
        AndroidDeviceLinkData device => device.deviceId,
        FacebookLinkData social => social.accessToken,
        GameCenterLinkData player => player.gameCenterId,
        GoogleAccountLinkData games => games.accessToken,
        IOSDeviceLinkData device => device.deviceId,
        KongregateLinkData player => new Dictionary<string, string> { ["id"] = player.kongregateID, ["password"] = player.authTicket },
        PlayFabLinkData own => new Dictionary<string, string> { ["userName"] = own.userName, ["email"] = own.email, ["password"] = own.password },
        SteamLinkData steam => steam.steamTicket,
        _ => null,
    };
}
