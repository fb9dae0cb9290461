namespace Backend;

/// <summary>Random numbers from a seed, the same in every version: invented drivers are computed from them and not stored.</summary>
internal static class Luck
{
    public static ulong Seed(string text)
    {
        ulong hash = 14695981039346656037;
        foreach (char letter in text)
            hash = (hash ^ letter) * 1099511628211;
        return Mix(hash);
    }

    public static ulong Mix(ulong seed, long number = 0)
    {
        ulong mixed = seed + (0x9E3779B97F4A7C15 * ((ulong)number + 1));
        mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
        return mixed ^ (mixed >> 31);
    }

    /// <summary>A number from 0 to below 1.</summary>
    public static double Of(ulong seed, long number) => (Mix(seed, number) >> 11) * (1.0 / (1UL << 53));

    /// <summary>A whole number from 0 to below <paramref name="most"/>.</summary>
    public static int Below(int most, ulong seed, long number) => (int)(Mix(seed, number) % (ulong)most);
}
