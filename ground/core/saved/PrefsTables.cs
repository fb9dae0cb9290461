using System.Text;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>The five tables of the saved state.</summary>
internal sealed class PrefsTables
{
    private const int UsualLength = 5000;

    private readonly StringBuilder text = new(UsualLength);

    public PrefsTables()
    {
        All = [Strings, Ints, Longs, Bools, Floats];
        InPass = [Ints, Floats, Bools, Strings, Longs];
    }

    public PrefsTable<string> Strings { get; } = new("stringPrefs", new StringForm());

    public PrefsTable<int> Ints { get; } = new("intPrefs", new IntForm());

    public PrefsTable<long> Longs { get; } = new("longPrefs", new LongForm());

    public PrefsTable<bool> Bools { get; } = new("boolPrefs", new BoolForm());

    public PrefsTable<float> Floats { get; } = new("floatPrefs", new FloatForm());

    public PrefsTable[] All { get; }

    /// <summary>In the order in which they are passed to the store.</summary>
    public PrefsTable[] InPass { get; }

    public void HandOver(PrefsTable table) => table.HandOver(text);

    /// <summary>Passes all changed tables to the store at the same moment. Returns whether there were any.</summary>
    public bool HandOverChanged()
    {
        bool any = false;
        foreach (PrefsTable table in InPass)
        {
            if (!table.IsDirty)
                continue;
            table.HandOver(text);
            any = true;
        }
        if (any)
            PlayerPrefsManager.SaveKeys();
        return any;
    }
}
