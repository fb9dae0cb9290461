using System;
using System.Globalization;
using Engine;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>Asks which of two saved games to keep: the one on this device or the one in the cloud.</summary>
public sealed class PlayerPrefsConflictPopup : Popup
{
    public ProgressCard oldAccount = null!;
    public ProgressCard currentAccount = null!;

    private PlayerPrefsData? playerPrefsData;

    public static PlayerPrefsConflictPopup Build(Transform parent)
    {
        var popup = Make<PlayerPrefsConflictPopup>(parent, "popup_pickProgress_title", 508f, 556f);
        Transform inside = popup.frame.Frame.Transform;
        Texts.Add(inside, "", Look.Body, align: Align.Center, name: "Question").Strip(40f, 52f, 24f, 24f).Wrapped().Localize("popup_pickProgress_text");
        popup.oldAccount = ProgressCard.Create(inside, "Cloud", "cloud", "popup_pickProgress_device1").At(18f, 113f, ProgressCard.Width, ProgressCard.Height);
        popup.currentAccount = ProgressCard.Create(inside, "Device", "desktop", "popup_pickProgress_device2").At(261f, 113f, ProgressCard.Width, ProgressCard.Height);
        popup.oldAccount.Button.Clicked += popup.ServerPlayerPrefs;
        popup.currentAccount.Button.Clicked += popup.LocalPlayerPrefs;
        Texts.Add(inside, "", Look.Second, Palette.Text2, Align.Center, "Warning").LowerStrip(14f, 24f, 18f, 18f).Localize("popup_pickProgress_warning");
        return popup;
    }

    public void Show(PlayerPrefsData data)
    {
        playerPrefsData = data;
        // Both saved games may have the same progress and come from the same computer. Then the date tells them apart.
        oldAccount.ShowCopy(Source(data.revisionData.deviceModel, data.lastPlayed), data);
        currentAccount.ShowOwn(Source(DeviceModel.Name, AddSoftFromOff.LastPlayed));
        Open();

        static string Source(string device, DateTime? played) => played is { } date ? device + "\n" + ServerClock.ToLocal(date).ToString("g", CultureInfo.CurrentCulture) : device;
    }

    /// <summary>Keeps this device's progress, and uploads it.</summary>
    public void LocalPlayerPrefs()
    {
        if (!Leave() || playerPrefsData == null)
            return;
        PlayerPrefsManager.KeepReplaced(playerPrefsData.playerPrefs);
        Nickname.NoteReplaced(SavedValues.Read(playerPrefsData));
        PlayerPrefsManager.SendLocalPrefsToServer(playerPrefsData.playerPrefs);
        PlayerPrefsController.Decline(playerPrefsData);
        TournamentManager.KeepOwnScore();
        playerPrefsData = null;
    }

    /// <summary>Continues with the progress from the cloud.</summary>
    public void ServerPlayerPrefs()
    {
        if (!Leave() || playerPrefsData == null)
            return;
        PlayerPrefsManager.SetLocalPrefs(playerPrefsData.playerPrefs);
        playerPrefsData = null;
        PlayfabManager.Instance.Reload();
        TournamentManager.TakeScoreAlong();
    }

    /// <summary>Does nothing: only an answer closes this popup.</summary>
    public override void Close()
    {
    }
}
