using System;
using Engine;

/// <summary>What the player lets the game do on his device, kept from run to run. A phone's system asks him; a desktop grants it.</summary>
public static class SystemPermissions
{
    public const string FineLocation = "android.permission.ACCESS_FINE_LOCATION";

    public enum Answer
    {
        Granted,
        Denied,

        /// <summary>And the system may not ask again.</summary>
        DeniedForGood,
    }

    /// <summary>The system's own question.</summary>
    public static Func<string, Answer> Ask { get; set; } = static _ => Answer.Granted;

    public static bool IsGranted(string permission) => Settings.GetInt(permission) == 1;

    public static void Request(string permission, Action<Answer> answered)
    {
        Answer answer = Ask(permission);
        if (answer == Answer.Granted)
        {
            Settings.SetInt(permission, 1);
            Settings.Flush();
        }
        answered(answer);
    }
}
