using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Text.Json;
using Engine;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Compares the saved state with the cloud's copy after each login, and decides which of the two holds.</summary>
public static partial class PlayerPrefsManager
{
    private const string LastUserPrefName = Prefix + "LastUser";
    private const string LoadPrefsOnStartPrefName = Prefix + "LoadPrefsOnStart";

    private static bool initialized;

    /// <summary>The account whose copy in the cloud was dealt with: the differences are queued, the copy was taken, or the player has chosen.</summary>
    private static string? settledUser;

    /// <summary>Rises with every comparison: a late answer to an older one decides nothing any more.</summary>
    private static int comparison;

    /// <summary>Whether it is clear what becomes of the cloud's copy of this account.</summary>
    public static bool IsSettled => settledUser != null && settledUser == PlayFabAuthentication.PlayFabId;

    /// <summary>The next comparison takes the cloud's copy, whatever it holds.</summary>
    public static bool LoadPrefsOnStart
    {
        get => Settings.GetInt(LoadPrefsOnStartPrefName) > 0;
        set => Settings.SetInt(LoadPrefsOnStartPrefName, value ? 1 : 0);
    }

    /// <summary>Compares with the cloud after a login. The first time it also begins to upload at pause and end.</summary>
    /// <param name="OnDifferentDevice">Called in place of the success if another device wrote the copy last.</param>
    public static void Init(EmptyResult? OnSuccess, PlayerPrefsDataResult? OnDifferentDevice, Error? OnFail)
    {
        if (!initialized)
        {
            initialized = true;
            PlayFabController host = PlayFabHelper.PlayFabController;
            host.onApplicationPause ??= OnApplicationPause;
            host.onApplicationQuit ??= OnApplicationQuit;
        }
        PlayerPrefsSynchronization(OnSuccess, OnDifferentDevice, OnFail, LoadPrefsOnStart);
    }

    /// <summary>Takes the cloud's copy, as the player has asked for.</summary>
    public static void GetPrefsFromServer(EmptyResult? OnSuccess, Error? OnFail) => PlayerPrefsSynchronization(OnSuccess, null, OnFail, prefsFromServer: true);

    /// <summary>Fetches the cloud's copy. Until it has been dealt with nothing is uploaded.</summary>
    public static void PlayerPrefsSynchronization(EmptyResult? OnSuccess, PlayerPrefsDataResult? OnPrefsConflict, Error? OnFail, bool prefsFromServer)
    {
        HoldUntilCompared();
        if (PlayFabHelper.IsRefused(OnFail))
            return;
        int mine = comparison;
        ExecuteCloudScript(
            "GetAllPlayerPrefs",
            [],
            (value, _) =>
            {
                PlayerPrefsData? data = value.ValueKind == JsonValueKind.String ? PlayerPrefsData.Read(value.GetString()!) : null;
                if (mine != comparison)
                    OnFail?.Invoke(ErrorType.Other, "A newer comparison is under way");
                else if (data == null)
                    OnFail?.Invoke(ErrorType.ServerScript, "The copy is unreadable");
                else
                    GetAllPlayerPrefsSuccess(data, OnSuccess, OnPrefsConflict, prefsFromServer);
            },
            (kind, msg, _) => OnFail?.Invoke(kind, msg),
            null);
    }

    /// <summary>Holds all uploads back until the next comparison is settled.</summary>
    public static void HoldUntilCompared()
    {
        settledUser = null;
        comparison++;
    }

    /// <summary>This device's state holds: queues all that differs from the cloud's copy.</summary>
    public static void SendLocalPrefsToServer(Dictionary<string, string> serverData)
    {
        foreach ((string key, string value) in serverData)
        {
            if (!Settings.Has(Prefix + key))
                AddMissing(keysToRemove, key);
            else if (Get(key, "") != value)
                AddMissing(keysToSend, key);
        }
        foreach (string key in Keys)
        {
            if (!serverData.ContainsKey(key))
                AddMissing(keysToSend, key);
        }
        Settle();
    }

    /// <summary>The cloud's copy holds: it takes the place of this device's state, which is kept in a file.</summary>
    public static void SetLocalPrefs(Dictionary<string, string> data)
    {
        KeepReplaced();
        foreach (string key in Keys)
        {
            if (!data.ContainsKey(key))
                Settings.Delete(Prefix + key);
        }
        foreach ((string key, string value) in data)
            Settings.SetString(Prefix + key, value);
        keys = [.. data.Keys];
        SaveKeys();
        // What waited belonged to the state that is gone.
        keysToSend.Clear();
        keysToRemove.Clear();
        Settle();
    }

    private static void GetAllPlayerPrefsSuccess(PlayerPrefsData data, EmptyResult? OnSuccess, PlayerPrefsDataResult? OnPrefsConflict, bool prefsFromServer)
    {
        string lastUser = Settings.GetString(LastUserPrefName);
        bool isOthers = lastUser.Length > 0 && lastUser != PlayFabAuthentication.PlayFabId;
        // After the service was set up anew, or for a new account, there is nothing to take: the state that is here goes there.
        bool isEmpty = data.playerPrefs.Count == 0;
        string device = data.revisionData.deviceId;
        if (prefsFromServer || (isOthers && !isEmpty))
        {
            SetLocalPrefs(data.playerPrefs);
        }
        else if (!isEmpty && device.Length > 0 && device != DeviceId.Value)
        {
            Settings.SetString(LastUserPrefName, PlayFabAuthentication.PlayFabId!);
            OnPrefsConflict?.Invoke(data);
            return;
        }
        else
        {
            SendLocalPrefsToServer(data.playerPrefs);
        }
        OnSuccess?.Invoke();
    }

    private static void Settle()
    {
        settledUser = PlayFabAuthentication.PlayFabId;
        Settings.SetString(LastUserPrefName, settledUser ?? "");
        StartSendCourutine();
    }

    /// <summary>Nobody's progress is lost for good, not even by a wrong choice.</summary>
    private static void KeepReplaced()
    {
        PlayerPrefsController.SaveAll();
        var replaced = new Dictionary<string, string>();
        foreach (string key in Keys)
            replaced[key] = Get(key, "");
        if (replaced.Count == 0 || DataFolder.Path is not { } folder)
            return;
        string name = string.Create(CultureInfo.InvariantCulture, $"replaced-{Clock.Now:yyyy-MM-dd-HHmmss}.json");
        try
        {
            DataFolder.Replace(Path.Combine(folder, name), JsonValues.ToUtf8(replaced));
            Log.Info($"Another saved state takes the place of this one, which is kept as {name}.");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn("The saved state that is replaced can't be kept: " + e.Message);
        }
    }
}
