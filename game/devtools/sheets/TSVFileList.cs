using System.Collections;
using System.Collections.Generic;
using System.Text.Json;
using System.Text.Json.Serialization;
using Engine;

namespace Quorvi.GoogleDriveAccess;

/// <summary>The sheets that the spreadsheet tool knows, by name and in order.</summary>
public sealed partial class TSVFileList : IEnumerable<KeyValuePair<string, TSVFile>>
{
    /// <summary>A folder of the project, such as assets/tables. The button "Update all tables" also writes the fetched tables there.</summary>
    public string editorTSVStorageOverride = "";

    /// <summary>The tool doesn't use it, but keeps it when it saves the list.</summary>
    public string externalTSVStorageOverride = "";

    private readonly OrderedDictionary<string, TSVFile> tsvs = [];

    public int Count => tsvs.Count;

    public TSVFile? this[string tsvName] => tsvs.GetValueOrDefault(tsvName);

    /// <summary>One sheet to try the tool with.</summary>
    public static TSVFileList MakeDefault()
    {
        var list = new TSVFileList();
        list.Add(new TSVFile("testfile", ServiceAddresses.TestDocument, "0"));
        return list;
    }

    public static string GetTag() => "[TSVFileList] ";

    /// <summary>Reads a stored list. Throws <see cref="JsonException"/> if the text isn't one.</summary>
    public static TSVFileList FromJson(string json)
    {
        Document document = JsonSerializer.Deserialize(json, SheetListJson.Default.Document) ?? throw new JsonException("The list is empty.");
        var list = new TSVFileList
        {
            editorTSVStorageOverride = document.editorTSVStorageOverride ?? "",
            externalTSVStorageOverride = document.externalTSVStorageOverride ?? "",
        };
        foreach ((string name, TSVFile? file) in document.tsvs ?? [])
        {
            // The names are used as file names.
            if (file == null || !DataFolder.IsPlainName(name))
                throw new JsonException($"'{name}' is no sheet.");
            list.tsvs.Add(name, file);
        }
        list.RefreshKeys();
        return list;
    }

    public string ToJson() => JsonSerializer.Serialize(
        new Document { editorTSVStorageOverride = editorTSVStorageOverride, externalTSVStorageOverride = externalTSVStorageOverride, tsvs = tsvs! },
        SheetListJson.Default.Document);

    public bool TryGetValue(string name, out TSVFile? file) => tsvs.TryGetValue(name, out file);

    public void Add(TSVFile file) => tsvs.Add(file.internalName, file);

    public void Remove(TSVFile file) => tsvs.Remove(file.internalName);

    public void RefreshKeys()
    {
        foreach ((string name, TSVFile file) in tsvs)
            file.internalName = name;
    }

    public IEnumerator<KeyValuePair<string, TSVFile>> GetEnumerator() => tsvs.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>The stored form.</summary>
    internal sealed class Document
    {
        public string? editorTSVStorageOverride = "";
        public string? externalTSVStorageOverride = "";
        public OrderedDictionary<string, TSVFile?>? tsvs = [];
    }

    [JsonSourceGenerationOptions(WriteIndented = true, IncludeFields = true)]
    [JsonSerializable(typeof(Document))]
    private sealed partial class SheetListJson : JsonSerializerContext;
}
