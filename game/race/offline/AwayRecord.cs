using System;
using Engine;

/// <summary>What the game notes when the player leaves: when that was, and the opponent in front.</summary>
/// <remarks>It belongs to this device alone, so it stands in the settings themselves and in no copy of the save.</remarks>
public sealed record AwayRecord(DateTime Time, BigNumber GearScore, BigNumber Reward)
{
    private const string PrefsKey = "ApplicationOffData";
    private const char Separator = '|';

    /// <summary>Null without a record; a damaged one counts as none.</summary>
    public static AwayRecord? Load()
    {
        string[] fields = Settings.GetString(PrefsKey).Split(Separator);
        return fields.Length >= 3 && StoredDate.Read(fields[0]) is { } time
            ? new AwayRecord(time, new BigNumber(fields[1]), new BigNumber(fields[2]))
            : null;
    }

    public static void Clear()
    {
        Settings.SetString(PrefsKey, "");
        Settings.Flush();
    }

    public void Save()
    {
        Settings.SetString(PrefsKey, string.Join(Separator, StoredDate.ToText(Time), GearScore.GetSaveFormat(), Reward.GetSaveFormat()));
        Settings.Flush();
    }
}
