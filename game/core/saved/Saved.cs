using System;

/// <summary>One value of the saved state under its key: <c>private readonly Saved&lt;int&gt; blueprints = new("GarageBlueprints", 0);</c></summary>
/// <remarks>
/// It keeps no copy that could outlive another account's state: it always says what that state holds now. Only an amount is
/// remembered in full beside its text, which has seven digits.
/// </remarks>
/// <typeparam name="T">int, long, float, bool, string, BigNumber or DateTime?; a BigNumber? is null until it is first saved.</typeparam>
public sealed class Saved<T>(string key, T ifMissing)
{
    private string? text;
    private T? parsed;

    public T Value
    {
        get
        {
            if (typeof(T) == typeof(int))
                return (T)(object)PlayerPrefsController.GetInt(key, (int)(object)ifMissing!);
            if (typeof(T) == typeof(long))
                return (T)(object)PlayerPrefsController.GetLong(key, (long)(object)ifMissing!);
            if (typeof(T) == typeof(float))
                return (T)(object)PlayerPrefsController.GetFloat(key, (float)(object)ifMissing!);
            if (typeof(T) == typeof(bool))
                return (T)(object)PlayerPrefsController.GetBool(key, (bool)(object)ifMissing!);
            string saved = PlayerPrefsController.GetString(key, typeof(T) == typeof(string) ? (string)(object)ifMissing! : "");
            if (typeof(T) == typeof(string))
                return (T)(object)saved;
            if (saved != text)
            {
                text = saved;
                parsed = Parse(saved);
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

    private static string Format(T value) => value switch
    {
        BigNumber amount => amount.GetSaveFormat(),
        DateTime date => StoredDate.ToText(date),
        null => "",
        _ => throw new NotSupportedException($"The saved state holds no {typeof(T).Name}."),
    };

    private T Parse(string saved)
    {
        if (saved.Length == 0)
            return ifMissing;
        if (typeof(T) == typeof(BigNumber) || typeof(T) == typeof(BigNumber?))
            return (T)(object)new BigNumber(saved);
        return StoredDate.Read(saved) is { } date ? (T)(object)date : ifMissing;
    }
}
