namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>The uploads of the saved state; there is no back end yet that would take them.</summary>
public static partial class PlayerPrefsManager
{
    public static void Send(BoolResult? SendResult) => SendResult?.Invoke(false);
}
