namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>An account that already owns a social login.</summary>
public sealed class FacebookUserData
{
    public string playfabID = "";
    public PlayerPrefsData? data;
}
