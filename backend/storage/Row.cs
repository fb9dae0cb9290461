using System;
using System.Globalization;

namespace Backend;

/// <summary>A row that a query found.</summary>
public sealed class Row(string[] names, object[] cells)
{
    public bool Has(string name) => cells[Index(name)] is not DBNull;

    /// <summary>The text of a column; "" if it is NULL.</summary>
    public string Text(string name) => cells[Index(name)] as string ?? "";

    public byte[] Bytes(string name) => (byte[])cells[Index(name)];

    /// <summary>The number of a column; 0 if it is NULL. Sums of PostgreSQL are decimals, which are converted.</summary>
    public long Long(string name) => Has(name) ? Convert.ToInt64(cells[Index(name)], CultureInfo.InvariantCulture) : 0L;

    public double Double(string name) => Has(name) ? Convert.ToDouble(cells[Index(name)], CultureInfo.InvariantCulture) : 0.0;

    public bool Is(string name) => Long(name) != 0L;

    private int Index(string name)
    {
        int index = Array.IndexOf(names, name);
        return index >= 0 ? index : throw new ArgumentException("The query has no column " + name);
    }
}
