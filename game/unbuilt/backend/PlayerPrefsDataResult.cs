namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Takes a saved state from the back end.</summary>
public delegate void PlayerPrefsDataResult(PlayerPrefsData data);
