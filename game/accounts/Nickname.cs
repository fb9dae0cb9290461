using System.Globalization;
using Engine;

/// <summary>The name that other players see.</summary>
public static class Nickname
{
    private static readonly Saved<string> name = new("PlayerNickname", "");
    private static readonly Saved<bool> known = new("playfabDisplayNameSet", false);

    public static string Value
    {
        get => name.Value;
        set
        {
            name.Value = value;
            GameController.Instance.UpdateFirebaseUserData();
        }
    }

    public static bool IsSet => Value.Length > 0;

    /// <summary>The service has taken a name.</summary>
    public static bool IsKnown
    {
        get => known.Value;
        set => known.Value = value;
    }

    /// <summary>For a player who hasn't chosen one yet.</summary>
    public static void MakeUp() => Value = "Player" + Rng.Range(0, 100000).ToString("D5", CultureInfo.InvariantCulture);
}
