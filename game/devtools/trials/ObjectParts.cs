using System;
using System.Collections;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Reflection;
using Engine;

/// <summary>Reads the public fields and properties of any object, and finds what can be called on it.</summary>
internal static class ObjectParts
{
    private const BindingFlags Own = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    /// <summary>Longer texts are cut.</summary>
    private const int MostLetters = 60;

    private static readonly Dictionary<Type, Func<string, object?>> readers = new()
    {
        [typeof(string)] = static text => text,
        [typeof(int)] = static text => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : null,
        [typeof(float)] = static text => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : null,
        [typeof(bool)] = static text => bool.TryParse(text, out bool answer) ? answer : null,
        [typeof(BigNumber)] = static text => new BigNumber(text),
    };

    /// <summary>Whether a value has no parts of its own to look at.</summary>
    public static bool IsPlain(object? value) =>
        value is null or string or IFormattable or bool or BigNumber or SceneObject || (value is not IList && !ValuesOf(value).Any());

    public static string Describe(object? value)
    {
        string text = value switch
        {
            null => "-",
            string words => words,
            SceneObject one => one.Name,
            IList many => many.Count + " entries",
            Component => "open",
            _ when IsPlain(value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "",
            _ => string.Join("  ", ValuesOf(value).Select(static part => Describe(part.Read()))),
        };
        return text.Length > MostLetters ? text[..MostLetters] + "..." : text;
    }

    /// <summary>The number and name of a table's row; only the number if it has no name.</summary>
    public static string NameOf(object? row, int index)
    {
        object? name = row == null ? null : ValuesOf(row).FirstOrDefault(static part => part.Name is "name" or "type")?.Read();
        return name == null ? index.ToString(CultureInfo.InvariantCulture) : index + " " + Describe(name);
    }

    /// <summary>The public fields of an object, then its public properties. Those of base classes are left out.</summary>
    public static IEnumerable<Value> ValuesOf(object shown)
    {
        Type type = shown.GetType();
        foreach (FieldInfo field in type.GetFields(Own))
            yield return new Value(field.Name, () => field.GetValue(shown), Writer(field.FieldType, !type.IsValueType && !field.IsInitOnly, value => field.SetValue(shown, value)));
        foreach (PropertyInfo property in type.GetProperties(Own))
        {
            if (property.GetMethod is { IsPublic: true } && property.GetIndexParameters().Length == 0)
                yield return new Value(property.Name, () => property.GetValue(shown), null);
        }
    }

    /// <summary>The public methods of an object that have no parameters and no result. Those of base classes are left out.</summary>
    public static IEnumerable<(string Name, Action Call)> ActionsOf(object shown) =>
        from method in shown.GetType().GetMethods(Own)
        where !method.IsSpecialName && method.ReturnType == typeof(void) && method.GetParameters().Length == 0
        select (method.Name, method.CreateDelegate<Action>(shown));

    private static Action<string>? Writer(Type type, bool isOpen, Action<object> set)
    {
        if (!isOpen || !readers.TryGetValue(type, out Func<string, object?>? read))
            return null;
        return text =>
        {
            if (read(text) is { } value)
                set(value);
        };
    }

    /// <summary>A field or property; without a writer it can only be read.</summary>
    internal sealed record Value(string Name, Func<object?> Read, Action<string>? Write);
}
