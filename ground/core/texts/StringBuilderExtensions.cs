using System;
using System.Text;

/// <summary>Appends numbers to a text and shortens it, without creating strings in between.</summary>
public static class StringBuilderExtensions
{
    private const string Digits = "0123456789ABCDEF";

    public static StringBuilder Concat(this StringBuilder builder, int value)
    {
        if (value >= 0)
            return builder.Concat((uint)value);
        return builder.Append('-').Concat((uint)-(long)value);
    }

    /// <summary>Appends a number in a base of up to 16, at least <paramref name="padAmount"/> places wide.</summary>
    public static StringBuilder Concat(this StringBuilder builder, uint value, uint padAmount = 0, char padChar = '0', uint baseValue = 10)
    {
        uint digits = 0;
        uint rest = value;
        do
        {
            rest /= baseValue;
            digits++;
        }
        while (rest > 0);

        builder.Append(padChar, (int)Math.Max(padAmount, digits));
        int at = builder.Length;
        for (uint i = 0; i < digits; i++)
        {
            builder[--at] = Digits[(int)(value % baseValue)];
            value /= baseValue;
        }
        return builder;
    }

    public static void ClearNew(this StringBuilder builder) => builder.Length = 0;

    public static StringBuilder RemoveLast(this StringBuilder builder) => builder.RemoveLast(1);

    /// <summary>Takes away the one character that stands <paramref name="count"/> places from the end.</summary>
    public static StringBuilder RemoveLast(this StringBuilder builder, int count) =>
        count > 0 && builder.Length >= count ? builder.Remove(builder.Length - count, 1) : builder;

    public static StringBuilder TrimEnd(this StringBuilder builder)
    {
        int length = builder.Length;
        while (length > 0 && char.IsWhiteSpace(builder[length - 1]))
            length--;
        builder.Length = length;
        return builder;
    }
}
