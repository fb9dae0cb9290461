using System;
using System.Runtime.CompilerServices;

/// <summary>One value of the saved state under its key: <c>private readonly Saved&lt;int&gt; blueprints = new("GarageBlueprints", 0);</c></summary>
/// <remarks>
/// <see cref="Value"/> always reads the saved state, because another account's state may have been loaded. Amounts are also kept in memory,
/// because their saved text has only seven digits.
/// </remarks>
/// <typeparam name="T">
/// int, long, float, bool, string, BigNumber, BigNumber?, DateTime or DateTime?. Dates must be in UTC, like <see cref="ServerClock.Now"/>.
/// DateTime and DateTime? are saved in different tables, so a change from one to the other loses the saved date.
/// </typeparam>
public sealed class Saved<T>(string key, T ifMissing)
{
    private string? text;
    private T? parsed;

    public T Value
    {
        get
        {
            // Casts would pack the value into an object, and some values are read in each frame.
            if (typeof(T) == typeof(int))
                return As(PlayerPrefsController.GetInt(key, Unsafe.As<T, int>(ref ifMissing)));
            if (typeof(T) == typeof(long))
                return As(PlayerPrefsController.GetLong(key, Unsafe.As<T, long>(ref ifMissing)));
            if (typeof(T) == typeof(float))
                return As(PlayerPrefsController.GetFloat(key, Unsafe.As<T, float>(ref ifMissing)));
            if (typeof(T) == typeof(bool))
                return As(PlayerPrefsController.GetBool(key, Unsafe.As<T, bool>(ref ifMissing)));
            if (typeof(T) == typeof(DateTime))
                return As(Moment() ?? Unsafe.As<T, DateTime>(ref ifMissing));
            string saved = PlayerPrefsController.GetString(key, typeof(T) == typeof(string) ? (string)(object)ifMissing! : "");
            if (typeof(T) == typeof(string))
                return (T)(object)saved;
            if (saved != text)
            {
                text = saved;
                parsed = Parse(saved);
                // An older save holds the local time. Save it as UTC now, before the player travels to another time zone.
                if (parsed is DateTime moment && StoredDate.ToText(moment) != saved)
                    Value = parsed;
            }
            return parsed!;
        }

        set
        {
            switch (value)
            {
                case int number:
                    PlayerPrefsController.SetInt(key, number);
                    break;
                case long number:
                    PlayerPrefsController.SetLong(key, number);
                    break;
                case float number:
                    PlayerPrefsController.SetFloat(key, number);
                    break;
                case bool answer:
                    PlayerPrefsController.SetBool(key, answer);
                    break;
                case string words:
                    PlayerPrefsController.SetString(key, words);
                    break;
                case DateTime moment when typeof(T) == typeof(DateTime):
                    PlayerPrefsController.SetLong(key, StoredDate.ToNumber(moment));
                    break;
                case BigNumber { IsFinite: false } amount:
                    Engine.Log.Error($"{key} was to become {amount}; it stays as it was.");
                    break;
                default:
                    text = Format(value);
                    parsed = value;
                    PlayerPrefsController.SetString(key, text);
                    break;
            }
        }
    }

    public override string ToString() => FormattableString.Invariant($"{Value}");

    private static T As<TStored>(TStored value) => Unsafe.As<TStored, T>(ref value);

    private static string Format(T value) => value switch
    {
        BigNumber amount => amount.GetSaveFormat(),
        DateTime date => StoredDate.ToText(date),
        null => "",
        _ => throw new NotSupportedException($"The saved state holds no {typeof(T).Name}."),
    };

    private DateTime? Moment()
    {
        long number = PlayerPrefsController.GetLong(key, 0L);
        if (StoredDate.Read(number) is not { } moment)
            return null;
        if (StoredDate.ToNumber(moment) != number)
            PlayerPrefsController.SetLong(key, StoredDate.ToNumber(moment));
        return moment;
    }

    private T Parse(string saved)
    {
        if (saved.Length == 0)
            return ifMissing;
        if (typeof(T) == typeof(BigNumber) || typeof(T) == typeof(BigNumber?))
            return (T)(object)new BigNumber(saved);
        return StoredDate.Read(saved) is { } date ? (T)(object)date : ifMissing;
    }
}
