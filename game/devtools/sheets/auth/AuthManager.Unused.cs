// Nothing in the game calls these yet.
using System.Collections.Generic;
using Engine;

namespace Quorvi.GoogleDriveAccess;

public sealed partial class AuthManager
{
    /// <summary>Where a developer puts the two files that the tool needs.</summary>
    public static string EditorAuthParamsPath => ToolFiles.Folder + "AuthParams/";

    public static string EditorJWTParamsPath => EditorAuthParamsPath + "jwtParams.json";

    public static string EditorKeyPath => EditorAuthParamsPath + "key.bytes";

    /// <summary>Waits in real time, also while the game's own time stands still.</summary>
    public static IEnumerator<Wait> WaitForRealSeconds(float time)
    {
        double end = Clock.RealtimeSinceStartup + time;
        while (Clock.RealtimeSinceStartup < end)
            yield return null;
    }
}
