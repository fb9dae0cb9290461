namespace Backend;

/// <summary>Chance that comes out the same on every machine and in every version: what the world looks like is computed from it, never stored.</summary>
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

    /// <summary>From 0 up to, but without, 1.</summary>
    public static double Of(ulong seed, long number) => (Mix(seed, number) >> 11) * (1.0 / (1UL << 53));

    /// <summary>From 0 up to, but without, a greatest number.</summary>
    public static int Below(int most, ulong seed, long number) => (int)(Mix(seed, number) % (ulong)most);
}
