using System;
using System.Collections.Generic;
using System.Text.Json;
using Engine;

/// <summary>
/// A sign-in from outside the game: people with a name and a password. Our own service keeps them and takes the place of the
/// networks that phones have.
/// </summary>
/// <param name="service">Its name at the service.</param>
public sealed class ProfileClient(string service)
{
    /// <summary>Friends.</summary>
    public static readonly ProfileClient Social = new("social");

    /// <summary>Progress on several devices.</summary>
    public static readonly ProfileClient Games = new("games");

    private readonly string nameKey = $"SignIn_{service}_Name";
    private readonly string idKey = $"SignIn_{service}_Id";
    private readonly string tokenKey = $"SignIn_{service}";

    /// <summary>Shows the player the question who he is; answers whether somebody is signed in now.</summary>
    public static Action<ProfileClient, Action<bool>>? Window { get; set; }

    /// <summary>Whoever is signed in on this computer; empty if nobody is.</summary>
    public string Name => Settings.GetString(nameKey);

    public string Id => Settings.GetString(idKey);

    public bool IsSignedIn => Name.Length > 0;

    /// <summary>Shows the service who is signed in. It is a secret, and kept among the player's.</summary>
    public string Token => IsSignedIn ? Secrets.Get(tokenKey) ?? "" : "";

    /// <summary>Opens the window. Only for a button that was pressed.</summary>
    public void SignIn(Action<bool> onDone)
    {
        if (IsSignedIn || Window == null)
            onDone(IsSignedIn);
        else
            Window(this, onDone);
    }

    /// <summary>Takes a name and a password to the service.</summary>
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

    /// <summary>Asks for a code that shows once who is signed in; empty if there is none to be had.</summary>
    public void GetCode(Action<string> onCode)
    {
        if (Token is { Length: > 0 } token)
            BackendClient.Send("code", new Dictionary<string, object?> { ["token"] = token }, answer => onCode(answer.GetString() ?? ""), _ => onCode(""));
        else
            onCode("");
    }

    private static string Text(JsonElement answer, string name) => answer.GetProperty(name).GetString() ?? "";
}
