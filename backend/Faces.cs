using System;
using System.Globalization;

namespace Backend;

/// <summary>The names and countries of invented drivers.</summary>
internal sealed class Faces(ServiceSettings settings)
{
    private readonly Sheet sheet = new(settings, "drivers.tsv");

    /// <summary>The driver with this number in a group. All numbers below the table's length give different names.</summary>
    public Face Of(ulong group, int number)
    {
        int count = sheet.Rows.Count;
        int step = 1 + (Luck.Below((count - 1) / 2, group, -1) * 2);
        while (!HasNoCommonFactor(step, count))
            step++;
        string[] row = sheet.Rows[(int)((Luck.Below(count, group, -2) + ((long)number * step)) % count)];
        return new Face("d" + Luck.Mix(group, number).ToString("x16", CultureInfo.InvariantCulture), row[0], row[1]);
    }

    /// <summary>The first number from <paramref name="number"/> on whose name differs from those of other numbers in the same group.</summary>
    public int NextFree(int number, ReadOnlySpan<int> others)
    {
        int count = sheet.Rows.Count;
        for (int i = 0; i < count; i++)
        {
            if (!IsTaken(number + i, others))
                return number + i;
        }
        return number;

        bool IsTaken(int wanted, ReadOnlySpan<int> others)
        {
            foreach (int other in others)
            {
                if (other > 0 && (wanted - other) % count == 0)
                    return true;
            }
            return false;
        }
    }

    private static bool HasNoCommonFactor(int a, int b)
    {
        while (b != 0)
            (a, b) = (b, a % b);
        return a == 1;
    }
}

/// <param name="Id">Never the id of a player, because players' ids have no small letters.</param>
internal sealed record Face(string Id, string Name, string Region);
