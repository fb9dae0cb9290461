using System;
using System.Globalization;
using System.IO;

namespace Engine;

/// <summary>The console and log file of the game: one line a message, errors counted.</summary>
public static class Log
{
    private static readonly object gate = new();
    private static StreamWriter? file;

    /// <summary>Errors and caught exceptions since the last reset.</summary>
    public static int Errors { get; private set; }

    /// <summary>The text of the latest error, for tests and the scripted run.</summary>
    public static string LastError { get; private set; } = "";

    /// <summary>Whether lines are also printed to the console.</summary>
    public static bool Echo { get; set; } = true;

    /// <summary>Told of every line; the developer tools list them.</summary>
    public static event Action<LogLevel, string>? Written;

    public static void Info(string message) => Write(LogLevel.Info, message);

    public static void Warn(string message) => Write(LogLevel.Warning, message);

    public static void Error(string message) => Write(LogLevel.Error, message);

    public static void Error(string where, Exception exception) =>
        Write(LogLevel.Error, where + ": " + exception);

    /// <summary>Also writes to this file, which is started anew once it holds more than a megabyte.</summary>
    public static void ToFile(string path)
    {
        lock (gate)
        {
            file?.Dispose();
            file = null;
            try
            {
                Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
                bool full = File.Exists(path) && new FileInfo(path).Length > 1_000_000;
                file = new StreamWriter(new FileStream(path, full ? FileMode.Create : FileMode.Append, FileAccess.Write, FileShare.ReadWrite)) { AutoFlush = true };
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Console.Error.WriteLine("No log file: " + e.Message);
            }
        }
    }

    public static void Reset()
    {
        lock (gate)
        {
            Errors = 0;
            LastError = "";
            Written = null;
            file?.Dispose();
            file = null;
        }
    }

    private static void Write(LogLevel level, string message)
    {
        lock (gate)
        {
            if (level == LogLevel.Error)
            {
                Errors++;
                LastError = message;
            }
            string line = Clock.UtcNow.ToString("HH:mm:ss.fff", CultureInfo.InvariantCulture) + " " + level switch
            {
                LogLevel.Error => "error ",
                LogLevel.Warning => "warning ",
                _ => "",
            } + message;
            if (Echo)
                (level == LogLevel.Error ? Console.Error : Console.Out).WriteLine(line);
            try
            {
                file?.WriteLine(line);
            }
            catch (IOException)
            {
                // A full disk must not stop the game: the console still has the line.
                file = null;
            }
        }
        Written?.Invoke(level, message);
    }
}

/// <summary>How much a log line matters.</summary>
public enum LogLevel
{
    Info,
    Warning,
    Error,
}
