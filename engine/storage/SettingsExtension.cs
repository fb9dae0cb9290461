using System;
using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>Flags, 64-bit numbers and arrays in the settings store, each under one key.</summary>
public static class SettingsExtension
{
    extension(Settings)
    {
        public static bool GetBool(string key, bool ifMissing = false) => Settings.GetInt(key, ifMissing ? 1 : 0) != 0;

        public static void SetBool(string key, bool value) => Settings.SetInt(key, value ? 1 : 0);

        public static long GetLong(string key, long ifMissing = 0L) =>
            long.TryParse(Settings.GetString(key), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long value) ? value : ifMissing;

        public static void SetLong(string key, long value) => Settings.SetString(key, value.ToString(CultureInfo.InvariantCulture));

        /// <summary>
        /// The stored numbers. If the key is missing or its text is unreadable, an array of <paramref name="countIfMissing"/> zeros.
        /// </summary>
        public static int[] GetInts(string key, int countIfMissing = 0)
        {
            string text = Settings.GetString(key);
            if (text.Length == 0)
                return new int[Settings.Has(key) ? 0 : countIfMissing];
            string[] cells = text.Split(',');
            var values = new int[cells.Length];
            for (int i = 0; i < cells.Length; i++)
            {
                if (!int.TryParse(cells[i], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out values[i]))
                    return new int[countIfMissing];
            }
            return values;
        }

        public static void SetInts(string key, ReadOnlySpan<int> values)
        {
            var text = new StringBuilder();
            foreach (int value in values)
                text.Append(text.Length == 0 ? "" : ",").Append(CultureInfo.InvariantCulture, $"{value}");
            Settings.SetString(key, text.ToString());
        }

        /// <summary>The stored flags. If the key is missing or its text is unreadable, <paramref name="countIfMissing"/> times false.</summary>
        public static bool[] GetBools(string key, int countIfMissing = 0)
        {
            string text = Settings.GetString(key);
            if (!Settings.Has(key) || text.AsSpan().ContainsAnyExcept('0', '1'))
                return new bool[countIfMissing];
            return Array.ConvertAll(text.ToCharArray(), static c => c == '1');
        }

        public static void SetBools(string key, ReadOnlySpan<bool> values)
        {
            var text = new StringBuilder();
            foreach (bool value in values)
                text.Append(value ? '1' : '0');
            Settings.SetString(key, text.ToString());
        }
    }
}
