using System.Collections.Generic;
using System.IO;
using System.Text;
using Engine;

namespace Pack;

/// <summary>Enciphers every table of a folder and lists the hashes of the results.</summary>
internal static class TablePacker
{
    private const string sourceEnding = ".tsv";
    private const string storedEnding = ".txt";

    public static int Pack(string from, string to)
    {
        if (Directory.Exists(to))
            Directory.Delete(to, recursive: true);
        Directory.CreateDirectory(to);

        var hashes = new SortedDictionary<string, string>(System.StringComparer.Ordinal);
        foreach (string file in Directory.GetFiles(from, "*" + sourceEnding))
        {
            string name = Path.GetFileNameWithoutExtension(file);
            if (name == HashList.Name)
                throw new InvalidDataException($"{file}: a table can't have the name of the hash list.");
            // One cipher a text: each has a first block of its own.
            using var cipher = new SimpleAes();
            string stored = cipher.Encrypt(File.ReadAllText(file, Encoding.UTF8));
            hashes[name] = SHA256Encryption.SHA256HashString(stored);
            File.WriteAllText(Path.Combine(to, name + storedEnding), stored);
        }
        // Last: the build takes this file as the sign that all others are there.
        File.WriteAllText(Path.Combine(to, HashList.Name + storedEnding), HashList.Write(hashes));
        return hashes.Count;
    }
}
