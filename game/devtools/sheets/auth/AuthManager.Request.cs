/*
 * Carries out a token request from start to end. RequestAuth checks the network and the settings,
 * drops the old token, signs a JWT with the key file and hands it to StartAuth, whose coroutine
 * posts it. The reply goes to Accept or Fail, which set the final Status. Callers watch Status,
 * AuthFailureReason or AccessTokenRefreshedEvent.
 */
using System;
using System.Collections.Generic;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;
using Engine;

namespace Quorvi.GoogleDriveAccess;

/// <summary>Asks the service for a new token.</summary>
public sealed partial class AuthManager
{
    private const string GrantType = "urn:ietf:params:oauth:grant-type:jwt-bearer";

    /// <summary>How long a token is used, whatever the service's answer says about it.</summary>
    private const double TokenSeconds = 3600.0;

    /// <summary>Asks for a new token. This stops an earlier request that still runs.</summary>
    public void RequestAuth()
    {
        LoadJWTParams();
        if (!NetworkState.IsConnected())
        {
            Fail("No net");
            return;
        }
        if (jwtParams == null)
        {
            Fail("No JWT params");
            return;
        }
        // The expiry watcher must stop before the token is cleared: it takes a null token for an
        // expired one and would set Status to AuthExpired during the new request.
        StopTokenInvalidation();
        StopAuth();
        ClearToken();
        if (GetCertData() is not { } key)
        {
            Fail("No key file");
            return;
        }
        try
        {
            // The JWT constructor sets issueSeconds to 0, so the time has to be set before Get
            // builds the claim. Issued at 1000 with expireSeconds 3600, the statement ends at
            // 4600.
            var statement = new JWT(jwtParams) { issueSeconds = GetIssueTime() };
            statement.SetCertData(key, KeyPassword);
            StartAuth(statement.Get());
        }
        catch (CryptographicException)
        {
            // A container without an RSA key ends here too, since JWT.GetKey throws the same
            // exception type.
            Fail("The key file can't be opened: is its password right?");
        }
    }

    /// <summary>Sends a signed statement to the service, which answers with a token.</summary>
    public void StartAuth(string packedJWT)
    {
        Status = AuthStatus.Authing;
        // The token's life counts from here and not from the reply: sent at 12:00:00 and answered
        // at 12:00:05, it runs out at 13:00:00.
        requestDate = Clock.UtcNow;
        authCoroutine = UniversalCoroutine.Start(this, RequestToken(packedJWT));
    }

    /// <summary>The key file that the parameters name; null without one.</summary>
    private byte[]? GetCertData() => jwtParams == null ? null : ToolFiles.ReadKey(jwtParams.keyPath + ".bytes");

    private static long GetIssueTime() => new DateTimeOffset(Clock.UtcNow).ToUnixTimeSeconds();

    private static string? TokenIn(string reply)
    {
        try
        {
            using JsonDocument document = JsonDocument.Parse(reply);
            return document.RootElement.ValueKind == JsonValueKind.Object
                && document.RootElement.TryGetProperty("access_token", out JsonElement token) && token.ValueKind == JsonValueKind.String
                ? token.GetString()
                : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>Shortens all long words of a reply, since they may be keys.</summary>
    private static string WithoutKeys(string reply) => LongWord().Replace(reply, static word => word.Value[..4] + "...");

    [GeneratedRegex(@"[\w\-+/=]{24,}")]
    private static partial Regex LongWord();

    private IEnumerator<Wait> RequestToken(string packedJWT)
    {
        string form = $"grant_type={Uri.EscapeDataString(GrantType)}&assertion={Uri.EscapeDataString(packedJWT)}";
        var request = new WebRequest(ServiceAddresses.Token, Encoding.ASCII.GetBytes(form), "application/x-www-form-urlencoded");
        try
        {
            yield return request.Send();
        }
        finally
        {
            // Runs also when the iterator is disposed at the yield. Nothing below runs then, so a
            // stopped request changes no Status.
            request.Abort();
        }
        if (!request.Succeeded)
            Fail("WWW error:\n" + request.Error);
        else if (TokenIn(request.Text) is not { } token)
            Fail("No token returned:\n" + WithoutKeys(request.Text));
        else
            Accept(token);
    }

    private void Accept(string token)
    {
        // Token and Status are set before the watcher and the event: the watcher would end at once
        // on a null token, and listeners may call IsTokenValid.
        AccessToken = new AccessTokenInfo(token, requestDate.AddSeconds(TokenSeconds));
        Status = AuthStatus.Authd;
        AuthFailureReason = "";
        StartTokenInvalidation();
        AccessTokenRefreshedEvent?.Invoke();
        Save();
        if (LogLevelAtLeast(LogLevel.All))
            Log.Info(GetTag() + "The document service gave a new token.");
    }

    private void Fail(string reason)
    {
        Status = AuthStatus.AuthFailed;
        AuthFailureReason = reason;
        if (LogLevelAtLeast(LogLevel.ErrorsOnly))
            Log.Warn(GetTag() + reason);
    }
}
