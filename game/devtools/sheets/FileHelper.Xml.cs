using System;
using System.IO;
using System.Text;
using System.Xml;
using System.Xml.Serialization;

namespace Quorvi.GoogleDriveAccess;

/// <summary>Writes and reads objects as XML.</summary>
public static partial class FileHelper
{
    private static readonly XmlWriterSettings tabs = new() { Indent = true, IndentChars = "\t", Encoding = new UTF8Encoding(encoderShouldEmitUTF8Identifier: false) };

    public static string XMLTextFromObject<T>(T value, Type[]? extraTypes = null)
    {
        var bytes = new MemoryStream();
        using (var writer = XmlWriter.Create(bytes, tabs))
            new XmlSerializer(typeof(T), extraTypes).Serialize(writer, value);
        return Encoding.UTF8.GetString(bytes.ToArray());
    }

    public static void XMLFileFromObject<T>(string path, T value, Type[]? extraTypes = null) => WriteAllText(path, XMLTextFromObject(value, extraTypes));

    /// <summary>Throws <see cref="InvalidOperationException"/> if the text can't be read as this type.</summary>
    public static T? GetFromXMLText<T>(string text, Type[]? extraTypes = null)
    {
        // By default, an XmlReader refuses document type definitions, which could expand a short text to a huge one.
        using var reader = XmlReader.Create(new StringReader(text));
        return (T?)new XmlSerializer(typeof(T), extraTypes).Deserialize(reader);
    }

    public static T? GetFromXMLFile<T>(string path, Type[]? extraTypes = null) => GetFromXMLText<T>(ReadAllText(path), extraTypes);
}
