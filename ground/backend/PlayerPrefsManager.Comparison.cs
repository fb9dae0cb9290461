using System.Collections.Generic;
using System.Text.Json;
using Engine;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Compares the saved state with the cloud's copy after each login, and decides which of the two holds.</summary>
public static partial class PlayerPrefsManager
{
    private const string CopyScript = "GetAllPlayerPrefs";

    private static bool initialized;

    /// <summary>Compares with the cloud after a login. The first time it also begins to upload at pause and end.</summary>
    /// <param name="OnDifferentDevice">Called in place of the success if only the player can tell which of the two holds.</param>
    public static void Init(EmptyResult? OnSuccess, PlayerPrefsDataResult? OnDifferentDevice, Error? OnFail)
    {
        if (!initialized)
        {
            initialized = true;
            PlayFabController host = PlayFabHelper.PlayFabController;
            host.onApplicationPause ??= OnApplicationPause;
            host.onApplicationQuit ??= OnApplicationQuit;
        }
        PlayerPrefsSynchronization(OnSuccess, OnDifferentDevice, OnFail, prefsFromServer: false);
    }

    /// <summary>Takes the cloud's copy, as the player has asked for.</summary>
    public static void GetPrefsFromServer(EmptyResult? OnSuccess, Error? OnFail)
    {
        PlayFabHelper.Forgive(CopyScript);
        PlayerPrefsSynchronization(OnSuccess, null, OnFail, prefsFromServer: true);
    }

    /// <summary>Fetches the cloud's copy. Until it has been dealt with nothing is uploaded.</summary>
    public static void PlayerPrefsSynchronization(EmptyResult? OnSuccess, PlayerPrefsDataResult? OnPrefsConflict, Error? OnFail, bool prefsFromServer)
    {
        HoldUntilCompared();
        if (PlayFabHelper.IsRefused(OnFail))
            return;
        Standing mine = standing;
        ExecuteCloudScript(
            CopyScript,
            [],
            (value, _) =>
            {
                PlayerPrefsData? data = value.ValueKind == JsonValueKind.String ? PlayerPrefsData.Read(value.GetString()!) : null;
                if (!ReferenceEquals(mine, standing))
                    OnFail?.Invoke(ErrorType.Other, "Something else has begun meanwhile");
                else if (data == null)
                    OnFail?.Invoke(ErrorType.ServerScript, "The copy is unreadable");
                else
                    GetAllPlayerPrefsSuccess(data, OnSuccess, OnPrefsConflict, prefsFromServer);
            },
            (kind, msg, _) => OnFail?.Invoke(kind, msg),
            null);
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
        Replace(data);
        // What waited belonged to the state that is gone.
        keysToSend.Clear();
        keysToRemove.Clear();
        Settle();
    }

    private static void GetAllPlayerPrefsSuccess(PlayerPrefsData data, EmptyResult? OnSuccess, PlayerPrefsDataResult? OnPrefsConflict, bool prefsFromServer)
    {
        standing = standing with { Copy = CopyName(data.revisionData.deviceId, data.mark) };
        // After the service was set up anew, or for a new account, there is nothing to take: the state that is here goes there.
        bool isEmpty = data.playerPrefs.Count == 0;
        if (prefsFromServer || (IsAnothers && !isEmpty))
        {
            SetLocalPrefs(data.playerPrefs);
        }
        else if (isEmpty || IsKnown(data))
        {
            SendLocalPrefsToServer(data.playerPrefs);
        }
        else
        {
            Settings.SetString(LastUserPrefName, PlayFabAuthentication.PlayFabId!);
            OnPrefsConflict?.Invoke(data);
            return;
        }
        OnSuccess?.Invoke();
    }
}
