using System;
using System.Globalization;
using Backend;
using Engine;

/// <summary>The name that other players see.</summary>
public static class Nickname
{
    private const string MadeUp = "Player";
    private const int Digits = 5;

    private static readonly Saved<string> name = new("PlayerNickname", "");
    private static readonly Saved<bool> known = new("playfabDisplayNameSet", false);
    private static readonly Saved<string> refused = new("NicknameRefused", "");

    public static string Value
    {
        get => name.Value;
        set
        {
            if (value != name.Value)
                IsKnown = false;
            name.Value = value;
            GameController.Instance.nicknameText?.Text = value;
            GameController.Instance.UpdateFirebaseUserData();
        }
    }

    public static bool IsSet => Names.Visible(Value).Length > 0;

    /// <summary>Whether the service has accepted this name.</summary>
    public static bool IsKnown
    {
        get => known.Value;
        set => known.Value = value;
    }

    /// <summary>Whether the service has refused this name, mostly because another player has it.</summary>
    public static bool IsTaken
    {
        get => IsSet && refused.Value == Value;
        set => refused.Value = value ? Value : "";
    }

    /// <summary>Whether the name looks like those that the game makes up, even if the player has typed it.</summary>
    public static bool IsMadeUp =>
        Value.Length == MadeUp.Length + Digits && Value.StartsWith(MadeUp, StringComparison.Ordinal) && !Value.AsSpan(MadeUp.Length).ContainsAnyExceptInRange('0', '9');

    /// <summary>Whether the player has chosen this name, and the service hasn't answered to it yet.</summary>
    public static bool IsNew => IsSet && !IsKnown && !IsTaken && !IsMadeUp;

    /// <summary>Call it when this device's saved game replaces another one, whose name the service may know instead.</summary>
    public static void NoteReplaced(SavedValues other)
    {
        if (other.GetString("PlayerNickname") is { Length: > 0 } name && name != Value)
            IsKnown = false;
    }

    /// <summary>Makes up a name for a player who hasn't chosen one yet.</summary>
    public static void MakeUp() => Value = MadeUp + Rng.Range(0, 100000).ToString("D" + Digits, CultureInfo.InvariantCulture);
}
