// Nothing in the game calls these yet.
using System.Collections.Generic;
using Engine;

namespace Quorvi.GoogleDriveAccess;

public sealed partial class AuthManager
{
    /// <summary>The folder for the two files that give the tool access to the document service.</summary>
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
