using System;
using Engine;

/// <summary>The saved permissions of the game. A phone's system asks the player for them; a desktop grants them all.</summary>
public static class SystemPermissions
{
    public const string FineLocation = "android.permission.ACCESS_FINE_LOCATION";

    public enum Answer
    {
        Granted,
        Denied,

        /// <summary>Denied, and the system won't ask again.</summary>
        DeniedForGood,
    }

    /// <summary>Asks the system for a permission. A desktop grants it at once; tests set their own answer.</summary>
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
