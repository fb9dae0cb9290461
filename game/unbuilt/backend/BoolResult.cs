namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Takes a yes or no from the back end.</summary>
public delegate void BoolResult(bool value);
