using System.Globalization;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>Asks which of two saved games to keep, when another device has played on with this account.</summary>
public sealed partial class PlayerPrefsConflictPopup : Popup
{
    public ProgressCard oldAccount = null!;
    public ProgressCard currentAccount = null!;

    private PlayerPrefsData? playerPrefsData;

    public void Show(PlayerPrefsData data)
    {
        playerPrefsData = data;
        // Both may have come equally far, and on the same computer: then only the date tells them apart.
        string date = data.SavedAt is { } saved ? "\n" + saved.ToString("g", CultureInfo.CurrentCulture) : "";
        oldAccount.ShowCopy(data.revisionData.deviceModel + date, data);
        currentAccount.ShowOwn(DeviceModel.Name);
        Open();
    }

    /// <summary>This device's progress goes on; the cloud gets it.</summary>
    public void LocalPlayerPrefs()
    {
        if (!Leave() || playerPrefsData == null)
            return;
        PlayerPrefsManager.KeepReplaced(playerPrefsData.playerPrefs);
        PlayerPrefsManager.SendLocalPrefsToServer(playerPrefsData.playerPrefs);
        playerPrefsData = null;
    }

    /// <summary>The other device's progress goes on here.</summary>
    public void ServerPlayerPrefs()
    {
        if (!Leave() || playerPrefsData == null)
            return;
        PlayerPrefsManager.SetLocalPrefs(playerPrefsData.playerPrefs);
        playerPrefsData = null;
        PlayfabManager.Instance.Reload();
    }

    /// <summary>Only an answer closes it.</summary>
    public override void Close()
    {
    }
}
