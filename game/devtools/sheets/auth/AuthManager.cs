/*
 * Holds the access token and the state around it, for the requests that need the token. Init first
 * reads a saved token, so that a restart within its life needs no new one. While a token is held,
 * a coroutine watches its time, and at the end it sets AuthExpired and erases the token here and
 * in the store. A token counts as valid only while Status is Authd too.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.Text.Json;
using System.Text.Json.Serialization;
using Engine;

namespace Quorvi.GoogleDriveAccess;

/// <summary>Gets the token that every request to the document service needs, and keeps it as long as it is valid.</summary>
public sealed partial class AuthManager : MonoSingleton<AuthManager>
{
    public const string JWTParamsPath = "AuthParams/jwtParams";

    private const string KeyPasswordSecret = "SpreadsheetKeyPassword";

    private JWTParams? jwtParams;
    private DateTime requestDate;
    private UniversalCoroutine? authCoroutine;
    private UniversalCoroutine? invalidatorCoroutine;

    public static event Action? AccessTokenRefreshedEvent;

    /// <summary>How much the tool writes into the log.</summary>
    public enum LogLevel
    {
        None = 0,
        ErrorsOnly = 1,
        All = 2,
    }

    public LogLevel logLevel { get; set; } = LogLevel.All;

    public AuthStatus Status { get; private set; }

    public AccessTokenInfo? AccessToken { get; private set; }

    /// <summary>Empty after a success.</summary>
    public string AuthFailureReason { get; private set; } = "";

    /// <summary>The password of the key file. It is stored in <see cref="Secrets"/>, so that a developer enters it only once.</summary>
    public static string KeyPassword
    {
        get => Secrets.Get(KeyPasswordSecret) ?? "";
        set => Secrets.Set(KeyPasswordSecret, value);
    }

    public override void Init()
    {
        Status = AuthStatus.NotAuthd;
        Load();
    }

    public void Load()
    {
        AccessToken = AccessTokenInfo.GetFromPrefs();
        if (AccessToken == null)
            return;
        StartTokenInvalidation();
        Status = AuthStatus.Authd;
    }

    public void Save()
    {
        if (AccessToken != null)
            AccessToken.SaveToPrefs();
        else
            AccessTokenInfo.ClearFromPrefs();
    }

    public void ClearToken()
    {
        AccessToken = null;
        Save();
    }

    /// <summary>
    /// Of the states, only Authing blocks a new request; after AuthFailed or AuthExpired a caller
    /// may try again at once.
    /// </summary>
    public bool IsReadyToRequest() => Status != AuthStatus.Authing && NetworkState.IsConnected();

    [MemberNotNullWhen(true, nameof(AccessToken))]
    public bool IsTokenValid() => Status == AuthStatus.Authd && AccessToken != null;

    public bool LogLevelAtLeast(LogLevel level) => logLevel >= level;

    public void LoadJWTParams()
    {
        try
        {
            byte[]? document = ToolFiles.Read(JWTParamsPath + ".json");
            // No file, broken JSON and the JSON value null all give null, which RequestAuth
            // reports as missing parameters. It loads them anew for each request, so an edited
            // file counts from the next one.
            jwtParams = document == null ? null : JsonSerializer.Deserialize(document, ParamsJson.Default.JWTParams);
        }
        catch (JsonException)
        {
            jwtParams = null;
        }
    }

    /// <summary>
    /// Status stays as it is, so the caller must set a new one: while it is Authing,
    /// IsReadyToRequest is false.
    /// </summary>
    public void StopAuth()
    {
        authCoroutine?.Stop();
        authCoroutine = null;
    }

    public void StopTokenInvalidation()
    {
        invalidatorCoroutine?.Stop();
        invalidatorCoroutine = null;
    }

    /// <summary>
    /// Replaces the handle without stopping an older watcher, so call StopTokenInvalidation first
    /// if one may run.
    /// </summary>
    public void StartTokenInvalidation() => invalidatorCoroutine = UniversalCoroutine.Start(this, WaitForExpiry());

    private IEnumerator<Wait> WaitForExpiry()
    {
        while (AccessToken is { ExpirationSeconds: > 0 })
            yield return null;
        Status = AuthStatus.AuthExpired;
        ClearToken();
    }

    [JsonSerializable(typeof(JWTParams))]
    private sealed partial class ParamsJson : JsonSerializerContext;
}
