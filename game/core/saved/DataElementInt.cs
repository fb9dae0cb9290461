/*
 * Keeps one whole number under its name in the player's saved settings, with a copy in memory. The
 * first read of Value fetches it, later reads use the copy, and each assignment to Value is saved
 * at once.
 */
using System.Globalization;

/// <summary>A saved counter, read from the save at its first use.</summary>
public sealed class DataElementInt(string name = "")
{
    public int value;
    public bool loaded;
    public readonly string name = name;

    public int Value
    {
        get
        {
            if (!loaded)
            {
                Load();
                loaded = true;
            }
            return value;
        }

        set
        {
            this.value = value;
            Save();
        }
    }

    public void Save() => PlayerPrefsController.SetInt(name, value);

    /// <summary>
    /// A name without a saved number gives 0.
    /// </summary>
    public void Load() => value = PlayerPrefsController.GetInt(name, 0);

    public override string ToString() => Value.ToString(CultureInfo.InvariantCulture);
}
