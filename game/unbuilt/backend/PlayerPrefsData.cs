namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>A saved state as the back end keeps it; there is none yet.</summary>
public sealed class PlayerPrefsData;
