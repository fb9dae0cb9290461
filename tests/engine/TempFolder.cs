using System;
using System.IO;

namespace Engine.Tests;

/// <summary>A folder of its own for one test.</summary>
internal sealed class TempFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("engine-test-").FullName;

    public string this[string name] => System.IO.Path.Combine(Path, name);

    /// <summary>Makes a link. Returns false if the system refuses it: Windows allows links only in its developer mode.</summary>
    public bool Link(string name, string target)
    {
        try
        {
            if (Directory.Exists(target))
                Directory.CreateSymbolicLink(this[name], target);
            else
                File.CreateSymbolicLink(this[name], target);
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }

    /// <summary>Puts another file or folder in here: as a link, because that is faster, or else as a copy.</summary>
    public void Add(string name, string source)
    {
        if (!Link(name, source))
            Copy(source, this[name]);
    }

    public void Dispose()
    {
        // A flush in the background would write into the folder while it is deleted.
        Settings.FlushNow();
        Directory.Delete(Path, recursive: true);
    }

    private static void Copy(string from, string to)
    {
        if (File.Exists(from))
        {
            File.Copy(from, to);
            return;
        }
        Directory.CreateDirectory(to);
        foreach (string path in Directory.GetFileSystemEntries(from))
        {
            string name = System.IO.Path.GetFileName(path);
            // What the build has made is large, and no test needs it.
            if (name is not ("bin" or "obj"))
                Copy(path, System.IO.Path.Combine(to, name));
        }
    }
}
