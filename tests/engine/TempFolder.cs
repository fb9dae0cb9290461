using System;
using System.IO;

namespace Engine.Tests;

/// <summary>A folder of its own for one test.</summary>
internal sealed class TempFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("engine-test-").FullName;

    public string this[string name] => System.IO.Path.Combine(Path, name);

    public void Dispose()
    {
        // A flush in the background would write into the folder while it is deleted.
        Settings.FlushNow();
        Directory.Delete(Path, recursive: true);
    }
}
