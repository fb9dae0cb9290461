using System.Collections.Generic;
using System.Globalization;
using System.Security.Cryptography;
using Engine;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Logins with a custom id: a secret text on this device that leads to the account.</summary>
public static partial class PlayFabAuthentication
{
    /// <summary>The date format of <see cref="GetDate"/>.</summary>
    internal const string DateForm = "yyyyMMddHHmmssfff";

    private const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";
    private const string TicketFailed = "Set session ticket fail.";

    /// <summary>Makes a new account; answers with the custom id that leads to it.</summary>
    public static void CreateAccount(StringResult? OnSuccess, Error? OnFail)
    {
        Log("CreateAccount");
        if (!IsReady(OnFail))
            return;
        string id = GetDate() + RandomString();
        SendLogin(AccountType.CustomID, id, create: true, CreateAccountSuccess, error => OnFail?.Invoke(ErrorType.PlayFab, error.Message));

        void CreateAccountSuccess(LoginReply reply)
        {
            FacebookInfo = null;
            GoogleInfo = null;
            if (!reply.isNew)
            {
                OnFail?.Invoke(ErrorType.Other, "Account already created");
                return;
            }
            SetUserData(
                reply,
                () =>
                {
                    CustomId = id;
                    OnSuccess?.Invoke(id);
                },
                () => OnFail?.Invoke(ErrorType.PlayFab, TicketFailed));
        }
    }

    /// <summary>Logs in with this device's custom id. If no account has this id, the service creates an account.</summary>
    public static void LoginWithCustomID(EmptyResult? OnSuccess, Error? OnFail)
    {
        Log("LoginWithCustomID");
        if (!IsReady(OnFail))
            return;
        string id = CustomId;
        if (id.Length == 0)
        {
            OnFail?.Invoke(ErrorType.NoAccountSaved, "");
            return;
        }
        SendLogin(
            AccountType.CustomID,
            id,
            create: true,
            reply => SetUserData(reply, () => OnSuccess?.Invoke(), () => OnFail?.Invoke(ErrorType.PlayFab, TicketFailed)),
            error => OnFail?.Invoke(ErrorType.PlayFab, error.Message));
    }

    /// <summary>Logs in after the custom id was lost, if the service finds this device's account.</summary>
    /// <param name="create">Whether to create a new account if the old one isn't found.</param>
    public static void LoginWithLostID(EmptyResult? OnSuccess, Error? OnFail, bool create = false)
    {
        Log("LoginWithLostID");
        if (!IsReady(OnFail))
            return;
        SendLogin(
            AccountType.CustomID,
            GetDate() + RandomString(),
            create,
            reply => SetUserData(reply, () => OnSuccess?.Invoke(), () => OnFail?.Invoke(ErrorType.PlayFab, TicketFailed)),
            error => OnFail?.Invoke(ErrorType.PlayFab, error.Message),
            isLost: true);
    }

    /// <summary>The current date and time on this device's clock, in 17 digits.</summary>
    public static string GetDate() => Clock.Now.ToString(DateForm, CultureInfo.InvariantCulture);

    /// <summary>10 to 20 random letters and digits. They must be impossible to guess, because a custom id alone opens the account.</summary>
    public static string RandomString() => RandomNumberGenerator.GetString(Letters, RandomNumberGenerator.GetInt32(10, 21));

    /// <summary>Whether a login can be tried. If not, the failure callback gets the reason.</summary>
    private static bool IsReady(Error? OnFail)
    {
        ErrorType? fault = !PlayFabHelper.InternetReachability ? ErrorType.InternetNotReachable : !Initialized ? ErrorType.PluginNotInitialized : null;
        if (fault == null)
            return true;
        OnFail?.Invoke(fault.Value, "");
        return false;
    }

    /// <summary>Logs in to an account. If that succeeds, later requests use this account, even if <see cref="SetUserData"/> isn't called.</summary>
    private static void SendLogin(
        AccountType kind, object credential, bool create, System.Action<LoginReply> onReply, System.Action<BackendError> onError, bool isLost = false) => BackendClient.Send(
        "login",
        new Dictionary<string, object?>
        {
            ["kind"] = (int)kind,
            ["credential"] = credential,
            ["create"] = create,
            ["isLost"] = isLost,
            ["customId"] = CustomId,
            ["device"] = new Dictionary<string, string> { ["id"] = DeviceId.Value, ["model"] = DeviceModel.Name },
            ["clock"] = Clock.UtcNow.ToString("O", CultureInfo.InvariantCulture),
            ["region"] = DeviceLocale.Region,
        },
        json => onReply(LoginReply.Read(json)),
        error =>
        {
            Log($"Login with {kind} failed - {error.Message}");
            onError(error);
        });
}
