using System.Text;

/// <summary>Writes texts as JSON strings. Escapes only the characters that JSON doesn't allow in a string.</summary>
internal static class JsonText
{
    public static void Append(StringBuilder json, string text)
    {
        json.Append('"');
        int written = 0;
        for (int i = 0; i < text.Length; i++)
        {
            char c = text[i];
            if (c >= ' ' && c != '"' && c != '\\')
                continue;
            json.Append(text, written, i - written).Append('\\');
            written = i + 1;
            if (c >= ' ')
                json.Append(c);
            else
                json.Append('u').Concat(c, 4, '0', 16);
        }
        json.Append(text, written, text.Length - written).Append('"');
    }
}
