using System;
using System.IO;

namespace Engine;

/// <summary>A file to which lines are added. A full file is renamed to ".old", and a new file begins.</summary>
public sealed class Journal(string path, long fullBytes = 1_000_000) : IDisposable
{
    private FileStream? file;

    /// <summary>Why the latest line could not be written; null if it was written.</summary>
    public string? Problem { get; private set; }

    /// <summary>Adds a line, which must end with a line break. If writing fails, the line is lost, and <see cref="Problem"/> says why.</summary>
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
        // No buffer: otherwise Dispose would try to write a failed line again, and throw.
        var options = new FileStreamOptions { Mode = FileMode.Append, Access = FileAccess.Write, Share = FileShare.ReadWrite, BufferSize = 0 };
        if (!OperatingSystem.IsWindows())
        {
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            // The mode above only works for new files: set the access rights of an existing one here.
            if (File.Exists(path))
                File.SetUnixFileMode(path, options.UnixCreateMode.Value);
        }
        return new FileStream(path, options);
    }
}
