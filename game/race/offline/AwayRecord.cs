using System;
using System.Globalization;
using Engine;

/// <summary>What the game notes when the player leaves: when that was, and the opponent in front.</summary>
/// <param name="Ahead">
/// Seconds by which the clock has been set back. An absence longer than that is taken for the clock's way forward again, and is
/// shorter by it: so no hour is paid twice.
/// </param>
/// <param name="HasLeft">The player went away at this moment; else he was still here, and nobody knows how long he stayed.</param>
/// <remarks>
/// It belongs to this device alone, so it stands in the settings themselves and in no copy of the save.
/// </remarks>
public sealed record AwayRecord(DateTime Time, BigNumber GearScore, BigNumber Reward, double Ahead = 0.0, bool HasLeft = false)
{
    private const string PrefsKey = "ApplicationOffData";
    private const char Separator = '|';
    private const string Left = "left";

    /// <summary>Null without a record; a damaged one counts as none.</summary>
    public static AwayRecord? Load()
    {
        string[] fields = Settings.GetString(PrefsKey).Split(Separator);
        if (fields.Length < 3 || StoredDate.Read(fields[0]) is not { } time)
            return null;
        return new AwayRecord(time, new BigNumber(fields[1]), new BigNumber(fields[2]), fields.Length > 3 ? ReadAhead(fields[3]) : 0.0, fields.Length > 4 && fields[4] == Left);
    }

    public static void Clear()
    {
        Settings.SetString(PrefsKey, "");
        Settings.Flush();
    }

    /// <summary>Seconds away at some moment.</summary>
    public double AwayAt(DateTime now)
    {
        double passed = (now - Time).TotalSeconds;
        return Math.Max(passed > Ahead ? passed - Ahead : passed, 0.0);
    }

    /// <summary>What a record of that moment has to know of the clock.</summary>
    public double AheadAt(DateTime now)
    {
        double passed = (now - Time).TotalSeconds;
        return passed < 0.0 ? Ahead - passed : passed > Ahead ? 0.0 : Ahead;
    }

    public void Save()
    {
        Settings.SetString(PrefsKey, string.Join(
            Separator, StoredDate.ToText(Time), GearScore.GetSaveFormat(), Reward.GetSaveFormat(), Ahead.ToString("0", CultureInfo.InvariantCulture), HasLeft ? Left : ""));
        Settings.Flush();
    }

    private static double ReadAhead(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double ahead) && ahead > 0.0 ? ahead : 0.0;
}
