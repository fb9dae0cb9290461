using System;
using System.Collections.Generic;
using System.Text.Json;
using Engine;

/// <summary>A sign-in with a name and a password at the game's own service.</summary>
/// <param name="service">The service's name for this sign-in.</param>
public sealed class ProfileClient(string service)
{
    /// <summary>The sign-in for friends.</summary>
    public static readonly ProfileClient Social = new("social");

    /// <summary>The sign-in for progress on several devices.</summary>
    public static readonly ProfileClient Games = new("games");

    private readonly string nameKey = $"SignIn_{service}_Name";
    private readonly string idKey = $"SignIn_{service}_Id";
    private readonly string tokenKey = $"SignIn_{service}";

    /// <summary>Opens the sign-in window. Answers whether the player is signed in after it.</summary>
    public static Action<ProfileClient, Action<bool>>? Window { get; set; }

    /// <summary>The name of the player who is signed in on this computer; empty if none is.</summary>
    public string Name => Settings.GetString(nameKey);

    public string Id => Settings.GetString(idKey);

    public bool IsSignedIn => Name.Length > 0;

    /// <summary>Proves to the service who is signed in. It is secret, so it is kept in <see cref="Secrets"/>.</summary>
    public string Token => IsSignedIn ? Secrets.Get(tokenKey) ?? "" : "";

    /// <summary>Opens the window if the player isn't signed in. Call it only when the player has pressed a button.</summary>
    public void SignIn(Action<bool> onDone)
    {
        if (IsSignedIn || Window == null)
            onDone(IsSignedIn);
        else
            Window(this, onDone);
    }

    /// <summary>Signs in at the service with a name and a password.</summary>
    public void SignIn(string name, string password, bool create, Action onDone, Action<BackendError> onError) => BackendClient.Send(
        "profile",
        new Dictionary<string, object?> { ["service"] = service, ["name"] = name, ["password"] = password, ["create"] = create },
        answer =>
        {
            Secrets.Set(tokenKey, Text(answer, "token"));
            Settings.SetString(idKey, Text(answer, "id"));
            Settings.SetString(nameKey, Text(answer, "name"));
            onDone();
        },
        onError);

    public void SignOut()
    {
        if (!IsSignedIn)
            return;
        Settings.Delete(nameKey);
        Settings.Delete(idKey);
        Secrets.Delete(tokenKey);
    }

    /// <summary>Gets a single-use code that proves who is signed in; empty if there is none.</summary>
    public void GetCode(Action<string> onCode)
    {
        if (Token is { Length: > 0 } token)
            BackendClient.Send("code", new Dictionary<string, object?> { ["token"] = token }, answer => onCode(answer.GetString() ?? ""), _ => onCode(""));
        else
            onCode("");
    }

    private static string Text(JsonElement answer, string name) => answer.GetProperty(name).GetString() ?? "";
}
