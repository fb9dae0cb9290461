// The game doesn't use this method yet: only another unused method calls it.
using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

public static partial class PlayFabAuthentication
{
    private const string SeparateVersionsKey = "cloudScriptVersions";

    /// <summary>Asks which revisions of the scripts this account has to use, without a new login.</summary>
    public static void GetCloudScriptVersions(EmptyResult? OnSucces, Error? OnFail)
    {
        Log("GetCloudScriptVersions");
        Request(
            "titleData",
            new() { ["keys"] = (string[])[SeparateVersionsKey] },
            found =>
            {
                PinVersions(found.TryGetProperty(SeparateVersionsKey, out JsonElement versions) ? versions.GetString()! : "{}");
                OnSucces?.Invoke();
            },
            OnFail);
    }
}
