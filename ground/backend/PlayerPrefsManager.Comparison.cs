using System.Collections.Generic;
using System.Text.Json;
using Engine;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Compares the saved state with the cloud's copy after each login, and decides which of the two is used.</summary>
public static partial class PlayerPrefsManager
{
    private const string CopyScript = "GetAllPlayerPrefs";

    private static bool initialized;

    /// <summary>Compares the saved state with the cloud's copy. The first call also starts the regular uploads.</summary>
    /// <param name="OnDifferentDevice">Called instead of <c>OnSuccess</c> if the player must choose one of the two states.</param>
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

    /// <summary>Replaces this device's state with the cloud's copy, without a comparison.</summary>
    public static void GetPrefsFromServer(EmptyResult? OnSuccess, Error? OnFail) =>
        PlayerPrefsSynchronization(OnSuccess, null, OnFail, prefsFromServer: true);

    /// <summary>
    /// Fetches the cloud's copy. If <paramref name="prefsFromServer"/> is true, the copy replaces this device's state without a comparison.
    /// </summary>
    public static void PlayerPrefsSynchronization(EmptyResult? OnSuccess, PlayerPrefsDataResult? OnPrefsConflict, Error? OnFail, bool prefsFromServer)
    {
        HoldUntilCompared();
        if (PlayFabHelper.IsRefused(OnFail))
            return;
        // Until the comparison is settled, nothing can be uploaded and no other player can sign in. So it must not be refused for coming too fast.
        PlayFabHelper.Forgive(CopyScript);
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

    /// <summary>Uses this device's state: queues everything that differs from the cloud's copy for upload.</summary>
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

    /// <summary>Uses the cloud's copy: it replaces this device's state, which is first kept in a file.</summary>
    public static void SetLocalPrefs(Dictionary<string, string> data)
    {
        Replace(data);
        // The changes that wait for their upload belong to the replaced state.
        keysToSend.Clear();
        keysToRemove.Clear();
        Settle();
    }

    private static void GetAllPlayerPrefsSuccess(PlayerPrefsData data, EmptyResult? OnSuccess, PlayerPrefsDataResult? OnPrefsConflict, bool prefsFromServer)
    {
        standing = standing with { Copy = CopyName(data.revisionData.deviceId, data.mark), CopyLastPlayed = data.lastPlayed };
        // The copy is empty for a new account, or after the service was set up anew.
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
            OnPrefsConflict?.Invoke(data);
            return;
        }
        OnSuccess?.Invoke();
    }
}
