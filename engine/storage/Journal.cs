using System;
using System.IO;

namespace Engine;

/// <summary>A file that grows by lines and is for its owner's eyes alone. Once it is full it becomes the old one, and a new one begins.</summary>
public sealed class Journal(string path, long fullBytes = 1_000_000) : IDisposable
{
    private FileStream? file;

    /// <summary>Why the latest line is lost; null when all is well.</summary>
    public string? Problem { get; private set; }

    /// <summary>Adds a line. A disk that is full or closed costs the line, never the game.</summary>
    public void Write(ReadOnlySpan<byte> line)
    {
        try
        {
            if (file != null && file.Length + line.Length > fullBytes)
            {
                Dispose();
                File.Move(path, path + ".old", overwrite: true);
            }
            file ??= Open();
            file.Write(line);
            Problem = null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Dispose();
            Problem = e.Message;
        }
    }

    public void Dispose()
    {
        file?.Dispose();
        file = null;
    }

    private FileStream Open()
    {
        // Without a buffer nothing is left that could fail once more when the file is closed.
        var options = new FileStreamOptions { Mode = FileMode.Append, Access = FileAccess.Write, Share = FileShare.ReadWrite, BufferSize = 0 };
        if (!OperatingSystem.IsWindows())
        {
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            // One that is there would keep the rights that it has.
            if (File.Exists(path))
                File.SetUnixFileMode(path, options.UnixCreateMode.Value);
        }
        return new FileStream(path, options);
    }
}
