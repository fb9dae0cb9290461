using System;
using System.Globalization;
using Engine;

/// <summary>The time and the opponent from which the pay for an absence is computed. Also saved regularly while the player is there.</summary>
/// <param name="Ahead">Seconds by which the clock was set back. When it is put right, it jumps forward by them. That jump is no absence.</param>
/// <param name="HasLeft">Whether the record was saved because the player went away. If not, they may have played on after it was saved.</param>
/// <remarks>Kept in <see cref="Settings"/>, because this record is only valid on this device.</remarks>
public sealed record AwayRecord(DateTime Time, BigNumber GearScore, BigNumber Reward, double Ahead = 0.0, bool HasLeft = false)
{
    private const string PrefsKey = "ApplicationOffData";
    private const char Separator = '|';
    private const string Left = "left";

    /// <summary>The saved record; null if there is none or it is damaged.</summary>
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

    /// <summary>The seconds between this record and a later moment. <see cref="Ahead"/> is subtracted if the result stays above 0.</summary>
    public double AwayAt(DateTime now)
    {
        double passed = (now - Time).TotalSeconds;
        return Math.Max(passed > Ahead ? passed - Ahead : passed, 0.0);
    }

    /// <summary>The value of <see cref="Ahead"/> for a new record that is made at this moment.</summary>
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
