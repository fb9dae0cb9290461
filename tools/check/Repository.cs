using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;

namespace Check;

/// <summary>The source files of the content. Problems name these files and their lines, since designers edit them.</summary>
internal sealed class Repository(string root)
{
    public string Root => root;

    public string Tables => Path.Combine(root, "assets/tables");

    public string Languages => Path.Combine(root, "assets/languages");

    /// <summary>The file of the language that has every text.</summary>
    public string English => Path.Combine(Languages, "langres-en.tsv");

    public HashSet<string> TextIds => field ??= [.. File.ReadLines(English).Select(static line => line.Split('\t')[0])];

    public string Fonts => Path.Combine(root, "assets/fonts");

    /// <summary>All code that may ask for a text.</summary>
    public IEnumerable<string> Code =>
        ((string[])["ground", "road", "game"]).SelectMany(floor => Directory.EnumerateFiles(Path.Combine(root, floor), "*.cs", SearchOption.AllDirectories));

    /// <summary>The file's path from the root, with slashes on every system.</summary>
    public string Name(string file) => Path.GetRelativePath(root, file).Replace('\\', '/');

    public List<Table> ReadTables()
    {
        const string World = "assets/world";
        var tables = new List<Table>();
        foreach (string folder in (string[])["assets/tables", "assets/ScriptableObjects", World])
        {
            string[] files = Directory.GetFiles(Path.Combine(root, folder), "*.tsv");
            Array.Sort(files, StringComparer.Ordinal);
            foreach (string file in files)
                tables.Add(new Table($"{folder}/{Path.GetFileName(file)}", File.ReadAllLines(file), mayEndEarly: folder == World));
        }
        return tables;
    }
}
