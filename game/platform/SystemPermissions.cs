using System;
using System.Collections.Generic;

/// <summary>What the player lets the game do on his device. A phone's system asks him; a desktop grants it.</summary>
public static class SystemPermissions
{
    public const string FineLocation = "android.permission.ACCESS_FINE_LOCATION";

    private static readonly HashSet<string> granted = [];

    public enum Answer
    {
        Granted,
        Denied,

        /// <summary>And the system may not ask again.</summary>
        DeniedForGood,
    }

    /// <summary>The system's own question.</summary>
    public static Func<string, Answer> Ask { get; set; } = static _ => Answer.Granted;

    public static bool IsGranted(string permission) => granted.Contains(permission);

    public static void Request(string permission, Action<Answer> answered)
    {
        Answer answer = Ask(permission);
        if (answer == Answer.Granted)
            granted.Add(permission);
        answered(answer);
    }
}
